// Tunes, the game's second currency, which the player collects by touching them in the room or on the screen of an
// activity. These classes only report the touch; the code that handles their event adds the tune to the player's
// savings.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Button.h"
#include "game/core/touch/VemraTouch.h"

// Base class of `CollectableTune` and `CollectableTuneButton`. Animates the glitter of the note.
class GlitteringTune : public Component {
public:
    static constexpr float ANIMATE_SPEED = 10;  // frames per second

    std::vector<std::shared_ptr<Artwork>> tuneSprites;
    AUTHORED(Component, tuneSprites)

protected:
    void StartGlitter(IPictured* note);
    void StopGlitter() { glittering = nullptr; }
    void OnUpdate() override;

private:
    void IncreaseIndex();

    Ref<IPictured> glittering;
    float currentTime = 0;
    size_t currentSpriteIndex = 0;
};

class CollectableTune : public GlitteringTune, public ICollectable {
public:
    Needed<SceneObject> fxPrefab;
    Needed<Sprite> glow, tune;
    Needed<SceneObject> trail;  // visible while the tune is flying
    AUTHORED(GlitteringTune, fxPrefab, glow, tune, trail)

    Event<> OnTouched;

    // Called when the note has flown to its place in the room. Only then can the player collect it.
    void Init();
    void OnTouch(const TouchRef&) override;

private:
    bool isInteractable = false;
};

// A tune that appears on the screen during an activity. The player collects it with a click.
class CollectableTuneButton : public GlitteringTune {
public:
    static constexpr float SCALE_ANIM_DURATION = 0.4f, FADE_ANIM_DURATION = 0.5f;

    Needed<Button> tuneButton;
    Needed<Image> tune, glow, fade;
    Needed<SceneObject> clickFxPrefab;
    Ref<Camera> mainCamera;  // null: the scene's main camera
    AUTHORED(GlitteringTune, tuneButton, tune, glow, fade, clickFxPrefab, mainCamera)

    Event<> OnClick;  // raised only by the first click after the object was shown

protected:
    void OnEnable() override;
    void OnDisable() override { StopAnimations(); }

private:
    void Pulse();
    void Collect();
    void StopAnimations();
};
