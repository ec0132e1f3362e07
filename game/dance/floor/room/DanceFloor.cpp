/*
 * Seats dancers in the pods and lights the stage according to how many are occupied. A dropped pet
 * passes from TakeDropped through TryPutAnimalInPod to a pod, which reports it to
 * DanceFloorController. OnUpdate finds the pods whose dancer has left and empties them. Both paths
 * end in CheckButton, which sets the light and the button. The light uses track 0 and the pods use
 * tracks of their own, so their clips don't interrupt each other.
 */
#include "game/dance/floor/room/DanceFloor.h"

#include "engine/system/Log.h"
#include "game/dance/floor/DanceFloorController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"

using Disco::DanceFloorController;

TrackClip DanceFloorAnimations::GetAnimation(DanceFloorAnimation name, int) {
    if (NameOf(name).empty()) Log::Error("Animation " + std::to_string(int(name)) + " not found.");
    return {std::string(NameOf(name))};
}

// --- A pod

bool DanceFloorPod::TryOccupyPod(IEquipableToPod& animal, const SceneObject& coll) {
    // The pod is recognized by the name of its collider's object, so these names must differ
    // between pods.
    if (IsOccupied() || coll.Name() != boxCol->Object()->Name()) return false;
    EquippedObject = &animal;
    // The kind is stored because EmptyPod must undo the right selection even if the dancer no
    // longer exists. Whatever isn't a pet counts as the fairy.
    occupant = Animal() ? Occupant::Pet : Occupant::Fairy;
    Animal() ? DanceFloorController::SelectUnicorn(podIndex, Animal()->Type())
             : DanceFloorController::SetFairyJoined(true);
    boxCol->SetOn(false);
    animal.PutInsidePod(this);
    SoundController::PlaySound(Sounds::AnimalDrop, {.x = Object()->Position().x});
    return true;
}

// On a pod that is already empty, this changes no selection and just leaves the collider on.
void DanceFloorPod::EmptyPod() {
    if (occupant == Occupant::Pet) DanceFloorController::RemoveSelectedUnicorn(podIndex);
    if (occupant == Occupant::Fairy) DanceFloorController::SetFairyJoined(false);
    occupant = Occupant::Nobody;
    EquippedObject = nullptr;
    boxCol->SetOn(true);
}

// --- The button

void DanceFloorButton::OnUpdate() {
    if (!clicked()) return;
    SoundController::PlaySound(Sounds::ButtonClick);
    OnClicked();
}

// --- The machine

// No pet sits on the stage when the room opens, so forget the dancers that were selected earlier.
void DanceFloor::OnCreate() {
    DanceFloorController::ClearSelectedData();
    // The order in the list sets the numbers: the first pod gets index 0 and track 1, the second
    // index 1 and track 2.
    for (int index = 0; DanceFloorPod * pod : pods) pod->Init(index++);
}

void DanceFloor::OnEnable() {
    button->OnClicked.Add(this, &DanceFloor::LoadDanceFloorScene);
    PlayIdle();
}

void DanceFloor::PlayIdle() {
    isEnabled = false;
    button->SetOn(false);
    anim->PlayAnimation(DanceFloorAnimation::IdleOff, true, 0);
    for (const DanceFloorPod* pod : pods) anim->PlayAnimation(pod->vacant, true, pod->Track());
}

void DanceFloor::LoadDanceFloorScene() {
    BaseRoomController::ChangeScene(Scenes::DanceFloor);
}

int DanceFloor::OccupiedPodsCount() const {
    return int(std::ranges::count_if(pods, [](const DanceFloorPod* pod) { return pod->IsOccupied(); }));
}

bool DanceFloor::TakeDropped(BaseAnimalBehaviour& pet, SceneObject& hit) {
    return hit.IsUnder(Object()) && TryPutAnimalInPod(pet, hit);
}

bool DanceFloor::TryPutAnimalInPod(IEquipableToPod& animal, SceneObject& coll) {
    if (!coll.HasTag("MachinePod")) return false;
    for (DanceFloorPod* pod : pods) {
        if (!pod->TryOccupyPod(animal, coll)) continue;
        Play(pod->turningOff, pod->zumbleOn, pod->Track());
        SoundController::PlaySound(occupyPodSfx, {.x = pod->Object()->Position().x});
        CheckButton();
        return true;
    }
    return false;
}

void DanceFloor::OnUpdate() {
    for (DanceFloorPod* pod : pods) {
        // A dancer doesn't announce that it leaves, so each pod is checked in every update.
        if (!pod->IsDeserted()) continue;
        pod->EmptyPod();
        Play(pod->turningOn, pod->vacant, pod->Track());
        CheckButton();
    }
}

// Plays the clip `change` once, then repeats the clip `loop`. If another clip starts on this track before the end of
// `change`, `loop` is skipped.
void DanceFloor::Play(DanceFloorAnimation change, DanceFloorAnimation loop, int track) {
    anim->PlayAnimation(change, track, [this, loop, track] { anim->PlayAnimation(loop, true, track); });
}

void DanceFloor::CheckButton() {
    const int count = OccupiedPodsCount();
    // The fifth dancer normally finds the stage already lit, so TurnOn calls back immediately and
    // the scene loads without a click.
    if (count == MAX_POD_COUNT) return TurnOn([this] { LoadDanceFloorScene(); });
    if (count >= MIN_POD_COUNT) return TurnOn([this] { button->SetOn(true); });
    button->SetOn(false);
    TurnOff();
}

void DanceFloor::TurnOn(std::function<void()> then) {
    // `isEnabled` is set when the clip starts, not when it ends, so a third dancer who sits down
    // meanwhile doesn't restart it.
    if (std::exchange(isEnabled, true)) return then();
    // If TurnOff starts its clip on track 0 before this one ends, the callback is skipped, so the
    // button stays off and no sparkles start.
    anim->PlayAnimation(DanceFloorAnimation::CheckTurningOn, 0, [this, then] {
        then();
        anim->PlayAnimation(DanceFloorAnimation::IdleOn, true, 0);
        sparkles = Start(Sparkling());
    });
}

void DanceFloor::TurnOff() {
    // With a single dancer on a dark stage there is nothing to turn off, and the idle clip must go
    // on undisturbed.
    if (!std::exchange(isEnabled, false)) return;
    sparkles.Stop();
    Play(DanceFloorAnimation::CheckTurningOff, DanceFloorAnimation::IdleOff, 0);
}

Sequence DanceFloor::Sparkling() {
    constexpr double PARTICLES_TIME_INTERVAL = 3.333;
    // Has no end of its own: TurnOff stops it through the `sparkles` handle.
    while (true) {
        buttonParticles->Play();
        co_await PARTICLES_TIME_INTERVAL;
    }
}
