/*
 * Chooses which pets play and makes each pet act out the state of its ball. `OnUpdate` polls the
 * ball and starts new animations only when the state has changed, so the ball needs no knowledge
 * of the figure.
 */
#include "game/minigames/basketball/BasketballAnimalAnimationList.h"

#include "engine/system/Random.h"
#include "game/core/save/PlayerDataManager.h"

namespace Basketball {

namespace {

struct Acting {
    ZumbleAnimation body, face;
};

// States without an entry of their own, such as `Ready`, show the idle pet.
Acting ActingIn(PetState state) {
    using enum ZumbleAnimation;
    // clang-format off
    switch (state) {
        case PetState::MoveToTarget:     return {BodyRun, FaceNeutral};
        case PetState::InAir:            return {BodyInTheAir, FaceSurprise};
        case PetState::AddToRow:         return {DanceJump01, FaceHappy01};
        case PetState::RemoveFromScreen: return {BodySitting, FaceSad};
        case PetState::MoveOffScreen:    return {BodyRun, FaceTongueOut};
        default:                         return {BodyIdle01, FaceNeutral};
    }
    // clang-format on
}

}  // namespace

std::vector<UnicornTypes> BasketballAnimalAnimationList::ChooseTeam(size_t count) {
    std::vector<UnicornTypes> team, guests;
    for (int number = 0; number < UNICORN_TYPE_COUNT; number++) {
        const auto type = UnicornTypes(number);
        if (type == UnicornTypes::None) continue;
        // Inserting at any index from 0 to the current size, the end included, gives every order
        // of the adult pets the same chance.
        if (PlayerDataManager::GetAnimalLifeType(type) == AnimalLifeTypes::Adult)
            team.insert(team.begin() + Random::Shared().Int(0, int(team.size()) + 1), type);
        else
            guests.push_back(type);
    }
    team.insert(team.end(), guests.begin(), guests.end());
    // Cuts off the surplus: with seven adults and a count of five, five random adults remain and
    // no other pet plays. `count` shouldn't exceed the number of pets, or the list is padded with
    // the enum's zero value.
    team.resize(count);
    return team;
}

void BasketballAnimalAnimationList::OnUpdate() {
    const PetState state = ball->State();
    // The order matters: while the figure has no animations, `shown` isn't updated, so the current
    // state is still played once they exist. `shown` starts empty, so the first state counts as a
    // change.
    if (!pet->CurrentAnimations() || std::exchange(shown, state) == state) return;
    const bool rolls = state == PetState::MoveToTarget || state == PetState::MoveOffScreen;
    const Direction facing = rolls ? ball->Heading() : Direction::Right;
    pet->PlayAnimation(ActingIn(state).body, true, facing);
    pet->PlayAnimation(ActingIn(state).face, true, facing);
}

}  // namespace Basketball
