/*
 * Takes the player from an activity back to a room, or into the same activity again, and passes
 * through `AdViewer` on both ways. Leaving runs `ExitGame`, the fade, `GoToRoom` and `LoadScene`
 * in that order, while `ReloadScene` skips the click, the music and the fade. `LastRoom` decides
 * both the music and the destination.
 */
#include "game/core/flow/BaseActivityController.h"

#include "engine/app/App.h"
#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "game/core/flow/FadeController.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AdViewer.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"

static bool CameFromArcade() {
    return TempDataManager::Data().LastRoom == Scenes::ArcadeRoom;
}

void BaseActivityController::OnStart() {
    startTime = Clock::Time();
    noAds = true;
}

void BaseActivityController::OnUpdate() {
    if (App::BackPressed()) ExitActivity();
}

void BaseActivityController::ExitActivity() {
    ExitGame();
    Touches::SetMultiTouch(true);
    // The callback runs only after the fade, so it checks a `Ref` in case this controller is gone
    // by then.
    FadeController::FadeIn([self = Ref(this)] {
        if (self) self->GoToRoom();
    });
}

void BaseActivityController::ExitGame() {
    SoundController::PlaySound(Sounds::ButtonClick);
    MusicController::PlaySoundtrack(CameFromArcade() ? Track::ArcadeRoom : Track::MainRoom);
}

void BaseActivityController::GoToRoom() {
    if (isLeaving) return;
    const Scenes room = TempDataManager::Data().LastRoom;
    AdViewer::PlayAdInterstitial([this, room] { LoadScene(room, false); }, NameOf(scene),
                                 NameOf(room == Scenes::Room ? Scenes::Room : Scenes::ArcadeRoom));
}

void BaseActivityController::ReloadScene() {
    if (isLeaving) return;
    AdViewer::PlayAdInterstitial([this] { LoadScene(scene, true); }, NameOf(scene), NameOf(scene));
}

void BaseActivityController::LoadScene(Scenes target, bool reload) {
    isLeaving = true;
    // `GoToRoom` reads `LastRoom`, so a reload must leave it alone: otherwise, leaving the
    // restarted activity would load the activity itself.
    if (!reload) TempDataManager::Data().LastRoom = scene;
    Scene::Load(target);
}
