/*
 * Fills the popup with dancing pets for one item. `Init` hides the pets of the previous reward,
 * then the item's name decides between a single pet and a formation. Both paths first place the
 * pets with `CreateUnicorns` and then give them their look and move with `InitializeUnicorns`,
 * which needs the copies to exist.
 */
#include "game/dance/moves/RewardPopup.h"

#include "game/core/flow/Scenes.h"
#include "game/dance/moves/DancingManager.h"
#include "game/dance/moves/MoveItemData.h"

static bool IsInBattle() {
    return Scene::ActiveNumber() == int(Scenes::Dancing);
}

void RewardPopup::Init(std::string_view data, std::string_view text) {
    textField->SetText(text);
    // Must come first: a smaller group shows only the pets it needs, and an unknown formation
    // shows none.
    HideUnicorns();
    MoveNames::IsFormation(data) ? ShowFormation(data) : ShowDanceMove(data);
}

void RewardPopup::ShowDanceMove(std::string_view data) {
    const bool leapsHigh = data == "Jump3" || data == "Jump4";
    CreateUnicorns({Vector2(0)}, leapsHigh ? danceJumpParent : danceMoveParent);
    InitializeUnicorns(MoveNames::ConvertToDanceMoveIndex(data));
}

void RewardPopup::ShowFormation(std::string_view data) {
    const DancingManager* manager = DancingManager::Instance();
    const DancingFormation* formation = manager ? manager->GetSpecificFormation(MoveNames::ShortName(data)) : nullptr;
    if (!formation) return;
    CreateUnicorns(formation->positions, data == "FormationArrow" ? danceFormationLowerParent : danceFormationParent);
    InitializeUnicorns(IsInBattle() ? MoveNames::ConvertToDanceMoveIndex("Walk1")
                                    : DancingManager::GetUnlockedDanceMove(true, true, true));
}

void RewardPopup::CreateUnicorns(const std::vector<Vector2>& positions, SceneObject* parent) {
    constexpr float POSITION_MULTIPLIER = 1500;
    const size_t count = positions.size();
    // The size is divided by `count`. One pet gets 1.95 * 0.1 = 0.195; five get 0.95 * 0.1 =
    // 0.095, or 0.114 in the battle.
    if (count == 0) return;
    // The more pets there are, the smaller and closer together they are shown.
    const float size = (1.25f / float(count) + 0.7f) * (count > 1 && IsInBattle() ? 0.12f : 0.1f);
    for (size_t i = 0; i < count; i++) {
        // `i` is never more than one past the end, so one new copy is enough.
        if (i == unicorns.size()) unicorns.push_back(Copy(unicornPrefab, parent));
        SceneObject* pet = unicorns[i]->Object();
        pet->SetParent(parent, false);
        pet->SetSiblingIndex(int(i));
        pet->Show();
        // Multiplying by `size` too makes the gaps shrink along with the pets.
        pet->Get<Rectangle>()->SetAnchoredPosition((positions[i] + offset) * size * POSITION_MULTIPLIER);
        pet->SetLocalScale(size);
    }
}

void RewardPopup::InitializeUnicorns(int danceMoveIndex) {
    for (const auto& pet : unicorns)
        pet->Init(IsInBattle() ? UnicornTypes::SmallPinky : UnicornTypes::SmallBlue, danceMoveIndex);
}

void RewardPopup::HideUnicorns() {
    for (const auto& pet : unicorns) pet->Object()->Hide();
}
