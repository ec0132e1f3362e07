// The animation clips of the machines and toys in the arcade room.
#pragma once

#include "game/world/figures/AnimationTable.h"

// The values serve as indices into the list in `GetAnimation`, so a new value needs a clip name at
// the same place there.
enum class AirHockeyAnimation { Idle, RightWins, LeftWins, PuckRespawn, Lock01, Unlock01 };

class AirHockeyAnimations : public AnimationTable<AirHockeyAnimation> {
public:
    // Set in the authored data. A name left empty is passed on as an empty clip name.
    std::string idle, rightWins, leftWins, puckRespawn, locked, unlocked;
    AUTHORED(AnimationTable, idle, rightWins, leftWins, puckRespawn, locked, unlocked)

    TrackClip GetAnimation(AirHockeyAnimation name, int = -1) override {
        // `PuckRespawn` has the value 3 and so gets the fourth entry, `puckRespawn`. Swapping two
        // entries would compile but play the wrong clips.
        return Pick(name, {idle, rightWins, leftWins, puckRespawn, locked, unlocked});
    }
};

// The fruits have the same order in both groups, so each `Making` value is its `Eating` value plus
// 4: `EatingPear` is 3 and `MakingPear` is 7.
enum class CottonCandyMachineAnimation {
    Idle,
    EatingBlueberry,
    EatingOrange,
    EatingPear,
    EatingStrawberry,
    MakingBlueberry,
    MakingOrange,
    MakingPear,
    MakingStrawberry,
    Lock01,
    Unlock01
};

class CottonCandyMachineAnimations : public AnimationTable<CottonCandyMachineAnimation> {
public:
    std::string idle, eatingBlueberry, eatingOrange, eatingPear, eatingStrawberry, makingBlueberry, makingOrange,
        makingPear, makingStrawberry, locked, unlocked;
    AUTHORED(AnimationTable, idle, eatingBlueberry, eatingOrange, eatingPear, eatingStrawberry, makingBlueberry,
             makingOrange, makingPear, makingStrawberry, locked, unlocked)

    TrackClip GetAnimation(CottonCandyMachineAnimation name, int = -1) override {
        // All eleven names must stay in step with the enumeration. If one were left out in the
        // middle, the later values would get their neighbour's clip and `Unlock01` an empty name.
        return Pick(name, {idle, eatingBlueberry, eatingOrange, eatingPear, eatingStrawberry, makingBlueberry,
                           makingOrange, makingPear, makingStrawberry, locked, unlocked});
    }
};

enum class HammerToyAnimation { Idle, Win, Lose, Lock01, Unlock01 };

class HammerToyAnimations : public AnimationTable<HammerToyAnimation> {
public:
    std::string idle, win, lose, locked, unlocked;
    AUTHORED(AnimationTable, idle, win, lose, locked, unlocked)

    TrackClip GetAnimation(HammerToyAnimation name, int = -1) override {
        // The requested index isn't used, so a value gives the same clip each time: `Lose` is 2
        // and gets `lose`.
        return Pick(name, {idle, win, lose, locked, unlocked});
    }
    // Shows the last pose of the clip without playing it.
    void SetAnimationStateComplete(HammerToyAnimation name, int track);
};

// `Idle` takes 0, so the value of each song equals its number: `Song2` is 2.
enum class KaraokeAnimation { Idle, Song1, Song2, Song3, Lock01, UnLock01 };

class KaraokeAnimations : public AnimationTable<KaraokeAnimation> {
public:
    std::string idle, song1, song2, song3, locked, unlocked;
    AUTHORED(AnimationTable, idle, song1, song2, song3, locked, unlocked)

    TrackClip GetAnimation(KaraokeAnimation name, int = -1) override {
        // The songs must stay between `idle` and `locked`, or the numbers no longer lead to their
        // clips.
        return Pick(name, {idle, song1, song2, song3, locked, unlocked});
    }

    // The clips also run while the machine is invisible: the song is still heard, and the clips must stay in step with
    // it.
    KaraokeAnimations() { updateWhenInvisible = true; }
};

enum class LavaLampToyAnim { Idle, Click };

class LavaLampToyAnimations : public AnimationTable<LavaLampToyAnim> {
public:
    std::string idle, click;
    AUTHORED(AnimationTable, idle, click)

    TrackClip GetAnimation(LavaLampToyAnim name, int = -1) override { return Pick(name, {idle, click}); }
};

// One value is enough, because the pose comes from the list `poses` and not from the value.
enum class MannequinAnimation { RandomPose };

// Each call of `GetAnimation` chooses a pose at random.
class MannequinAnimations : public AnimationTable<MannequinAnimation> {
public:
    // May have any length, unlike the tables above, as no value is tied to a place in it. An empty
    // list gives an empty clip name.
    std::vector<std::string> poses;
    AUTHORED(AnimationTable, poses)

    TrackClip GetAnimation(MannequinAnimation, int = -1) override;
};
