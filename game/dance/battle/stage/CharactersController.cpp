/*
 * Spawns the two dancers and passes animation requests on to those that should react. The mode
 * decides who that is, by way of the opponent's `type`: `SetMode` makes it `Player` unless the
 * opponent leads, and `Followers` collects the dancers of that type. The dancers must be spawned
 * before the mode is set, because `SetMode` can only change the type of an opponent that exists.
 * To wait for the end of an animation, one callback is stored and the followers share a counter.
 */
#include "game/dance/battle/stage/CharactersController.h"

#include "engine/system/Log.h"

namespace DancingMinigameV2 {

static PositionType SideOf(CharacterType type) {
    return type == CharacterType::Player ? PositionType::Left : PositionType::Right;
}

void CharactersController::SpawnCharacters(const LevelSettings& settings) {
    const auto bring = [this](Ref<Character>& dancer, CharacterType type, UnicornTypes skin) {
        // A dancer that exists keeps its object and only changes its skin, so the events and the
        // type set on it survive a change of level.
        if (dancer) return dancer->SetSkin(skin);
        dancer = characterSpawner->SpawnCharacter(UnicornCategory::Small, skin, SideOf(type), type);
    };
    bring(player, CharacterType::Player, settings.PlayerSkinType);
    bring(opponent, CharacterType::Opponent, settings.OpponentSkinType);
}

Character* CharactersController::GetCharacterByType(CharacterType characterType) const {
    // Goes by the member and not by the dancer's `type`, which `SetMode` may have changed to
    // `Player` for the opponent.
    Character* found = characterType == CharacterType::Player ? player : opponent;
    if (!found)
        Log::Error(player || opponent ? "Character not found, type: " + std::string(NameOf(characterType))
                                      : "Characters not spawned");
    return found;
}

void CharactersController::ResetCharacterPosition(CharacterType characterType) {
    if (Character* dancer = GetCharacterByType(characterType))
        characterSpawner->SetCharacterToPosition(*dancer, SideOf(characterType));
}

void CharactersController::SetMode(CharactersMode mode) {
    charactersMode = mode;
    if (opponent) opponent->type = OpponentLeads() ? CharacterType::Opponent : CharacterType::Player;
}

// --- The opponent

void CharactersController::OpponentSceneEnterAnimation(Callback onCompleted) {
    Character* dancer = GetCharacterByType(CharacterType::Opponent);
    // Without an opponent, the callback runs at once, so that whoever waits for the entrance can
    // go on.
    dancer ? dancer->animator->EnterSceneAnimation(std::move(onCompleted)) : onCompleted();
}

void CharactersController::OpponentShowAnimation(const MoveRef& move) {
    // `OpponentLeads` also checks that the opponent exists, so no further null check is needed
    // here.
    if (OpponentLeads()) opponent->PlayAnimation(move);
}

void CharactersController::OpponentIdleAnimation() {
    if (OpponentLeads()) opponent->PlayIdleAnimation();
}

// --- The dancers that follow the player

std::vector<Character*> CharactersController::Followers() const {
    std::vector<Character*> followers;
    if (charactersMode == CharactersMode::None) return followers;
    for (const Ref<Character>& dancer : {player, opponent})
        if (dancer && dancer->type == CharacterType::Player) followers.push_back(dancer);
    return followers;
}

void CharactersController::PlayerShowAnimation(const MoveRef& move) {
    for (Character* dancer : Followers()) dancer->PlayAnimation(move);
}

void CharactersController::PlayerWrongClick() {
    for (Character* dancer : Followers()) dancer->PlayWrongAnimation();
}

void CharactersController::PlayerIdleAnimation() {
    for (Character* dancer : Followers()) dancer->PlayIdleAnimation();
}

void CharactersController::DetectPlayerAnimationCompleted(Callback onCompleted) {
    if (OnPlayerAnimationCompleted) return Log::Error("Already detecting player animation on completed");
    OnPlayerAnimationCompleted = std::move(onCompleted);
    stillDancing = int(Followers().size());
    // With two followers, the counter starts at 2. The first to finish lowers it to 1, the second
    // to 0, which triggers the callback.
    for (Character* dancer : Followers()) dancer->onAnimCompletedOneTimeEvent = [this] { PlayerAnimationCompleted(); };
}

void CharactersController::StopDetecting() {
    OnPlayerAnimationCompleted = {};
    // Covers both dancers instead of the followers, since a change of mode may have taken the
    // opponent out of the followers after its event was set.
    for (const Ref<Character>& dancer : {player, opponent})
        if (dancer) dancer->onAnimCompletedOneTimeEvent = {};
}

void CharactersController::PlayerAnimationCompleted() {
    if (--stillDancing > 0) return;
    // The member is emptied before the call, so the callback can itself register the next one.
    if (const Callback callback = std::exchange(OnPlayerAnimationCompleted, {})) callback();
}

}  // namespace DancingMinigameV2
