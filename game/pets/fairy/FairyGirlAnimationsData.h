// Plays the animations of the fairy girl, in rooms and activities (templates/Fairy/Figure). Each animation has its own
// track, sound and particles, so the track passed to `PlayAnimation` is ignored. A missing animation is logged and
// counts as ended.
#pragma once

#include "game/pets/fairy/FairyGirlMoves.h"
#include "game/pets/figures/FigureAnimator.h"
#include "game/pets/figures/PetParticles.h"

struct CharacterParticles {
    CharacterParticlesType particleType = CharacterParticlesType::None;
    Ref<UnicornParticleSystem> particles;
    RECORD(particleType, particles)
};

// Plays the fairy girl's particle effects, one at a time.
class CharacterParticlesController : public Component {
public:
    std::vector<CharacterParticles> particles;
    AUTHORED(Component, particles)

    // The type `None` ends the current effect. A type for which `particles` has no entry changes nothing.
    void TryPlayParticles(CharacterParticlesType type, bool loop, Direction direction);

private:
    Ref<UnicornParticleSystem> currentParticles;
};

class FairyGirlAnimationsData : public NamedAnimator<FairyGirlAnimName> {
public:
    using Bundle = FairyGirlAnimationBundleName;
    using Callback = std::function<void()>;

    std::shared_ptr<FairyGirlMoves> moves;  // if null, uses the data that all figures of the fairy girl share
    bool isSoundSpatial = false;
    Ref<CharacterParticlesController> particlesController;
    AUTHORED(NamedAnimator, moves, isSoundSpatial, particlesController)

    // --- Single animations. A loop that is already playing isn't restarted. Each clip has its own direction.
    using NamedAnimator::PlayAnimation;
    EntryRef PlayAnimation(FairyGirlAnimName name, bool loop, Direction = Direction::Neutral) override;
    EntryRef PlayAnimation(FairyGirlAnimName name, bool loop, int) override { return PlayAnimation(name, loop); }
    void PlayAnimation(FairyGirlAnimName name, int track, Callback callback) override;
    void PlayAnimationWithMix(FairyGirlAnimName name, bool loop, float mixDuration);
    using NamedAnimator::SetEmptyAnimation;
    void SetEmptyAnimation(FairyGirlAnimName name, float mixDuration);  // clears the track of this animation

    // --- Plays one animation of a bundle. With a callback, the animation isn't looped.
    void PlayNextInBundle(Bundle bundleName, bool loop, Callback callback = {});
    void PlayRandomInBundle(Bundle bundleName, bool loop);
    void PlayRandomInBundle(Bundle bundleName, Callback callback);
    // Repeats the animation without its sound and particles.
    void RepeatLastAnimationInBundle(Bundle bundleName, bool loop);

    // Plays the animations one after the other. Playing another animation ends the sequence.
    void PlaySequence(std::vector<FairyGirlAnimName> names, Callback callback = {});

    // Returns null and logs an error if the data has no animation with this name.
    const FairyGirlAnimation* GetAnimationData(FairyGirlAnimName name);
    TrackClip GetAnimation(FairyGirlAnimName name, int index = -1) override;

private:
    FairyGirlMoves& Moves();
    FairyGirlAnimationsBundle& BundleOf(Bundle bundleName);
    void PlayPicked(std::optional<FairyGirlAnimName> name, bool loop, Callback callback, std::string error);
    void PlaySoundAndParticles(const FairyGirlAnimation& animation, bool loop);
    void ForgetLoop(int track) { TryHandleLoopAnimation(false, {}, track); }
};
