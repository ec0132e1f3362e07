/*
 * Plays one soundtrack clip at a time through `sourceMusic` and hands over to the music of the
 * rooms. PlaySoundtrack records the wanted track; either it switches at once, or OnUpdate lowers
 * the current clip and switches when that is silent. SwitchTrack then starts a room's music or a
 * clip, and fades out room music that no longer fits. Once a room has taken over, both track
 * fields return to None.
 */
#include "game/core/sound/MusicController.h"

#include "engine/system/Clock.h"
#include "sdk/core/save/Indicators.h"

void MusicController::OnCreate() {
    Singleton::OnCreate();
    if (!IsInstance()) return;
    Object()->Survive();
    // The rooms' objects stay hidden until SwitchTrack shows the one that is wanted.
    for (MainGameMusic* music : {mainMusic.Get(), arcadeMusic.Get()})
        if (music) music->Object()->Hide();
    // Use the same music level as in the rooms, so that the welcome screen isn't louder.
    Audio::SetLevel(SoundGroup::Music, -6);
}

void MusicController::OnStart() {
    IndicatorController& indicator = IndicatorManager::GetController(IndicatorType::Music);
    indicator.OnValueChanged.Add(this, [this](bool isOn) { SetMuted(!isOn); });
    SetMuted(!indicator.Value());
}

void MusicController::SetMuted(bool isMuted) {
    muted = isMuted;
    // Unless muted, OnUpdate sets the volume again in the next frame. `fade` keeps running while
    // muted, so waiting tracks still switch.
    sourceMusic->volume = 0;
}

MainGameMusic* MusicController::MusicOfOpenRoom() {
    const MusicController* controller = Instance();
    if (!controller) return nullptr;
    // Every scene other than these two gets the arcade's music.
    const bool isMain = Scene::ActiveName() == "Room" || Scene::ActiveName() == "Intro";
    return isMain ? controller->mainMusic : controller->arcadeMusic;
}

// --- The soundtrack

void MusicController::PlaySoundtrack(Track targetTrack, bool instantSound) {
    MusicController* controller = Instance();
    if (!controller) return;
    controller->targetTrack = targetTrack;
    // The main room waits even if `instantSound` is true, so that the current clip can fade out
    // first.
    const bool waits = targetTrack == Track::MainRoom || (targetTrack == Track::ArcadeRoom && !instantSound);
    if (targetTrack == Track::None) {
        controller->track = Track::None;
        if (MainGameMusic* music = MusicOfOpenRoom()) music->FadeOut();
    } else if (!waits) {
        controller->SwitchTrack(instantSound);
    }
}

void MusicController::OnUpdate() {
    const bool isWanted = track == targetTrack && track != Track::None;
    fade += isWanted ? Clock::DeltaTime() : -Clock::DeltaTime();
    if (!isWanted && fade <= 0) SwitchTrack(false);
    fade = std::clamp(fade, 0.f, MAX_MUSIC_VOLUME);
    if (!muted) sourceMusic->volume = fade;
}

void MusicController::SwitchTrack(bool instant) {
    track = targetTrack;
    const bool isRoom = track == Track::MainRoom || track == Track::ArcadeRoom;
    MainGameMusic* room = isRoom ? (track == Track::MainRoom ? mainMusic : arcadeMusic).Get() : nullptr;
    if (room) {
        room->Object()->Show();
        if (instant)
            room->Play();
        else
            room->FadeIn();
    }
    // The rooms' music may still be playing, for example if the back key or a link has just opened the welcome screen.
    // Fade it out if there is other music to play.
    const auto clip = NextClip();
    // For None neither holds. OnUpdate repeats that case in every frame while no soundtrack is
    // wanted, so fading without this condition would silence a room that has just started.
    if (isRoom || clip)
        for (MainGameMusic* other : {mainMusic.Get(), arcadeMusic.Get()})
            if (other && other != room) other->FadeOut();
    // Otherwise OnUpdate would treat the room as a wanted soundtrack and turn the old clip up
    // again. With None, the clip is stopped below.
    if (isRoom) track = targetTrack = Track::None;
    if (track == Track::None)
        StopSoundtrack();
    else if (clip)
        PlayClip(clip);
}

// Returns the clip to play for `track`, or null if this class has no music for it.
std::shared_ptr<SoundClip> MusicController::NextClip() {
    switch (track) {
        case Track::Intro:
            return introMusic;
        case Track::Jumper:
            return jumper;
        case Track::Dancing:
            return dancing;
        case Track::Portal:
            return portal;
        case Track::Naming:
            return naming;
        case Track::BodyPaint:
            return bodyPaint;
        case Track::Basketball:
            if (basketball.empty()) return nullptr;
            // Each call moves on to the next clip, and after the last one the first follows. Call
            // NextClip only once per switch, else clips are skipped.
            return basketball[currentBasketballSound++ % basketball.size()];
        case Track::DanceFloor1:
        case Track::DanceFloor2:
        case Track::DanceFloor3:
            // Relies on the three tracks having consecutive values: DanceFloor2 gives index 1.
            return GetDanceFloorMusic(int(track) - int(Track::DanceFloor1));
        default:
            return nullptr;
    }
}

void MusicController::PlayClip(std::shared_ptr<SoundClip> clip) {
    sourceMusic->clip = std::move(clip);
    sourceMusic->Play();
}
void MusicController::StopSoundtrack() {
    sourceMusic->Stop();
    sourceMusic->clip = nullptr;
}
void MusicController::PlayNamingSoundtrack() {
    PlaySoundtrack(Track::Naming);
}
float MusicController::SoundtrackTime() {
    return Instance() ? Instance()->sourceMusic->Time() : 0;
}

std::shared_ptr<SoundClip> MusicController::GetDanceFloorMusic(int index) {
    const MusicController* controller = Instance();
    if (!controller || index < 0 || size_t(index) >= controller->danceFloorMusic.size()) return nullptr;
    return controller->danceFloorMusic[size_t(index)];
}

// --- The rooms' music

void MusicController::ChangeMusicVolume(SceneObject* go, float volumeDiff, float positionX, float minDist) {
    if (MainGameMusic* music = MusicOfOpenRoom()) music->ChangeMusicVolume(go, volumeDiff, positionX, minDist);
}
void MusicController::ResetMusicVolume(SceneObject* go) {
    // The reset goes to the music of the room that is open now, so call it before leaving the
    // scene in which the volume was changed.
    if (MainGameMusic* music = MusicOfOpenRoom()) music->ResetMusicVolume(go);
}
