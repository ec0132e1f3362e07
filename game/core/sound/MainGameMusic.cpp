/*
 * Controls the volume of the sources in three groups and fades them together. OnCreate flattens
 * the groups into one list that holds each source's full volume; playing, fading and local changes
 * all work on that list. Temporary changes are kept as separate entries per object and source, and
 * the volume is computed afresh from them, so they can be undone in any order.
 */
#include "game/core/sound/MainGameMusic.h"

#include "engine/system/Clock.h"
#include "game/core/MainConfig.h"

static constexpr float FADE_TIME = 1;
static constexpr float BEACH_VOLUME_BESIDE_WHEEL = 0.3f;

static bool IsAmbience(const AudioSource& source) {
    return source.Object()->Name().find("Ambience") != std::string::npos;
}

void MainGameMusic::OnCreate() {
    const bool isChristmas = MainConfig::EVENT_THEME == EventTheme::Christmas;
    for (const MusicAndVolume* group : {&gardenMusic, &roomMusic, &beachMusic}) {
        // The Christmas clip serves all three groups. If the chosen clip is null, each source
        // keeps its own.
        const auto& clip = isChristmas ? christmasAudio : group->clip;
        for (AudioSource* source : group->sources) {
            if (clip && !IsAmbience(*source)) source->clip = clip;
            allSources.push_back({source, IsAmbience(*source) ? group->ambienceVolume : group->volume});
        }
    }
}

void MainGameMusic::Play() {
    // A fade that is still running would go on changing the volumes set below.
    StopSequences();
    RemoveChangesOfDestroyedObjects();
    for (const Member& member : allSources) {
        member.source->volume = WantedVolume(member);
        member.source->Play();
    }
}

// --- Fades

void MainGameMusic::FadeIn() {
    StopSequences();
    RemoveChangesOfDestroyedObjects();
    Start(FadingIn());
}

void MainGameMusic::FadeOut() {
    StopSequences();
    // Forget the changes of volume that boomboxes have made. Undoing them later would turn the fading music up again.
    changes.clear();
    Start(FadingOut());
}

// Starts the room's music silently and turns it up. Music that is still playing, for example after a visit to the
// colouring scene, isn't restarted.
Sequence MainGameMusic::FadingIn() {
    for (const Member& member : allSources) {
        if (member.source->IsPlaying()) continue;
        member.source->volume = 0;
        member.source->Play();
    }
    for (float timer = 0; timer < FADE_TIME; timer += Clock::DeltaTime()) {
        co_await EndOfFrame();
        // The volume rises by 1 per second, so a source with a full volume of 0.4 that starts
        // silent is up after 0.4 seconds and then stays there.
        for (const Member& member : allSources)
            member.source->volume = std::min(member.source->volume + Clock::DeltaTime(), WantedVolume(member));
    }
}

Sequence MainGameMusic::FadingOut() {
    for (float timer = 0; timer < FADE_TIME; timer += Clock::DeltaTime()) {
        co_await EndOfFrame();
        for (const Member& member : allSources)
            member.source->volume = std::max(member.source->volume - Clock::DeltaTime(), 0.f);
    }
    // Stopped sources no longer count as playing, so the next fade-in restarts them from silence.
    // A fade-in that interrupts this fade earlier continues from the volume reached.
    for (const Member& member : allSources) member.source->Stop();
}

// --- Temporary changes of volume

void MainGameMusic::ChangeMusicVolume(SceneObject* go, float volumeDiff, float positionX, float minDist) {
    RemoveChangesOfDestroyedObjects();
    for (const Member& member : allSources) {
        const float distance = std::abs(member.source->Object()->Position().x - positionX);
        const auto isKnown = [&](const ObjectVolumeEffect& change) {
            return change.owner == go && change.source == member.source;
        };
        if (distance > minDist || std::ranges::any_of(changes, isKnown)) continue;
        changes.push_back({go, member.source, volumeDiff});
        member.source->volume = WantedVolume(member);
    }
}

void MainGameMusic::ResetMusicVolume(SceneObject* go) {
    for (const Member& member : allSources) {
        const auto isFromObject = [&](const ObjectVolumeEffect& change) {
            return change.owner == go && change.source == member.source;
        };
        // Sets only sources that have lost a change, so that a reset by an object without changes
        // doesn't disturb a running fade.
        if (std::erase_if(changes, isFromObject)) member.source->volume = WantedVolume(member);
    }
}

// Objects such as boomboxes are destroyed with their scene without resetting the volume that they have changed.
void MainGameMusic::RemoveChangesOfDestroyedObjects() {
    std::erase_if(changes, [](const ObjectVolumeEffect& change) { return !change.owner; });
}

float MainGameMusic::WantedVolume(const Member& member) const {
    float volume = member.fullVolume;
    for (const ObjectVolumeEffect& change : changes)
        if (change.source == member.source) volume += change.volumeChange;
    // Clamping the sum, not each change, keeps changes reversible: with a full volume of 0.4, two
    // changes of -0.3 give 0, and undoing one gives 0.1.
    return std::clamp(volume, 0.f, member.fullVolume);
}

void MainGameMusic::DecreaseBeachMusicVolume(SceneObject* go) {
    // Without this, a second call by the same object would add its change twice.
    ResetMusicVolume(go);
    for (const Member& member : allSources) {
        if (std::ranges::find(beachMusic.sources, member.source) == beachMusic.sources.end()) continue;
        // For a full volume of 1 the change is -0.7, which leaves 0.3 if no other object changes
        // this source.
        changes.push_back({go, member.source, BEACH_VOLUME_BESIDE_WHEEL - member.fullVolume});
        member.source->volume = WantedVolume(member);
    }
}
