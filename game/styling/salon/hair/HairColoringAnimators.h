// The animations of pets and the fairy girl while their hair is dyed or washed.
#pragma once

#include "engine/draw/Animator.h"
#include "game/core/save/StylingTypes.h"
#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "game/styling/salon/SalonAnimator.h"

enum class Emoticon { NoHair };

// An animated thought bubble over a pet's head that disappears automatically.
class EmojiThoughtBubble : public Component {
public:
    Needed<Animator> animator;  // has a clip for each emoticon, such as "Emoticon_NoHair"
    AUTHORED(Component, animator)

    static constexpr float DISPLAY_TIME = 3.5f;

    void Show(Emoticon emoticon);
    void Hide();
    bool IsShown() const { return displayTimer.has_value(); }

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    std::optional<float> displayTimer;
};

// clang-format off
enum class HairColoringStates {
    Undefined, Idle, HairShake, HairColorApplied, HairColorRemoveLoop, HairColorRemoveComplete,
};
// clang-format on

class HairColoringCharacterAnimatorBase : public SalonAnimator<HairColoringStates> {
public:
    virtual void StopColoring() = 0;
    virtual void SetHairColor(HairColor color) = 0;
};

class HairColoringUnicornAnimator : public HairColoringCharacterAnimatorBase, public SalonPetMoves {
public:
    Ref<EmojiThoughtBubble> thoughtBubble;
    AUTHORED(HairColoringCharacterAnimatorBase, animations, thoughtBubble)

    bool isBald = false;  // a bald pet shows a thought bubble instead of reacting to its new colour

    void StopColoring() override;
    void SetHairColor(HairColor color) override;

protected:
    void Enter(HairColoringStates state) override;

private:
    void ReactToColor();
};

class HairColoringFairyGirlAnimator : public HairColoringCharacterAnimatorBase {
public:
    Needed<FairyGirlAnimationsData> animations;
    AUTHORED(HairColoringCharacterAnimatorBase, animations)

    void StopColoring() override;
    void SetHairColor(HairColor color) override;

protected:
    void Enter(HairColoringStates state) override;
};
