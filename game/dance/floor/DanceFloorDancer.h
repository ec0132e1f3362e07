// One of the five positions on the dance floor, with the pet or fairy that dances there. On an empty position, all
// commands are ignored.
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
    Needed<SceneObject> shadow;  // the dancer's shadow; hidden while there is no dancer
    AUTHORED(Component, shadow)

    static constexpr float MOVE_TIME = 0.583f;

    void SpawnUnicorn(UnicornTypes unicornType, const Ref<JumperAnimalController>& unicornPrefab);
    void SpawnFairy(const Ref<FairyGirlAnimationsData>& fairyGirlPrefab);
    bool IsSpawned() const { return pet || fairy; }
    Vector3 InitPos() const { return initPos; }

    void PlayStartSequence();
    // During a jump to another position, the animation is delayed until the landing. The fairy ignores `anim` and
    // performs her own dances.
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
    void DanceToTheBeat(ZumbleAnimation dance);
    void TryPlayWingAnimations(ZumbleAnimation body);
    UnicornAnimations& PetAnim() const { return *pet->CurrentAnimations(); }

    Ref<JumperAnimalController> pet;
    Ref<FairyGirlAnimationsData> fairy;
    Vector3 initPos{0};
    bool isMoving = false;
    ZumbleAnimation selectedDanceMove = ZumbleAnimation::BodyHeadNod;
};

}  // namespace Disco
