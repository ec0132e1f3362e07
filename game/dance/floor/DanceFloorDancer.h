// One of the five places on the dance floor, with the pet or the fairy girl who dances there. An empty one takes every
// order, and does nothing.
#pragma once

#include "game/core/sound/SoundController.h"
#include "game/pets/fairy/FairyGirlAnimationsData.h"
#include "game/pets/figures/JumperAnimalController.h"

namespace Disco {

struct BodyAndFaceAnimationCombo {
    ZumbleAnimation bodyAnim;
    std::vector<ZumbleAnimation> faceAnims;

    ZumbleAnimation GetRandomFaceAnim() const;
};

class DanceFloorDancer : public Component {
public:
    Needed<SceneObject> shadow;  // hidden until there is somebody to cast it
    AUTHORED(Component, shadow)

    static constexpr float MOVE_TIME = 0.583f;

    void SpawnUnicorn(UnicornTypes unicornType, const Ref<JumperAnimalController>& unicornPrefab);
    void SpawnFairy(const Ref<FairyGirlAnimationsData>& fairyGirlPrefab);
    bool IsSpawned() const { return pet || fairy; }
    Vector3 InitPos() const { return initPos; }

    void PlayStartSequence();
    // On the way to a place it is kept for the arrival. The fairy girl has dances of her own.
    void PlayDanceAnimation(ZumbleAnimation anim, bool randomFaceAnim, const std::shared_ptr<SoundClip>& sfx = {});
    void GoToPosition(Vector3 pos);
    void PlayEndSequence(Vector3 targetPos, Direction direction);
    void PlaySurprisedAnimation();
    void PlayRandomDanceAnimation();

private:
    void TakeIn(SceneObject& figure);
    void JumpTo(Vector3 place, Direction direction, std::function<void()> then);
    void PlayRandomAnimation(const std::vector<BodyAndFaceAnimationCombo>& anims);
    void LoopFace(ZumbleAnimation face);
    void LoopBody(ZumbleAnimation body);
    void TryPlayWingAnimations(ZumbleAnimation body);
    UnicornAnimations& PetAnim() const { return *pet->CurrentAnimations(); }

    Ref<JumperAnimalController> pet;
    Ref<FairyGirlAnimationsData> fairy;
    Vector3 initPos{0};
    bool isMoving = false;
    ZumbleAnimation selectedDanceMove = ZumbleAnimation::BodyHeadNod;
};

}  // namespace Disco
