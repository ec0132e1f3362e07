#include "game/core/sound/SoundController.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "sdk/core/save/Indicators.h"

static float PitchOf(float custom) {
    return custom == SoundController::RANDOM_PITCH ? Random::Shared().Float(0.95f, 1.05f) : custom;
}
static float AudibleVolume(float volume) {
    return IndicatorManager::GetController(IndicatorType::Sounds).Value() ? volume : 0;
}
static std::shared_ptr<SoundClip> OneOf(const SoundClips& clips) {
    return clips.empty() ? nullptr : clips[size_t(Random::Shared().Int(0, int(clips.size())))];
}

void SoundController::OnCreate() {
    Singleton::OnCreate();
    if (IsInstance()) Object()->Survive();
}

std::shared_ptr<SoundClip> SoundController::ClipOf(Sounds sound) {
    const SoundController* controller = Instance();
    if (!controller) return nullptr;
    const size_t index = size_t(sound);
    auto clip = index < controller->sounds.size() ? OneOf(controller->sounds[index].clips) : nullptr;
    if (!clip) Log::Error("Sound not assigned: " + std::string(NameOf(sound)));
    return clip;
}

// --- Once

Voice SoundController::PlaySound(Sounds sound, float volume, bool isSpatial, float positionX, float delay) {
    return PlayByName(sound, isSpatial, positionX, volume, RANDOM_PITCH, delay);
}

void SoundController::PlaySoundCustomPitch(Sounds sound, float customPitch, bool isSpatial, float positionX,
                                           float volume) {
    PlayByName(sound, isSpatial, positionX, volume, customPitch);
}

Voice SoundController::PlayByName(Sounds sound, bool isSpatial, float positionX, float volume, float pitch,
                                  float delay) {
    SoundController* controller = Instance();
    if (!controller) return {};
    const auto play = [&] {
        return PlaySound(ClipOf(sound), isSpatial, positionX, volume, pitch, MIN_SOURCE_DISTANCE, MAX_SOURCE_DISTANCE,
                         delay);
    };
    if (isSpatial && delay > 0) return play();

    std::vector<StartedSound>& startedSounds = controller->startedSounds;
    if (std::exchange(controller->startFrame, Clock::FrameNumber()) != Clock::FrameNumber()) startedSounds.clear();
    const auto isSame = [&](const StartedSound& other) {
        const bool isHere = !isSpatial || std::abs(other.x - positionX) <= SAME_PLACE;
        return other.sound == sound && other.isSpatial == isSpatial && isHere && other.voice.IsPlaying();
    };
    const auto same = std::ranges::find_if(startedSounds, isSame);
    if (same != startedSounds.end()) return same->voice;
    return startedSounds.emplace_back(sound, isSpatial, positionX, play()).voice;
}

Voice SoundController::PlaySound(const SoundClips& clips, bool isSpatial, float positionX, float volume) {
    return PlaySound(OneOf(clips), isSpatial, positionX, volume, RANDOM_PITCH);
}

Voice SoundController::PlaySound(const std::shared_ptr<SoundClip>& clip, bool isSpatial, float positionX, float volume,
                                 float customPitch, float minDistance, float maxDistance, float delay,
                                 bool delayIsStartTime) {
    if (!Instance()) return {};
    PlaySettings settings{.volume = AudibleVolume(volume), .pitch = PitchOf(customPitch)};
    if (isSpatial) {
        settings.x = positionX;
        settings.near = minDistance;
        settings.far = maxDistance;
        (delayIsStartTime ? settings.from : settings.delay) = delay;
    }
    return Audio::Play(clip, settings);
}

void SoundController::StopSound(Voice voice) {
    voice.Stop();
}

// --- Loops

Voice SoundController::PlayLoopSound(Sounds sound, bool, float positionX, float volume, float customPitch) {
    return StartLoop(ClipOf(sound), sound, positionX, volume, customPitch);
}

Voice SoundController::PlayLoopSound(const std::shared_ptr<SoundClip>& clip, bool, float positionX, float volume,
                                     float customPitch) {
    return StartLoop(clip, {}, positionX, volume, customPitch);
}

Voice SoundController::StartLoop(const std::shared_ptr<SoundClip>& clip, std::optional<Sounds> sound, float positionX,
                                 float volume, float pitch) {
    SoundController* controller = Instance();
    if (!controller || !clip) return {};
    const Voice voice =
        Audio::Play(clip, {.volume = AudibleVolume(volume), .pitch = PitchOf(pitch), .loop = true, .x = positionX});
    std::erase_if(controller->loopingSounds, [](const Loop& loop) { return !loop.voice.IsPlaying(); });
    controller->loopingSounds.push_back({voice, sound});
    return voice;
}

void SoundController::StopLoopSound(Sounds sound) {
    SoundController* controller = Instance();
    if (!controller) return;
    const auto isWanted = [&](const Loop& loop) { return loop.sound == sound && loop.voice.IsPlaying(); };
    const auto found = std::ranges::find_if(controller->loopingSounds, isWanted);
    if (found != controller->loopingSounds.end()) found->voice.Stop();
}

void SoundController::StopLoopSound(Voice voice) {
    SoundController* controller = Instance();
    if (controller &&
        std::ranges::find(controller->loopingSounds, voice, &Loop::voice) != controller->loopingSounds.end())
        voice.Stop();
}
