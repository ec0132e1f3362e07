/*
 * Runs a countdown against a shifted clock. SetTime stores the two ends of the wait, then OnUpdate
 * moves the bar each frame and rewrites the text about once a second. Text, bar and IsDone all
 * measure with Now, so changing skipMinutes moves them forward together. SpeedUpTimer reads the
 * same times once, when Init is called, and doesn't follow the countdown afterwards.
 */
#include "game/core/flow/Timer.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"

// Formats a time as "04:09", or as "25:03:07" if it is an hour or longer.
static std::string ClockFace(int seconds) {
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    // Hours aren't wrapped into days. 90187 seconds give 90187 / 3600 = 25, 1503 % 60 = 3 and
    // 90187 % 60 = 7, so "25:03:07".
    const std::string hours = seconds >= 3600 ? twoDigits(seconds / 3600) + ":" : "";
    return hours + twoDigits(seconds / 60 % 60) + ":" + twoDigits(seconds % 60);
}

// Moves the timer out of its owner's object, else the timer would be moved, scaled and hidden together with the owner.
void Timer::OnCreate() {
    if (SceneObject* parent = Object()->Parent()) Object()->SetParent(parent->Parent());
}

void Timer::OnStart() {
    if (scaleOnStart) {
        Object()->SetLocalScale(1.1f);
        if (timerText) timerText->Object()->SetLocalScale(timerText->Object()->LocalScale() * 0.9f);
    }
    timerCollider = Object()->Add<TouchBox>();
    timerCollider->size = {1.25f, 0.8f};
    timerCollider->trigger = true;
}

DateTime Timer::Now() const {
    return Clock::Now() + skipMinutes * 60.0;
}

void Timer::SetTime(const DateTime& target, const DateTime& start) {
    started = showing = true;
    targetTime = target;
    startTime = start;
    UpdateText();
    UpdateBar();
}

bool Timer::IsDone() {
    if (!started || Now() < targetTime) return false;
    // Makes the answer true only once. SetTime must be called before it can be true again.
    started = false;
    return true;
}

void Timer::Skip() {
    // Measured from the real clock and not from Now, because the result replaces earlier skipped
    // minutes instead of adding to them.
    const double minutes = std::max(0.0, (targetTime - Clock::Now()) / 60);
    // Rounding can go down, so one more minute makes sure that the target is passed: 10.4 minutes
    // become 10 + 1 = 11.
    skipMinutes = int(Maths::RoundHalfToEven(float(minutes))) + 1;
}

void Timer::Show() {
    showing = true;
    ShowFrame(true);
    if (box) box->Show();
}

void Timer::Hide(bool onlyCollider) {
    showing = false;
    if (onlyCollider) return;
    HideVisualsOnly();
    if (box) box->Hide();
}

void Timer::HideVisualsOnly() {
    ShowFrame(false);
}

void Timer::ShowFrame(bool shown) {
    if (timerText) timerText->SetOn(shown);
    if (isVisualsEnabled && progressBar && progressBar->Parent()) progressBar->Parent()->SetShown(shown);
}

void Timer::OnUpdate() {
    // Decided anew in each frame, so Show, Hide and a change of OnTouched need not touch the
    // collider themselves.
    timerCollider->SetOn(showing && OnTouched);
    updateTimer += Clock::DeltaTime();
    if (updateTimer >= 1) UpdateText();
    UpdateBar();
}

void Timer::UpdateText() {
    updateTimer = 0;
    if (!timerText) return;
    const int left = std::max(0, int(targetTime - Now()));
    char size[16];
    // "%g" writes 0.6 as "0.6", where std::to_string would write "0.600000".
    std::snprintf(size, sizeof size, "%g", monoSpace);
    timerText->SetText("<mspace=" + std::string(size) + "em>" + ClockFace(left));
}

void Timer::UpdateBar() {
    const double total = targetTime - startTime;
    // A total of zero, as before the first SetTime, would divide by zero.
    if (showing && isVisualsEnabled && progressBar && total > 0)
        progressBar->SetLocalScale({float((Now() - startTime) / total), 1, 1});
}

// --- SpeedUpTimer

static void Show(TimerCanvas* display, double left, double total) {
    constexpr float BAR_LENGTH = 158;
    if (!display) return;
    const int seconds = int(std::ceil(std::max(0.0, left)));
    if (display->timeLeft) display->timeLeft->SetText(ClockFace(seconds));
    // The mask slides from the left to its place at 0: with half of the time left it is at -79.
    if (display->maskedProgress && total > 0)
        display->maskedProgress->SetLocalPosition({-BAR_LENGTH * float(std::max(0.0, left) / total), 0, 0});
}

void SpeedUpTimer::Init(const Timer& shown) {
    const double left = shown.TargetTime() - shown.Now(), total = shown.TargetTime() - shown.StartTime();
    Show(timer, left, total);
    // The total stays the same, so both bars are comparable. With 25 minutes left this shows 5,
    // and with less than 20 it shows 00:00 and a full bar.
    Show(timerSpeedUp, left - MINUTES * 60, total);
}
