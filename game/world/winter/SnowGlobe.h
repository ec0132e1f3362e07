// The snow globe among the room's buttons. It shakes and pulses until it is tapped. Then it flies to the centre of the
// screen and bursts, and stays hidden until `Appear` is called.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Rectangle.h"
#include "game/core/sound/SoundController.h"

class SnowGlobe : public Component, public IPointerDownHandler {
public:
    std::vector<Ref<Image>> snowLayers;  // layers of snow of increasing height, one of which is shown
    Needed<Particles> snowParticles;     // inside the glass
    Needed<Particles> trailParticles;    // drawn behind the flying globe
    Needed<Image> glow;
    Needed<SceneObject> explosionFxPrefab;
    std::shared_ptr<SoundClip> shakeSfx, pulsateSfx, clickSfx, moveSfx, explodeSfx;
    AUTHORED(Component, snowLayers, snowParticles, trailParticles, glow, explosionFxPrefab, shakeSfx, pulsateSfx,
             clickSfx, moveSfx, explodeSfx)

    void InitGlobe(Vector2 anchoredPos, std::function<void()> explodeCallback);
    void TryUpdateGlobeVisuals(float fraction, bool forceUpdate);
    // Shows the snow globe. During the arcade room's tutorial, it appears only when the tutorial ends.
    void Appear(std::function<void()> callback);
    void SetAsReadyToExplode();
    bool IsReadyToExplode() const { return isReadyToExplode; }
    bool IsSequenceActive() const { return isExplosionSequenceActive; }

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ResetSnowGlobe();
    void Grow(float delay, std::function<void()> callback);
    Sequence Attracting();
    Sequence Shake();
    Sequence Pulsate();
    void Explode();
    Sequence Exploding();
    void UpdateGlow(float value);
    void PlaySfx(const std::shared_ptr<SoundClip>& clip, float customPitch);

    std::function<void()> OnGlobeExploded;
    Ref<SceneObject> trail;
    Vector2 initAnchoredPos{0};
    Color initGlowColor;
    Voice voice;
    int currentLayerIndex = -1;
    int notifySoundsCounter = 0;  // counts the shakes, because only the first ones make a sound
    bool isReadyToExplode = false, isExplosionSequenceActive = false;
};
