// Animates properties over time: `Tween::Move(coin, purse, 0.4f, {.ease = Ease::InQuad, .then = [this] { Land(); }})`.
//
// The start value is read when the delay is over, and the exact end value is set before `then` is called. Tweens run in
// game time, also while their target is hidden, and end without calling `then` when it is destroyed. With no delay and
// a duration of 0 or less, the end value is set inside the call, and `then` is called in the next frame.
#pragma once

#include <functional>

#include "engine/scene/Colored.h"
#include "engine/scene/Curve.h"
#include "engine/scene/Ease.h"
#include "engine/scene/Ref.h"

class SceneObject;

struct TweenOptions {
    Ease ease = Ease::Linear;
    float delay = 0;
    int rounds = 1;                           // how often the animation runs; -1 repeats it for ever
    bool thereAndBack = false;                // moves to the end value and back within `seconds`
    bool unscaled = false;                    // in real time, unaffected by the time scale
    const Curve* curve = nullptr;             // replaces `ease`; it is copied, so it may be destroyed after the call
    std::function<void(float ratio)> step{};  // called after each change with the eased progress, usually 0 to 1
    std::function<void()> then{};
};

// Each call returns an id for `Cancel`. Ids are never reused; -1 means that no tween was started.
class Tween {
public:
    static int Move(SceneObject* object, Vector3 to, float seconds, TweenOptions options = {});
    static int MoveX(SceneObject* object, float to, float seconds, TweenOptions options = {});
    static int MoveY(SceneObject* object, float to, float seconds, TweenOptions options = {});
    static int MoveZ(SceneObject* object, float to, float seconds, TweenOptions options = {});
    static int MoveLocal(SceneObject* object, Vector3 to, float seconds, TweenOptions options = {});
    static int MoveLocalX(SceneObject* object, float to, float seconds, TweenOptions options = {});
    static int MoveLocalY(SceneObject* object, float to, float seconds, TweenOptions options = {});
    static int MoveLocalZ(SceneObject* object, float to, float seconds, TweenOptions options = {});
    // Follows a smooth curve through all points.
    static int MoveAlong(SceneObject* object, std::vector<Vector3> points, float seconds, TweenOptions options = {});
    static int Scale(SceneObject* object, Vector3 to, float seconds, TweenOptions options = {});
    static int Scale(SceneObject* object, float to, float seconds, TweenOptions options = {});
    // `TurnBy` rotates by an angle; `TurnTo` rotates to a local angle by the shorter way. The default axis is z.
    static int TurnBy(SceneObject* object, float degrees, float seconds, TweenOptions options = {},
                      Vector3 axis = {0, 0, 1});
    static int TurnTo(SceneObject* object, float degrees, float seconds, TweenOptions options = {});

    static int Tint(IColored* target, Color to, float seconds, TweenOptions options = {});
    static int Alpha(IColored* target, float to, float seconds, TweenOptions options = {});

    // Animates a plain value and passes it to `set`. The tween ends when `owner` is destroyed.
    static int Value(Referable* owner, float from, float to, float seconds, std::function<void(float)> set,
                     TweenOptions options = {});
    static int Value(Referable* owner, Vector3 from, Vector3 to, float seconds, std::function<void(Vector3)> set,
                     TweenOptions options = {});
    static int Value(Referable* owner, Color from, Color to, float seconds, std::function<void(Color)> set,
                     TweenOptions options = {});

    // Cancelled tweens don't call `then`.
    static void Cancel(int id);
    static void Cancel(const SceneObject* object);  // also the tweens of its components
    static void CancelAll();
    static bool IsRunning(int id);
    static bool IsTweening(const SceneObject* object);

    static void UpdateAll();  // called by the frame loop
};
