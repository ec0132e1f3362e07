// Components that adapt objects to the light of the room. Most objects need none, because RoomEnvironmentListener tints
// all sprites and figures, including new ones. Only an object with shining parts needs its own listener, which is then
// responsible for its object and all children.
#pragma once

#include <unordered_map>

#include "engine/draw/Sprite.h"
#include "engine/skeleton/Figure.h"
#include "game/world/winter/EnvironmentEffect.h"
#include "game/world/winter/Tint.h"

class EnvironmentListener : public Component {
public:
    AUTHORED(Component)

    virtual void UpdateVisuals(EnvironmentEffectType, float /*fraction*/) {}

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    // Applies the current light, which may have changed while the component was disabled.
    void CatchUp();

private:
    bool hasStarted = false;
};

class RoomEnvironmentListener : public EnvironmentListener {
public:
    AUTHORED(EnvironmentListener)

    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;

protected:
    void OnLateUpdate() override;

private:
    struct Thing {
        Ref<Renderer> renderer;  // null for objects that aren't tinted, such as lamps
        Tint tint;
    };
    void TintIfNew(Renderer& renderer);

    std::unordered_map<int64_t, Thing> things;  // keyed by `Renderer::Number`
    Color light = WHITE;
};

class SpriteEnvironmentListener : public EnvironmentListener {
public:
    std::vector<Ref<Sprite>> spriteRenderers;
    std::vector<Ref<Sprite>> glowSprites;  // become more visible as the room gets darker
    AUTHORED(EnvironmentListener, spriteRenderers, glowSprites)

    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;

protected:
    void OnStart() override;

private:
    void SetGlow(float fraction);

    std::vector<Tint> tints;
};

// A glow that is only visible in the evening, with the colour from the scene file.
class ChristmasGlow : public EnvironmentListener {
public:
    Needed<Sprite> sr;
    AUTHORED(EnvironmentListener, sr)

    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;

protected:
    void OnCreate() override;

private:
    Color initColor;
};

// Tints a figure, or only some of its parts, with the colour of the room's light.
class FigureEnvironmentListener : public EnvironmentListener {
public:
    Needed<Figure> skeleton;
    AUTHORED(EnvironmentListener, skeleton)

    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;

protected:
    // Selects the slots to tint: those with these names or, if `allOthers` is set, all except them. If no slot is
    // selected, the whole figure is tinted.
    void ChooseSlots(const std::vector<std::string>& names, bool allOthers);

private:
    void Paint(Color light);

    std::vector<std::pair<int, Tint>> slots;
    Tint whole;
};

class SpineEnvironmentListener : public FigureEnvironmentListener {
public:
    std::vector<std::string> slotsToChange;
    bool ignoreSelectedSlots = false;  // if set, all slots except `slotsToChange` are tinted
    AUTHORED(FigureEnvironmentListener, slotsToChange, ignoreSelectedSlots)

protected:
    void OnCreate() override { ChooseSlots(slotsToChange, ignoreSelectedSlots); }
};
