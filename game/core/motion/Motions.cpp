/*
 * Moves, scales and turns scene objects frame by frame, and sets up particles, meshes and
 * screen-filling sprites. The components don't depend on each other, and each keeps its own
 * progress between frames. CurveAnimation, ObjectBounce and DestroyTimer wait for a call or a
 * click before they do anything. MirrorTargetMovement and GoToTarget work in the late update, so
 * that they see where their target went in the same frame.
 */
#include "game/core/motion/Motions.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "engine/ui/Canvas.h"
#include "game/core/sound/SoundController.h"

// --- Floating and pulsing

static float Between(float low, float high) {
    // Equal limits are returned directly, so the default pair of 1 and 1 gives exactly 1 without
    // drawing a random number.
    return low == high ? low : Random::Shared().Float(low, high);
}
float FloatingMinMax::GenerateAmplitude() const {
    return Between(minAmplitude, maxAmplitude);
}
float FloatingMinMax::GenerateSpeed() const {
    return Between(minSpeed, maxSpeed);
}

void FloatingObject::OnCreate() {
    // The height is read once, as the middle of the swing. While the object floats, OnUpdate
    // overwrites other changes to its y.
    initY = Object()->LocalPosition().y;
    amplitude = floatingSettings.GenerateAmplitude();
    speed = floatingSettings.GenerateSpeed();
}

void FloatingObject::OnUpdate() {
    if (!isFloating) return;
    if (currentDelay < initDelay) return void(currentDelay += Clock::DeltaTime());
    Vector3 place = Object()->LocalPosition();
    // With an initY of 3 and an amplitude of 2, y swings between 1 and 5. Objects with the same
    // speed swing in step, because they share the clock.
    place.y = initY + amplitude * float(std::sin(speed * Clock::Time()));
    Object()->SetLocalPosition(place);
}

void ScaleAnimation::OnStart() {
    // There and back take the time each.
    Tween::Scale(Object(), targetScale, time * 2, {.ease = easing, .rounds = -1, .thereAndBack = true});
}

// --- Following

void MirrorTargetMovement::OnStart() {
    if (target) lastTargetPosition = target->Position();
}

void MirrorTargetMovement::OnLateUpdate() {
    if (!target || target->Position() == lastTargetPosition) return;
    // Adds the target's step instead of copying its position, which keeps the distance between the
    // two. With a weight of 0.5, a target step of 4 moves this object by 2.
    Object()->SetPosition(Object()->Position() + weight * (target->Position() - lastTargetPosition));
    lastTargetPosition = target->Position();
}

void AutoRotateParticles::OnUpdate() {
    if (target && Object()->Parent()) target->startTurn = Range(-Object()->Parent()->LocalAngles().z);
}

// A call during a flight starts again from the beginning and drops the earlier callback without
// calling it.
void CurveAnimation::PlayAnimation(SceneObject* object, SceneObject* newTarget, std::function<void()> callback) {
    if (object) objectToUse = object;
    if (newTarget) target = newTarget;
    onCompleted = std::move(callback);
    start = Object()->Position();
    time = 0;
    working = true;
}

void CurveAnimation::OnUpdate() {
    constexpr float CLOSE = 0.1f;
    if (!working || !objectToUse || !target) return;
    // `time` is a share of the way, not seconds: with a speed of 2 it reaches 1 after half a
    // second.
    time += Clock::DeltaTime() * speed;
    const Vector3 goal = target->Position();
    const Vector3 place = Maths::Lerp(start, goal, time) + Vector3(0, curve.At(time), 0);
    // The flight ends within 0.1 of the goal, or when `time` has passed both 1 and the curve's
    // last key. With a last key at 1.5 it can go on until 1.5.
    objectToUse->SetPosition(place);
    // A curve that does not come down to the goal ends with its last key.
    if (glm::distance(place, goal) >= CLOSE && (time <= 1 || time <= curve.LastTime())) return;
    working = false;
    if (onCompleted) onCompleted();
}

// Leaves the component switched off, so Enable has to follow before the delay and the movement
// run.
void GoToTarget::Init(SceneObject* newTarget, float newDelay, bool toScreenSpace) {
    target = newTarget;
    delay = newDelay;
    targetToScreenSpace = toScreenSpace;
    completed = false;
    SetOn(false);
}

void GoToTarget::Clear() {
    target = nullptr;
    completed = false;
    SetOn(false);
}

// Needs a target; OnLateUpdate checks that first. Without a main camera, the target's world
// position is used even for screen space.
Vector3 GoToTarget::Goal() const {
    const Camera* camera = targetToScreenSpace ? Camera::Main() : nullptr;
    return camera ? Vector3(Vector2(camera->ToScreen(target->Position())), 0) : target->Position();
}

