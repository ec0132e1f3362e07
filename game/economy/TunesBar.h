// Shows the player's tunes, the second currency, in a room. It is hidden until something can be bought with tunes: the
// portal's locked egg or the toys of the arcade room. The tunes themselves are part of the player's data, so scenes
// without this bar use `PlayerDataManager::AddTunes`.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/Canvas.h"
#include "game/core/flow/Singleton.h"
#include "game/core/motion/LerpAnimations.h"
#include "game/core/widgets/AnimatableButton.h"

class TunesBar : public PrivateSingleton<TunesBar> {
public:
    static constexpr float PULSE_TIME = 0.5f;  // animation time for a new tune, in seconds

    Needed<Label> tunesCountText;
    Needed<LerpColor> lerpColorIcon, lerpColor;  // change colour when the player can't pay a price in tunes
    Needed<LerpScale> lerpScale;
    Needed<AnimatableButton> barButton;
    Needed<CanvasGroup> canvasGroup;
    AUTHORED(PrivateSingleton, tunesCountText, lerpColorIcon, lerpColor, lerpScale, barButton, canvasGroup)

    // --- The wallet
    int CurrentCount() const;
    void SetCurrentCount(int count);
    static void AddTune();  // does nothing if there is no bar
    // Adds tunes and lets the bar pulse. Returns the id of the pulse's tween, or -1 if the bar doesn't pulse.
    int AddTunes(int count);
    // Returns false and takes nothing if the player has too few tunes.
    bool TryBuy(int price);
    // For a tune that flies to the bar: call `ExpectTune` when it starts, which already gives it to the player, and
    // `ReceiveTune` when it arrives, which updates the shown number.
    void ExpectTune();
    void ReceiveTune();

    // --- On the screen
    void Show(bool animate);
    void Hide(bool animate);
    void UpdateCount();
    void Flash();

    // --- Its button
    SceneEvent& OnBarClick() { return barButton->OnClick; }
    bool Interactable() const { return barButton->isInteractive; }
    void SetInteractable(bool on) { barButton->isInteractive = on; }
    // If `on` is false, the bar is dimmed and its button has no effect.
    void ChangeInteractivity(bool on);

private:
    int Pulse();
    void ScaleTo(float scale, std::function<void()> then = {});

    bool isAnimationPlaying = false;  // true while the bar appears or disappears
    int flyingTunes = 0;              // number of tunes that are already saved, but not shown yet
    int pulse = -1;                   // id of the tween that is played for a new tune
};
