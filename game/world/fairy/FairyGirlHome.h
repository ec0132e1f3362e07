// The fairy girl's home: a floating island in the main room, a heap of pillows in the arcade room. The island creates
// the fairy girl and shows a rainbow while she is there.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/touch/InputManager.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

enum class FairyGirlHouseTypes { FairyGirlHouseMain, FairyGirlArcadeWallPillows };
enum class FairyGirlHomeState { Empty, FairyIdle, ShowingRainbow };

class FairyGirlHome : public Multiton<FairyGirlHouseTypes, FairyGirlHome>, public IScrollsRoom {
public:
    FairyGirlHouseTypes homeType = FairyGirlHouseTypes::FairyGirlHouseMain;
    Needed<SceneObject> fairySpawnPivot;  // where she sits
    Ref<FairyGirlBehaviour> fairyTemplate;
    AUTHORED(Multiton, homeType, fairySpawnPivot, fairyTemplate)

    FairyGirlHomeState State() const { return state; }
    // `SetFairyEquipped` is called when the fairy girl starts to fly home, `RemoveFairy` when she leaves.
    virtual void SetFairyEquipped() { state = FairyGirlHomeState::FairyIdle; }
    virtual void RemoveFairy() { state = FairyGirlHomeState::Empty; }

protected:
    void OnCreate() override;
    void OnStart() override;

    FairyGirlHomeState state = FairyGirlHomeState::Empty;

private:
    void SpawnFairy();
};

// --- The island

// The names of the values are also the names of the clips.
enum class FairyGirlHomeAnimation { IslandIdle, RainbowIdle, RainbowIn, RainbowOut };

struct FGAnimationData {
    FairyGirlHomeAnimation animName = FairyGirlHomeAnimation::IslandIdle;
    int trackIndex = 0;
    RECORD(animName, trackIndex)
};

// Each animation always plays on its own track, whatever track the caller passes. An animation that is already looping
// isn't restarted.
class FairyGirlHomeAnimations : public NamedAnimator<FairyGirlHomeAnimation> {
public:
    std::vector<FGAnimationData> singleAnimations;
    AUTHORED(NamedAnimator, singleAnimations)

    TrackClip GetAnimation(FairyGirlHomeAnimation name, int index = -1) override;
    using NamedAnimator::PlayAnimation;
    EntryRef PlayAnimation(FairyGirlHomeAnimation name, bool loop, Direction = Direction::Neutral) override;
    EntryRef PlayAnimation(FairyGirlHomeAnimation name, bool loop, int) override { return PlayAnimation(name, loop); }
    void PlayAnimation(FairyGirlHomeAnimation name, int track, std::function<void()> callback) override;
};

// A particle effect that alternates between playing and pausing.
class FairyHomeParticles {
public:
    Ref<Particles> particles;
    Range cooldownMinMax, durationMinMax;
    RECORD(particles, cooldownMinMax, durationMinMax)

    void Update();
    void Stop();  // stops the particles; `Update` plays them again later

private:
    bool isPlaying = false;
    float timeLeft = 0;
};

class FairyGirlHomeIsland : public FairyGirlHome {
public:
    std::vector<FairyHomeParticles> particles;
    Needed<FairyGirlHomeAnimations> animations;
    AUTHORED(FairyGirlHome, particles, animations)

    void SetFairyEquipped() override;
    void RemoveFairy() override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    float timeToRainbow = 0;
};
