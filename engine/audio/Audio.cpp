#define AL_ALEXT_PROTOTYPES
#include "engine/audio/Audio.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <deque>
#include <numbers>

#include <AL/al.h>
#include <AL/alext.h>

#include "engine/audio/AudioDevice.h"
#include "engine/audio/SoundFile.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"
#include "engine/system/Setting.h"

static constexpr int VOICES = 64;
// A stopped sound fades out briefly, because a sudden end makes a clicking noise. It needs its OpenAL source during the
// fade-out, so there must be more sources than voices.
static constexpr int SOURCES = VOICES + 16;
static constexpr size_t PIECES_IN_MEMORY = 8;  // number of long clips, such as music, that stay loaded
static constexpr double ENDING_TIME = 0.05;    // fade-out of a stopped sound, in seconds
static constexpr float SILENCE = -80;          // in decibels; sounds at this level or below are muted
// A sound that is `SIDE_DISTANCE` units or more to the side of the camera is panned by `SIDE_ANGLE`, which is small
// enough to hear it in both ears.
static constexpr float SIDE_DISTANCE = 10, SIDE_ANGLE = 25 * std::numbers::pi_v<float> / 180;
// OpenAL plays a centred mono sound at this volume in each ear. Dividing by it restores the full volume.
static constexpr float FRONT_LEVEL = 0.5955f;
// The directions from which OpenAL plays the two channels of a stereo clip, unless they are changed.
static constexpr float STEREO_ANGLE = 30 * std::numbers::pi_v<float> / 180;

static Setting<std::string> recordingFile{"recording", ""};

// Returns the volume factor (0 to 1) of a sound at this horizontal distance from the camera.
static float Nearness(const PlaySettings& settings, float distance) {
    if (distance <= settings.near) return 1;
    if (distance >= settings.far) return 0;
    return (settings.far - distance) / (settings.far - settings.near);
}

namespace {
// An OpenAL source, and the voice that currently uses it.
struct Source {
    enum class State { Free, Waiting, Sounding, Ending };
    State state = State::Free;
    ALuint name = 0;
    int64_t number = 0;  // number of the voice that uses the source
    std::shared_ptr<SoundClip> clip;
    std::shared_ptr<void> buffer;  // keeps the clip's buffer alive while it plays
    PlaySettings settings;
    double due = 0;         // real time at which the sound starts, or at which its fade-out is finished
    double position = 0;    // playing position in seconds while there is no audio device; with one, OpenAL keeps it
    bool isPanned = false;  // true for mono clips and for sounds with a position
    float volume = -1, pitch = -1, side = 0;  // the values last passed to OpenAL

    bool IsPlaying() const { return state == State::Waiting || state == State::Sounding; }
    bool IsOfScene() const { return !settings.acrossScenes && (settings.loop || settings.x); }
    bool MayGiveWay() const { return IsPlaying() && !settings.loop && settings.group == SoundGroup::Effects; }
    void Turn(float angle) const;
};
}  // namespace

class Mixer {
public:
    Voice Play(const std::shared_ptr<SoundClip>& clip, const PlaySettings& settings);
    Source* Find(const Voice& voice);
    void End(Source& source);
    float TimeOf(const Source& source) const;
    void Update();
    void UseSpeakers();
    bool IsListenedTo() const { return hasListener || device || !std::string(recordingFile).empty(); }
    void SetPaused(bool paused);
    ~Mixer();

    std::array<float, 2> levels{};  // volumes of the sound groups, in decibels
    float listenerVolume = 1;
    bool hasListener = false;
    std::vector<float> heard;

private:
    void Open(bool speakers = false);
    Source* FreeSource();
    void Free(Source& source);
    void Load(SoundClip& clip);
    void Remember(const std::shared_ptr<SoundClip>& piece);
    void Adjust(Source& source, float listenerX);
    void BeginWaiting(double now);
    bool IsHeldUp(const Source& source);
    void Attach(Source& source);
    void Render();
    void KeepTime();
    void EndScene();

