// The board with the seven daily bonuses, and a broken egg that gets one piece back with each bonus. The board opens on
// the welcome screen, before the room. A claim is saved as soon as the player taps (see DailyBonus.h), so the
// animations that follow may be interrupted.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/motion/DanceUIParticle.h"
#include "game/core/popups/BackgroundOverlay.h"
#include "game/economy/daily/DailyBonusAnimations.h"
#include "game/economy/daily/DailyBonusWidgets.h"

class DailyBonusController : public Singleton<DailyBonusController> {
public:
    Needed<AnimatableButton> claimButton, exitBtn;
    Needed<BackgroundOverlay> overlay;
    Needed<DailyBonusContainer> boardContainer;
    Needed<DailyBonusAnimations> eggAnim;
    Needed<SceneObject> eggGlow;
    Needed<SceneObject> boardObj;
    std::vector<Ref<DailyBonusDayButton>> buttons;
    std::vector<int> coinsAmount;
    SoundClips appearSfx;  // one sound for each day, and one for the egg's glow
    std::shared_ptr<SoundClip> boardAppearSfx, introEggSfx, collectSound, completeSound;
    Needed<DanceUIParticle> particles;  // played at the button of the claimed day
    std::vector<Ref<Particles>> completeParticles;
    Vector3 centerPos{0, -300, 0}, eggPosInGlow{0, -182, 0}, eggScale{0.212f, 0.212f, 1};
    AUTHORED(Singleton, claimButton, exitBtn, overlay, boardContainer, eggAnim, eggGlow, boardObj, buttons, coinsAmount,
             appearSfx, boardAppearSfx, introEggSfx, collectSound, completeSound, particles, completeParticles,
             centerPos, eggPosInGlow, eggScale)

    // Whether the player can claim a daily bonus in this scene.
    static bool IsDailyBonusAvailable();
    // Raised when the animation of a claim has ended. All handlers are then removed. Not raised if the player closes
    // the board without a claim.
    inline static PerRun<Event<>> OnClaimComplete;
    // Opens the board, if the scene has one. `onClaimComplete` replaces all handlers of the event `OnClaimComplete`.
    static void ShowPanel(std::function<void()> onClaimComplete);

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    void Open();
    Sequence Opening();
    Sequence OpeningForTheFirstTime();
    Sequence ShowingDays(double gap, float glowTime);
    void PutEgg(SceneObject* parent, Vector3 position);
    void OfferButtons();

    void Claim();
    Sequence CompletingClaim(int day);
    Sequence Finale();
    void RaiseClaimComplete();
    void Close();

    SequenceHandle openSequence;
    bool finaleFollows = false;  // the last day's bonus was claimed, so the egg's final animation follows
};
