// A tune that waits to be touched: in the room, or over the screen of an activity. Both only tell of the touch; whoever
// put them there pays.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/ui/Button.h"
#include "game/core/touch/VemraTouch.h"

// What both have in common: they glitter, picture by picture.
class GlitteringTune : public Component {
public:
    static constexpr float ANIMATE_SPEED = 10;  // pictures a second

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
    Needed<SceneObject> trail;  // shown while it flies
    AUTHORED(GlitteringTune, fxPrefab, glow, tune, trail)

    Event<> OnTouched;

    // It lies in its place now. Before that, it takes no touch.
    void Init();
    void OnTouch(const TouchRef&) override;

private:
    bool isInteractable = false;
};

// Comes when its object is shown, and hides that again after the click.
class CollectableTuneButton : public GlitteringTune {
public:
    static constexpr float SCALE_ANIM_DURATION = 0.4f, FADE_ANIM_DURATION = 0.5f;

    Needed<Button> tuneButton;
    Needed<Image> tune, glow, fade;
    Needed<SceneObject> clickFxPrefab;
    Ref<Camera> mainCamera;  // none: the scene's
    AUTHORED(GlitteringTune, tuneButton, tune, glow, fade, clickFxPrefab, mainCamera)

    Event<> OnClick;  // once for each time that it is shown

protected:
    void OnEnable() override;
    void OnDisable() override { Rest(); }

private:
    void Beckon();
    void Collect();
    void Rest();
};
