/*
 * Picks dance moves and formations that the player owns, and works out where a group dances. The
 * functions for moves are static and need no instance, since they read ownership through
 * `MoveNames`; formations come from the list in the instance. `UnlockedFor` filters that list for
 * both the random choice and the availability test. The distance check reads
 * `currentDancePositions`, which this class never fills, so it knows only the centres that callers
 * put there.
 */
#include "game/dance/moves/DancingManager.h"

#include "game/core/utility/RandomHelper.h"
#include "game/dance/moves/MoveItemData.h"
#include "game/pets/IRoomCharacter.h"
#include "game/pets/Surroundings.h"

bool DancingFormation::IsUnlocked() const {
    return isUnlocked || MoveNames::IsOwned(std::string(MoveNames::FORMATION) + name);
}

Vector3 DancingFormation::GetPosition(size_t index, Vector3 dancingCenter, float flip, float dancingDistance) const {
    // Position (1, -0.5) with distance 2 and flip -1 gives the offset (-2, 1): both signs change,
    // which is the half turn.
    const Vector2 offset = positions.at(index) * dancingDistance * flip;
    return dancingCenter + Vector3(offset.x, Surroundings::FloorHeight(offset.y), offset.y);
}

// A second DancingManager destroys itself, but not its object, which may also contain popups.
void DancingManager::OnCreate() {
    Instance() ? Destroy() : Singleton::OnCreate();
}

void DancingManager::OnUpdate() {
    // Resets the flag while reading it, so that setting it once saves the formations once and not
    // in every frame.
    if (!std::exchange(unlockAll, false)) return;
    for (const DancingFormation& formation : formations)
        MoveNames::SetOwned(std::string(MoveNames::FORMATION) + formation.name);
}

const DancingFormation* DancingManager::GetSpecificFormation(std::string_view shortName) const {
    const auto found = std::ranges::find(formations, shortName, &DancingFormation::name);
    return found == formations.end() ? nullptr : &*found;
}

int DancingManager::GetUnlockedDanceMove(bool walks, bool jumps, bool stays) {
    const std::pair<std::string, bool> kinds[] = {{"Walk", walks}, {"Jump", jumps}, {"Stay", stays}};
    std::vector<int> owned;
    for (int number = 0; number < MoveNames::MOVES_OF_A_KIND; number++)
        for (const auto& [kind, isWanted] : kinds)
            if (const std::string name = kind + std::to_string(number); isWanted && MoveNames::IsOwned(name))
                owned.push_back(MoveNames::ConvertToDanceMoveIndex(name));
    // The fallback 0 is also the index of "Walk0", so a caller can't tell the two apart, even if
    // it excluded walks.
    return owned.empty() ? 0 : RandomHelper::GetRandom(owned);
}

std::vector<int> DancingManager::GetSequence() {
    std::vector<int> moves(size_t(Random::Shared().Int(6, 12)));
    for (size_t i = 0; i < moves.size(); i++) {
        // False for the first and last move, which leaves only jumps for them.
        const bool isBetween = i > 0 && i + 1 < moves.size();
        moves[i] = GetUnlockedDanceMove(isBetween, true, isBetween);
    }
    return moves;
}

// --- Placing a group

std::vector<const DancingFormation*> DancingManager::UnlockedFor(size_t length) const {
    std::vector<const DancingFormation*> fitting;
    for (const DancingFormation& formation : formations)
        if (formation.positions.size() <= length && formation.IsUnlocked()) fitting.push_back(&formation);
    // The pointers lead into `formations` and become invalid if that list is changed.
    return fitting;
}

const DancingFormation* DancingManager::GetRandomUnlocked(size_t length) const {
    const auto fitting = UnlockedFor(length);
    return fitting.empty() ? nullptr : RandomHelper::GetRandom(fitting);
}

std::vector<Vector3> DancingManager::GetRelativePositions(size_t length) const {
    const auto draw = [this] { return Random::Shared().Float(-dancingDistance, dancingDistance); };
    std::vector<Vector3> points(length, Vector3(0));
    // Writing `i + 1 < length` instead of `i < length - 1` keeps a length of 0 from wrapping
    // around. Up to length 2, all points stay zero.
    for (size_t i = 1; i + 1 < length; i++) {
        const float x = draw(), y = draw();
        points[i] = {x, y, Surroundings::FloorDepth(y)};
    }
    return points;
}

void DancingManager::GetAbsolutePositions(Vector3 startingPos, std::span<Vector3> relative) {
    // Changes the points in place, so a second call would shift them again.
    for (Vector3& point : relative) point += startingPos;
}

bool DancingManager::DancingPositionAvailable(std::span<const IRoomCharacter* const> closeUnicorns,
                                              const IRoomCharacter& unicorn) const {
    Vector3 middle = unicorn.Position();
    for (const IRoomCharacter* other : closeUnicorns) middle += other->Position();
    // The added 1 counts `unicorn` itself, so `closeUnicorns` may be empty but mustn't contain it.
    // The comparison below uses squares: a threshold of 64 means 8 units.
    middle /= float(closeUnicorns.size() + 1);
    return std::ranges::all_of(currentDancePositions, [&](Vector3 taken) {
        return glm::dot(taken - middle, taken - middle) >= distanceThreshold;
    });
}
