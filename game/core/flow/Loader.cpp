/*
 * Waits for the splash animation to end, then loads the next scene in the background while a bar
 * follows the progress. `OnUpdate` calls `ShowLoader`, which starts `Loading`; that sequence
 * writes `progressValue`, and `OnUpdate` moves the bar towards it. The full bar starts the fade,
 * whose end lets the new scene activate.
 */
#include "game/core/flow/Loader.h"

#include "engine/system/Clock.h"
#include "game/core/flow/FadeController.h"
#include "sdk/core/save/Indicators.h"

void Loader::OnCreate() {
    if (progressBar) {
        progressBar->SetValue(progressValue);
        progressBar->Refresh();
    }
    if (progressBarHolder) progressBarHolder->Hide();
}

void Loader::OnStart() {
    FadeController::FadeOut();
}

void Loader::OnUpdate() {
    // The hidden holder also means that loading hasn't begun. `ShowLoader` shows it, which keeps
    // this from starting a second load.
    if (animator && animator->Playing() != animName && progressBarHolder && !progressBarHolder->IsShownItself())
        ShowLoader();
    if (!asyncOperation || !progressBar) return;
    timer += Clock::DeltaTime();
    const float value = progressBar->Value();
    progressBar->SetValue(value + std::min(timer, 1.f) * (progressValue - value));
}

void Loader::ShowLoader() {
    progressBarHolder->Show();
    progressBar->SetValue(progressValue);
    // `asyncOperation` is read only when the bar is full, because `Loading` sets it a frame later.
    progressBar->OnDone.Add(
        this, [this] { FadeController::FadeIn([loading = asyncOperation] { loading->mayActivate = true; }); });
    Start(Loading());
}

Sequence Loader::Loading() {
    co_await NextFrame();
    asyncOperation = Scene::LoadInBackground(int(sceneToLoad));
    asyncOperation->mayActivate = false;
    while (!asyncOperation->done) {
        const float progress = asyncOperation->progress;
        // A progress of 0.9 counts as complete, so 0.45 fills half the bar.
        progressValue = progress < 0.9f ? progress / 0.9f : 1;
        // The progress bar moves faster the larger `timer` is. It should be slow while the scene is loading, and fill
        // quickly afterwards.
        if (progress < 0.9f) timer = 0;
        co_await NextFrame();
    }
}

void IntroSoundController::PlayIntroSound() {
    if (!IndicatorManager::GetController(IndicatorType::Sounds).Value()) return;
    audioPlayer->clip = intro;
    audioPlayer->Play();
}
