#include "game/world/RoomGround.h"

#include "engine/draw/Camera.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/toys/ToyBase.h"

void Foreground::Resize() {
    const float lean = std::tan(glm::radians(-sideWallAngle)) * sceneDepth * 10;
    const float length = sceneLength * 10 - 2 * lean + 40, side = sceneLength * 5 - lean + 10;
    const auto set = [](const Ref<BodyBox>& box, Vector3 size, Vector3 center) {
        if (!box) return;
        box->size = size;
        box->center = center;
    };
    set(bottomCollider, {length, 20, 20}, {0, -10, 0});
    set(backCollider, {length, 60, 20}, {0, 10, sceneDepth * 10 + 10});
    set(leftCollider, {20, 60, 60}, {-side, 0, 0});
    set(rightCollider, {20, 60, 60}, {side, 0, 0});
}

void PutObjectOnGround::OnStart() {
    Object()->SetY(RoomRestrictions::GetYFromZ(Object()->Position().z));
}

void Ground2D::OnContactBegin(const Contact& contact) {
    const auto* pet = contact.other.Object()->Get<BaseAnimalBehaviour>();
    ToyBase* toy = pet ? dynamic_cast<ToyBase*>(pet->ActiveToy.Get()) : nullptr;
    if (!toy) return;
    const Vector3 position = pet->Position();
    toy->beginPos = {position.x + 0.25f, RoomRestrictions::GetYFromZ(position.z), position.z};
    toy->BeginRemove();
}

void Shadow::OnCreate() {
    if (!target) target = Object()->Parent();
    sprite = Get<Sprite>();
}

void Shadow::OnLateUpdate() {
    if (sprite) sprite->SetOn(target && target->IsShown());
    if (!target) return;
    const Vector3 position = target->Position();
    const float height = updateZPos ? RoomRestrictions::GetYFromZ(position.z) + offset : position.y;
    Object()->SetPosition({position.x, height, position.z + 0.01f});
}

// Pauses a figure (the animated skeleton of a pet or object) while it is far outside the view. It continues half a
// screen before it becomes visible, so that the player never sees it start. Sleeping pets are always animated.
void FigureOptimiser::OnUpdate() {
    const Camera* camera = Camera::Main();
    auto* figure = Get<Figure>();
    if (!camera || !figure) return;
    const auto* pet = Object()->GetInParents<BaseAnimalBehaviour>();
    const float reach = 1.5f * camera->halfHeight * camera->Aspect();
    const bool isNear = std::abs(Object()->Position().x - camera->Object()->Position().x) < reach;
    const bool shallRun = isNear || (pet && pet->State() == AnimalState::InBed);
    if (shallRun == figure->IsOn()) return;
    figure->SetOn(shallRun);
    const EntryRef entry = shallRun ? figure->Tracks().Current(0) : nullptr;
    // Skip most of the transition from the previous clip, so that the player doesn't see it.
    if (entry) entry->blended = 0.95f * entry->blend;
}
