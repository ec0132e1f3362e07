// The winter effect of a room. When the snow globe bursts, it becomes evening, the lights are switched on, and it snows
// for two minutes. Then it is day again, and the globe returns. The time of the burst is saved, so that it still snows
// when the player enters another room or restarts the game.
//
// Each room has its own template with decorations in templates/Christmas.
#pragma once

#include "game/world/scenery/BackgroundLoader.h"
#include "game/world/scenery/RoomSpotlight.h"
#include "game/world/winter/ChristmasTree.h"
#include "game/world/winter/EnvironmentEffect.h"
#include "game/world/winter/Lantern.h"
#include "game/world/winter/SnowGlobe.h"
#include "game/world/winter/Tint.h"

// A decoration that is only visible while it snows.
class EffectSprite : public Component {
public:
    Needed<Sprite> sr;
    AUTHORED(Component, sr)

    void ColorLerp(float fraction);

private:
    std::optional<Color> initColor;
};

// The evening colour of one layer of the background.
struct BackgroundColor {
    BackgroundType bgType = BackgroundType::Main;
    Color color;
    RECORD(bgType, color)

    void Init(const std::vector<Ref<Sprite>>& layer);
    void SetColor(float fraction);

    std::vector<std::pair<Ref<Sprite>, Tint>> renderers{};
};

class SnowGlobeEffect : public EnvironmentEffect {
public:
    Color objColor;  // the evening colour of pets and objects
    std::vector<BackgroundColor> bgColors;
    std::vector<Ref<RoomSpotlight>> spotlights;
    std::vector<Ref<Lantern>> lanterns;
    Ref<ChristmasTree> christmasTree;
    std::vector<Ref<EffectSprite>> effectSprites;
    Needed<Particles> snowParticles;
    Vector3 particlePosOnCamera{0};
    Needed<SceneObject> extraExplosionParticles;  // fills the view until the first snowflakes have fallen
    Needed<SnowGlobe> snowGlobePrefab;
    Vector2 globePosOnCanvas{0};
    AUTHORED(EnvironmentEffect, objColor, bgColors, spotlights, lanterns, christmasTree, effectSprites, snowParticles,
             particlePosOnCamera, extraExplosionParticles, snowGlobePrefab, globePosOnCanvas)

    static constexpr float SNOW_TIME = 120;

    void InitEffect(ShowCallback startEffectCallback, std::function<void()> endEffectCallback) override;
    void ShowEffect() override;
    void HideEffect() override;
    void InvokeUpdateEnvironment(float fraction) override;
    void DestroyEffect();
    bool IsSnowing() const { return isSnowing; }

protected:
    void OnUpdate() override;

private:
    void ShowSnowGlobe();
    void ExplodedGlobeCallback();
    void FadeTo(float fraction, float time, std::function<void()> then);
    void SetEffectSpritesShown(bool shown);
    void SetParticlesPrewarm(bool prewarm);
    void StopSnowParticles();
    void ShowLights(float delay);
    void HideLights();

    Ref<SnowGlobe> snowGlobe;
    float snowTimer = 0;  // seconds since the snow globe burst
    bool isSnowing = false, isShowing = false, isHiding = false;
};
