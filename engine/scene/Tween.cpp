/*
 * Animates values over time. The methods that start a tween give Add a target, a duration and a
 * begin function, and Add puts them into the per-run list as a Running. UpdateAll passes each one
 * to Advance, which adds the frame time; SetAt then turns the time into a share of the round,
 * eases it and calls the setter. Cancelling only marks a tween as ended. UpdateAll removes the
 * marked ones after its loop, so callbacks can start and cancel tweens while it runs.
 */
#include "engine/scene/Tween.h"

#include <algorithm>

#include "engine/scene/Event.h"
#include "engine/scene/Maths.h"
#include "engine/scene/SceneObject.h"
#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"

namespace {

using Set = std::function<void(float share)>;

struct Running {
    int id;
    Ref<Referable> target;
    SceneObject* object;  // used only to find the tweens of an object, never dereferenced
    float seconds;
    TweenOptions options;
    std::optional<Curve> curve;
    std::function<Set()> begin;  // reads the start value and returns the function that sets values
    Set set;
    double elapsed;  // seconds since the end of the delay; negative during the delay
    bool ended = false;

    bool IsInstant() const { return seconds <= 0 && options.delay <= 0; }
    float Shape(float share) const { return curve ? curve->At(share) : Eased(options.ease, share); }
};

using List = std::vector<std::shared_ptr<Running>>;
PerRun<List> running;
PerRun<int> lastId{0};

SceneObject* ObjectOf(Referable* target) {
    if (auto* component = dynamic_cast<Component*>(target)) return component->Object();
    return dynamic_cast<SceneObject*>(target);
}

void SetAt(Running& tween, double rounds) {
    const bool back = tween.options.thereAndBack;
    const bool isLast = tween.options.rounds >= 0 && rounds >= tween.options.rounds;
    // The last round is pinned to 1. At 1.25 rounds the share is 0.25, but at the very end the
    // fraction would fall back to 0.
    float share = isLast ? 1 : float(rounds - std::floor(rounds));
    // Folds the round in half: 0.25 becomes 0.5, 0.5 becomes 1, and 1 becomes 0, so the last round
    // ends with a share of 0.
    if (back) share = 1 - std::abs(1 - 2 * share);
    const float ratio = tween.Shape(share);
    // Created at the first use, which comes after the delay. All rounds keep this function and
    // with it the same start value.
    if (!tween.set) tween.set = tween.begin();
    tween.set(ratio);
    if (tween.options.step && !tween.ended) tween.options.step(ratio);
}

int Add(Referable* target, float seconds, TweenOptions options, std::function<Set()> begin) {
    if (!target) return -1;
    auto tween = std::make_shared<Running>(
        Running{++lastId, target, ObjectOf(target), seconds, std::move(options), {}, std::move(begin), {}, 0});
    if (tween->options.curve) tween->curve = *std::exchange(tween->options.curve, nullptr);
    tween->elapsed = -tween->options.delay;
    running->push_back(tween);
    // The tween is in the list first, so that callbacks can already cancel it. A limited number of
    // rounds counts as done, which makes SetAt take the last round.
    if (tween->IsInstant()) SetAt(*tween, std::max(1, tween->options.rounds));
    return tween->id;
}

void Advance(Running& tween) {
    tween.elapsed += tween.options.unscaled ? Clock::UnscaledDeltaTime() : Clock::DeltaTime();
    if (tween.elapsed < 0) return;
    const double rounds = tween.seconds > 0 ? tween.elapsed / tween.seconds : std::max(1, tween.options.rounds);
    const bool isLast = tween.options.rounds >= 0 && rounds >= tween.options.rounds;
    // Add has already set the value of an instant tween, so only `then` is left for it.
    if (!isLast || !tween.IsInstant()) SetAt(tween, rounds);
    // A callback may have cancelled the tween or destroyed its target.
    if (!isLast || tween.ended || !tween.target) return;
    // Marked before `then` runs, so that in it the tween no longer counts as running.
    tween.ended = true;
    if (tween.options.then) tween.options.then();
}

// Animates one property of an object from its current value to the given one.
template <class T>
int Change(SceneObject* object, T to, float seconds, TweenOptions options, T (*get)(const SceneObject&),
           void (*set)(SceneObject&, T)) {
    // Capturing the bare pointer works because UpdateAll checks the target before it calls
    // Advance. The start value is read when begin runs, not when the tween is added.
    return Add(object, seconds, std::move(options), [=]() -> Set {
        return [=, from = get(*object)](float share) { set(*object, Maths::LerpUnclamped(from, to, share)); };
    });
}

template <int AXIS, bool LOCAL>
int ChangeAxis(SceneObject* object, float to, float seconds, TweenOptions options) {
    return Change<float>(
        object, to, seconds, std::move(options),
        [](const SceneObject& object) { return (LOCAL ? object.LocalPosition() : object.Position())[AXIS]; },
        [](SceneObject& object, float value) {
            // Reads the position afresh and replaces one coordinate, so tweens on different axes
            // can run at the same time. Move sets all three and would interfere with them.
            Vector3 position = LOCAL ? object.LocalPosition() : object.Position();
            position[AXIS] = value;
            LOCAL ? object.SetLocalPosition(position) : object.SetPosition(position);
        });
}

Color Between(Color a, Color b, float share) {
    const auto mix = [share](float from, float to) { return Maths::LerpUnclamped(from, to, share); };
    return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), mix(a.a, b.a)};
}

