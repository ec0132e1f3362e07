// Decides for each finger that comes down whom it touches: the interface, a thing in the room, or the room itself,
// which it then scrolls. One stands in every scene whose world reacts to fingers.
#pragma once

#include "engine/system/PerRun.h"

#include <vector>

#include "game/core/flow/Singleton.h"
#include "game/core/touch/VemraTouch.h"

// What the room's camera offers to fingers.
class ICameraMover {
public:
    virtual void BeginDragging(const TouchRef& touch) = 0;
    virtual bool IsDragging() const = 0;
    // Sideways by so many units, as far as the room reaches; returns what was asked, or 0 if it may not move now.
    virtual float MovePosition(float x) = 0;

protected:
    ~ICameraMover() = default;
};

// Marks things, such as toys and beds, from which the room can be scrolled as well as from its empty ground.
class IScrollsRoom {
protected:
    virtual ~IScrollsRoom() = default;
};

// How a scene treats fingers: in rooms, popups keep them from everything behind.
enum class GameType { MainMap, Basketball, HatDecoration, CatchTheFigure };

class InputManager : public Singleton<InputManager> {
public:
    GameType gameType = GameType::MainMap;
    Ref<Camera> gameCamera;  // the main camera if none
    AUTHORED(Singleton, gameType, gameCamera)

    // For all fingers at once. Buttons and other things that are touched by themselves follow the event.
    static void DisableInput();
    static void EnableInput();
    static bool IsInputEnabled() { return !Instance() || Instance()->isInputEnabled; }
    inline static PerRun<Event<bool>> OnInputStateChanged;

    // --- The first finger on the screen, in every scene. False while there is none.
    static bool GetTouch(Vector3& screenPos);
    static bool GetTouchWorld(Vector3& worldPos, float zAxis = 0);
    static bool GetTouchDelta(Vector2& screenDelta);
    // In pixels too, for whoever reckons in three dimensions; the depth is not used.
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
    Camera* TheCamera() const;

    std::vector<TouchRef> touches;
    bool isInputEnabled = true;
};
