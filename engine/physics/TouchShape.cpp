/*
 * Keeps a list of the enabled touch shapes and answers searches by testing their outlines, redrawn
 * from the current state of their objects. Every search ends up in `Find`, which filters, sorts
 * from front to back and cuts the result to the wanted size. Box and circle searches first store
 * their area in the shared `searchArea`, which `FindTouching` then reads. Result lists come from
 * `spareLists` and return there when a `FoundShapes` is destroyed.
 */
#include "engine/physics/TouchShape.h"

#include <algorithm>

#include "engine/draw/Renderer.h"
#include "engine/draw/SortingGroup.h"
#include "engine/physics/Body.h"
#include "engine/system/PerRun.h"

namespace {

PerRun<std::vector<TouchShape*>> shown;
PerRun<std::vector<std::vector<TouchShape*>>> spareLists;  // reused, so that a search doesn't allocate memory
PerRun<Outline> searchArea;

// A sorting group above the object overrides the order of its own picture. Without either, the
// order is 0.
int OrderOf(const SceneObject& object) {
    if (const SortingGroup* group = SortingGroup::Above(object)) return group->order;
    const Renderer* picture = object.GetInChildren<Renderer>();
    return picture ? picture->Order() : 0;
}

// The shape with the smaller z is in front. At the same z, the one whose image is drawn later is in front.
bool IsInFront(const TouchShape* one, const TouchShape* other) {
    const float z = one->Object()->Position().z, otherZ = other->Object()->Position().z;
    if (z != otherZ) return z < otherZ;
    const int order = OrderOf(*one->Object()), otherOrder = OrderOf(*other->Object());
    // `Number()` decides between equal orders, since the order of `shown` changes when shapes are
    // switched off.
    return order != otherOrder ? order > otherOrder : one->Number() > other->Number();
}

}  // namespace

FoundShapes::FoundShapes() {
    if (spareLists->empty()) return;
    shapes = std::move(spareLists->back());
    spareLists->pop_back();
}

FoundShapes::~FoundShapes() {
    // A list that was moved to another `FoundShapes` or never filled has no memory worth keeping.
    if (shapes.capacity() == 0) return;
    shapes.clear();
    spareLists->push_back(std::move(shapes));
}

const std::vector<TouchShape*>& TouchShape::Running() {
    return *shown;
}

void TouchShape::OnEnable() {
    place = shown->size();
    shown->push_back(this);
}

void TouchShape::OnDisable() {
    // Fills the gap with the last shape, so that nothing has to shift: if B leaves A, B, C, then C
    // gets place 1 and the list becomes A, C.
    shown->back()->place = place;
    (*shown)[place] = shown->back();
    shown->pop_back();
}

MovingBody* TouchShape::Holder() const {
    return GetInParents<FlatBody>();
}

Vector2 TouchShape::ToPlane(Vector2 local) const {
    return Vector2(Object()->ToWorld(Vector3(local, 0) + Vector3(center.x, center.y, 0)));
}

const Outline& TouchShape::OutlineNow() const {
    Draw(outline);
    return outline;
}

template <class Matches>
FoundShapes TouchShape::Find(TouchSearch search, Matches matches) {
    FoundShapes found;
    for (TouchShape* shape : *shown)
        if (shape->IsIn(search.layers) && !shape->IsDying() && matches(shape->OutlineNow()))
            found.shapes.push_back(shape);
    // Sorting comes before cutting, so that the frontmost shapes remain.
    std::ranges::sort(found.shapes, IsInFront);
    if (found.size() > search.maximum) found.shapes.resize(search.maximum);
    return found;
}

FoundShapes TouchShape::FindAt(Vector2 point, TouchSearch search) {
    return Find(search, [point](const Outline& outline) { return outline.Contains(point); });
}

FoundShapes TouchShape::FindInBox(Vector2 center, Vector2 size, TouchSearch search) {
    searchArea->SetBox(center, size);
    return FindTouching(search);
}

FoundShapes TouchShape::FindInCircle(Vector2 center, float radius, TouchSearch search) {
    searchArea->SetCircle(center, radius);
    return FindTouching(search);
}

FoundShapes TouchShape::FindTouching(TouchSearch search) {
    const Rect around = searchArea->Bounds();
    return Find(search, [&](const Outline& outline) {
        const Rect bounds = outline.Bounds();
        // Compares the bounding boxes first, and the exact outlines only if the boxes overlap or
        // share an edge.
        return bounds.x <= around.x + around.width && around.x <= bounds.x + bounds.width &&
               bounds.y <= around.y + around.height && around.y <= bounds.y + bounds.height &&
               searchArea->Touches(outline);
    });
}

FoundShapes TouchShape::FindAlong(Vector2 from, Vector2 to, TouchSearch search) {
    // Passes on only the layers: with `maximum`, `Find` would keep the frontmost shapes instead of
    // the nearest.
    FoundShapes found = Find({search.layers}, [=](const Outline& outline) { return outline.FirstHit(from, to); });
    // Reads `outline` directly, as `Find` has just redrawn it. Shapes hit at the same distance
    // stay sorted from front to back.
    std::ranges::stable_sort(found.shapes, {},
                             [=](const TouchShape* shape) { return shape->outline.FirstHit(from, to); });
    if (found.size() > search.maximum) found.shapes.resize(search.maximum);
    return found;
}

void TouchCircle::Draw(Outline& outline) const {
    // A circle can't be stretched, so the larger scale counts, without its sign: a radius of 0.5
    // at scale (2, -3) becomes 1.5.
    const Vector3 scale = glm::abs(Object()->Scale());
    outline.SetCircle(ToPlane({0, 0}), radius * std::max(scale.x, scale.y));
}

void TouchBox::Draw(Outline& outline) const {
    outline.Clear(true);
    // A size of (4, 2) gives corners from (-2, -1) to (2, 1), before `center` and the object's
    // transform are applied.
    for (Vector2 corner : {Vector2(-1, -1), Vector2(1, -1), Vector2(1, 1), Vector2(-1, 1)})
        outline.AddCorner(ToPlane(corner * size / 2.f));
    outline.EndLine();
}

void TouchPolygon::Draw(Outline& outline) const {
    const auto addLine = [&](const std::vector<Vector2>& line) {
        for (Vector2 corner : line) outline.AddCorner(ToPlane(corner));
        outline.EndLine();
    };
    outline.Clear(true);
    addLine(corners);
    for (const auto& hollow : hollows) addLine(hollow);
}

void TouchLine::Draw(Outline& outline) const {
    outline.Clear(false);
    for (Vector2 point : points) outline.AddCorner(ToPlane(point));
    outline.EndLine();
}
