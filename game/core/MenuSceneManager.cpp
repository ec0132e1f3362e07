/*
 * Plays the scene's music and reveals the scene, then leaves it by a button or the back key.
 */
#include "game/core/MenuSceneManager.h"

#include "engine/app/App.h"
#include "game/core/FadeController.h"
#include "game/core/SoundController.h"

void MenuSceneManager::OnStart() {
    MusicController::PlaySoundtrack(music);
    FadeController::FadeOut();
}

void MenuSceneManager::OnUpdate() {
    if (!sceneBehind.empty() && App::BackPressed()) LoadScene(sceneBehind);
}

void MenuSceneManager::LoadScene(std::string name) {
    // Without this, a second tap would begin a new fade and replace the first destination.
    if (std::exchange(isLeaving, true)) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    FadeController::FadeIn([name] { Scene::Load(name); });
}
