// An instrument that a pet plays with its feet: it hops to one place after the other, and the ride isn't over while
// there are places left.
#pragma once

#include <deque>

#include "game/world/toys/ToyBase.h"

class HoppingToy : public ToyBase {
public:
    AUTHORED(ToyBase)

    void EndRemove() override;

protected:
    void EndEquip() override;
    void EquippedUpdate() override;
    virtual void OnLanded(SceneObject& place) = 0;

    // It is ridden, and fewer hops than these are waiting.
    bool TakesHop(int most) const { return State() == ToyState::Equipped && std::ssize(hops) < most; }
    void QueueHop(SceneObject* place) { hops.emplace_back(place); }

private:
    void Land();

    std::deque<Ref<SceneObject>> hops;  // the first one is under way
};
