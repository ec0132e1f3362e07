// The counter of the second currency, in a room's interface. It is hidden until there is something to buy with tunes:
// the portal's locked egg, or the toys of the arcade room. The wallet itself is the player's data, so scenes without a
// bar pay with `PlayerDataManager::AddTunes`.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/ui/Canvas.h"
#include "game/core/flow/Singleton.h"
#include "game/core/motion/LerpAnimations.h"
#include "game/core/widgets/AnimatableButton.h"

class TunesBar : public PrivateSingleton<TunesBar> {
public:
    static constexpr float PULSE_TIME = 0.5f;  // of a new tune

    Needed<Label> tunesCountText;
    Needed<LerpColor> lerpColorIcon, lerpColor;  // with `lerpScale`: "not enough"
    Needed<LerpScale> lerpScale;
    Needed<AnimatableButton> barButton;
    Needed<CanvasGroup> canvasGroup;
    AUTHORED(PrivateSingleton, tunesCountText, lerpColorIcon, lerpColor, lerpScale, barButton, canvasGroup)

    // --- The wallet
    int CurrentCount() const;
    void SetCurrentCount(int count);
    static void AddTune();  // if there is a bar
    // Gives the tween of its pulse.
    int AddTunes(int count);
    // False, and nothing is taken, if there are too few.
    bool TryBuy(int price);
    // A tune that flies here is in the wallet from the start, so that nothing can lose it, but shows only on arrival.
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
    // Off, it also stands back.
    void ChangeInteractivity(bool on);

private:
    int Pulse();
    void ScaleTo(float scale, std::function<void()> then = {});

    bool isAnimationPlaying = false;  // it comes or goes
    int underWay = 0, pulse = -1;
};
