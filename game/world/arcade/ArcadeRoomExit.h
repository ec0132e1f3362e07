// The lift in the arcade room. Pets arrive through its tube and jump off. Dropping a pet on the lift, or tapping it,
// leads back to the main room.
#pragma once

#include "game/world/arcade/Lift.h"

class ArcadeRoomExit : public Lift {
public:
    Needed<SceneObject> animalSpawnPoint;  // outside the view
    Needed<SceneObject> jumpOutPoint;      // where a pet lands that has arrived with the lift
    Needed<SceneObject> initZoomObj;       // where the camera looks during the tutorial
    std::shared_ptr<SoundClip> enterFirstTimeSfx;
    AUTHORED(Lift, animalSpawnPoint, jumpOutPoint, initZoomObj, enterFirstTimeSfx)

    bool TutorialEnabled = false;  // true during the tutorial; the player can't leave with the lift

    Vector3 AnimalSpawnPos() const { return animalSpawnPoint->Position(); }
    SceneObject* ZoomTransform() const { return initZoomObj; }
    // Shows a pet that arrives with the lift. With `tutorial`, the pet then stands still until the tutorial moves it.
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
