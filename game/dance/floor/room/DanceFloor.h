// The small stage in the main room, on which the player seats the dancers: pets or the fairy. With two dancers it
// lights up, and its button leads to the dance floor's scene. With five, that scene starts automatically.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/InputManager.h"
#include "game/core/widgets/RoomButtons.h"
#include "game/pets/MachinePod.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

// Animations of the dance floor. Each must have the name of its clip in the skeleton. The numbers 01 to 05 are the
// places of the five dancers.
// clang-format off
enum class DanceFloorAnimation {
    IdleOff, IdleOn, CheckTurningOff, CheckTurningOn,
    Platform_ZumbleOn_01, Platform_On_01, Platform_TurningOff_01, Platform_TurningOn_01,
    Platform_ZumbleOn_02, Platform_On_02, Platform_TurningOff_02, Platform_TurningOn_02,
    Platform_ZumbleOn_03, Platform_On_03, Platform_TurningOff_03, Platform_TurningOn_03,
    Platform_ZumbleOn_04, Platform_On_04, Platform_TurningOff_04, Platform_TurningOn_04,
    Platform_ZumbleOn_05, Platform_On_05, Platform_TurningOff_05, Platform_TurningOn_05,
};
// clang-format on

class DanceFloorAnimations : public NamedAnimator<DanceFloorAnimation> {
public:
    AUTHORED(NamedAnimator)
    DanceFloorAnimations() { callbackForEachTrack = true; }

    TrackClip GetAnimation(DanceFloorAnimation name, int = -1) override;
};

// A seat for a pet or the fairy, who then takes part in the next dance.
class DanceFloorPod : public MachinePod, public IScrollsRoom {
public:
    // Animations of the dancer's platform. `turningOff` is played when a dancer sits down, followed by `zumbleOn`.
    // `turningOn` is played when the dancer has left, followed by `vacant`.
    DanceFloorAnimation zumbleOn{}, vacant{}, turningOff{}, turningOn{};
    AUTHORED(MachinePod, zumbleOn, vacant, turningOff, turningOn)

    void Init(int index) { podIndex = index; }
    int Track() const { return podIndex + 1; }

    // Returns false if this seat is occupied, or if `coll`, the object below the pet, belongs to another seat.
    bool TryOccupyPod(IEquipableToPod& animal, const SceneObject& coll);
    void EmptyPod();
    bool IsOccupied() const { return occupant != Occupant::Nobody; }
    // True if the dancer has left the pod, but `EmptyPod` hasn't been called yet.
    bool IsDeserted() const { return IsOccupied() && !(EquippedObject && EquippedObject->IsInPod()); }

private:
    enum class Occupant { Nobody, Pet, Fairy };
    Occupant occupant = Occupant::Nobody;
    int podIndex = 0;
};

class DanceFloorButton : public MachineButton {
public:
    AUTHORED(MachineButton)
    Event<> OnClicked;

protected:
    void OnUpdate() override;
};

class DanceFloor : public Component, public IRoomThing, public ISeatsFairy {
public:
    Needed<DanceFloorAnimations> anim;
    std::vector<Ref<DanceFloorPod>> pods;
    std::shared_ptr<SoundClip> occupyPodSfx;
    Needed<DanceFloorButton> button;
    Needed<Particles> buttonParticles;
    AUTHORED(Component, anim, pods, occupyPodSfx, button, buttonParticles)

    static constexpr int MIN_POD_COUNT = 2, MAX_POD_COUNT = 5;

    void PlayIdle();
    bool TryPutAnimalInPod(IEquipableToPod& animal, SceneObject& coll) override;
    void LoadDanceFloorScene();
    int OccupiedPodsCount() const;
    bool IsLit() const { return isEnabled; }

    ThingKind Kind() const override { return ThingKind::DanceFloor; }
    bool TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) override;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { button->OnClicked.Remove(this); }
    void OnUpdate() override;

private:
    void Play(DanceFloorAnimation change, DanceFloorAnimation loop, int track);
    void CheckButton();
    void TurnOn(std::function<void()> then);
    void TurnOff();
    Sequence Sparkling();

    bool isEnabled = false;
    SequenceHandle sparkles;
};