// A point on the smooth curve (a Catmull-Rom spline) through all points.
Vector3 OnPath(const std::vector<Vector3>& points, float share) {
    const int last = int(points.size()) - 1;
    // Clamped, so an ease that goes beyond 1 stops at the last point. Each section takes the same
    // share whatever its length: with 5 points, a share of 0.6 gives 2.4, so i is 2 and t is 0.4.
    const float along = std::clamp(share, 0.f, 1.f) * last;
    // No section begins at the last point. With 5 points, a share of 1 gives 4, so i stays at 3
    // and t becomes 1.
    const int i = std::min(int(along), last - 1);
    // The first and last sections lack a neighbour on one side; the end point stands in for it.
    const auto at = [&](int index) { return points[std::clamp(index, 0, last)]; };
    const float t = along - i;
    const Vector3 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
    return 0.5f * (2.f * b + (c - a) * t + (2.f * a - 5.f * b + 4.f * c - d) * t * t +
                   (3.f * b - a - 3.f * c + d) * t * t * t);
}

template <class Condition>
void CancelWhere(Condition condition) {
    // Only marks, since a callback may call this within the loop of UpdateAll, where erasing would
    // shift the indices.
    for (const auto& tween : *running)
        if (condition(*tween)) tween->ended = true;
}

bool BelongsTo(const Running& tween, const SceneObject* object) {
    // The target is checked as well, because a new object can get the address of a destroyed one.
    return !tween.ended && tween.target && tween.object == object;
}

}  // namespace

int Tween::Move(SceneObject* object, Vector3 to, float seconds, TweenOptions options) {
    return Change<Vector3>(
        object, to, seconds, std::move(options), [](const SceneObject& object) { return object.Position(); },
        [](SceneObject& object, Vector3 value) { object.SetPosition(value); });
}
int Tween::MoveLocal(SceneObject* object, Vector3 to, float seconds, TweenOptions options) {
    return Change<Vector3>(
        object, to, seconds, std::move(options), [](const SceneObject& object) { return object.LocalPosition(); },
        [](SceneObject& object, Vector3 value) { object.SetLocalPosition(value); });
}
int Tween::MoveX(SceneObject* object, float to, float seconds, TweenOptions options) {
    return ChangeAxis<0, false>(object, to, seconds, std::move(options));
}
int Tween::MoveY(SceneObject* object, float to, float seconds, TweenOptions options) {
    return ChangeAxis<1, false>(object, to, seconds, std::move(options));
}
int Tween::MoveZ(SceneObject* object, float to, float seconds, TweenOptions options) {
    return ChangeAxis<2, false>(object, to, seconds, std::move(options));
}
int Tween::MoveLocalX(SceneObject* object, float to, float seconds, TweenOptions options) {
    return ChangeAxis<0, true>(object, to, seconds, std::move(options));
}
int Tween::MoveLocalY(SceneObject* object, float to, float seconds, TweenOptions options) {
    return ChangeAxis<1, true>(object, to, seconds, std::move(options));
}
int Tween::MoveLocalZ(SceneObject* object, float to, float seconds, TweenOptions options) {
    return ChangeAxis<2, true>(object, to, seconds, std::move(options));
}

int Tween::MoveAlong(SceneObject* object, std::vector<Vector3> points, float seconds, TweenOptions options) {
    // OnPath needs at least one section. The path doesn't begin at the object's current position,
    // so the object jumps to the first point.
    if (points.size() < 2) return -1;
    return Add(object, seconds, std::move(options),
               [=]() -> Set { return [=](float share) { object->SetPosition(OnPath(points, share)); }; });
}

