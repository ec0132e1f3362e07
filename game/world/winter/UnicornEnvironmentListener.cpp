/*
 * Works out which slots of a pet keep their own colours and passes them to the base class, which
 * tints the figure. The list depends on type, clothes and hairstyle, so it is built again when
 * clothes are applied. Until a type is set, UpdateVisuals does nothing.
 */
#include "game/world/winter/UnicornEnvironmentListener.h"

#include "game/world/winter/ChristmasClothesMachine.h"

void UnicornEnvironmentListener::OnEnable() {
    FigureEnvironmentListener::OnEnable();
    ChristmasClothesMachine::OnClothesApplied->Add(this, &UnicornEnvironmentListener::ForceUpdateSlots);
    // Resetting an animation track also removes the tint of the pet's parts, so tint them again.
    skinController->Animations()->OnResetTrack.Add(this, [this] { CatchUp(); });
}

void UnicornEnvironmentListener::OnDisable() {
    FigureEnvironmentListener::OnDisable();
    ChristmasClothesMachine::OnClothesApplied->Remove(this);
    // The skin controller or its animations may already be gone when the pet is disabled.
    if (skinController && skinController->Animations()) skinController->Animations()->OnResetTrack.Remove(this);
}

void UnicornEnvironmentListener::OnStart() {
    SetUnicornType(skinController->CurrentUnicornType());
    FigureEnvironmentListener::OnStart();
}

void UnicornEnvironmentListener::SetUnicornType(UnicornTypes type) {
    // The type must be stored first, because ShiningSlots reads it.
    unicornType = type;
    const std::vector<std::string> shining = ShiningSlots();
    ChooseSlots(shining, !shining.empty());
}

std::vector<std::string> UnicornEnvironmentListener::ShiningSlots() const {
    std::vector<std::string> names;
    const auto add = [&](const auto& entry) { std::ranges::copy(entry.slotsToIgnore, back_inserter(names)); };
    const auto own = std::ranges::find(unicornSlots, unicornType, &UnicornSlots::unicornType);
    if (own != unicornSlots.end()) add(*own);
    const std::vector<UnicornDressUpItem> worn = skinController->GetDressUpItems();
    // Several clothes entries can match, and the slots of each are added. An entry is added once
    // even if the pet wears two of its items.
    for (const ClothesSlots& clothes : clothesSlots)
        if (std::ranges::find_first_of(worn, clothes.dressUpItems) != worn.end()) add(clothes);
    const auto hair = std::ranges::find(hairSlots, skinController->GetHairstyle(), &HairSlots::hairstyle);
    if (hair != hairSlots.end()) add(*hair);
    return names;
}

void UnicornEnvironmentListener::UpdateVisuals(EnvironmentEffectType type, float fraction) {
    if (unicornType != UnicornTypes::None) FigureEnvironmentListener::UpdateVisuals(type, fraction);
}

void UnicornEnvironmentListener::ForceUpdateSlots(UnicornTypes type) {
    // The event also reports pets of other types.
    if (type != unicornType) return;
    SetUnicornType(type);
    CatchUp();
}
