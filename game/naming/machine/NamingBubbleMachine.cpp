/*
 * Runs one round of the machine: SpawBubbles fills the bubbles with random choices and sends them
 * out one after another, each pop adds an item, and Pick passes the chosen item to the scene. The
 * round moves on by counting: when an area has as many items as there were bubbles, the scene
 * enters Selection. The flag isIdle is false while bubbles are being blown, which pauses both the
 * idle animations and that change of state. Refresh clears an area's items so that the next count
 * starts from zero.
 */
#include "game/naming/machine/NamingBubbleMachine.h"

#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/naming/NamingController.h"

namespace PetNaming {

static constexpr float MACHINE_VOLUME = 0.6f;
static constexpr float ROLL_TIME = 1, FLIGHT_TIME = 0.5f, AUTO_EXPLODE_DELAY = 4, ITEM_DESTROY_DELAY = 0.3f;

// --- Idling

void NamingBubbleMachine::PlayIdle() {
    // The two idle methods call each other when their clips end. This check breaks the chain while
    // bubbles are being blown, and SpawBubbles starts it again.
    if (!isIdle) return;
    audioSource = {};
    animController->PlayAnimation(BubbleMachineAnimation::Idle, BubbleMachineAnimations::BODY_TRACK,
                                  [this] { PlayIdleActive(); });
}

void NamingBubbleMachine::PlayIdleActive() {
    if (!isIdle) return;
    const NamingSceneState state = NamingController::NamingInstance()->State();
    // In these two states the machine keeps to the quiet idle clip, without the sound of the
    // active one.
    if (state == NamingSceneState::Refresh || state == NamingSceneState::UnpackingBubbles) return PlayIdle();
    PlayMachineSound(idleActiveSfx);
    animController->PlayAnimation(BubbleMachineAnimation::IdleActive, BubbleMachineAnimations::BODY_TRACK,
                                  [this] { PlayIdle(); });
}

void NamingBubbleMachine::PlayMachineSound(const std::shared_ptr<SoundClip>& clip) {
    audioSource.Stop();
    audioSource = SoundController::PlaySound(clip, {.volume = MACHINE_VOLUME});
}

// --- The button

void NamingBubbleMachine::InitButton(Referable* owner, std::function<void()> play, std::function<void()> refresh) {
    button->coinTag->Show();
    button->OnPlayButtonClick.Add(owner, std::move(play));
    button->OnRefreshButtonClick.Add(owner, std::move(refresh));
}

void NamingBubbleMachine::ShowPlayButton() {
    animController->PlayButtonForm(BubbleMachineAnimation::PlayButton);
    button->HideCoinTag();
    button->state = MachineButtonState::PlayButton;
}

void NamingBubbleMachine::ShowRefreshButton() {
    animController->PlayButtonForm(BubbleMachineAnimation::RefreshButton);
    button->ShowCoinTag();
    button->state = MachineButtonState::RefreshButton;
}

void NamingBubbleMachine::DisableButton(NamingSceneState state, NamingSceneState previous) {
    using enum NamingSceneState;
    using Form = BubbleMachineAnimation;
    if (state == Ready || state == Selection) return;
    button->state = MachineButtonState::Disabled;

    // By default the button keeps the kind it showed last, so this must be read before
    // PlayButtonForm changes it. Intro always takes the play form and Refresh the refresh form.
    // Spawning depends on the state before: after Ready it was started with the play button,
    // otherwise with the refresh button.
    bool asPlay = animController->PlayButtonWasShown();
    if (state == Intro || state == Refresh) asPlay = state == Intro;
    if (state == SpawningBubbles) asPlay = previous == Ready;

    if (state == Intro || state == SwitchingRoom)
        animController->PlayButtonForm(asPlay ? Form::PlayButtonDisabled : Form::RefreshButtonDisabled);
    else
        animController->PlayButtonForm(asPlay ? Form::PlayButtonPressed : Form::RefreshButtonPressed);
    // The tag vanishes at once with a play form and shrinks over 0.2 seconds with a refresh form.
    // A change of room leaves it as it is.
    if (state != SwitchingRoom) button->HideCoinTag(asPlay);
}

// --- Blowing bubbles

const NamingBubbleMachine::Targets& NamingBubbleMachine::BubbleTargets(NamingArea area) const {
    if (area == NamingArea::Hobby) return hobbyTargetPositions;
    if (area == NamingArea::BFF) return bffTargetPositions;
    if (area == NamingArea::DressUp) return dressUpTargetPositions;
    return bubbleTargetPositions;
}

Sequence NamingBubbleMachine::SpawBubbles(Ref<SceneObject> parent, NamingArea area) {
    PrepareBubbles(*parent, area);
    PlayMachineSound(rollBallsSfx);
    // From here until the last bubble has landed, AddItem doesn't change the scene's state, even
    // if the player pops early bubbles.
    isIdle = false;
    animController->PlayAnimation(BubbleMachineAnimation::RollBalls, false, BubbleMachineAnimations::BODY_TRACK);
    co_await ROLL_TIME;

    for (size_t i = 0; i < bubbles.size(); i++) {
        // The bubbles fly one at a time, so three take 1 + 3 * 0.5 = 2.5 seconds with the rolling.
        // The area needs at least as many target positions as there are bubbles, since at() throws
        // otherwise.
        bubbles[i]->MoveTo(BubbleTargets(area).at(i), FLIGHT_TIME);
        co_await FLIGHT_TIME;
    }

    isIdle = true;
    PlayIdle();
    NamingController& scene = *NamingController::NamingInstance();
    // This count only works if the area had no items before the round. With one left over, two
    // popped bubbles would already make three.
    if (items[int(area)].size() == bubbles.size())
        co_return scene.SetState(NamingSceneState::Selection);  // the player has already popped all bubbles
    scene.SetState(NamingSceneState::UnpackingBubbles);
    // Gives the player 4 seconds to pop the rest. AddItem stops this timer when the last item
    // appears earlier.
    autoExplode = CallLater(AUTO_EXPLODE_DELAY, [this] { AutoBubbleExplode(); });
}

void NamingBubbleMachine::PrepareBubbles(SceneObject& parent, NamingArea area) {
    using Database = NamingDatabase;
    constexpr size_t COUNT = BUBBLE_SPAWN_COUNT;
    const NamingData& now = NamingController::NamingInstance()->Record();
    switch (area) {
        case NamingArea::Name:
            return FillBubbles(parent, Database::GetRandomNames(COUNT, now.name), nameTemplate);
        case NamingArea::Color:
            return FillBubbles(parent, Database::GetRandomColors(COUNT, now.color), colorTemplate);
        case NamingArea::Hobby:
            return FillBubbles(parent, Database::GetRandomHobbies(COUNT, now.hobby), hobbyTemplate);
        case NamingArea::BFF:
            return FillBubbles(parent, Database::GetRandomUnicorns(COUNT, now.bff), unicornTemplate);
        case NamingArea::DressUp:
            return FillBubbles(parent, Database::GetRandomDressUpItems(COUNT, now.dressUp), dressUpTemplate);
    }
}

template <class Item, class Value>
void NamingBubbleMachine::FillBubbles(SceneObject& parent, const std::vector<Value>& choices, Ref<Item> original) {
    bubbles.clear();
    for (const Value& choice : choices) {
        NamingBubble* bubble = CopyAt(bubbleTemplate, bubbleSpawnPos->Position(), &parent);
        // The closure keeps its own copy of the choice, because the event comes long after the
        // vector of choices is gone.
        bubble->OnBubbleClick.Add(this, [this, original, choice](NamingBubble& burst) {
            // The item appears at the bubble's target rather than its current position, so the
            // floating doesn't shift it.
            Item* item = CopyAt(original, burst.TargetPos() + itemSpawnOffset, burst.Object()->Parent());
            item->Init(choice);
            AddItem(*item);
        });
        bubbles.emplace_back(bubble);
    }
}

void NamingBubbleMachine::AutoBubbleExplode() {
    // Bubbles that the player has popped may be gone by now, and Pop ignores those that are just
    // opening.
    for (NamingBubble* bubble : bubbles)
        if (bubble) bubble->Pop();
    SoundController::PlaySound(explodeSfx, {.volume = MACHINE_VOLUME});
}

void NamingBubbleMachine::AddItem(NamingItem& item) {
    item.OnClicked.Add(this, &NamingBubbleMachine::Pick);
    item.AnimateAppearing();
    auto& out = items[int(item.Area())];
    out.emplace_back(&item);
    // With three bubbles, the first two items return here. If the third comes while bubbles are
    // still being blown, SpawBubbles makes the change of state instead.
    if (out.size() < bubbles.size() || !isIdle) return;
    autoExplode.Stop();
    NamingController::NamingInstance()->SetState(NamingSceneState::Selection);
}

// --- Picking an item

void NamingBubbleMachine::Pick(NamingItem& picked) {
    // Emptying the list first makes HasSpawnedItems false for this area right away, although the
    // objects take a moment to disappear.
    std::vector<Ref<NamingItem>> wrong = std::exchange(items[int(picked.Area())], {});
    std::erase(wrong, &picked);
    // The tracker takes exactly two rejected texts, so a round with fewer than three items isn't
    // reported.
    if (wrong.size() >= 2) AnalyticsTracker::TrackNamingChoose(picked.Text(), wrong[0]->Text(), wrong[1]->Text());
    for (NamingItem* item : wrong) item->DestroyItem();

    picked.DisabledInteraction = true;
    picked.Select(true);
    picked.Choose(*NamingController::NamingInstance());
    // The delay leaves time for the checkmark, which grows for 0.3 seconds. The item may be
    // destroyed in the meantime, hence the test.
    CallLater(ITEM_DESTROY_DELAY, [item = Ref(&picked)] {
        if (item) item->DestroyItem();
    });
}

Sequence NamingBubbleMachine::Refresh(NamingArea area) {
    // The list is taken over before the first wait, so the area counts as empty at once. Three
    // items then start to shrink at 0, 0.1 and 0.2 seconds.
    const std::vector<Ref<NamingItem>> old = std::exchange(items[int(area)], {});
    for (size_t i = 0; i < old.size(); i++) {
        if (i > 0) co_await 0.1;
        if (old[i]) old[i]->DestroyItem();
    }
}

}  // namespace PetNaming
