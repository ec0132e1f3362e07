#include "game/core/touch/InputManager.h"

#include "engine/app/ShapeView.h"
#include "engine/physics/TouchShape.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/popups/PopupsManager.h"

// Passes the touch to the object, or to its nearest parent that handles touches. Returns false if nothing handles it.
static bool PassTouch(const TouchRef& touch, const SceneObject& object) {
    auto* touched = object.GetInParents<ITouchable>();
    if (!touched) return false;
    ShapeView::AddTaker(touch->touch, dynamic_cast<const Component*>(touched));
    try {
        touched->OnTouch(touch);
    } catch (...) {
        LogHandlerException(object.Path());
    }
    return true;
}

static const TouchShape* FirstToTouch(const FoundShapes& shapes) {
    for (const TouchShape* shape : shapes)
        if (const auto* waiting = shape->GetInParents<IAwaitsTap>(); waiting && waiting->AwaitsTap()) return shape;
    for (const TouchShape* shape : shapes)
        if (shape->GetInParents<ICollectable>()) return shape;
    return shapes.Front();
}

static const TouchShape* ShapeUnder(const VemraTouch& touch) {
    const FoundShapes shapes = TouchShape::FindAt(touch.pos);
    const TouchShape* first = FirstToTouch(shapes);
    // If an object behind the front one receives the touch, the front one must get no click.
    if (first != shapes.Front()) Pointers::DropClick(touch.touch.press);
    return first;
}

void InputManager::DisableInput() {
    OnInputStateChanged(false);
    if (Instance()) Instance()->isInputEnabled = false;
}

void InputManager::EnableInput() {
    OnInputStateChanged(true);
    if (Instance()) Instance()->isInputEnabled = true;
}

void InputManager::OnUpdate() {
    const char* const whyNot = IsBlockedByPopup() ? "a popup is open"
                               : isInputEnabled   ? nullptr
                                                  : "input is switched off";
    for (const Touch& touch : Touches::All())
        if (touch.phase == TouchPhase::Began) whyNot ? ShapeView::SayWhyNoneTakes(touch, whyNot) : TakeNewTouch(touch);
    Refresh();
}

// Elements of the interface receive a touch first. A touch on them never reaches the room, even if none of them reacts.
void InputManager::TakeNewTouch(const Touch& touch) {
    const auto taken = std::make_shared<VemraTouch>(touch, TheCamera());
    const auto graphics = Pointers::ObjectsAt(touch.position);
    if (!graphics.empty()) {
        if (PassTouch(taken, *graphics.front())) touches.push_back(taken);
        return;
    }
    const TouchShape* shape = ShapeUnder(*taken);
    shape ? TouchWorld(taken, *shape->Object()) : ScrollRoom(taken);
}

void InputManager::TouchWorld(const TouchRef& touch, const SceneObject& object) {
    if (object.Get<IScrollsRoom>()) {
        ScrollRoom(touch);  // first, since the touched object may ask whether the room is being scrolled
        if (!CameraMover()) touches.push_back(touch);
        PassTouch(touch, object);
    } else if (PassTouch(touch, object)) {
        touches.push_back(touch);
    } else if (object.GetInParents<IScrollsRoom>()) {
        ScrollRoom(touch);  // also scrolls if a child of an `IScrollsRoom` object was touched, such as a door's shape
    }
}

void InputManager::ScrollRoom(const TouchRef& touch) {
    ICameraMover* mover = CameraMover();
    if (!mover) return;
    ShapeView::AddTaker(touch->touch, dynamic_cast<const Component*>(mover));
    mover->BeginDragging(touch);
    touches.push_back(touch);
}

// Updates the touches. While input is disabled or a popup is open, a moving finger has no effect. But a lifted finger
// must still end its touch, or the touched object would wait for it for ever.
void InputManager::Refresh() {
    const bool isFrozen = !isInputEnabled || IsBlockedByPopup();
    std::erase_if(touches, [](const TouchRef& touch) { return !touch->active; });
    for (const TouchRef& touch : touches) {
        const Touch* now = Touches::Find(touch->touch.press);
        if (!now) {
            touch->touch.phase = TouchPhase::Ended;
            touch->touch.cancelled = true;
        } else if (!isFrozen || now->phase == TouchPhase::Ended) {
            touch->touch = *now;
            touch->UpdatePos();
        }
        if (touch->touch.phase == TouchPhase::Ended) touch->active = false;
    }
}

bool InputManager::IsBlockedByPopup() const {
    return gameType == GameType::MainMap && PopupsManager::HasActivePopup();
}

Camera* InputManager::TheCamera() const {
    return gameCamera ? gameCamera.Get() : Camera::Main();
}

ICameraMover* InputManager::CameraMover() const {
    const Camera* camera = Camera::Main();
    return camera ? camera->Object()->Get<ICameraMover>() : nullptr;
}

// --- The first finger

static const Touch* First() {
    return Touches::All().empty() ? nullptr : &Touches::All().front();
}

bool InputManager::GetTouch(Vector3& screenPos) {
    screenPos = First() ? Vector3(First()->position, 0) : Vector3(0);
    return First();
}

bool InputManager::GetTouchWorld(Vector3& worldPos, float zAxis) {
    const Camera* camera = Camera::Main();
    worldPos = First() && camera ? camera->ToWorld(Vector3(First()->position, zAxis)) : Vector3(0);
    return First();
}

bool InputManager::GetTouchDelta(Vector2& screenDelta) {
    screenDelta = First() ? First()->delta : Vector2(0);
    return First();
}

bool InputManager::GetTouchDeltaWorldPos(Vector3& worldDelta, float /*zAxis*/) {
    worldDelta = First() ? Vector3(First()->delta, 0) : Vector3(0);
    return First();
}

bool InputManager::IsTouchStart() {
    return First() && First()->phase == TouchPhase::Began;
}
bool InputManager::IsTouching() {
    return First();
}
bool InputManager::IsTouchEnd() {
    return First() && First()->phase == TouchPhase::Ended;
}
