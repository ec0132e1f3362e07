/*
 * Turns a requested name into a clip on the track that `moves` gives it, and adds the sound and
 * particles of that animation. Bundles and sequences end in the same single plays: a bundle picks
 * a name, and `PlayPicked` then chooses the variant with or without a callback. Loops are
 * remembered for each track, so code that replaces a clip without asking whether its loop is
 * already playing calls `ForgetLoop` first.
 */
#include "game/pets/fairy/FairyGirlAnimationsData.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/Log.h"
#include "game/core/sound/SoundController.h"

void CharacterParticlesController::TryPlayParticles(CharacterParticlesType type, bool loop, Direction direction) {
    UnicornParticleSystem* next = nullptr;
    if (type != CharacterParticlesType::None) {
        const auto entry = std::ranges::find(particles, type, &CharacterParticles::particleType);
        if (entry == particles.end() || !entry->particles) return;
        next = entry->particles;
        next->LoopParticles(loop);
        next->SetDirection(direction);
        next->Play();
    }
    // `next` was started above. If it is also the current system, stopping it here would end the
    // effect that was just requested.
    if (currentParticles && currentParticles != next) currentParticles->Stop();
    currentParticles = next;
}

// --- Data

FairyGirlMoves& FairyGirlAnimationsData::Moves() {
    if (!moves) moves = Assets::Load<FairyGirlMoves>("FairyGirlMoves");
    // If loading fails, empty data keeps the returned reference valid. Each lookup then fails in
    // the normal way, with a log entry.
    if (!moves) moves = std::make_shared<FairyGirlMoves>();
    return *moves;
}

const FairyGirlAnimation* FairyGirlAnimationsData::GetAnimationData(FairyGirlAnimName name) {
    const auto& all = Moves().singleAnimations;
    const auto found = std::ranges::find(all, name, &FairyGirlAnimation::animName);
    // The pointer leads into the vector itself, so it is valid only until `singleAnimations`
    // changes.
    if (found != all.end()) return &*found;
    Log::Error("Animation does not exist: " + std::string(NameOf(name)));
    return nullptr;
}

TrackClip FairyGirlAnimationsData::GetAnimation(FairyGirlAnimName name, int) {
    const FairyGirlAnimation* animation = GetAnimationData(name);
    return animation ? TrackClip{std::string(NameOf(name)), animation->trackIndex} : TrackClip{};
}

// Returns the list of alternative animations with this name. Adds an empty list if there is none.
FairyGirlAnimationsBundle& FairyGirlAnimationsData::BundleOf(Bundle bundleName) {
    auto& all = Moves().bundledAnimations;
    const auto found = std::ranges::find(all, bundleName, &FairyGirlAnimationsBundle::bundleName);
    if (found != all.end()) return *found;
    // Adding an entry can move the vector's contents, so don't keep a reference from an earlier
    // call. The new empty bundle makes the pickers return nothing, which `PlayPicked` logs.
    all.emplace_back().bundleName = bundleName;
    return all.back();
}

// --- One animation

EntryRef FairyGirlAnimationsData::PlayAnimation(FairyGirlAnimName name, bool loop, Direction) {
    const FairyGirlAnimation* animation = GetAnimationData(name);
    // The unattached entry lets callers set values such as `blend` without a null check. Sound and
    // particles come after this test, so they don't start again when a running loop is requested
    // once more.
    if (!animation || !TryHandleLoopAnimation(loop, name, animation->trackIndex)) return std::make_shared<TrackEntry>();
    PlaySoundAndParticles(*animation, loop);
    return PlayAnimation(NameOf(name), loop, animation->trackIndex);
}

void FairyGirlAnimationsData::PlayAnimation(FairyGirlAnimName name, int, Callback callback) {
    const FairyGirlAnimation* animation = GetAnimationData(name);
    // The empty clip stands in for the missing animation, so that the callback still runs and a
    // sequence can go on.
    if (!animation) return PlayAnimationCallback("", std::move(callback));
    // This clip replaces a loop that may be running on the track. If the loop were still
    // remembered, a later request for it could be ignored.
    ForgetLoop(animation->trackIndex);
    PlaySoundAndParticles(*animation, false);
    PlayAnimationCallback(NameOf(name), std::move(callback), animation->trackIndex);
}

