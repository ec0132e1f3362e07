/*
 * Records who handles each new touch, and draws outlines of whatever can be touched. In each frame
 * ListNewTouches starts a new list, AddTaker and SayWhyNoneTakes may add to it, and OnLateUpdate
 * logs it. The list is filled even if the setting is off, because scripts read it through TakersOf
 * to check their taps. Outlines and log lines need the ShapeView object, which ShowIfWanted
 * creates. Paint draws the physics and touch shapes, and OutlineInterface the interface, both with
 * a Pen.
 */
#include "engine/app/ShapeView.h"

#include <algorithm>
#include <limits>
#include <map>

#include "engine/draw/Drawing.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"
#include "engine/system/Setting.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Touches.h"

namespace {

Setting<bool> showsShapes{"shapes", false};

class Pen {
public:
    explicit Pen(Painter& painter) : painter(painter), width(2.5f / painter.PixelsPerUnit()) {}

    void Begin(Color ink) { color = ink; }
    void Begin(const Collider& shape, Color ink) { color = ink.WithAlpha(shape.trigger ? 0.45f : 1); }

    void Line(Vector2 from, Vector2 to) {
        const Vector2 along = to - from;
        // A line without length has no direction, and normalising it would divide by zero.
        if (along == Vector2(0)) return;
        const Vector2 across = glm::normalize(Vector2(-along.y, along.x)) * width;
        // Maps a unit square onto the line: x from 0 to 1 runs from start to end, and y from -0.5
        // to 0.5 spans the width, so the line is centred on its two points.
        const Matrix place(Vector4(along, 0, 0), Vector4(across, 0, 0), Vector4(0, 0, 1, 0), Vector4(from, 0, 1));
        painter.Quad({0, -0.5f, 1, 1}, {.place = place, .tint = color});
    }

    void Circle(Vector2 center, float radius) {
        constexpr int CORNERS = 32;
        const auto corner = [&](int i) {
            const float angle = glm::two_pi<float>() * float(i) / CORNERS;
            return center + radius * Vector2(std::cos(angle), std::sin(angle));
        };
        for (int i = 0; i < CORNERS; i++) Line(corner(i), corner(i + 1));
    }

    void Box(const SolidForm& form) {
        const auto corner = [&](int number) {
            // The bits of the number choose the side on x, y and z: corner 5, which is 1 + 4, lies
            // at (1, -1, 1) times the half size.
            const Vector3 side(number & 1 ? 1 : -1, number & 2 ? 1 : -1, number & 4 ? 1 : -1);
            return Vector2(form.center + form.rotation * (side * form.half));
        };
        // An edge joins two corners that differ in one bit. Starting only where that bit is 0
        // draws each of the 12 edges once; corner 5 starts just one, to corner 7.
        for (int i = 0; i < 8; i++)
            for (int axis : {1, 2, 4})
                if (!(i & axis)) Line(corner(i), corner(i | axis));
    }

private:
    Painter& painter;
    float width;
    Color color;
};

constexpr Color TOUCH{1, 0.2f, 0.6f}, SOLID{0.1f, 0.4f, 1}, INTERFACE{0, 0.7f, 0.2f};

void OutlineInterface(Painter& painter) {
    Pen pen(painter);
    pen.Begin(INTERFACE);
    for (const Graphic* graphic : Scene::FindAll<Graphic>()) {
        Rectangle* area = graphic->Get<Rectangle>();
        if (!area || !graphic->catchesTouches || !graphic->IsRunning()) continue;
        const auto corners = area->Corners();
        // The remainder joins the last corner to the first and so closes the outline.
        for (size_t i = 0; i < corners.size(); i++)
            pen.Line(Vector2(corners[i]), Vector2(corners[(i + 1) % corners.size()]));
    }
}

// A touch that begins in this frame. It stores texts, because the touched object may be destroyed by the end of the
// frame.
struct NewFinger {
    struct Taker {
        std::string component, object;
        bool operator==(const Taker&) const = default;
    };
    std::string place, whyNone;
    std::vector<Taker> takers;

