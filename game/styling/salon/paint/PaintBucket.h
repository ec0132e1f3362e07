// Where the colour comes from: jars are held over the bucket and tip themselves. Three seconds of one jar turn all of
// the paint into its colour; less of it makes a mix.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Tween.h"
#include "game/core/touch/InteractiveObject.h"

// Blends the colour of a sprite, by hand or over time.
class ColorLerp : public Component {
public:
    Needed<Sprite> targetSprite;
    AUTHORED(Component, targetSprite)

    // From what the sprite showed when this colour was first asked for. Ends a timed blend.
    void LerpManually(Color color, float frac);
    void BeginColorLerp(Color target, float time);  // unless one is running
    void StopColorLerp() { Tween::Cancel(fade); }
    Color GetFinalColor() const { return targetSprite->GetColor(); }

private:
    Color initColor;
    std::optional<Color> lastUsedManualColor;
    int fade = -1;
};

class BPColorContainer;

// It pours on any trigger that it is dragged into; the bucket is the only one in the scene.
class BodyPaintColorJar : public DraggableObject, public IContactHandler {
public:
    Needed<Sprite> sr;                                // its colour is the paint's
    Needed<Particles> pourParticles, pourParticles2;  // the second lies below the first
    AUTHORED(DraggableObject, sr, pourParticles, pourParticles2)

    void Initialize(BPColorContainer& bucket);
    bool IsPouring() const { return isPouring; }

    void OnTriggerEnter(const Contact&) override;
    void OnTriggerLeave(const Contact&) override { EndPouring(); }

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void BeginDragging(Vector3 point) override;
    void HandleDragging(Vector3 screenPoint) override;
    void HandleReturnBack() override;
    void EndDragging() override;

private:
    void RotateTo(float degrees, std::function<void()> then = {});
    void BeginPouring();
    void EndPouring();

    Ref<BPColorContainer> target;
    Vector3 initScale{1};
    bool isPouring = false;
};

class BPColorContainer : public Component {
public:
    Needed<ColorLerp> liquid;
    std::vector<Ref<BodyPaintColorJar>> colors;
    Needed<TouchShape> triggerColl;
    AUTHORED(Component, liquid, colors, triggerColl)

    static constexpr float LIQUID_TARGET_LOCAL_Y = -3;  // when it is empty
    static constexpr float LIQUID_FILL_TIME = 3;

    void Initialize();
    Color GetCurrentColor() const { return liquid->GetFinalColor(); }
    void SetTrigger(bool isTrigger) { triggerColl->trigger = isTrigger; }
    void PourColorInside(Color color);  // for one frame

    // --- While the pet is sprayed the paint sinks, and the jars stay where they are
    void BeginApplying() { AllowJars(false); }
    void UpdateLiquidVolume(float frac);
    void StopApplying();
    void FillUp(bool resetColor);

private:
    void AllowJars(bool allowed);

    std::optional<Color> targetColor;
    float totalTime = 0;  // of pouring that colour
    float initLiquidLocalY = 0;
    int rising = -1;
};