int Tween::Scale(SceneObject* object, Vector3 to, float seconds, TweenOptions options) {
    return Change<Vector3>(
        object, to, seconds, std::move(options), [](const SceneObject& object) { return object.LocalScale(); },
        [](SceneObject& object, Vector3 value) { object.SetLocalScale(value); });
}
int Tween::Scale(SceneObject* object, float to, float seconds, TweenOptions options) {
    return Scale(object, Vector3(to), seconds, std::move(options));
}

int Tween::TurnBy(SceneObject* object, float degrees, float seconds, TweenOptions options, Vector3 axis) {
    return Add(object, seconds, std::move(options), [=]() -> Set {
        // Each step starts again from the first rotation, so rounding errors don't add up, and
        // more than 360 degrees gives several turns. The axis must not be zero, since normalize
        // divides by its length.
        return [=, from = object->LocalRotation()](float share) {
            object->SetLocalRotation(from * glm::angleAxis(glm::radians(degrees * share), glm::normalize(axis)));
        };
    });
}
int Tween::TurnTo(SceneObject* object, float degrees, float seconds, TweenOptions options) {
    return Add(object, seconds, std::move(options), [=]() -> Set {
        // The angle may run past the half turn instead of going back: from 170 to -170 the change
        // is 20, and the last value set is 190.
        const float from = object->LocalAngles().z, change = Maths::AngleBetween(from, degrees);
        return [=](float share) { object->SetLocalTurn(from + change * share); };
    });
}

int Tween::Tint(IColored* target, Color to, float seconds, TweenOptions options) {
    // The cast gives null for a null target and for one that isn't a Referable; Add then returns
    // -1.
    return Add(dynamic_cast<Referable*>(target), seconds, std::move(options), [=]() -> Set {
        return [=, from = target->GetColor()](float share) { target->SetColor(Between(from, to, share)); };
    });
}
int Tween::Alpha(IColored* target, float to, float seconds, TweenOptions options) {
    return Add(dynamic_cast<Referable*>(target), seconds, std::move(options), [=]() -> Set {
        return
            [=, from = target->GetColor().a](float share) { target->SetAlpha(Maths::LerpUnclamped(from, to, share)); };
    });
}

int Tween::Value(Referable* owner, float from, float to, float seconds, std::function<void(float)> set,
                 TweenOptions options) {
    return Add(owner, seconds, std::move(options),
               [=]() -> Set { return [=](float share) { set(Maths::LerpUnclamped(from, to, share)); }; });
}
int Tween::Value(Referable* owner, Vector3 from, Vector3 to, float seconds, std::function<void(Vector3)> set,
                 TweenOptions options) {
    return Add(owner, seconds, std::move(options),
               [=]() -> Set { return [=](float share) { set(Maths::LerpUnclamped(from, to, share)); }; });
}
int Tween::Value(Referable* owner, Color from, Color to, float seconds, std::function<void(Color)> set,
                 TweenOptions options) {
    return Add(owner, seconds, std::move(options),
               [=]() -> Set { return [=](float share) { set(Between(from, to, share)); }; });
}

void Tween::Cancel(int id) {
    // Ids start at 1, so the -1 of a tween that wasn't started matches none.
    CancelWhere([id](const Running& tween) { return tween.id == id; });
}
void Tween::Cancel(const SceneObject* object) {
    CancelWhere([object](const Running& tween) { return BelongsTo(tween, object); });
}
void Tween::CancelAll() {
    CancelWhere([](const Running&) { return true; });
}
bool Tween::IsRunning(int id) {
    return std::ranges::any_of(*running, [id](const auto& tween) { return tween->id == id && !tween->ended; });
}
bool Tween::IsTweening(const SceneObject* object) {
    return std::ranges::any_of(*running, [object](const auto& tween) { return BelongsTo(*tween, object); });
}

void Tween::UpdateAll() {
    const size_t count = running->size();  // leaves out tweens that callbacks start during this loop
    for (size_t i = 0; i < count; i++) {
        // A copy of the pointer, because a callback that adds a tween can make the vector
        // reallocate.
        const std::shared_ptr<Running> tween = (*running)[i];
        if (tween->ended || !tween->target) {
            tween->ended = true;
            continue;
        }
        try {
            Advance(*tween);
        } catch (...) {
            // Otherwise it could throw again in every frame.
            tween->ended = true;
            LogHandlerException("a tween");
        }
    }
    std::erase_if(*running, [](const auto& tween) { return tween->ended; });
}
