// A conversation of two pets, who talk simultaneously for a while or take turns. The pet that has started it owns this
// object and updates it.
#pragma once

#include "engine/scene/Ref.h"

class BaseAnimalBehaviour;

class AnimalDialog {
public:
    // Pets talk only if they stand side by side, not one in front of the other. `angle` is between the x axis and the
    // direction from the first pet to the second, in degrees.
    static bool CanTalk(float angle) { return angle < MIN_ANGLE || angle > MAX_ANGLE; }
    void Init(BaseAnimalBehaviour& first, BaseAnimalBehaviour& second, float angle);

    void Update();
    // Ends the conversation. The pets that are still talking start to walk.
    void EndDialog();
    bool IsOver() const { return isOver; }

private:
    static constexpr float MIN_ANGLE = 30, MAX_ANGLE = 150;
    struct Side {
        Ref<BaseAnimalBehaviour> pet;
        float timer = 0;
    };

    bool IsTalking(const Side& side) const;
    void InitNewDialogAction(int side);
    void WaitForResponse(int side);
    void CommunicateEmoji(int side);
    void UpdateTogether();
    void UpdateInTurns();

    Side sides[2];  // index 0 is the pet on the left, 1 the pet on the right
    bool inTurns = false, isOver = false;
    int waiting = 1;  // index of the listening pet in `sides`
    int turns = 0, turnsToTake = 1;
};
