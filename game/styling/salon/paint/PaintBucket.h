// The bucket with the paint for the spray gun, and the jars from which the player pours colours into it. After three
// seconds of pouring, the paint has the jar's colour; a shorter time gives a mixture.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/draw/particles/Particles.h"
#include "engine/physics/Contact.h"
#include "engine/scene/Tween.h"
#include "game/core/touch/InteractiveObject.h"

// Blends the colour of a sprite gradually into another colour.
class ColorLerp : public Component {
public:
    Needed<Sprite> targetSprite;
    AUTHORED(Component, targetSprite)

    // Shows one step of a blend from the sprite's old colour (`frac` = 0) to `color` (`frac` = 1). Further calls with
    // the same `color` continue this blend.
    void LerpManually(Color color, float frac);
    void BeginColorLerp(Color target, float time);  // does nothing while another change is running
    void StopColorLerp() { Tween::Cancel(fade); }
    Color GetFinalColor() const { return targetSprite->GetColor(); }

private:
    Color initColor;
    std::optional<Color> lastUsedManualColor;
    int fade = -1;
};

class BPColorContainer;

// A jar of paint. It pours while the player holds it over a trigger; the bucket is the only trigger in the scene.
class BodyPaintColorJar : public DraggableObject, public IContactHandler {
public:
    Needed<Sprite> sr;                                // has the colour of the paint
    Needed<Particles> pourParticles, pourParticles2;  // `pourParticles` also plays `pourParticles2`, its child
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

    static constexpr float LIQUID_TARGET_LOCAL_Y = -3;  // y of the paint's image when the bucket is empty
    static constexpr float LIQUID_FILL_TIME = 3;

    void Initialize();
    Color GetCurrentColor() const { return liquid->GetFinalColor(); }
    void SetTrigger(bool isTrigger) { triggerColl->trigger = isTrigger; }
    void PourColorInside(Color color);  // called each frame while a jar is pouring

    // --- While the pet is sprayed, the paint sinks and the jars can't be dragged.
    void BeginApplying() { AllowJars(false); }
    void UpdateLiquidVolume(float frac);
    void StopApplying();
    void FillUp(bool resetColor);

private:
    void AllowJars(bool allowed);

    std::optional<Color> targetColor;
    float totalTime = 0;  // how long this colour has been poured, in seconds
    float initLiquidLocalY = 0;
    int rising = -1;
};
