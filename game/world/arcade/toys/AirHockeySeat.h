// One end of the air hockey table. A pet without an opponent leaves after a while. During a match, the table controls
// the pet's animations and decides when it leaves.
#pragma once

#include "engine/skeleton/Figure.h"
#include "game/world/arcade/toys/ArcadeToy.h"

class AirHockeySeat : public ArcadeToy {
public:
    Direction direction = Direction::Right;   // direction in which the pet looks
    Needed<Figure> skeletonRenderer;          // the skeleton of the table
    Needed<CarriedByBone> follower;           // moves the pet along with the table's animation
    std::string smallFollower, tallFollower;  // bones of the table to which a small pet and a tall pet are attached
    AUTHORED(ArcadeToy, direction, skeletonRenderer, follower, smallFollower, tallFollower)

    static constexpr float ANIMAL_SFX_VOLUME = 0.7f;

    bool HasAnimal() const { return hasAnimal; }
    Event<bool> OnHasAnimal;  // true: a pet has sat down; false: it has left
    bool EquipTimerEnabled = true;

    void PlayIdle();
    // Plays the animation in which this pet wins a point.
    void PlayWinAnimation() { PlayPoint(Animations::AirHockeyWinLeft, Animations::AirHockeyWinRight); }
    void PlayLoseAnimation() { PlayPoint(Animations::AirHockeyLoseLeft, Animations::AirHockeyLoseRight); }
    // Called at the end of a point. Returns how many seconds the table must wait for the pet's reaction.
    float PlayWinReaction(bool endGame);
    void PlayLoseReaction();
    // Called when the opponent has left during the match: the pet waits for a new opponent.
    void WaitAgain();

    void BeginRemove() override;

protected:
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    bool IsLeftSeat() const { return direction == Direction::Right; }
    void PlayPoint(Animations inLeftSeat, Animations inRightSeat);
    void PlayVoice(Sounds sound);
    Sequence IdleAfter(float seconds);

    void SplitDrawing();
    void SetFrontPartDepth(float z);
    Sequence LeaningOverTable();

    bool hasAnimal = false;
    Ref<Figure> separator;  // the pet's figure, if its head and body are drawn separately
    Ref<SceneObject> partToMove;
};