    std::unique_ptr<AudioDevice> device;
    std::shared_ptr<bool> isOpen;
    std::array<Source, SOURCES> sources;
    std::deque<std::shared_ptr<SoundClip>> lastPieces;
    int64_t lastNumber = 0;
    int64_t rendered = 0;
    std::unique_ptr<SoundRecording> recording;
};

static PerRun<Mixer> mixer;

// --- Opening and closing

// Opens the audio device before the first sound is played, which would otherwise be delayed.
void Mixer::UseSpeakers() {
    if (!device) Open(true);
}

// Opens the audio device, and plays the current sounds from their beginning.
void Mixer::Open(bool speakers) {
    const std::string& file = recordingFile;
    device = std::make_unique<AudioDevice>(speakers && file.empty());
    isOpen = std::make_shared<bool>(true);
    if (!file.empty()) recording = std::make_unique<SoundRecording>(file, Audio::RATE);
    rendered = std::llround((Clock::RealTime() - Clock::UnscaledDeltaTime()) * Audio::RATE);
    const bool hasResamplers = alIsExtensionPresent("AL_SOFT_source_resampler");
    for (Source& source : sources) {
        alGenSources(1, &source.name);
        alSourcei(source.name, AL_SOURCE_RELATIVE, AL_TRUE);
        alSourcef(source.name, AL_ROLLOFF_FACTOR, 0);
        alSourcef(source.name, AL_MAX_GAIN, 100);
        if (hasResamplers) alSourcei(source.name, AL_SOURCE_RESAMPLER_SOFT, alGetInteger(AL_NUM_RESAMPLERS_SOFT) - 1);
    }
    for (Source& source : sources)
        if (source.state == Source::State::Sounding) source.state = Source::State::Waiting;
}

Mixer::~Mixer() {
    if (!device) return;
    for (Source& source : sources) {
        alDeleteSources(1, &source.name);
        source.buffer = source.clip = nullptr;
    }
}

void Mixer::SetPaused(bool paused) {
    if (device) device->SetPaused(paused);
}

// --- Playing

Voice Mixer::Play(const std::shared_ptr<SoundClip>& clip, const PlaySettings& settings) {
    if (!clip) return {};
    if (lastNumber == 0) Scene::OnActiveSceneChanged->Add([this] { EndScene(); });
    Source* source = FreeSource();
    if (!source) return {};
    source->clip = clip;
    source->settings = settings;
    source->state = Source::State::Waiting;
    source->due = Clock::RealTime() + settings.delay;
    source->volume = source->pitch = -1;
    source->isPanned = settings.x || clip->channels == 1;
    source->number = ++lastNumber;
    source->position = settings.from;
    if (IsListenedTo()) clip->Prepare();
    Voice voice;
    voice.number = source->number;
    return voice;
}

Source* Mixer::FreeSource() {
    const auto oldest = [&](auto&& kind) {
        Source* found = nullptr;
        for (Source& source : sources)
            if (kind(source) && (!found || source.number < found->number)) found = &source;
        return found;
    };
    if (std::ranges::count_if(sources, &Source::IsPlaying) >= VOICES) {
        Source* effect = oldest([](const Source& source) { return source.MayGiveWay(); });
        if (!effect) return nullptr;
        End(*effect);
    }
    if (Source* free = oldest([](const Source& source) { return source.state == Source::State::Free; })) return free;
    Source* ending = oldest([](const Source& source) { return source.state == Source::State::Ending; });
    Free(*ending);
    return ending;
}

// Passes the clip's samples to OpenAL, unless that was done before, and frees the clip's own copy.
void Mixer::Load(SoundClip& clip) {
    struct Buffer {
        ALuint name = 0;
        std::weak_ptr<bool> isMixerOpen;
        ~Buffer() {
            if (!isMixerOpen.expired()) alDeleteBuffers(1, &name);
        }
    };
    if (clip.inMixer) return;
    auto buffer = std::make_shared<Buffer>();
    buffer->isMixerOpen = isOpen;
    alGenBuffers(1, &buffer->name);
    alBufferData(buffer->name, clip.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, clip.samples->values.data(),
                 ALsizei(clip.samples->values.size() * sizeof(int16_t)), clip.samples->rate);
    clip.samples = {};
    clip.inMixer = std::shared_ptr<void>(buffer, &buffer->name);
}

