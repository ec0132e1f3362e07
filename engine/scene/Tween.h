// Smooth changes over time: `Tween::Move(coin, purse, 0.4f, {.ease = Ease::InQuad, .then = [this] { Land(); }})`.
//
// The start value is read when the delay is over, and the exact end value is set before `then` is called. A tween ends
// silently with its target. It runs in game time, also while its target is hidden. Without a delay, a duration of 0 or
// less sets the end value inside the call; `then` still comes with the next frame.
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
    int rounds = 1;                           // -1: for ever
    bool thereAndBack = false;                // each round ends at the start value, after `seconds`
    bool unscaled = false;                    // in real time
    const Curve* curve = nullptr;             // in place of the ease; copied
    std::function<void(float ratio)> step{};  // the eased ratio, after the value was set
    std::function<void()> then{};
};

// Every call returns a number that stops it. Numbers are never used again, and -1 is none.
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
    // Smoothly through all points.
    static int MoveAlong(SceneObject* object, std::vector<Vector3> points, float seconds, TweenOptions options = {});
    static int Scale(SceneObject* object, Vector3 to, float seconds, TweenOptions options = {});
    static int Scale(SceneObject* object, float to, float seconds, TweenOptions options = {});
    // By so many degrees, or to a local turn by the shorter way; about z if nothing is said.
    static int TurnBy(SceneObject* object, float degrees, float seconds, TweenOptions options = {},
                      Vector3 axis = {0, 0, 1});
    static int TurnTo(SceneObject* object, float degrees, float seconds, TweenOptions options = {});

    static int Tint(IColored* target, Color to, float seconds, TweenOptions options = {});
    static int Alpha(IColored* target, float to, float seconds, TweenOptions options = {});

    // Plain values, which belong to an object and end with it.
    static int Value(Referable* owner, float from, float to, float seconds, std::function<void(float)> set,
                     TweenOptions options = {});
    static int Value(Referable* owner, Vector3 from, Vector3 to, float seconds, std::function<void(Vector3)> set,
                     TweenOptions options = {});
    static int Value(Referable* owner, Color from, Color to, float seconds, std::function<void(Color)> set,
                     TweenOptions options = {});

    // Without calling `then`.
    static void Cancel(int id);
    static void Cancel(const SceneObject* object);  // all of the object, its components and its plain values
    static void CancelAll();
    static bool IsRunning(int id);
    static bool IsTweening(const SceneObject* object);

    static void UpdateAll();  // for the frame loop
};
