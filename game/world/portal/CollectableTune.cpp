/*
 * Animates notes that can be collected and turns the first touch into one event. Both kinds of
 * note share the sprite cycle of `GlitteringTune`, which runs between `StartGlitter` and
 * `StopGlitter`. The note in the room reacts to touches only after `Init`, whereas the note on a
 * screen starts in `OnEnable` and disappears through `Collect`. Both cancel their endless tweens
 * before the closing animation, so that the two don't compete.
 */
#include "game/world/portal/CollectableTune.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"

static TweenOptions BackAndForth(Ease ease = Ease::Linear) {
    // -1 repeats without end, so whoever uses these options must cancel the tween.
    return {.ease = ease, .rounds = -1, .thereAndBack = true};
}

void GlitteringTune::StartGlitter(IPictured* note) {
    // Without sprites, `IncreaseIndex` would divide by zero. `glittering` then stays null, and
    // `OnUpdate` does nothing.
    if (tuneSprites.empty()) return;
    glittering = note;
    IncreaseIndex();
}

void GlitteringTune::IncreaseIndex() {
    currentSpriteIndex = (currentSpriteIndex + 1) % tuneSprites.size();
}

void GlitteringTune::OnUpdate() {
    // A picture stays for at least 1 / 10 = 0.1 seconds. A long frame delays the next picture but
    // doesn't skip one, because the time restarts at 0.
    if (!glittering || (currentTime += Clock::DeltaTime()) < 1 / ANIMATE_SPEED) return;
    glittering->SetPicture(tuneSprites[currentSpriteIndex]);
    currentTime = 0;
    IncreaseIndex();
}

// --- In the room

void CollectableTune::Init() {
    isInteractable = true;
    trail->Hide();
    Tween::Alpha(glow, 0, 2, BackAndForth());
    Tween::TurnTo(glow->Object(), 45, 6, BackAndForth());
    Tween::Scale(glow->Object(), 0.8f, 5, BackAndForth());
    Tween::Scale(tune->Object(), tune->Object()->LocalScale() * 0.8f, 2, BackAndForth(Ease::InOutSine));
    StartGlitter(tune);
}

void CollectableTune::OnTouch(const TouchRef&) {
    // Ignores touches before `Init` and repeated touches after the first one.
    if (!std::exchange(isInteractable, false)) return;
    trail->Show();
    StopGlitter();
    SoundController::PlaySound(Sounds::MusicTunePickUp);
    fxPrefab->CopyAt(Object()->Position(), Object()->Parent());
    Tween::Cancel(tune->Object());
    Tween::Cancel(glow->Object());
    Tween::Alpha(glow, 0, 0.5f);
    // Raised after the old tweens are cancelled, so the handler can start its own movement of the
    // note.
    OnTouched();
}

// --- On the screen of an activity

void CollectableTuneButton::OnEnable() {
    glow->Object()->SetLocalScale(0);
    tuneButton->Object()->SetLocalScale(0);
    Tween::Scale(tuneButton->Object(), 1, SCALE_ANIM_DURATION, {.ease = Ease::OutQuad, .then = [this] { Pulse(); }});
    tuneButton->OnClick.Add(this, &CollectableTuneButton::Collect);
    Tween::Alpha(fade, 0.7f, FADE_ANIM_DURATION);
    SoundController::PlaySound(Sounds::EggHatch);
    StartGlitter(tune);
}

void CollectableTuneButton::Pulse() {
    Tween::Scale(tuneButton->Object(), 1.2f, 2, BackAndForth(Ease::InOutSine));
    Tween::Scale(glow->Object(), 1, SCALE_ANIM_DURATION);
    Tween::TurnBy(glow->Object(), 360, 30, {.rounds = -1});
}

void CollectableTuneButton::Collect() {
    StopAnimations();
    SoundController::PlaySound(Sounds::MusicTunePickUp);
    OnClick();
    if (const Camera* camera = mainCamera ? mainCamera.Get() : Camera::Main()) {
        const Vector3 position = camera->ToWorld(tuneButton->Object()->Position());
        clickFxPrefab->CopyAt({position.x, position.y - 0.5f, -6});
    }
    Tween::Scale(tuneButton->Object(), 0, SCALE_ANIM_DURATION, {.ease = Ease::OutQuad});
    Tween::Scale(glow->Object(), 0, SCALE_ANIM_DURATION / 2);
    // The fade takes 0.5 seconds and the shrinking 0.4, so the button is gone before the object is
    // hidden.
    Tween::Alpha(fade, 0, FADE_ANIM_DURATION, {.then = [this] { Object()->Hide(); }});
}

// Also removes the click handler: a second click while the button disappears would count as a second tune.
void CollectableTuneButton::StopAnimations() {
    StopGlitter();
    // The parts may already be gone when `OnDisable` calls this.
    if (!tuneButton || !glow || !fade) return;
    tuneButton->OnClick.Remove(this);
    for (const SceneObject* part : {tuneButton->Object(), glow->Object(), fade->Object()}) Tween::Cancel(part);
}
