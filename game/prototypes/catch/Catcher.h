// A pet that walks below the dispensers, with a bubble that shows the treat it wants.
#pragma once

#include "engine/draw/Sprite.h"
#include "game/pets/figures/UnicornAnimations.h"
#include "game/prototypes/catch/Treats.h"

namespace CatchTheFigure {

enum class CatcherState { Start, Moving, End };
enum class CatcherMovement { Normal, Slow, Fast };

class CatcherMindBubble : public Component {
public:
    Needed<Sprite> sr;
    // One picture for each `FigureType` except `None`, so a new kind of treat also needs a field
    // here and a place in the AUTHORED list.
    std::shared_ptr<Artwork> candy, carrot, cupcake, watermelon;
    AUTHORED(Component, sr, candy, carrot, cupcake, watermelon)

    void Show(FigureType type);
    void Hide();

protected:
    void OnCreate() override;

private:
    static constexpr float APPEAR_TIME = 0.4f, HIDE_TIME = 0.2f;  // seconds

    void Appear();
    void SetSprite(FigureType type);

    Vector3 initScale{1};
    // Starts as `None`, which has no picture of its own.
    FigureType currentFigure = FigureType::None;
};

class Catcher : public Component, public IContactHandler {
public:
    UnicornCategory unicornCategory = UnicornCategory::Small;
    Needed<UnicornAnimations> anim;
    Needed<CatcherMindBubble> mindBubble;
    AUTHORED(Component, unicornCategory, anim, mindBubble)

    bool ignoreIncorrect = false;
    // Both events pass the catcher itself, so one handler can serve several pets and ask each of
    // them for its `TargetFigure`.
    Event<Catcher&> OnCorrect, OnIncorrect;

    void InitUnicorn(UnicornTypes type, Vector3 start, Vector3 end);
    void SetState(CatcherState state);
    void SetMovement(CatcherMovement movement);
    void SetTargetFigure(FigureType type);
    CatcherState State() const { return state; }
    FigureType TargetFigure() const { return targetFigure; }

    void OnTriggerEnter(const Contact& contact) override;

protected:
    void OnUpdate() override;

private:
    // One speed for each `CatcherMovement`: slow is 0.35 times the normal speed, and fast is 2.25
    // times.
    static constexpr float NORMAL_MOVE_SPEED = 4, SLOW_MOVE_SPEED = 1.4f, FAST_MOVE_SPEED = 9;

    void PlayDefaultFaceAnimation();
    void MakeFace(ZumbleAnimation face);
    void Correct();
    void Incorrect();

    // Both points are the origin at first, so there is no path to walk until they are given
    // values.
    Vector3 startPos{0}, endPos{0};
    CatcherState state = CatcherState::Start;
    // `None` until a wish is set, so callers of `TargetFigure` must expect that value too.
    FigureType targetFigure = FigureType::None;
    float moveSpeed = NORMAL_MOVE_SPEED;
};

}  // namespace CatchTheFigure
