// A can of hair dye, or the shower head. It takes effect after the player has held it for a moment.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/ui/ProgressBar.h"
#include "game/core/save/StylingTypes.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/InteractiveObject.h"
#include "game/core/widgets/AnimatableButton.h"

class HairColoringSprayCan : public DraggableObject {
public:
    HairColor initColor = HairColor::Default;  // colour of the dye; `Default` for the shower head, which washes dye out
    Needed<Sprite> sprayCanSprite;             // rotates, while the price tag and the number of uses stay upright
    Needed<Particles> sprayParticles;
    Needed<SceneObject> coinLock;
    Needed<Label> coinText, countText;
    bool rotateOnPickUp = true, floatOnIdle = true;
    float floatAmplitude = 0.05f, floatSpeed = 0.4f;
    float TIME_TO_CONSUME = 3;  // seconds for which the player must hold the can
    Sounds sfx = Sounds::Spray;
    AUTHORED(DraggableObject, initColor, sprayCanSprite, sprayParticles, coinLock, coinText, countText, rotateOnPickUp,
             floatOnIdle, floatAmplitude, floatSpeed, TIME_TO_CONSUME, sfx)

    static constexpr int BOUGHT_USES = 3;

    Event<HairColor> OnBeginUsing;
    Event<HairColor, bool> OnRelease;  // the second parameter is true if the can was held long enough to dye the hair

    // `usesUp` is false if the pet is bald. Spraying a bald pet costs nothing, so the can never becomes empty.
    void Initialize(ProgressBar& progressBar, bool usesUp);
    bool IsShowerHead() const { return initColor == HairColor::Default; }
    bool IsPicked() const { return isConsuming; }

    // --- Lock and uses
    // `None`: the can has no limit. `Free`: it has some uses left. `CoinsLock`: it must be bought.
    LockType Lock() const { return lockType; }
    int Count() const { return currentCount; }
    void SetCount(int count);
    void SetFree();  // lets the player use the can at least once without paying
    void OpenWithoutCount();
    void LockWithCoins(int coinsAmount);
    void TryUnlock();

    // --- Moves the can off the screen while the player holds another can.
    void MoveAwayFromViewPort();
    void MoveToViewPort();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override { OnPause(!focused); }
    void OnTouchBegin(Vector3 point) override;
    void OnTouchEnd(Vector3) override { CompleteConsume(false); }
    void OnClick(Vector3) override;

private:
    void SetLock(LockType lock);
    void SaveCount() const;
    void UpdateCount();
    void HideBadge();
    void BeginConsume();
    void CatchUpWithFinger();
    void Consume();
    void CompleteConsume(bool success);
    void UseOnce();
    void RotateTo(float degrees);

    LockType lockType = LockType::None;
    int coinsPrice = 0, currentCount = 0;
    Ref<ProgressBar> progressBarRef;  // null until `Initialize` was called
    bool isUsedUp = true, isConsuming = false, isFloating = true;
    bool wasLockedAtTouch = false;
    float timer = 0;
    Vector3 coinLockScale{1};
    int moveTweenId = -1, rotateTweenId = -1;
    Voice hiss;
};

// A simple button for a hair colour, for scenes without cans.
class HairColoringColorSpray : public AnimatableButton {
public:
    AUTHORED(AnimatableButton)

    void Initialize(HairColor color, Referable* owner, std::function<void(HairColor)> onClick) {
        OnClick.Add(owner, [color, onClick = std::move(onClick)] { onClick(color); });
    }
};
