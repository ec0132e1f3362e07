/*
 * Starts one-off sounds and loops, and finds the clips for sounds that are requested by name.
 * One-off sounds by name pass through `PlaySoundCustomPitch`, which filters out repeats within a
 * frame. Loops pass through `StartLoop`, which remembers their voices so that they can be stopped
 * later. Both paths end in the `PlaySound` that takes a single clip, where volume, pitch and delay
 * are settled before `Audio::Play`.
 */
#include "game/core/sound/SoundController.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "sdk/core/save/Indicators.h"

static std::shared_ptr<SoundClip> OneOf(const SoundClips& clips) {
    return clips.empty() ? nullptr : clips[size_t(Random::Shared().Int(0, int(clips.size())))];
}

void SoundController::OnCreate() {
    Singleton::OnCreate();
    if (IsInstance()) Object()->Survive();
}

// Returns null without an instance, and also if the sound has no entry or no clips. Only the
// second case is logged. The entry is found by its position in `sounds`; its `type` isn't
// compared.
std::shared_ptr<SoundClip> SoundController::ClipOf(Sounds sound) {
    const SoundController* controller = Instance();
    if (!controller) return nullptr;
    const size_t index = size_t(sound);
    auto clip = index < controller->sounds.size() ? OneOf(controller->sounds[index].clips) : nullptr;
    if (!clip) Log::Error("Sound not assigned: " + std::string(NameOf(sound)));
    return clip;
}

// --- Once

Voice SoundController::PlaySound(Sounds sound, PlaySettings settings) {
    settings.pitch = RANDOM_PITCH;
    return PlaySoundCustomPitch(sound, settings);
}

Voice SoundController::PlaySoundCustomPitch(Sounds sound, PlaySettings settings) {
    SoundController* controller = Instance();
    if (!controller) return {};
    // A delayed sound skips the check for repeats, so each call starts one. Without a position the
    // delay will be dropped, so such a call is still checked.
    if (settings.x && settings.delay > 0) return PlaySound(ClipOf(sound), settings);

    std::vector<StartedSound>& startedSounds = controller->startedSounds;
    // `std::exchange` stores the current frame and returns the previous one, so the first call in
    // a new frame empties the list.
    if (std::exchange(controller->startFrame, Clock::FrameNumber()) != Clock::FrameNumber()) startedSounds.clear();
    const auto isSame = [&](const StartedSound& other) {
        // With `SAME_PLACE` = 10, sounds at x = 100 and x = 110 count as one, but not those at 100
        // and 111. A sound without a position only matches another without one.
        const bool isHere =
            settings.x && other.x ? std::abs(*other.x - *settings.x) <= SAME_PLACE : settings.x == other.x;
        return other.sound == sound && isHere && other.voice.IsPlaying();
    };
    const auto same = std::ranges::find_if(startedSounds, isSame);
    // Both callers now share one voice: if one of them stops it, it is silent for the other, too.
    if (same != startedSounds.end()) return same->voice;
    return startedSounds.emplace_back(sound, settings.x, PlaySound(ClipOf(sound), settings)).voice;
}

Voice SoundController::PlaySound(const SoundClips& clips, PlaySettings settings) {
    settings.pitch = RANDOM_PITCH;
    return PlaySound(OneOf(clips), settings);
}

Voice SoundController::PlaySound(const std::shared_ptr<SoundClip>& clip, PlaySettings settings) {
    if (!Instance()) return {};
    // The sound is muted rather than skipped, so it still goes through `Audio::Play` and a loop is
    // still recorded.
    if (!IndicatorManager::GetController(IndicatorType::Sounds).Value()) settings.volume = 0;
    // `RANDOM_PITCH` is only a marker and must be replaced before the settings reach
    // `Audio::Play`.
    if (settings.pitch == RANDOM_PITCH) settings.pitch = Random::Shared().Float(0.95f, 1.05f);
    if (!settings.x) settings.delay = settings.from = 0;
    return Audio::Play(clip, settings);
}

void SoundController::StopSound(Voice voice) {
    voice.Stop();
}

// --- Loops

Voice SoundController::PlayLoopSound(Sounds sound, PlaySettings settings) {
    settings.pitch = RANDOM_PITCH;
    return PlayLoopSoundCustomPitch(sound, settings);
}

Voice SoundController::PlayLoopSoundCustomPitch(Sounds sound, PlaySettings settings) {
    return StartLoop(ClipOf(sound), sound, settings);
}

Voice SoundController::PlayLoopSound(const std::shared_ptr<SoundClip>& clip, PlaySettings settings) {
    settings.pitch = RANDOM_PITCH;
    return StartLoop(clip, {}, settings);
}

Voice SoundController::StartLoop(const std::shared_ptr<SoundClip>& clip, std::optional<Sounds> sound,
                                 PlaySettings settings) {
    SoundController* controller = Instance();
    if (!controller || !clip) return {};
    settings.loop = true;
    const Voice voice = PlaySound(clip, settings);
    // Loops that have ended are only removed here. The others keep their order, which
    // `StopLoopSound` needs to find the oldest.
    std::erase_if(controller->loopingSounds, [](const Loop& loop) { return !loop.voice.IsPlaying(); });
    controller->loopingSounds.push_back({voice, sound});
    return voice;
}

void SoundController::StopLoopSound(Sounds sound) {
    SoundController* controller = Instance();
    if (!controller) return;
    // A stopped loop can still be in the list, so it must be skipped. With two loops of a sound,
    // the first call stops the older one and the second call the younger.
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
