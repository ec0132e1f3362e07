// Plays the pets' animations. For a general request, such as walking or eating, it picks one of several clips. The
// lists of clips are in data/PetMoves.json and shared by all pets.
#pragma once

#include "game/pets/figures/FigureAnimator.h"
#include "game/pets/figures/PetMoves.h"
#include "game/pets/figures/PetParticles.h"

// An animation, and the track of the pet's skeleton on which it is played.
struct ZumbleAnimationUI {
    ZumbleAnimation anim = ZumbleAnimation::BodyIdle01;
    AnimationTrack track = AnimationTrack::Body;
    RECORD(anim, track)
};

class UnicornAnimations : public NamedAnimator<ZumbleAnimation> {
public:
    std::shared_ptr<PetMoves> moves;  // if null, uses the data that all pets share
    Ref<UnicornParticlesController> particlesController;
    AUTHORED(NamedAnimator, moves, particlesController)

    // --- Playing
    // With `sequence`, the animation is played after the current one. The direction `Neutral` keeps the current
    // direction.
    virtual EntryRef PlayAnimation(Animations anim, bool loop, Direction dir = Direction::Neutral,
                                   bool sequence = false, bool isInToy = false);
    using NamedAnimator::PlayAnimation;
    EntryRef PlayAnimation(ZumbleAnimation name, bool loop, Direction dir = Direction::Neutral) override;
    EntryRef PlayAnimation(ZumbleAnimation name, bool loop, int track) override;
    void PlayAnimation(ZumbleAnimation name, int track, std::function<void()> callback) override;
    TrackClip GetAnimation(ZumbleAnimation name, int index = -1) override;
    // Plays the dance in time with a song whose current position is `songTime`, in seconds. Slows the clip down to a
    // whole number of beats, and starts it as if it had begun on the last beat. Returns the seconds until it ends.
    float DanceToTheBeat(ZumbleAnimation dance, bool loop, float songTime);

    // --- Tracks
    void SetTrackSpeed(AnimationTrack track, float speed) { FigureAnimator::SetTrackSpeed(int(track), speed); }
    void ResetTrack(AnimationTrack track);
    void ResetAllMainTracks();
    Event<> OnResetTrack;

    // --- Permanent animations of the pet's type, clothes and hairstyle
    void TryPlayCustomAnimation(UnicornTypes unicornType);
    void TryPlayClothesAnimation(UnicornDressUpItem item);
    void TryPlayHairstyleAnimation(Hairstyle hairstyle);
    void ResetClothesAnimation(DressUpCategoryType category);
    void ResetAllClothesAnimations() { ResetClothesAnimation(DressUpCategoryType::Sets); }
    void InitParticles(UnicornTypes unicornType);

    const PetMoves& Moves();

protected:
    bool CallbackOutlastsPlays() const override { return true; }

    struct Choice {
        TrackClip clip;
        float speed = 1;
    };
    virtual Choice Choose(Animations anim, Direction dir, bool loopsInToy);
    // Logs that the animation is missing, and returns an idle clip.
    TrackClip NotFound(ZumbleAnimation name);
};

// The animations of winged pets, including their wings.
class PegasiAnimations : public UnicornAnimations {
public:
    AUTHORED(UnicornAnimations)

    using UnicornAnimations::PlayAnimation;
    EntryRef PlayAnimation(Animations anim, bool loop, Direction dir = Direction::Neutral, bool sequence = false,
                           bool isInToy = false) override;
};

// The animations of eggs and newborns.
class NewbornUnicornAnimations : public NamedAnimator<BabyAnimation> {
public:
    std::shared_ptr<BabyMoves> moves;  // if null, uses the data that all eggs and newborns share
    AUTHORED(NamedAnimator, moves)

    TrackClip GetAnimation(BabyAnimation name, int index = -1) override;
    void TryPlayCustomAnimation(UnicornTypes unicornType);

    const BabyMoves& Moves();

protected:
    bool CallbackOutlastsPlays() const override { return true; }
};
