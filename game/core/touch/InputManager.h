// Decides for each new touch which object receives it: the interface, an object in the room, or the room itself, which
// then scrolls. Every scene with touchable objects contains one.
#pragma once

#include "engine/system/PerRun.h"

#include <vector>

#include "game/core/flow/Singleton.h"
#include "game/core/touch/VemraTouch.h"

// Scrolls the room. Implemented by the room's camera.
class ICameraMover {
public:
    virtual void BeginDragging(const TouchRef& touch) = 0;
    virtual bool IsDragging() const = 0;
    // Scrolls by `x` units, but not beyond the end of the room. Returns 0 while scrolling is blocked, otherwise `x`.
    virtual float MovePosition(float x) = 0;

protected:
    ~ICameraMover() = default;
};

// Marks objects, such as toys and beds, on which a swipe scrolls the room as it does on empty ground.
class IScrollsRoom {
protected:
    virtual ~IScrollsRoom() = default;
};

// The kind of scene. In rooms (`MainMap`), an open popup blocks all touches behind it.
enum class GameType { MainMap, Basketball, HatDecoration, CatchTheFigure };

class InputManager : public Singleton<InputManager> {
public:
    GameType gameType = GameType::MainMap;
    Ref<Camera> gameCamera;  // null: the main camera
    AUTHORED(Singleton, gameType, gameCamera)

    // `DisableInput` blocks touches until `EnableInput` is called. Buttons and other objects that don't receive their
    // touches from InputManager must react to `OnInputStateChanged`.
    static void DisableInput();
    static void EnableInput();
    static bool IsInputEnabled() { return !Instance() || Instance()->isInputEnabled; }
    inline static PerRun<Event<bool>> OnInputStateChanged;

    // --- The first finger on the screen, in every scene. The functions return false if there is none.
    static bool GetTouch(Vector3& screenPos);
    static bool GetTouchWorld(Vector3& worldPos, float zAxis = 0);
    static bool GetTouchDelta(Vector2& screenDelta);
    // Despite its name, returns the finger's movement in pixels, with a z coordinate of 0. `zAxis` isn't used.
    static bool GetTouchDeltaWorldPos(Vector3& worldDelta, float zAxis = 0);
    static bool IsTouchStart();
    static bool IsTouching();
    static bool IsTouchEnd();

    ICameraMover* CameraMover() const;

protected:
    void OnUpdate() override;

private:
    void TakeNewTouch(const Touch& touch);
    void TouchWorld(const TouchRef& touch, const SceneObject& object);
    void ScrollRoom(const TouchRef& touch);
    void Refresh();
    bool IsBlockedByPopup() const;
    Camera* TheCamera() const;

    std::vector<TouchRef> touches;
    bool isInputEnabled = true;
};
