// A slingshot that holds its pet until the player pulls it back and releases it. A longer pull shoots the pet farther.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/audio/Voice.h"
#include "engine/draw/Line.h"
#include "game/world/toys/ToyBase.h"

// The rubber band between two moving objects.
class SlingshotBand : public Component {
public:
    Needed<SceneObject> from, to;
    std::vector<Ref<Line>> lines;  // the band's outline and the band, drawn in this order
    AUTHORED(Component, from, to, lines)

protected:
    void OnLateUpdate() override;
};

class ToySlingshot : public ToyBase {
public:
    float shootForceMultiplier = 50, maxForce = 150;
    Ref<SceneObject> shootFx;
    Needed<SceneObject> pullHint;  // visible while a pet waits to be thrown
    Needed<SceneObject> cup, restingPos, ropeCenter;
    // how fast the slingshot's cup, which holds the pet, returns after a shot; in units per second
    float moveBackSpeed = 20;
    std::shared_ptr<SoundClip> load, pull, shoot;
    AUTHORED(ToyBase, shootForceMultiplier, maxForce, shootFx, pullHint, cup, restingPos, ropeCenter, moveBackSpeed,
             load, pull, shoot)

    void OnTouch(const TouchRef& finger) override;
    void BeginRemove() override {}
    // Ends the ride by shooting the pet away.
    void EndRemove() override;
    // Releases the pet without throwing it, because something else needs the pet.
    void LetGo(BaseAnimalBehaviour&) override;

protected:
    void OnUpdate() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    void PlaceCup(Vector2 position);
    void Shoot(BaseAnimalBehaviour& pet);
    void EndPull();

    TouchRef touch;  // the touch that pulls the pet back
    Voice src;
};
