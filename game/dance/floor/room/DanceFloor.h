// The small stage in the main room, on which the player seats the dancers: pets or the fairy. With two dancers it
// lights up, and its button leads to the dance floor's scene. With five, that scene starts automatically.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/sound/SoundController.h"
#include "game/core/touch/InputManager.h"
#include "game/core/widgets/RoomButtons.h"
#include "game/pets/MachinePod.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

// The values are named like the skeleton's clips. The platform plays on track 0, the pods on tracks 1 to 5.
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

// A seat for one dancer. Seating a dancer selects it for the dance floor's scene.
class DanceFloorPod : public MachinePod, public IScrollsRoom {
public:
    // Clips: `zumbleOn` is repeated while a dancer is in the pod, `vacant` while the pod is free. `turningOff` is
    // played once when a dancer sits down, `turningOn` when the dancer has left.
    DanceFloorAnimation zumbleOn{}, vacant{}, turningOff{}, turningOn{};
    AUTHORED(MachinePod, zumbleOn, vacant, turningOff, turningOn)

    void Init(int index) { podIndex = index; }
    int Track() const { return podIndex + 1; }

    // Seats the dancer if the pod is free and the object of the pod's collider has the same name as `coll`.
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

// A button that can be pressed only while this component is on.
class DanceFloorButton : public MachineButton {
public:
    AUTHORED(MachineButton)
    Event<> OnClicked;

    void OnTouch(const TouchRef& touch) override;

protected:
    void OnUpdate() override;
    void OnDisable() override;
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
