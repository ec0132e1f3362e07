// A conversation of two pets, who talk simultaneously for a while or take turns. The pet that has started it owns this
// object and updates it.
#pragma once

#include "engine/scene/Ref.h"

class BaseAnimalBehaviour;

class AnimalDialog {
public:
    // Whether the second pet stands beside the first. `angle` is between the direction to it and the x axis, in
    // degrees.
    static bool CanTalk(float angle) { return angle < MIN_ANGLE || angle > MAX_ANGLE; }
    void Init(BaseAnimalBehaviour& first, BaseAnimalBehaviour& second, float angle);

    void Update();
    // Pets that are still talking walk on.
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

    Side sides[2];  // left and right
    bool inTurns = false, isOver = false;
    int waiting = 1, turns = 0, turnsToTake = 1;
};