// Long clips, such as music, need much memory, so only those that were played last stay loaded.
void Mixer::Remember(const std::shared_ptr<SoundClip>& piece) {
    if (!piece->IsLong()) return;
    std::erase(lastPieces, piece);
    lastPieces.push_back(piece);
    if (lastPieces.size() <= PIECES_IN_MEMORY) return;
    lastPieces.front()->inMixer = nullptr;
    lastPieces.pop_front();
}

Source* Mixer::Find(const Voice& voice) {
    const auto found = std::ranges::find_if(
        sources, [&](const Source& source) { return source.number == voice.number && source.IsPlaying(); });
    return found == sources.end() ? nullptr : &*found;
}

void Mixer::End(Source& source) {
    if (source.state == Source::State::Waiting) return Free(source);
    source.state = Source::State::Ending;
    source.due = Clock::RealTime() + ENDING_TIME;
}

float Mixer::TimeOf(const Source& source) const {
    if (!device || source.state == Source::State::Waiting)
        return float(std::fmod(source.position, source.clip->Length()));
    float time = 0;
    alGetSourcef(source.name, AL_SEC_OFFSET, &time);
    return time;
}

void Mixer::Free(Source& source) {
    if (device) {
        alSourceStop(source.name);
        alSourcei(source.name, AL_BUFFER, 0);
    }
    source.buffer = source.clip = nullptr;
    source.state = Source::State::Free;
}

void Mixer::EndScene() {
    for (Source& source : sources)
        if (source.IsPlaying() && source.IsOfScene()) End(source);
}

// --- Each frame

void Mixer::Update() {
    if (!IsListenedTo()) return KeepTime();
    if (!device) Open();
    const Camera* camera = Camera::Main();
    const float listenerX = camera ? camera->Object()->Position().x : 0;
    for (Source& source : sources)
        if (source.state != Source::State::Free) Adjust(source, listenerX);
    BeginWaiting(Clock::RealTime());
    Render();
    for (Source& source : sources) {
        ALint state = AL_PLAYING;
        if (source.state == Source::State::Sounding) alGetSourcei(source.name, AL_SOURCE_STATE, &state);
        const bool hasEnded = source.state == Source::State::Ending && source.due <= Clock::RealTime();
        if (state == AL_STOPPED || hasEnded) Free(source);
    }
}

static float PitchOf(const PlaySettings& settings) {
    return std::clamp(settings.pitch, 0.1f, 3.f);
}

void Mixer::KeepTime() {
    using State = Source::State;
    for (Source& source : sources) {
        const bool isDue = source.due <= Clock::RealTime();
        if (source.state == State::Waiting && isDue) source.state = State::Sounding;
        if (source.state == State::Sounding) source.position += Clock::UnscaledDeltaTime() * PitchOf(source.settings);
        const bool isOver =
            source.state == State::Sounding && !source.settings.loop && source.position >= source.clip->Length();
        if (isOver || (source.state == State::Ending && isDue)) Free(source);
    }
}

// Plays the sound from this direction; positive angles are to the right. OpenAL can do this with a position for stereo
// clips too, but its versions differ in how loud they are then. So both channels get the same direction instead.
void Source::Turn(float angle) const {
    alSource3f(name, AL_POSITION, std::sin(angle), 0, -std::cos(angle));
    // With two speakers, OpenAL turns a channel twice as far as a mono clip.
    const std::array<float, 2> together{-angle / 2, -angle / 2}, apart{STEREO_ANGLE, -STEREO_ANGLE};
    alSourcefv(name, AL_STEREO_ANGLES, (isPanned ? together : apart).data());
}

