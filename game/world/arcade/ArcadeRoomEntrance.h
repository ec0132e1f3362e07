// The lift in the main room. Its lock shows the egg of a certain pet. When that pet has grown up, it runs to the lift,
// the lock breaks, and the pet rides down for the first visit to the arcade room.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/economy/UnicornSpawnData.h"
#include "game/world/arcade/Lift.h"

class ArcadeRoomEntrance : public Lift {
public:
    std::shared_ptr<UnicornSpawnData> unicornData;  // the pet that unlocks the lift
    Needed<SceneObject> walkTarget, camTarget;      // where the pet and the camera move when the lock opens
    float cameraMoveSpeed = 5;                      // despite its name, the speed of the pet that runs to the lift
    Ref<Particles> particles;                       // played when the lock breaks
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

    Voice audioSource;  // sound of the moving doors
};