void GoToTarget::OnLateUpdate() {
    if (!target || completed) return;
    if (delay > 0) return void(delay -= Clock::DeltaTime());
    const Vector3 goal = Goal(), place = Object()->Position();
    // For LERP, `smoothTime` is the share of the remaining way covered in each frame. SmoothDamp
    // treats it as a duration and carries `velocity` from one frame to the next.
    const Vector3 next = goToType == GoToType::LERP
                             ? Maths::Lerp(place, goal, smoothTime)
                             : Maths::SmoothDamp(place, goal, velocity, smoothTime, Clock::DeltaTime());
    Object()->SetPosition(next);
    // Both sides are squared, so the default threshold of 0.01 means a distance of 0.1.
    if (glm::dot(goal - next, goal - next) >= distanceThreshold) return;
    // Stays set until Init or Clear, so `action` isn't raised again in later frames; SetTarget
    // alone doesn't restart the movement.
    completed = true;
    if (snapToPosOnComplete) Object()->SetPosition(goal);
    action();
}

// --- Bouncing

void ObjectBounce::OnCreate() {
    ShowShadow(false);
    if (animator) animLength = animator->Length(std::string(NameOf(bounceType)));
    // Brings the object to its resting state through the normal ending, which also raises
    // bounceFinishEvent once at the start.
    Start(Finish(0));
}

void ObjectBounce::OnPointerClick(const PointerEvent&) {
    if (isPlaying) return;
    bounceStartEvent();
    if (animator) {
        animator->SetOn(true);
        animator->Play(std::string(NameOf(bounceType)));
    }
    Start(Finish(animLength));
    isPlaying = true;
    SoundController::PlaySound(Sounds::Pop);
    if (useShadow) ShowShadow(true);
}

Sequence ObjectBounce::Finish(float length) {
    co_await length;
    bounceFinishEvent();
    if (animator) animator->SetOn(false);
    isPlaying = false;
    if (useShadow) ShowShadow(false);
}

void ObjectBounce::ShowShadow(bool shown) {
    if (shadow) shadow->SetShown(shown);
}

// --- How long something stays

void DestroySelf::OnUpdate() {
    timer -= Clock::DeltaTime();
    if (timer <= 0) Object()->Destroy();
}

// A second call changes the limit but keeps the time already counted: DestroyIn(5) after 2 counted
// seconds leaves 3.
void DestroyTimer::DestroyIn(float seconds) {
    time = seconds;
    begin = true;
}

void DestroyTimer::OnUpdate() {
    if (!begin) return;
    timer += Clock::DeltaTime();
    if (timer >= time) Object()->Destroy();
}

// --- Others

bool ParticlesController::HasParticles() const {
    if (particles.empty()) Log::Error("Particles not found " + Object()->Name());
    return !particles.empty();
}

void ParticlesController::Play() {
    if (!HasParticles()) return;
    for (const Ref<Particles>& effect : particles)
        if (effect) effect->Play();
}

void ParticlesController::SetScale(Vector3 scale) {
    if (!HasParticles()) return;
    for (const Ref<Particles>& effect : particles)
        if (effect) effect->Object()->SetLocalScale(scale);
}

void CustomMeshFilter::OnStart() {
    if (!meshFilter) return;
    meshFilter->SetPoints(verts);
    meshFilter->SetTexturePoints(uvs);
    meshFilter->SetTriangles(tris);
}

void FullScreenSprite::OnEnable() {
    Canvas::OnResized().Add(this, &FullScreenSprite::FitScreen);
    // The screen may have changed size while this component wasn't listening.
    FitScreen();
}

void FullScreenSprite::OnDisable() {
    Canvas::OnResized().Remove(this);
}

void FullScreenSprite::FitScreen() {
    const auto* sprite = Get<Sprite>();
    const Camera* camera = Camera::Main();
    if (!sprite || !sprite->Picture() || (targetOrthographicSize == 0 && !camera)) return;
    const float height = 2 * (targetOrthographicSize != 0 ? targetOrthographicSize : camera->halfHeight);
    const Vector2 view(height * Screen::Aspect(), height), picture = sprite->Picture()->Extents().Size();
    // A view of 5 by 10 and a picture of 4 by 4 give scales of 1.25 and 2.5. Unless stretching is
    // wanted, both become 2.5, which covers the view without distorting the picture.
    Vector2 scale = view / picture;
    if (!expandHorizontally) scale = Vector2(std::max(scale.x, scale.y));
    Object()->SetLocalScale(Vector3(scale, 1));
}
