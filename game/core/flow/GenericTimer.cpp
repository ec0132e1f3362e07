/*
 * Counts game time up to a target and then calls the listeners. `Initialize` sets the target and
 * the starting time, `Begin` lets `OnUpdate` add the time of each frame, and `End` deletes the
 * saved values before it raises `OnTimerEnd`. `TrySaveValues` stores the elapsed seconds and the
 * date, from which a later `Initialize` continues. `TextTimer` extends these steps to keep a label
 * up to date.
 */
#include "game/core/flow/GenericTimer.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "sdk/core/save/SavedKey.h"

// The timer's `saveKeyPrefix` replaces the `*` in these keys of the saved game.
static constexpr SavedKey<int> SAVE_KEY_SECONDS{"*Generic_Timer_Seconds"};
static constexpr SavedKey<std::string> SAVE_KEY_DATE{"*Generic_Timer_Date"};

void GenericTimer::Initialize(Referable* owner, std::function<void()> callback, int seconds, float startAt) {
    // Removes the listeners of an earlier countdown, so a handler that is added directly must be
    // added after `Initialize`.
    OnTimerEnd.Clear();
    if (callback) OnTimerEnd.Add(owner, std::move(callback));
    targetTime = seconds;
    currentTime = startAt;
    isInitialized = hasCount = true;
    if (!loadSaveOnInit) return;
    currentTime = float(SAVE_KEY_SECONDS[saveKeyPrefix]());
    const auto left = DateTime::FromGeneral(SAVE_KEY_DATE[saveKeyPrefix]());
    // With 40 s saved and 100 s offline, a timer of 120 s stands at 140 and ends in the first
    // update after `Begin`.
    if (countOffline && left) currentTime += float(Clock::Now() - *left);
}

void GenericTimer::Begin() {
    isRunning = true;
    Object()->SetLocalScale(initScale);
}

void GenericTimer::Reset(bool startOver) {
    currentTime = 0;
    hasCount = isInitialized;
    isRunning = startOver;
    Object()->SetLocalScale(initScale);
}

void GenericTimer::OnUpdate() {
    if (!isRunning) return;
    UpdateCurrentTime();
    if (currentTime >= float(targetTime)) End();
}

void GenericTimer::UpdateCurrentTime() {
    currentTime += Clock::DeltaTime();
}

void GenericTimer::End() {
    if (targetTime == 0) Log::Error("Timer target value is set to 0. Initialize the timer first");
    isRunning = false;
    hasCount = false;
    // If the values stayed, the next `Initialize` would continue the finished countdown.
    SAVE_KEY_SECONDS[saveKeyPrefix].Delete();
    SAVE_KEY_DATE[saveKeyPrefix].Delete();
    // Hidden by its scale, which `Begin` and `Reset` restore from `initScale`.
    if (hideOnComplete) Object()->SetLocalScale(0);
    OnTimerEnd();  // last, since a handler may start the next countdown
}

void GenericTimer::TrySaveValues() const {
    if (!hasCount || !loadSaveOnInit) return;
    SAVE_KEY_SECONDS[saveKeyPrefix].Set(int(currentTime));
    SAVE_KEY_DATE[saveKeyPrefix].Set(Clock::Now().General());
}

// --- TextTimer

void TextTimer::Begin() {
    GenericTimer::Begin();
    UpdateText();
}

void TextTimer::Reset(bool startOver) {
    GenericTimer::Reset(startOver);
    Clear();
}

void TextTimer::End() {
    // Must come first: a handler called by the base method may start the next countdown, whose
    // text would then be erased.
    Clear();
    GenericTimer::End();
}

void TextTimer::UpdateCurrentTime() {
    // Slightly less than a second, so that at usual frame rates the label doesn't skip a second.
    constexpr float UPDATE_INTERVAL = 0.9f;
    GenericTimer::UpdateCurrentTime();
    updateTime += Clock::DeltaTime();
    if (updateTime < UPDATE_INTERVAL) return;
    updateTime = 0;
    UpdateText();
}

void TextTimer::UpdateText() {
    if (!text) return;
    const int left = TimeLeftSeconds();
    // 3725 s left gives 1, 2 and 5, shown as 01:02:05. Days aren't shown: 90000 s, or 25 hours,
    // gives 01:00:00.
    const int hours = left / 3600 % 24, minutes = left / 60 % 60, seconds = left % 60;
    char time[16];
    if (hours > 0)
        std::snprintf(time, sizeof time, "%02d:%02d:%02d", hours, minutes, seconds);
    else
        std::snprintf(time, sizeof time, singleMinuteFormat ? "%d:%02d" : "%02d:%02d", minutes, seconds);
    char size[16];
    std::snprintf(size, sizeof size, "%g", textSymbolSize);
    // Keep this mistyped tag: labels then ignore `size` and use a fixed letter width.
    text->SetText("<mspace=mspace=" + std::string(size) + "em>" + time + "</mspace>");
}
