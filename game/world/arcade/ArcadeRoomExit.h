// The lift in the arcade room. Pets come down through its tube and jump off; a pet that is dropped on it, or a tap,
// leads back up to the main room.
#pragma once

#include "game/world/arcade/Lift.h"

class ArcadeRoomExit : public Lift {
public:
    Needed<SceneObject> animalSpawnPoint;  // out of sight
    Needed<SceneObject> jumpOutPoint;      // its height comes from the floor
    Needed<SceneObject> initZoomObj;       // what the camera looks at during the lesson
    std::shared_ptr<SoundClip> enterFirstTimeSfx;
    AUTHORED(Lift, animalSpawnPoint, jumpOutPoint, initZoomObj, enterFirstTimeSfx)

    bool TutorialEnabled = false;  // taps do nothing meanwhile

    Vector3 AnimalSpawnPos() const { return animalSpawnPoint->Position(); }
    SceneObject* ZoomTransform() const { return initZoomObj; }
    // The arrival for the lesson is slower and seen from close by, and leaves the pet under manual control.
    void ShowZumbleEntering(BaseAnimalBehaviour& pet, bool tutorial, std::function<void()> callback = {});

protected:
    void OnCreate() override;
    void PlayIdle() override;
    void OnTap() override;
    void OnHoverChanged(bool hovering) override;
    Sequence Departing(Ref<BaseAnimalBehaviour> pet) override;

private:
    Sequence Arriving(Ref<BaseAnimalBehaviour> pet, bool tutorial, std::function<void()> callback);
    Sequence JumpingOff(Ref<BaseAnimalBehaviour> pet, float seconds);
};
