// A pet of the sequence game, and the buttons with which the player chooses this pet.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/skeleton/Figure.h"

namespace SequenceGame {

// Stands at y = 0, jumps when the controller calls `Jump`, and sometimes plays a random animation.
class SequenceAnimal : public Component {
public:
    Needed<Figure> figure;
    float jumpVelocity = 5, gravity = -19.62f;
    float pitch = 1;                            // pitch of the sound that the pet makes when it jumps
    std::vector<std::string> animalAnimations;  // random animations while it is idle
    AUTHORED(Component, figure, jumpVelocity, gravity, pitch, animalAnimations)

    void Jump();
    void DropFrom(float height);
    void Walk(float speed);
    void Idle();
    bool IsInTheAir() const { return isInTheAir; }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void Fidget();

    EntryRef idle;
    float velocity = 0, randomAnimTimer = 0;
    bool isInTheAir = false, isWalking = false;
};

// The touch area for a pet. It is either on the pet itself (`isAnimal`) or on the round button below the pet, which is
// only visible while it is the player's turn.
class SequenceButton : public Component {
public:
    int index = 0;
    bool isAnimal = false;
    Ref<SceneObject> animal;
    Ref<Sprite> rend, pressedRend;
    AUTHORED(Component, index, isAnimal, animal, rend, pressedRend)

protected:
    void OnLateUpdate() override;
};

}  // namespace SequenceGame
