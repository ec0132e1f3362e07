/*
 * Plays the bath clip once for a pet that has got in, and lets the clip's own events drive the
 * foam and water effects. EndEquip starts the clip and the splashing sound, and OnClipEvent then
 * creates and stops the particle copies as the clip reaches its events. OnCreate and EndRemove
 * both go through StopToyAnimation, so the tub has the same idle state before the first bath and
 * after each one.
 */
#include "game/world/toys/ToyBathtub.h"

#include "game/core/sound/SoundController.h"
#include "game/pets/BaseAnimalBehaviour.h"

// The copy is returned so that the caller can keep it: the end event stops it, and
// StopToyAnimation destroys it.
static Particles* Pour(const Ref<Particles>& effect, SceneObject* pivot) {
    Particles* copy = CopyAt(effect, pivot->Position(), pivot);
    copy->Object()->SetRotation(pivot->Rotation());
    copy->Play();
    return copy;
}

void ToyBathtub::OnCreate() {
    animList->Skeleton()->OnReached.Add(this, [this](TrackEntry&, const std::string& event) { OnClipEvent(event); });
    StopToyAnimation();
}

void ToyBathtub::OnClipEvent(const std::string& event) {
    if (event == "shampooParticleStart") shampoo = Pour(shampooParticles, shampooPivot);
    if (event == "shampooParticleEnd" && shampoo) shampoo->Stop();
    if (event == "waterParticleStart") water = Pour(waterParticles, waterPivot);
    if (event == "waterParticleEnd" && water) water->Stop();
}

void ToyBathtub::EndEquip() {
    ToyBase::EndEquip();
    KeepRiderStill();
    BeginToyAnimation();
    Rider()->PlayAnimation(Animations::Bathtub, false, Direction::Right);
    Rider()->PlayAnimation(Animations::Idle, true, Direction::Right, false, true);
}

void ToyBathtub::BeginToyAnimation() {
    splashing = SoundController::PlaySound(Sounds::Bathtub, {.volume = 0.3f, .x = Object()->Position().x});
    animList->ClearTrack(0);
    // The length comes from the entry that was just started, so a clip of 8 seconds sets timeInToy
    // to 8.
    timeInToy = animList->PlayAnimation(ToyAnimation::Active, false)->Length();
}

void ToyBathtub::EndRemove() {
    ToyBase::EndRemove();
    StopToyAnimation();
}

// Also runs from OnCreate, when nothing has been poured yet, hence the null checks. A bath that
// ends before the clip's end events loses its effects here.
void ToyBathtub::StopToyAnimation() {
    splashing.Stop();
    animList->ResetTrack(0);
    animList->PlayAnimation(ToyAnimation::Idle, true);
    if (shampoo) shampoo->Object()->Destroy();
    if (water) water->Object()->Destroy();
}