void FairyGirlAnimationsData::PlayAnimationWithMix(FairyGirlAnimName name, bool loop, float mixDuration) {
    // If the animation is missing or its loop is already playing, this changes only an unattached
    // entry, and the running clip keeps its blend time.
    PlayAnimation(name, loop)->blend = mixDuration;
}

void FairyGirlAnimationsData::SetEmptyAnimation(FairyGirlAnimName name, float mixDuration) {
    const FairyGirlAnimation* animation = GetAnimationData(name);
    if (!animation) return;
    ForgetLoop(animation->trackIndex);
    SetEmptyAnimation(animation->trackIndex, mixDuration);
}

void FairyGirlAnimationsData::PlaySoundAndParticles(const FairyGirlAnimation& animation, bool loop) {
    PlaySettings settings;
    if (isSoundSpatial) settings.x = Object()->Position().x;
    SoundController::PlaySound(WeightedAudioClip::GetRandomAudioClip(animation.soundsToPlay), settings);
    // Only animations on track 0 control the particles. One with the type `None` ends the current
    // effect there, while clips on other tracks leave it alone.
    if (particlesController && animation.trackIndex == 0)
        particlesController->TryPlayParticles(animation.particlesType, loop, animation.direction);
}

// --- Bundles

void FairyGirlAnimationsData::PlayPicked(std::optional<FairyGirlAnimName> name, bool loop, Callback callback,
                                         std::string error) {
    if (!name) {
        Log::Error(error);
        // Whoever waits for the callback must not wait forever, so it is passed on even though
        // there is nothing to play.
        if (callback) PlayAnimationCallback("", std::move(callback));
    } else if (callback) {
        PlayAnimation(*name, 0, std::move(callback));
    } else {
        PlayAnimation(*name, loop);
    }
}

static std::string NotDefined(std::optional<FairyGirlAnimationBundleName> bundleName = {}) {
    return "Bundle not defined" + (bundleName ? ": " + std::string(NameOf(*bundleName)) : "");
}

void FairyGirlAnimationsData::PlayNextInBundle(Bundle bundleName, bool loop, Callback callback) {
    PlayPicked(BundleOf(bundleName).GetNextAnimation(), loop, std::move(callback), NotDefined());
}

void FairyGirlAnimationsData::PlayRandomInBundle(Bundle bundleName, bool loop) {
    PlayPicked(BundleOf(bundleName).GetWeightedAnimation(), loop, {}, NotDefined(bundleName));
}

void FairyGirlAnimationsData::PlayRandomInBundle(Bundle bundleName, Callback callback) {
    PlayPicked(BundleOf(bundleName).GetWeightedAnimation(), false, std::move(callback), NotDefined(bundleName));
}

void FairyGirlAnimationsData::RepeatLastAnimationInBundle(Bundle bundleName, bool loop) {
    const std::optional<FairyGirlAnimName> name = BundleOf(bundleName).GetPreviousAnimation();
    if (!name) return Log::Error(NotDefined());
    // The clip is played by its plain name, without a lookup in the data. That skips the sound and
    // particles, but also the handling of loops, so the loop on track 0 must be forgotten here.
    ForgetLoop(0);
    PlayAnimation(NameOf(*name), loop, 0);
}

// --- Sequences

void FairyGirlAnimationsData::PlaySequence(std::vector<FairyGirlAnimName> names, Callback callback) {
    // Ends an earlier sequence explicitly, since playing a clip keeps pending callbacks if
    // `CallbackOutlastsPlays()` is true. An empty list does this too, then calls `callback` at
    // once. For the names A, B and C, A is played with B and C as `rest`, then B with C, then C
    // with an empty list, which leads to `callback`.
    CancelCurrentCallback();
    if (names.empty()) return callback ? callback() : void();
    const std::vector<FairyGirlAnimName> rest(names.begin() + 1, names.end());
    PlayAnimation(names.front(), 0, [this, rest, callback] { PlaySequence(rest, callback); });
}
