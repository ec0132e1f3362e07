// The board with the seven daily bonuses, which opens on the welcome screen before the room, and the egg that they
// repair. A claim is saved when the player taps (see DailyBonus.h). Everything after that is animation and may be
// interrupted.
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
    Needed<SceneObject> eggGlow;   // the parent of the egg on the board
    Needed<SceneObject> boardObj;  // the parent of the egg while it is animated separately
    std::vector<Ref<DailyBonusDayButton>> buttons;
    std::vector<int> coinsAmount;
    SoundClips appearSfx;  // one for each day, and one for the glow
    std::shared_ptr<SoundClip> boardAppearSfx, introEggSfx, collectSound, completeSound;
    Needed<DanceUIParticle> particles;  // shown at the claimed day
    std::vector<Ref<Particles>> completeParticles;
    Vector3 centerPos{0, -300, 0}, eggPosInGlow{0, -182, 0}, eggScale{0.212f, 0.212f, 1};
    AUTHORED(Singleton, claimButton, exitBtn, overlay, boardContainer, eggAnim, eggGlow, boardObj, buttons, coinsAmount,
             appearSfx, boardAppearSfx, introEggSfx, collectSound, completeSound, particles, completeParticles,
             centerPos, eggPosInGlow, eggScale)

    // Whether the scene has a board and a bonus can be claimed.
    static bool IsDailyBonusAvailable();
    // Raised when the animation of a claim has ended, which also removes all handlers. Not raised if the player just
    // closes the board.
    inline static PerRun<Event<>> OnClaimComplete;
    // The function replaces all earlier handlers. Does nothing in a scene without a board.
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
    bool finaleFollows = false;  // whether the last day has been claimed since the board was opened
};
