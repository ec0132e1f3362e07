// Keeps its pet in the cup until the player pulls that back and lets go. The longer the pull, the harder the shot.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/audio/Voice.h"
#include "engine/draw/Line.h"
#include "game/world/toys/ToyBase.h"

// A rubber band between two things that move.
class SlingshotBand : public Component {
public:
    Needed<SceneObject> from, to;
    std::vector<Ref<Line>> lines;  // from back to front: its rim, then its colour
    AUTHORED(Component, from, to, lines)

protected:
    void OnLateUpdate() override;
};

class ToySlingshot : public ToyBase {
public:
    float shootForceMultiplier = 50, maxForce = 150;
    Ref<SceneObject> shootFx;
    Needed<SceneObject> pullHint;  // shown while a pet waits for the finger
    Needed<SceneObject> cup, restingPos, ropeCenter;
    float moveBackSpeed = 20;  // units a second
    std::shared_ptr<SoundClip> load, pull, shoot;
    AUTHORED(ToyBase, shootForceMultiplier, maxForce, shootFx, pullHint, cup, restingPos, ropeCenter, moveBackSpeed,
             load, pull, shoot)

    void OnTouch(const TouchRef& finger) override;
    void BeginRemove() override {}
    // The launch.
    void EndRemove() override;
    // Who is needed elsewhere is not shot there.
    void LetGo(BaseAnimalBehaviour&) override;

protected:
    void OnUpdate() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    void PlaceCup(Vector2 place);
    void Shoot(BaseAnimalBehaviour& pet);
    void EndPull();

    TouchRef touch;  // that pulls
    Voice src;
};
