// Who follows the light of the room. Most things need nothing for it: the RoomEnvironmentListener tints every sprite
// and figure, whenever it appears. A thing takes a listener of its own only if a part of it is to shine; then that one
// sees to everything on its object and below.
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
    // With what has happened while it did not listen.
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
        Ref<Renderer> renderer;  // none: it is not ours to tint
        Tint tint;
    };
    void Meet(Renderer& renderer);

    std::unordered_map<int64_t, Thing> things;  // by their number
    Color light = WHITE;
};

class SpriteEnvironmentListener : public EnvironmentListener {
public:
    std::vector<Ref<Sprite>> spriteRenderers;
    std::vector<Ref<Sprite>> glowSprites;  // the darker the room, the more they show
    AUTHORED(EnvironmentListener, spriteRenderers, glowSprites)

    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;

protected:
    void OnStart() override;

private:
    void SetGlow(float fraction);

    std::vector<Tint> tints;
};

// A glow that is seen only in the evening, in the colour that it was given.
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

// Tints some slots of a figure, or all of it where none are chosen.
class FigureEnvironmentListener : public EnvironmentListener {
public:
    Needed<Figure> skeleton;
    AUTHORED(EnvironmentListener, skeleton)

    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;

protected:
    // Those of these names, or with `allOthers` the rest. What was tinted before gets its colour back.
    void ChooseSlots(const std::vector<std::string>& names, bool allOthers);

private:
    void Paint(Color light);

    std::vector<std::pair<int, Tint>> slots;
    Tint whole;
};

class SpineEnvironmentListener : public FigureEnvironmentListener {
public:
    std::vector<std::string> slotsToChange;
    bool ignoreSelectedSlots = false;  // all but these
    AUTHORED(FigureEnvironmentListener, slotsToChange, ignoreSelectedSlots)

protected:
    void OnCreate() override { ChooseSlots(slotsToChange, ignoreSelectedSlots); }
};
