/*
 * Puts a pet or the fairy on one place of the dance floor and turns the controller's commands into
 * animations. A spawn method has to run first, since the commands show nothing while both `pet`
 * and `fairy` are null. A pet's body, face and wings run on separate tracks, whereas the fairy
 * plays whole animations or bundles. Jumps go through JumpTo; during GoToPosition, `isMoving`
 * holds back other dances until the landing, which starts the move remembered in
 * `selectedDanceMove`.
 */
#include "game/dance/floor/DanceFloorDancer.h"

#include "engine/scene/Tween.h"
#include "game/core/sound/MusicController.h"
#include "game/core/utility/RandomHelper.h"

namespace Disco {

using Bundle = FairyGirlAnimationBundleName;

static constexpr float DANCER_SCALE = 0.3f, DANCER_VOLUME = 0.5f;

namespace Poses {
using enum ZumbleAnimation;

// Animations of the pets before the dance (`START_ANIMS`) and when they are exhausted after it (`END_ANIMS`).
static const std::vector<BodyAndFaceAnimationCombo> START_ANIMS = {
    {BodyIdle01, {FaceHappy01, FaceHappy02, FaceHappy03, FaceSurprise, FaceUseSkate}},
    {BodyIdle02, {FaceHappy01, FaceHappy02, FaceHappy03}},
    {BodyIdle03, {FaceHappy01, FaceHappy02, FaceHappy03, FaceUseSkate}},
    {BodyLookAround, {FaceHappy01, FaceHappy02, FaceHappy03, FaceSurprise}},
    {BodyDressUp02, {FaceEmpty, FaceHappy01, FaceHappy02, FaceHappy03}},
    {BodyDressUp04, {FaceEmpty, FaceHappy01, FaceHappy02, FaceHappy03}},
    {BodyDressUp03, {FaceEmpty, FaceHappy01, FaceHappy02, FaceHappy03, FaceSurprise}},
};
static const std::vector<BodyAndFaceAnimationCombo> END_ANIMS = {
    {BodyLay01, {FacePanting, FaceTongueOut, FaceEyesClosed, FaceHappy01, FaceHappy02, FaceHappy03}},
    {BodyLay02, {FacePanting, FaceEyesClosed, FaceHappy01, FaceHappy02, FaceHappy03}},
    {BodyIdle01, {FacePanting, FaceHappy01, FaceHappy02, FaceHappy03, FaceUseSkate}},
};
static constexpr ZumbleAnimation WITH_IDLE_WINGS[] = {BodyIdle01,     BodyIdle02,    BodyIdle03,    BodyHeadNod,
                                                      BodyLookAround, BodyDressUp02, BodyDressUp03, BodyDressUp04};

// Raised wings go only with the jump. A body animation outside the list gets lowered wings, for
// example BodyLay01 after the dance, and so does RandomDance.
static ZumbleAnimation WingsFor(ZumbleAnimation body) {
    return body == BodyToyJump ? WingUp : std::ranges::count(WITH_IDLE_WINGS, body) ? WingIdle : WingDown;
}
}  // namespace Poses

// An empty list gives FaceEmpty, so that no random element is drawn from nothing.
ZumbleAnimation BodyAndFaceAnimationCombo::GetRandomFaceAnim() const {
    return faceAnims.empty() ? ZumbleAnimation::FaceEmpty : RandomHelper::GetRandom(faceAnims);
}

// --- Spawning

void DanceFloorDancer::SpawnUnicorn(UnicornTypes unicornType, const Ref<JumperAnimalController>& unicornPrefab) {
    pet = Copy(unicornPrefab, Object());
    pet->Init(unicornType);
    TakeIn(*pet->Object());
}

void DanceFloorDancer::SpawnFairy(const Ref<FairyGirlAnimationsData>& fairyGirlPrefab) {
    fairy = Copy(fairyGirlPrefab, Object());
    fairy->PlayAnimation(FairyGirlAnimName::Dance_Idle, true);
    TakeIn(*fairy->Object());
}

// At local position zero, the figure stands exactly where this object is and is carried along when
// JumpTo moves the object. `initPos` is read on spawning, before the dancer jumps anywhere, so it
// keeps the place where the dancer began.
void DanceFloorDancer::TakeIn(SceneObject& figure) {
    initPos = Object()->LocalPosition();
    figure.SetLocalPosition(Vector3(0));
    figure.SetLocalScale(DANCER_SCALE);
    shadow->Show();
}

// --- Commands of the dance floor's controller

void DanceFloorDancer::PlayStartSequence() {
    if (pet) PlayRandomAnimation(Poses::START_ANIMS);
    // After standing idle, the fairy starts to dance on her own, whereas a pet keeps looping its
    // start pose.
    if (fairy) fairy->PlayAnimation(FairyGirlAnimName::Idle_Standing, 0, [this] { PlayRandomDanceAnimation(); });
}

void DanceFloorDancer::PlayDanceAnimation(ZumbleAnimation anim, bool randomFaceAnim,
                                          const std::shared_ptr<SoundClip>& sfx) {
    // Stored before the early return, so that a move picked during a jump isn't lost: GoToPosition
    // plays it on landing, though without its sound.
    selectedDanceMove = anim;
    if (isMoving || !IsSpawned()) return;
    if (fairy) return PlayRandomDanceAnimation();
    // The face is resolved to a name once, so that the animation played and the one compared with
    // "faceEmpty" below are the same.
    const std::string face =
        PetAnim().GetAnimation(randomFaceAnim ? ZumbleAnimation::RandomDanceFace : ZumbleAnimation::FaceEmpty).name;
    PetAnim().PlayAnimation(face, randomFaceAnim, int(AnimationTrack::Face));
    // The sound only fits the face animation "faceEmpty".
    if (randomFaceAnim && sfx && face == "faceEmpty")
        SoundController::PlaySound(sfx, {.volume = DANCER_VOLUME, .x = Object()->Position().x});
    DanceToTheBeat(anim);
}

void DanceFloorDancer::GoToPosition(Vector3 pos) {
    if (!IsSpawned()) return;
    isMoving = true;
    if (fairy) fairy->PlayAnimation(FairyGirlAnimName::Dance_JumpMirk, false);
    // The flag has to be cleared before PlayDanceAnimation is called, which would otherwise return
    // at once.
    JumpTo(pos, Direction::Neutral, [this] {
        isMoving = false;
        fairy ? fairy->PlayNextInBundle(Bundle::Dances, true) : PlayDanceAnimation(selectedDanceMove, true);
    });
}

void DanceFloorDancer::PlayEndSequence(Vector3 targetPos, Direction direction) {
    using enum FairyGirlAnimName;
    if (!IsSpawned()) return;
    // The landing callback below doesn't reset the flag, so one left over from an interrupted
    // GoToPosition is cleared here.
    isMoving = false;
    if (fairy)
        fairy->PlaySequence({Dance_JumpMirk, Dance_BowDown}, [this] { fairy->PlayAnimation(Dance_Celebrate, true); });
    JumpTo(targetPos, direction, [this] {
        if (pet) PlayRandomAnimation(Poses::END_ANIMS);
    });
}

void DanceFloorDancer::PlaySurprisedAnimation() {
    if (pet) LoopFace(ZumbleAnimation::FaceSurprise);
    if (fairy) fairy->PlayAnimation(FairyGirlAnimName::Dance_ThrowHandsUp, true);
}

void DanceFloorDancer::PlayRandomDanceAnimation() {
    if (fairy) fairy->PlayRandomInBundle(Bundle::Dances, true);
    if (!pet) return;
    LoopFace(ZumbleAnimation::FaceEmpty);
    DanceToTheBeat(ZumbleAnimation::RandomDance);
}

// Moves the object itself in MOVE_TIME and runs `then` on arrival. Cancelling first keeps an
// earlier jump from pulling the dancer to its old target. The jump animation here is only for a
// pet; GoToPosition and PlayEndSequence start the fairy's own before they call this.
void DanceFloorDancer::JumpTo(Vector3 place, Direction direction, std::function<void()> then) {
    Tween::Cancel(Object());
    Tween::MoveLocal(Object(), place, MOVE_TIME, {.then = std::move(then)});
    SoundController::PlaySound(Sounds::AnimalJump, {.volume = DANCER_VOLUME, .x = Object()->Position().x});
    if (!pet) return;
    PetAnim().PlayAnimation(ZumbleAnimation::BodyToyJump, false, direction);
    TryPlayWingAnimations(ZumbleAnimation::BodyToyJump);
}

// --- The animation tracks of a pet

void DanceFloorDancer::PlayRandomAnimation(const std::vector<BodyAndFaceAnimationCombo>& anims) {
    const BodyAndFaceAnimationCombo& pose = RandomHelper::GetRandom(anims);
    LoopFace(pose.GetRandomFaceAnim());
    LoopBody(pose.bodyAnim);
}

void DanceFloorDancer::LoopFace(ZumbleAnimation face) {
    PetAnim().PlayAnimation(face, true, int(AnimationTrack::Face));
}

void DanceFloorDancer::LoopBody(ZumbleAnimation body) {
    PetAnim().PlayAnimation(body, true, int(AnimationTrack::Body));
    TryPlayWingAnimations(body);
}

void DanceFloorDancer::DanceToTheBeat(ZumbleAnimation dance) {
    // The current position in the soundtrack is passed along, so that a dance started in mid-song
    // can join the beat.
    PetAnim().DanceToTheBeat(dance, true, MusicController::SoundtrackTime());
    TryPlayWingAnimations(dance);
}

void DanceFloorDancer::TryPlayWingAnimations(ZumbleAnimation body) {
    if (pet->Category() != UnicornCategory::Flying) return;
    PetAnim().PlayAnimation(Poses::WingsFor(body), true, int(AnimationTrack::Wings));
}

}  // namespace Disco
