// The lift in the main room. Its lock shows the egg of its key pet; when that has grown up, it comes running, the lock
// breaks, and it rides down for the first visit to the arcade room.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/world/arcade/Lift.h"

class ArcadeRoomEntrance : public Lift {
public:
    std::shared_ptr<UnicornSpawnData> unicornData;  // the key pet
    Needed<SceneObject> walkTarget, camTarget;      // of its run
    float cameraMoveSpeed = 5;                      // its own speed, too
    Ref<Particles> particles;                       // when the lock breaks
    std::shared_ptr<SoundClip> doorOpenSfx, doorCloseSfx, zumbleExitSfx;
    float zumbleExitSfxDelay = 0;
    AUTHORED(Lift, unicornData, walkTarget, camTarget, cameraMoveSpeed, particles, doorOpenSfx, doorCloseSfx,
             zumbleExitSfx, zumbleExitSfxDelay)

    void TryUnlockEntrance(BaseAnimalBehaviour& pet);
    void UnlockWithAnimal(BaseAnimalBehaviour& pet);
    void ForceUnlock();

    void OnRoomReady() override;
    std::optional<Vector2> Reach() const override { return Object()->Position().x + Vector2(-1, 1); }
    void OnPetGrownUp(BaseAnimalBehaviour& pet) override { TryUnlockEntrance(pet); }
    bool HoldsCamera() const override;
    bool OnReturnFrom(Scenes scene) override;

protected:
    void PlayIdle() override;
    void OnTap() override;
    void OnHoverChanged(bool hovering) override;
    bool IsBusy() const override { return Lift::IsBusy() || HoldsCamera(); }
    Sequence Departing(Ref<BaseAnimalBehaviour> pet) override;

private:
    void CheckKeyPet();
    void ShowLock();
    Sequence Unlocking(Ref<BaseAnimalBehaviour> pet);
    Sequence Rising(Ref<BaseAnimalBehaviour> pet);
    void SetBonePos(float z, bool animate);

    Voice audioSource;  // the last sound of the doors
};
