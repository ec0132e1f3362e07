// The animations of a pet or the fairy girl in a salon. The character has one state at a time, and each state has its
// own clips.
#pragma once

#include "engine/system/Clock.h"
#include "game/pets/figures/UnicornAnimations.h"

// `State` is an enumeration; its first value is the initial state.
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
    // Returns a callback for the end of the current state's clip. The character then idles, unless its state has
    // changed.
    std::function<void()> ThenIdle() {
        return [this, state = currentState] {
            if (currentState == state) SetState(State::Idle);
        };
    }

private:
    State currentState{};
    float idleTimer = 0;
};

// The pets' animations that the hair salon and the body paint salon have in common.
class SalonPetMoves {
public:
    Needed<UnicornAnimations> animations;

    void Initialize(UnicornTypes type);

protected:
    void Loop(ZumbleAnimation clip, AnimationTrack track) { animations->PlayAnimation(clip, true, int(track)); }
    void LoopWings(ZumbleAnimation clip);  // does nothing for pets without wings
    void Idle();
    void ShowOff(std::function<void()> then);
    void StandUnderWater();
    void ShakeOffWater(std::function<void()> then);

private:
    bool isPegasi = false;
};
