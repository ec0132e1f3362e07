// One end of the air hockey table. A pet that is alone there leaves after a while; in a match the table says what it
// does and when it goes.
#pragma once

#include "engine/skeleton/Figure.h"
#include "game/world/arcade/toys/ArcadeToy.h"

class AirHockeySeat : public ArcadeToy {
public:
    Direction direction = Direction::Right;   // in which its pet looks
    Needed<Figure> skeletonRenderer;          // the table
    Needed<CarriedByBone> follower;           // carries the snap point,
    std::string smallFollower, tallFollower;  // on one of these bones
    AUTHORED(ArcadeToy, direction, skeletonRenderer, follower, smallFollower, tallFollower)

    static constexpr float ANIMAL_SFX_VOLUME = 0.7f;

    bool HasAnimal() const { return hasAnimal; }
    Event<bool> OnHasAnimal;  // one has settled here, or has left
    bool EquipTimerEnabled = true;

    void PlayIdle();
    // While a point is played.
    void PlayWinAnimation() { PlayPoint(Animations::AirHockeyWinLeft, Animations::AirHockeyWinRight); }
    void PlayLoseAnimation() { PlayPoint(Animations::AirHockeyLoseLeft, Animations::AirHockeyLoseRight); }
    // After it. Gives the seconds that the table waits for the winner.
    float PlayWinReaction(bool endGame);
    void PlayLoseReaction();
    // The match is called off: it waits for another player.
    void WaitAgain();

    void BeginRemove() override;

protected:
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    bool IsLeftSeat() const { return direction == Direction::Right; }
    void PlayPoint(Animations inLeftSeat, Animations inRightSeat);
    void Cry(Sounds sound);
    Sequence IdleAfter(float seconds);

    void SplitDrawing();
    void SetFrontPartDepth(float z);
    Sequence LeaningOverTable();

    bool hasAnimal = false;
    Ref<Figure> separator;  // of the pet, while it is drawn in two parts
    Ref<SceneObject> partToMove;
};
