// Simulates a toddler's random input. Actions don't wait for each other: the back key, a new window size or a second
// finger may come while other fingers are still moving. Half of the touches aim at something that reacts.
#pragma once

#include <array>

#include "engine/system/Random.h"
#include "trials/Child.h"

namespace Toddler {

template <class T>
const T& OneOf(const std::vector<T>& choices, Random& chance) {
    return choices[size_t(chance.Int(0, int(choices.size())))];
}

class Romp {
public:
    Romp(Child& child, Random& chance, bool tellsDeeds) : child(child), chance(chance), tellsDeeds(tellsDeeds) {}

    void NextFrame();
    void LetGo();

private:
    // One part of a finger's movement. Its target is determined only when this part starts, since objects move.
    enum class Leg { Somewhere, Rest, Edge, LongRest, ThingOfRoom };
    struct Stroke {
        Vector2 from, to;
        double begin, end;
        // the parts of the movement that are still to come; after the last one the finger is lifted
        std::vector<Leg> legs;
    };
    struct Deed {
        const char* name;
        void (Romp::*run)();
        float weight;
    };
    static const std::vector<Deed> DEEDS;

    void Tap();
    void TapAgain();
    void Hold();
    void Drag();
    void Carry();
    void CarryPet();
    void Flick();
    void Wander();
    void WholeHand();
    void Stare();
    void Type();
    void Back();
    void Resize();
    void Minimise();
    void LoseFocus();
    void SetClock();

    void DoSomething();
    void PutDown(Vector2 from, Vector2 to, double seconds, std::vector<Leg> legs = {});
    void MoveFingers();
    void BeginNextLeg(Stroke& stroke);
    Vector2 Somewhere();
    Vector2 Anywhere();
    std::optional<Vector2> SomethingToTouch(bool buttonsToo);
    void Tell(const std::string& what) const;

    Child& child;
    Random& chance;
    bool tellsDeeds;
    std::array<std::optional<Stroke>, 5> fingers;
    Vector2 lastPress{0};
    double nextDeed = 0, nextMood = 0;
    float longestGap = 1;  // longest pause between two actions, in seconds; changes at random
};

}  // namespace Toddler
