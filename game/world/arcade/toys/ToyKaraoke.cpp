/*
 * Runs a karaoke ride: BeginEquip picks the pet's place on the stage, StartShow draws a song, and
 * BeginRemove ends the ride and returns the stage to its idle clip. The song changes the volume of
 * the room's music for as long as it plays, so each way out of a ride has to pass through EndSong.
 */
#include "game/world/arcade/toys/ToyKaraoke.h"

#include "engine/system/Random.h"
#include "game/core/sound/MusicController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/RoomRestrictions.h"

namespace {
struct Song {
    KaraokeAnimation stage;
    Animations singer;
    std::shared_ptr<SoundClip> ToyKaraoke::*sound;
};
// Each row ties a stage clip to the singer's animation and to the sound, given as a pointer to a
// member. StartShow takes the range of its draw from the size of this table.
constexpr Song SONGS[] = {
    {KaraokeAnimation::Song1, Animations::KaraokeSong01, &ToyKaraoke::song1},
    {KaraokeAnimation::Song2, Animations::KaraokeSong02, &ToyKaraoke::song2},
    {KaraokeAnimation::Song3, Animations::KaraokeSong03, &ToyKaraoke::song3},
};
constexpr float LEAP_OFF_STAGE = 3;  // how far the pet jumps towards the camera after the song
}  // namespace

void ToyKaraoke::PlayIdle() {
    animController->PlayAnimation(KaraokeAnimation::Idle, true, SHOW_TRACK);
}

void ToyKaraoke::BeginEquip() {
    ArcadeMachine::BeginEquip();
    // Must be set before EndEquip, which holds the rider at toySnapPosition.
    toySnapPosition = HasLongLegs(*Rider()) ? toySnapForTall : toySnapForSmall;
    // For a snap point at z 10, beginPos gets z 7. Its y is then derived from the new z, so that
    // it matches the floor there.
    beginPos.z = toySnapPosition->Position().z - LEAP_OFF_STAGE;
    beginPos.y = RoomRestrictions::GetYFromZ(beginPos.z);
}

void ToyKaraoke::StartShow() {
    const Song& song = SONGS[Random::Shared().Int(0, int(std::size(SONGS)))];
    // The stage clip runs twice: its first end starts it again, and its second end removes the
    // pet. A clip of 10 seconds gives a show of 20 seconds, during which the singer's animation
    // loops.
    animController->PlayAnimation(song.stage, SHOW_TRACK, [this, stage = song.stage] {
        animController->PlayAnimation(stage, SHOW_TRACK, [this] { BeginRemove(); });
    });
    Act(song.singer, true, Direction::Left);  // in this direction, the singer's mouth is at the microphone
    PlaySongSfx(this->*song.sound);
}

void ToyKaraoke::PlaySongSfx(const std::shared_ptr<SoundClip>& clip) {
    const float x = Object()->Position().x;
    // EndSong passes the same object to take this change back.
    MusicController::ChangeMusicVolume(Object(), MUSIC_VOLUME_CHANGE, x, MUSIC_DECREASE_DISTANCE);
    audioSource = Audio::Play(
        clip, {.x = x, .near = MUSIC_MIN_DISTANCE, .far = MUSIC_DECREASE_DISTANCE, .group = SoundGroup::Music});
}

// Also called when the room closes, because its music may continue in the next scene.
void ToyKaraoke::EndSong() {
    audioSource.Stop();
    MusicController::ResetMusicVolume(Object());
}

void ToyKaraoke::BeginRemove() {
    ArcadeMachine::BeginRemove();
    EndSong();
    PlayIdle();
}

void ToyKaraoke::SetLocked() {
    ArcadeMachine::SetLocked();
    animController->PlayAnimation(KaraokeAnimation::Lock01, false, LOCK_TRACK);
    mainSortingGroup->SetOn(true);
    micSortingGroup->SetOn(true);
    micSortingGroup->Object()->SetLocalPosition(Vector3(0));
    micSortingGroup->order = sortingOrderWhenLocked;
}

void ToyKaraoke::Unlock(bool animate) {
    ArcadeMachine::Unlock(animate);
    if (animate)
        animController->PlayAnimation(KaraokeAnimation::UnLock01, false, LOCK_TRACK);
    else
        animController->ResetTrack(LOCK_TRACK);
    mainSortingGroup->SetOn(false);
    // By default this moves the microphone 0.1 towards the camera, which lies in the direction of
    // smaller z. SetLocked puts it back to 0.
    micSortingGroup->Object()->SetLocalPosition({0, 0, zPosWhenUnlocked});
    micSortingGroup->order = 0;
}
