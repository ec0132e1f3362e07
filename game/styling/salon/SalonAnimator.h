// How a guest of the salon behaves: she is in one state at a time, and each state has its clips.
#pragma once

#include "engine/system/Clock.h"
#include "game/pets/figures/UnicornAnimations.h"

// The first of the states lasts through her entrance. Left alone, she finds another way to idle now and then.
template <class State>
class SalonAnimator : public Component {
public:
    static constexpr float IDLE_CHANGE_INTERVAL = 5;

    State CurrentState() const { return currentState; }
    void SetState(State state) {
        currentState = state;
        idleTimer = 0;
        Enter(state);
    }

protected:
    virtual void Enter(State state) = 0;

    void OnUpdate() override {
        if (currentState != State::Idle) return;
        idleTimer += Clock::DeltaTime();
        if (idleTimer >= IDLE_CHANGE_INTERVAL) SetState(State::Idle);
    }
    // For the end of a clip: she idles, unless something else has been done to her meanwhile.
    std::function<void()> ThenIdle() {
        return [this, state = currentState] {
            if (currentState == state) SetState(State::Idle);
        };
    }

private:
    State currentState{};
    float idleTimer = 0;
};

// What a pet does alike whether her hair is dyed or her coat is painted.
class SalonPetMoves {
public:
    Needed<UnicornAnimations> animations;

    void Initialize(UnicornTypes type);

protected:
    void Loop(ZumbleAnimation clip, AnimationTrack track) { animations->PlayAnimation(clip, true, int(track)); }
    void LoopWings(ZumbleAnimation clip);  // if she has any
    void Idle();
    void ShowOff(std::function<void()> then);
    void StandUnderWater();
    void ShakeOffWater(std::function<void()> then);

private:
    bool isPegasi = false;
};
