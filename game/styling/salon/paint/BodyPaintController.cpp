/*
 * Runs the body paint scene by connecting the events of the tools to the pet, the two containers
 * and the camera. Picking up the spray gun hands it the chosen pattern and colour, each frame of
 * spraying passes on the progress, and letting go either starts `Applying()` or frees the tools at
 * once. From the release until `FreeTools()` the gun can't be dragged, so a second spraying can't
 * overlap the sequence. The shower takes a separate path that leaves the containers and the camera
 * alone.
 */
#include "game/styling/salon/paint/BodyPaintController.h"

#include "engine/scene/Tween.h"
#include "engine/system/Log.h"
#include "game/core/flow/FadeController.h"
#include "game/core/sound/MusicController.h"
#include "game/styling/salon/paint/BPSFXController.h"
#include "game/world/CameraMovement.h"

// Half the height of the camera's view, in units: normally, and while the new pattern appears on the pet.
static constexpr float WHOLE_VIEW = 5, CLOSE_VIEW = 4.2f;
// The pet that is shown if the player hasn't selected one.
static constexpr AnimalSelectionData MODEL{UnicornTypes::TallEmo, UnicornCategory::Tall};

void ZoomTarget::MoveTo(Vector3 point, float time, Ease ease) {
    Tween::Cancel(Object());
    Tween::Move(Object(), point, time, {.ease = ease});
}
void ZoomTarget::MoveToX(float x, float time, Ease ease) {
    // This cancels movement along the other axes too, so a `MoveTo()` that is still running keeps
    // the y and z it has reached.
    Tween::Cancel(Object());
    Tween::MoveX(Object(), x, time, {.ease = ease});
}
void ZoomTarget::MoveToY(float y, float time, Ease ease) {
    Tween::Cancel(Object());
    Tween::MoveY(Object(), y, time, {.ease = ease});
}
void ZoomTarget::MoveToZ(float z, float time, Ease ease) {
    Tween::Cancel(Object());
    Tween::MoveZ(Object(), z, time, {.ease = ease});
}

// --- Setting up the scene

void BodyPaintController::OnStart() {
    SalonController::OnStart();
    LoadCorrectCharacter();
    InitializeActivityObjects();
    FadeController::FadeOut();
    CameraMovement::FollowObject(sprayZoomTarget->Object(), 0.8f, 1, 0.13f);
    MusicController::PlaySoundtrack(Track::BodyPaint);
}

void BodyPaintController::LoadCorrectCharacter() {
    const AnimalSelectionData pet = AnimalSelection::TryGetSelectedAnimal().value_or(MODEL);
    currentUnicorn = ShowCorrectUnicornType(unicorns, pet.selectedUnicornCategory);
    if (currentUnicorn) currentUnicorn->Init(pet.selectedUnicornType);
    nameTag->InitNameTag(pet.selectedUnicornType);
}

void BodyPaintController::InitializeActivityObjects() {
    colorContainer->Initialize();
    sprayHandle->OnPickup.Add(this, &BodyPaintController::HandleSprayBegin);
    sprayHandle->OnConsume.Add(this, &BodyPaintController::HandleSprayProcess);
    sprayHandle->OnRelease.Add(this, &BodyPaintController::TryApplyBodyPaint);
    // The start of a wash changes only the animation. The pattern stays on the pet until
    // `OnWashComplete`.
    shower->OnWashBegin.Add(this, [this] { currentUnicorn->BeginRemoving(); });
    shower->OnWashEnd.Add(this, [this] { currentUnicorn->ShakeOff(); });
    shower->OnWashComplete.Add(this, &BodyPaintController::TryRemoveBodyPaint);
}

// --- Painting

void BodyPaintController::HandleSprayBegin() {
    // Centres the view 2.5 units to the left of the pet: if the pet stands at x = 1, the camera's
    // target moves to -1.5.
    AdjustView(WHOLE_VIEW, PetX() - 2.5f, 0.75f);
    // The gun keeps this choice and returns it with `OnRelease`, so the pet gets the pattern and
    // colour that were selected at pickup.
    sprayHandle->SetBodyPaintDetails(patternContainer->CurrentPattern(), colorContainer->GetCurrentColor());
    // With `Default` selected and no pattern on the pet there is nothing to recolour, so the
    // player gets a hint. The spraying still runs, but its release won't paint.
    if (!currentUnicorn->CanShow(patternContainer->CurrentPattern())) patternContainer->hint->ShowHint(false);
    patternContainer->BeginApplying();
    colorContainer->BeginApplying();
    currentUnicorn->BeginApplying();
}

void BodyPaintController::HandleSprayProcess(float completeFrac) {
    colorContainer->UpdateLiquidVolume(completeFrac);
    patternContainer->UpdateProgress(completeFrac);
}

void BodyPaintController::TryApplyBodyPaint(BodyPatternInfo info, bool success) {
    sprayHandle->DraggingEnabled = false;
    if (!currentUnicorn) {
        Log::Error("Object was not initialized");
        LoadCorrectCharacter();
    }
    // Holding the gun long enough isn't sufficient: `Default` on an unpainted pet takes the path
    // below, like an early release. On success the tools stay locked until the sequence frees
    // them.
    if (success && currentUnicorn->CanShow(info.pattern)) return void(Start(Applying(info)));
    FreeTools();
    // Only this path needs to end the applying loop by hand. After a success, the pet's completed
    // state replaces it.
    currentUnicorn->Stop();
}

Sequence BodyPaintController::Applying(BodyPatternInfo info) {
    AdjustView(CLOSE_VIEW, PetX(), 0.75f);
    // Lets the camera start moving in before the pattern appears.
    co_await 0.5;
    patternContainer->Consume();
    currentUnicorn->CompleteApplyBodyPaint(info);
    BPSFXController::PlaySound(BodyPaintSFX::ApplyPattern, false);
    // Keeps the close view while the pet shows off. Together with the first wait, the gun is
    // locked for 3 seconds after the release.
    co_await 2.5;
    FreeTools();
}

void BodyPaintController::FreeTools() {
    sprayHandle->DraggingEnabled = true;
    colorContainer->StopApplying();
    patternContainer->StopApplying();
    CameraMovement::ZoomTo(WHOLE_VIEW, 1);
    // Brings all three axes back and replaces a sideways move that is still running, as after a
    // very short spraying.
    sprayZoomTarget->ReturnToInitPos(0.5f);
}

// Washes the body paint off. If there was any, also ends the player's drag of the shower, so the water stops and the
// pet shakes itself.
void BodyPaintController::TryRemoveBodyPaint() {
    if (currentUnicorn->CompleteRemovingBodyPaint()) shower->ForceRelease();
}

// --- The view

// The x position at which the pet stands after its entrance.
float BodyPaintController::PetX() const {
    // Uses the target of the walk and not the pet's present position, so the result is the same
    // while the pet is still walking in.
    return currentUnicorn->startAnimations->walkTarget->Position().x;
}

void BodyPaintController::AdjustView(float orthSize, float targetX, float moveTime) {
    CameraMovement::ZoomTo(orthSize, 1);
    // The camera follows this object, so moving it shifts the view.
    sprayZoomTarget->MoveToX(targetX, moveTime);
}
