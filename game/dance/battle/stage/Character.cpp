/*
 * Connects a dancer's skin and animations, and creates dancers by copying a template to a place on
 * the stage. Whoever waits for the end of an animation sets `onAnimCompletedOneTimeEvent`, which
 * is used up by the next report.
 */
#include "game/dance/battle/stage/Character.h"

#include "engine/scene/Template.h"
#include "engine/system/Log.h"

namespace DancingMinigameV2 {

void Character::SetSkin(UnicornTypes unicornType) {
    if (unicornType != SkinType()) skinController->SetSkin(unicornType);
}

void Character::PlayIdleAnimation() {
    // The idle clip loops and reports after each round, for an opponent too. A waiting event is
    // therefore called at the end of the current round.
    animator->PlayIdle([this] { OnPlayerAnimationOver(); });
}

void Character::PlayWrongAnimation() {
    // Doesn't report by itself: a waiting event is called only after the first round of the idle
    // animation that follows.
    animator->PlayWrong([this] { PlayIdleAnimation(); });
}

void Character::PlayAnimation(const MoveRef& move) {
    const Callback report = [this] { OnPlayerAnimationOver(); };
    animator->PlayMoveAnimation(move, type == CharacterType::Player ? report : nullptr);
}

void Character::OnPlayerAnimationOver() {
    // Emptied before the call, so that the callback can set the next event without losing it.
    if (const Callback callback = std::exchange(onAnimCompletedOneTimeEvent, {})) callback();
}

// --- Spawning

Character* CharacterSpawner::SpawnCharacter(UnicornCategory category, UnicornTypes unicornType, PositionType position,
                                            CharacterType characterType) {
    const Ref<Character> original = GetCharacterByCategory(category);
    // Both are checked before copying, so a failure leaves no dancer without a place in the scene.
    if (!original || !GetCharacterPosition(position)) return nullptr;
    Character* character = Copy(original, Object());
    SetCharacterToPosition(*character, position);
    character->SetSkin(unicornType);
    character->type = characterType;
    character->PlayIdleAnimation();
    return character;
}

void CharacterSpawner::SetCharacterToPosition(Character& character, PositionType position) const {
    const SceneObject* place = GetCharacterPosition(position);
    // With an unknown position, the dancer stays where it is.
    if (!place) return;
    character.Object()->SetPosition(place->Position());
    character.Object()->SetRotation(place->Rotation());
    character.Object()->SetLocalScale(place->LocalScale());
}

Character* CharacterSpawner::GetCharacterByCategory(UnicornCategory category) {
    const std::vector<SceneObject*> templates = Template::FindAll("DancingV2");
    // If several templates have the same category, the first one is used.
    for (const SceneObject* each : templates)
        if (auto* character = each->Get<Character>(); character && character->category == category) return character;
    Log::Error(templates.empty() ? "Character not found"
                                 : "Character not found, category: " + std::string(NameOf(category)));
    return nullptr;
}

const SceneObject* CharacterSpawner::GetCharacterPosition(PositionType positionType) const {
    const auto found = std::ranges::find(positions, positionType, &CharacterPosition::positionType);
    if (found != positions.end()) return found->settingsTransform;
    Log::Error("Position not found: " + std::string(NameOf(positionType)));
    return nullptr;
}

}  // namespace DancingMinigameV2
