/*
 * Runs the menu's buttons, and the simple scenes that lead back to the menu. At the start, each
 * button is shown or hidden and gets its action. A press goes through `PerformAction`, which
 * either erases the saved data or passes a scene name to `Open`. The back key ends in `Open` too,
 * so `isLoading` lets just one of these requests through.
 */
#include "game/prototypes/PrototypeMenu.h"

#include "engine/app/App.h"
#include "engine/system/Clock.h"
#include "game/core/flow/FadeController.h"
#include "game/core/save/TempDataManager.h"
#include "sdk/debug/snapshots/GameSnapshotController.h"

static constexpr float MENU_FADE_SECONDS = 1;

static std::string SceneOf(MGPrototypesActions action) {
    // `DancingV2` is the one action that doesn't open a scene of its own name. It opens the scene
    // `Scenes::Dancing`.
    return std::string(action == MGPrototypesActions::DancingV2 ? NameOf(Scenes::Dancing) : NameOf(action));
}

void MGScreenController::OnStart() {
    for (const MGTarget& target : targets) {
        const bool erases = target.targetAction == MGPrototypesActions::ClearData;
        target.btn->Object()->SetShown(erases ? App::IsForDevelopers() : Scene::Exists(SceneOf(target.targetAction)));
        // The action keeps its own copy of `target`, because the loop variable is gone when the
        // player presses the button.
        target.btn->AddTriggerAction(this, [this, target] { PerformAction(target); });
    }
    // The order matters: the overlay covers the screen in 0 seconds and then clears over one
    // second. The other way round, the last call would cover the menu.
    overlay->EnableOverlay(0);
    overlay->DisableOverlay(MENU_FADE_SECONDS);
    MusicController::PlaySoundtrack(Track::Intro);
    TempDataManager::Data().LastRoom = Scenes::Room;  // the scene to which some of these games return at their end
}

void MGScreenController::OnUpdate() {
    if (App::BackPressed()) GoToWelcomeScreen();
}

void MGScreenController::PerformAction(const MGTarget& target) {
    if (target.targetAction == MGPrototypesActions::ClearData)
        return Harbleck::SavedDataManager::GameSnapshotController::ResetSavedDataAtOnce();
    Open(SceneOf(target.targetAction));
}

void MGScreenController::GoToWelcomeScreen() {
    Open(std::string(NameOf(Scenes::Intro)));
}

void MGScreenController::Open(std::string sceneName) {
    // `exchange` returns the old value, so the first call passes and sets the flag. Later calls
    // return here, and a second press during the fade can't load another scene.
    if (std::exchange(isLoading, true)) return;
    overlay->EnableOverlay(MENU_FADE_SECONDS);
    // The delay equals the length of the fade, so the scene changes when the overlay has had its
    // time to close.
    CallLater(MENU_FADE_SECONDS, [sceneName] { Scene::Load(sceneName); });
}

void PrototypeScene::OnStart() {
    FadeController::FadeOut();
    MusicController::PlaySoundtrack(music);
}

void PrototypeScene::OnUpdate() {
    if (App::BackPressed()) GoToMenu();
}

void PrototypeScene::GoToMenu() {
    // While game time is stopped, a fade would never end, so load the menu without one.
    if (Clock::TimeScale() == 0) return Scene::Load(PROTOTYPE_MENU);
    FadeController::FadeIn([] { Scene::Load(PROTOTYPE_MENU); });
}

// The button on the welcome screen that opens this menu. Only developers see it.
class PrototypeMenuButton : public AnimatableButton {
    AUTHORED(AnimatableButton)

    void OnStart() override {
        Object()->SetShown(App::IsForDevelopers());
        AddTriggerAction(this, [] { FadeController::FadeIn([] { Scene::Load(PROTOTYPE_MENU); }); });
    }
};