    void AddTaker(const Component* component) {
        if (!component) return;
        Taker taker{std::string(component->Class().name), component->Object()->Path()};
        // One component may handle pressing, clicking and dragging, and would otherwise be listed
        // up to three times.
        if (std::ranges::find(takers, taker) == takers.end()) takers.push_back(std::move(taker));
    }
    template <class Handler>
    void AddNearest(const SceneObject& under) {
        // Casts from the handler's interface to the component behind it. If no parent has such a
        // handler, the result is null, which AddTaker ignores.
        AddTaker(dynamic_cast<const Component*>(under.GetInParents<Handler>()));
    }

    std::string Line() const {
        if (takers.empty()) return place + ". No component is told of it" + whyNone;
        std::string line = place + ". Taken by ";
        // Comparing addresses finds the first entry, which gets no comma before it.
        for (const Taker& taker : takers)
            line += (&taker == &takers.front() ? "" : ", ") + taker.component + " on " + taker.object;
        return line;
    }
};

PerRun<std::map<int64_t, NewFinger>> newFingers;  // the key is `Touch::press`, the number of the touch

}  // namespace

void ShapeView::ListNewTouches() {
    // Must run before components add themselves for this frame, or their entries would be lost
    // here.
    newFingers->clear();
    for (const Touch& touch : Touches::All()) {
        if (touch.phase != TouchPhase::Began) continue;
        const SceneObject* under = Pointers::Under(touch.position);
        NewFinger& finger = (*newFingers)[touch.press];
        finger.place = "Finger " + std::to_string(touch.finger) + " at " + std::to_string(int(touch.position.x)) +
                       ", " + std::to_string(int(touch.position.y)) + " touches " + (under ? under->Path() : "nothing");
        // The entry stays in the list without takers, so a touch on nothing is logged too.
        if (!under) continue;
        // Each search goes up the parents by itself, so the three handlers can be on different
        // objects.
        finger.AddNearest<IPointerDownHandler>(*under);
        finger.AddNearest<IPointerClickHandler>(*under);
        finger.AddNearest<IDragHandler>(*under);
    }
}

void ShapeView::ShowIfWanted() {
    // An existing ShapeView is kept, so repeated calls don't draw and log twice.
    if (!showsShapes || Scene::Find<ShapeView>()) return;
    SceneObject::Make("Shapes")->Add<ShapeView>()->SetOrder(std::numeric_limits<int>::max());
}

void ShapeView::AddTaker(const Touch& touch, const Component* taker) {
    (*newFingers)[touch.press].AddTaker(taker);
}

std::vector<std::string> ShapeView::TakersOf(const Touch& touch) {
    std::vector<std::string> paths;
    for (const NewFinger::Taker& taker : (*newFingers)[touch.press].takers) paths.push_back(taker.object);
    return paths;
}

void ShapeView::SayWhyNoneTakes(const Touch& touch, std::string_view reason) {
    (*newFingers)[touch.press].whyNone = ": " + std::string(reason);
}

void ShapeView::OnLateUpdate() {
    // Runs in the late update, so that components can still add themselves during the normal
    // update.
    for (const auto& [press, finger] : *newFingers) Log::Info(finger.Line());
}

void ShapeView::OnCreate() {
    Drawing::OnScreenDrawn->Add(this, [](Painter& painter) { OutlineInterface(painter); });
}

Rect ShapeView::Extents() const {
    // Reaches a million units from the origin in each direction, because the shapes may be
    // anywhere in the scene.
    return {-1e6f, -1e6f, 2e6f, 2e6f};
}

void ShapeView::Paint(Painter& painter) const {
    Pen pen(painter);
    for (const BodyShape* shape : Scene::FindAll<BodyShape>()) {
        if (!shape->IsThere()) continue;
        pen.Begin(*shape, SOLID);
        const SolidForm form = shape->Form();
        // For a sphere, half the size on x is the radius. Depth is dropped, so it appears as a
        // circle.
        shape->Kind() == ShapeKind::Sphere ? pen.Circle(Vector2(form.center), form.half.x) : pen.Box(form);
    }
    for (const TouchShape* shape : TouchShape::Running()) {
        pen.Begin(*shape, TOUCH);
        const Outline& outline = shape->OutlineNow();
        // The outline of a circle holds its centre as the first corner.
        if (shape->Kind() == ShapeKind::Circle) pen.Circle(outline.Corners()[0], outline.Radius());
        outline.EachEdge([&](Vector2 a, Vector2 b) { pen.Line(a, b); });
    }
}
