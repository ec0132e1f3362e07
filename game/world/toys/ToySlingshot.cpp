/*
 * Lets a finger drag a seated pet and throws it when the finger lifts. OnTouch stores the finger,
 * EquippedUpdate makes the cup follow it, and the end of the touch leads through EndRemove to
 * Shoot. While no finger is stored, OnUpdate draws the cup back to its resting place, whether or
 * not a pet sits in it. SlingshotBand redraws its lines late in the frame, between the current
 * positions of its two objects.
 */
#include "game/world/toys/ToySlingshot.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/World.h"

void SlingshotBand::OnLateUpdate() {
    const Vector3 ends[] = {from->Position(), to->Position()};
    for (const auto& line : lines)
        if (!std::ranges::equal(line->Points(), ends)) line->SetPoints(ends);
}

void ToySlingshot::EndEquip() {
    ToyBase::EndEquip();
    Rider()->PlayAnimation(Animations::SlideSlingshot, false);
    Rider()->sphereCollider->trigger = true;
    SoundController::PlaySound(load, {.x = Object()->Position().x});
}

void ToySlingshot::OnTouch(const TouchRef& finger) {
    ToyBase::OnTouch(finger);
    const ICameraMover* camera = InputManager::Instance() ? InputManager::Instance()->CameraMover() : nullptr;
    // Only the first finger counts, and only while a pet is seated and the player isn't dragging
    // the camera. Otherwise one gesture would move both the camera and the pet.
    if (State() != ToyState::Equipped || touch || (camera && camera->IsDragging())) return;
    touch = finger;
    src = SoundController::PlayLoopSound(pull, {.x = Object()->Position().x});
}

void ToySlingshot::OnUpdate() {
    ToyBase::OnUpdate();
    pullHint->SetShown(State() == ToyState::Equipped && !touch);
    const Vector2 position(cup->Position()), rest(restingPos->Position());
    if (!touch && position != rest) PlaceCup(Maths::MoveTowards(position, rest, moveBackSpeed * Clock::DeltaTime()));
}

void ToySlingshot::EquippedUpdate() {
    if (touch && touch->HasEnded()) return EndRemove();
    if (touch) PlaceCup(Vector2(touch->pos));
    SeatHolder();
}

// Moves the cup that holds the pet, and turns its opening towards the centre of the band.
void ToySlingshot::PlaceCup(Vector2 position) {
    cup->SetPosition({position, cup->Position().z});
    const Vector2 offset = position - Vector2(ropeCenter->Position());
    // A cup pulled straight down has an offset angle of -90 degrees, so adding 90 gives a turn of
    // 0.
    cup->SetLocalTurn(glm::degrees(std::atan2(offset.y, offset.x)) + 90);
}

void ToySlingshot::EndRemove() {
    EndPull();
    // Without a rider there is nothing to shoot, and only the pull is ended.
    if (BaseAnimalBehaviour* pet = DropRider()) Shoot(*pet);
}

void ToySlingshot::LetGo(BaseAnimalBehaviour&) {
    EndPull();
    // Calls the base class directly, because this class's own EndRemove would shoot the pet.
    ToyBase::EndRemove();
}

void ToySlingshot::EndPull() {
    touch = nullptr;
    SoundController::StopLoopSound(src);
}

void ToySlingshot::Shoot(BaseAnimalBehaviour& pet) {
    // Shoot the pet from a position between the walls, even if the player has pulled the pet outside.
    if (const World* room = World::Instance()) {
        constexpr float CLEAR = 1.5f;
        pet.Object()->SetX(
            std::clamp(pet.Position().x, room->GetLeftWallPos().x + CLEAR, room->GetRightWallPos().x - CLEAR));
    }
    if (shootFx) shootFx->Copy(toySnapPosition);
    SoundController::PlaySound(shoot, {.x = Object()->Position().x});
    const Vector3 offset = ropeCenter->Position() - cup->Position();
    const float strength = glm::length(offset) * shootForceMultiplier;
    pet.rigidBody->drag = 0;
    pet.ToggleGroundedOnFalling(true);  // lets the pet fly up through the floor if the player has pulled it below
    // The cap applies only to the sideways and upward part. With the default values, a pull of 4
    // units has strength 200, so this part is 4 * 150 = 600, while the force along z stays -200.
    pet.rigidBody->AddForce({Vector2(offset) * std::min(strength, maxForce), -strength});
}