void Mixer::Adjust(Source& source, float listenerX) {
    const PlaySettings& settings = source.settings;
    const float offset = settings.x ? *settings.x - listenerX : 0;
    const float level = levels[size_t(settings.group)];
    const bool isSilent = source.state == Source::State::Ending || level <= SILENCE;
    float volume = settings.volume * Nearness(settings, std::abs(offset)) * listenerVolume * std::pow(10.f, level / 20);
    if (source.isPanned) volume /= FRONT_LEVEL * float(source.clip->channels);
    if (isSilent || volume < 0) volume = 0;
    const float side = std::clamp(offset / SIDE_DISTANCE, -1.f, 1.f) * SIDE_ANGLE;
    const float pitch = PitchOf(settings);

    if (source.volume != volume) alSourcef(source.name, AL_GAIN, volume);
    if (source.pitch != pitch) alSourcef(source.name, AL_PITCH, pitch);
    if (source.side != side || source.volume < 0) source.Turn(side);
    source.volume = volume, source.pitch = pitch, source.side = side;
}

// Starts all due sounds in one call, so that the layers of a song stay in sync.
void Mixer::BeginWaiting(double now) {
    std::vector<ALuint> due;
    for (Source& source : sources) {
        if (source.state != Source::State::Waiting || source.due > now || IsHeldUp(source)) continue;
        Attach(source);
        due.push_back(source.name);
    }
    if (!due.empty()) alSourcePlayv(ALsizei(due.size()), due.data());
}

// Whether the sound must wait because its clip is still being loaded. Loops that should start at the same time also
// wait for each other's clips, so that they stay in sync.
bool Mixer::IsHeldUp(const Source& source) {
    return std::ranges::any_of(sources, [&](const Source& other) {
        const bool isTogether = other.settings.loop && source.settings.loop && other.due == source.due;
        return (&other == &source || (other.state == Source::State::Waiting && isTogether)) && !other.clip->Prepare();
    });
}

void Mixer::Attach(Source& source) {
    Load(*source.clip);
    Remember(source.clip);
    source.buffer = source.clip->inMixer;
    source.state = Source::State::Sounding;
    alSourcei(source.name, AL_BUFFER, ALint(*static_cast<const ALuint*>(source.buffer.get())));
    alSourcei(source.name, AL_LOOPING, source.settings.loop);
    alSourcei(source.name, AL_SOURCE_SPATIALIZE_SOFT, source.clip->channels == 1);
    alSourcef(source.name, AL_SEC_OFFSET, std::clamp(source.settings.from, 0.f, float(source.clip->Length()) - 0.001f));
}

void Mixer::Render() {
    if (!device->IsInMemory()) return;
    const int64_t end = std::llround(Clock::RealTime() * Audio::RATE);
    heard.assign(size_t(end - rendered) * 2, 0);
    rendered = end;
    device->Render(heard);
    if (recording) recording->Add(heard);
}

// --- The public functions

Voice Audio::Play(const std::shared_ptr<SoundClip>& clip, const PlaySettings& settings) {
    return mixer->Play(clip, settings);
}

void Audio::SetLevel(SoundGroup group, float decibels) {
    mixer->levels[size_t(group)] = decibels;
}
float Audio::Level(SoundGroup group) {
    return mixer->levels[size_t(group)];
}
void Audio::SetListenerVolume(float volume) {
    mixer->listenerVolume = volume;
}
float Audio::ListenerVolume() {
    return mixer->listenerVolume;
}

void Audio::Update() {
    mixer->Update();
}
void Audio::UseSpeakers() {
    mixer->UseSpeakers();
}
void Audio::Listen() {
    mixer->hasListener = true;
}
bool Audio::IsListenedTo() {
    return mixer->IsListenedTo();
}
void Audio::SetPaused(bool paused) {
    mixer->SetPaused(paused);
}
std::span<const float> Audio::Heard() {
    return mixer->heard;
}

bool Voice::IsPlaying() const {
    return mixer->Find(*this);
}
float Voice::Time() const {
    const Source* source = mixer->Find(*this);
    return source ? mixer->TimeOf(*source) : 0;
}
void Voice::Stop() const {
    if (Source* source = mixer->Find(*this)) mixer->End(*source);
}
void Voice::SetVolume(float volume) const {
    if (Source* source = mixer->Find(*this)) source->settings.volume = volume;
}
void Voice::SetPitch(float pitch) const {
    if (Source* source = mixer->Find(*this)) source->settings.pitch = pitch;
}
void Voice::SetX(float x) const {
    if (Source* source = mixer->Find(*this)) source->settings.x = x;
}
