// How pets move. Whoever wants something of a pet asks for a wish (walk, eat, look happy), and its lists of clips say
// which clip that is today; dances and hairdressers name one animation themselves.
//
// The lists lie in data/PetMoves.json, for all kinds of pets together.
#pragma once

#include "game/pets/figures/FigureAnimator.h"
#include "game/pets/figures/PetMoves.h"
#include "game/pets/figures/PetParticles.h"

// For lists of what a pet is to play.
struct ZumbleAnimationUI {
    ZumbleAnimation anim = ZumbleAnimation::BodyIdle01;
    AnimationTrack track = AnimationTrack::Body;
    RECORD(anim, track)
};

class UnicornAnimations : public NamedAnimator<ZumbleAnimation> {
public:
    std::shared_ptr<PetMoves> moves;  // none: those of all pets
    Ref<UnicornParticlesController> particlesController;
    AUTHORED(NamedAnimator, moves, particlesController)

    // --- What it plays
    // `sequence`: when the present one ends. Facing Neutral leaves it as it stands.
    virtual EntryRef PlayAnimation(Animations anim, bool loop, Direction dir = Direction::Neutral,
                                   bool sequence = false, bool isInToy = false);
    using NamedAnimator::PlayAnimation;
    EntryRef PlayAnimation(ZumbleAnimation name, bool loop, Direction dir = Direction::Neutral) override;
    EntryRef PlayAnimation(ZumbleAnimation name, bool loop, int track) override;
    void PlayAnimation(ZumbleAnimation name, int track, std::function<void()> callback) override;
    TrackClip GetAnimation(ZumbleAnimation name, int index = -1) override;

    // --- Tracks
    void SetTrackSpeed(AnimationTrack track, float speed) { FigureAnimator::SetTrackSpeed(int(track), speed); }
    void ResetTrack(AnimationTrack track);
    void ResetAllMainTracks();
    Event<> OnResetTrack;

    // --- What belongs to its type, its clothes and its hair, all the time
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
    // Complains, and idles instead.
    TrackClip NotFound(ZumbleAnimation name);
};

// Winged pets move their wings to whatever they do.
class PegasiAnimations : public UnicornAnimations {
public:
    AUTHORED(UnicornAnimations)

    using UnicornAnimations::PlayAnimation;
    EntryRef PlayAnimation(Animations anim, bool loop, Direction dir = Direction::Neutral, bool sequence = false,
                           bool isInToy = false) override;
};

// Eggs, and what hatches from them.
class NewbornUnicornAnimations : public NamedAnimator<BabyAnimation> {
public:
    std::shared_ptr<BabyMoves> moves;  // none: those of all
    AUTHORED(NamedAnimator, moves)

    TrackClip GetAnimation(BabyAnimation name, int index = -1) override;
    void TryPlayCustomAnimation(UnicornTypes unicornType);

    const BabyMoves& Moves();

protected:
    bool CallbackOutlastsPlays() const override { return true; }
};
