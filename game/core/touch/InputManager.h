// Decides for each new touch which object receives it: the interface, an object in the room, or the room itself, which
// then scrolls. Every scene with touchable objects contains one.
#pragma once

#include "engine/system/PerRun.h"

#include <vector>

#include "game/core/flow/Singleton.h"
#include "game/core/touch/VemraTouch.h"

// Implemented by the room's camera.
class ICameraMover {
public:
    virtual void BeginDragging(const TouchRef& touch) = 0;
    virtual bool IsDragging() const = 0;
    // Moves horizontally by this many units, within the room's limits. Returns the requested distance, or 0 if the
    // camera can't move now.
    virtual float MovePosition(float x) = 0;

protected:
    ~ICameraMover() = default;
};

// Marks objects, such as toys and beds, on which a swipe scrolls the room as it does on empty ground.
class IScrollsRoom {
protected:
    virtual ~IScrollsRoom() = default;
};

// How a scene handles touches: in rooms, an open popup blocks all touches behind it.
enum class GameType { MainMap, Basketball, HatDecoration, CatchTheFigure };

class InputManager : public Singleton<InputManager> {
public:
    GameType gameType = GameType::MainMap;
    Ref<Camera> gameCamera;  // null: the main camera
    AUTHORED(Singleton, gameType, gameCamera)

    // Switch all touches off and on. Buttons and other objects with their own touch handling react to
    // `OnInputStateChanged`.
    static void DisableInput();
    static void EnableInput();
    static bool IsInputEnabled() { return !Instance() || Instance()->isInputEnabled; }
    inline static PerRun<Event<bool>> OnInputStateChanged;

    // --- The first finger on the screen, in every scene. The functions return false if there is none.
    static bool GetTouch(Vector3& screenPos);
    static bool GetTouchWorld(Vector3& worldPos, float zAxis = 0);
    static bool GetTouchDelta(Vector2& screenDelta);
    // Despite its name, the result is in pixels, too, with a z coordinate of 0. `zAxis` isn't used.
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
