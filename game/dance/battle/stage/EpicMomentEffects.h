// In the finale of a dance battle, a star shines above the dancers. It grows with each correct tap and finally explodes
// into coins.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/dance/battle/rewards/CoinsExplosion.h"
#include "game/dance/effects/EpicMomentLighting.h"

namespace DancingMinigameV2 {

class EpicMomentEffects : public Component {
public:
    Needed<EpicMomentLighting> lightingEffects;
    Needed<Sprite> star;
    Needed<SceneObject> starTransform;  // its scale grows with each correct tap
    Needed<Particles> starExplosionFX, starLightFX;
    float showStarTime = 1, hideStarTime = 0.1f;
    float speed = 30, amount = 0.1f;  // speed and amplitude of the star's shaking around x = 0
    float increaseInterval = 0.1f, maxIncrease = 2;
    // Played one per second. Three seconds after the last clip has started, the coins fly to the coins bar.
    SoundClips starExplosionSound;
    Needed<CoinsExplosionController> explosionController;
    AUTHORED(Component, lightingEffects, star, starTransform, starExplosionFX, starLightFX, showStarTime, hideStarTime,
             speed, amount, increaseInterval, maxIncrease, starExplosionSound, explosionController)

    void EpicMomentStart();
    void CorrectClick();
    void DecreaseStar() { starTransform->SetLocalScale(savedStarSize); }
    // Called when the next sequence of moves starts after a completed one. Saves the star's size, to which a wrong tap
    // resets the star. `sequenceRemain` counts the sequences left, including the one that starts. If that is the last
    // one, the star turns yellow and shakes.
    void SequenceCompleted(int sequenceRemain);
    void EpicMomentOver(int coinsCount);
    void ForcedStop();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void Darken();
    void TintStar(Color color, float seconds);
    void ResetStarSize();
    Sequence Bursting(int coinsCount);

    Vector3 startStarPosition{0}, startStarScale{1}, savedStarSize{1};
    bool shakeStar = false;
    int tint = -1;
};

}  // namespace DancingMinigameV2
