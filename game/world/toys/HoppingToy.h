// An instrument that a pet plays by hopping on it. The pet doesn't leave before it has finished all its hops.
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

    // Whether the player can add a hop: a pet is playing, and fewer than `most` hops are waiting.
    bool TakesHop(int most) const { return State() == ToyState::Equipped && std::ssize(hops) < most; }
    void QueueHop(SceneObject* place) { hops.emplace_back(place); }

private:
    void Land();

    std::deque<Ref<SceneObject>> hops;  // the first one is the current target
};
