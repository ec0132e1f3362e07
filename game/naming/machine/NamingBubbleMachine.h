// The machine that blows up to three bubbles. When the bubbles pop, an item appears from each. The items stay in the
// room until the player picks one of them or pays for new ones.
#pragma once

#include <array>

#include "engine/audio/Audio.h"
#include "game/naming/machine/BubbleMachineButton.h"
#include "game/naming/machine/NamingBubble.h"
#include "game/naming/machine/NamingItems.h"
#include "game/world/figures/AnimationTable.h"

namespace PetNaming {

// clang-format off
enum class BubbleMachineAnimation {
    Idle, IdleActive, RollBalls,
    PlayButton, PlayButtonDisabled, PlayButtonPressed, RefreshButton, RefreshButtonDisabled, RefreshButtonPressed,
};
// clang-format on

class BubbleMachineAnimations : public AnimationTable<BubbleMachineAnimation> {
public:
    std::string idle, idleActive, rollBalls, playBtn, playBtnDisabled, playBtnPressed, refreshBtn, refreshBtnDisabled,
        refreshBtnPressed;
    AUTHORED(AnimationTable, idle, idleActive, rollBalls, playBtn, playBtnDisabled, playBtnPressed, refreshBtn,
             refreshBtnDisabled, refreshBtnPressed)

    static constexpr int BODY_TRACK = 0, BUTTON_TRACK = 1;

    BubbleMachineAnimations() { callbackForEachTrack = true; }

    void PlayButtonForm(BubbleMachineAnimation form) {
        playButtonWasShown = form < BubbleMachineAnimation::RefreshButton;
        PlayAnimation(form, false, BUTTON_TRACK);
    }
    bool PlayButtonWasShown() const { return playButtonWasShown; }

    TrackClip GetAnimation(BubbleMachineAnimation name, int = -1) override {
        return Pick(name, {idle, idleActive, rollBalls, playBtn, playBtnDisabled, playBtnPressed, refreshBtn,
                           refreshBtnDisabled, refreshBtnPressed});
    }

private:
    bool playButtonWasShown = false;
};

class NamingBubbleMachine : public Component {
public:
    static constexpr size_t BUBBLE_SPAWN_COUNT = 3;
    using Targets = std::vector<Vector3>;  // world positions, one for each bubble

    Needed<BubbleMachineAnimations> animController;
    Needed<BubbleMachineButton> button;
    Needed<SceneObject> bubbleSpawnPos;
    Targets bubbleTargetPositions;  // where the bubbles with names or colours stop
    Targets hobbyTargetPositions, bffTargetPositions, dressUpTargetPositions;
    Vector3 itemSpawnOffset{0, 0, -0.1f};
    std::shared_ptr<SoundClip> idleActiveSfx, rollBallsSfx, explodeSfx;
    Needed<NamingBubble> bubbleTemplate;
    Needed<NamingName> nameTemplate;
    Needed<NamingColor> colorTemplate;
    Needed<NamingHobby> hobbyTemplate;
    Needed<NamingUnicorn> unicornTemplate;
    Needed<NamingDressUp> dressUpTemplate;
    AUTHORED(Component, animController, button, bubbleSpawnPos, bubbleTargetPositions, hobbyTargetPositions,
             bffTargetPositions, dressUpTargetPositions, itemSpawnOffset, idleActiveSfx, rollBallsSfx, explodeSfx,
             bubbleTemplate, nameTemplate, colorTemplate, hobbyTemplate, unicornTemplate, dressUpTemplate)

    // --- The button
    void InitButton(Referable* owner, std::function<void()> play, std::function<void()> refresh);
    void ShowPlayButton();
    void ShowRefreshButton();
    // Disables the button, unless the player may press it in this state of the scene.
    void DisableButton(NamingSceneState state, NamingSceneState previous);

    // --- The items
    // Blows the bubbles. When all of them have flown to their positions, the scene's state becomes `UnpackingBubbles`,
    // and when all have popped, `Selection`.
    Sequence SpawBubbles(Ref<SceneObject> parent, NamingArea area);
    Sequence Refresh(NamingArea area);  // removes the items of this area, before new bubbles are blown
    bool HasSpawnedItems(NamingArea area) const { return !items[int(area)].empty(); }
    const Targets& BubbleTargets(NamingArea area) const;

protected:
    void OnCreate() override { PlayIdle(); }

private:
    void PlayIdle();
    void PlayIdleActive();
    void PlayMachineSound(const std::shared_ptr<SoundClip>& clip);

    void PrepareBubbles(SceneObject& parent, NamingArea area);
    template <class Item, class Value>
    void FillBubbles(SceneObject& parent, const std::vector<Value>& choices, Ref<Item> original);
    void AutoBubbleExplode();
    void AddItem(NamingItem& item);
    void Pick(NamingItem& picked);

    std::array<std::vector<Ref<NamingItem>>, AREA_COUNT> items;
    std::vector<Ref<NamingBubble>> bubbles;  // the bubbles that were blown last, including those that have popped
    SequenceHandle autoExplode;
    bool isIdle = true;
    Voice audioSource;
};

}  // namespace PetNaming
