/*
 * Keeps scene objects in a tree and works out their world matrices only when asked. Each object
 * stores its transform relative to its parent; a change marks it and its descendants as moved, and
 * `WorldMatrix` rebuilds what is marked. Creation, waking and destruction are handed to `Lives`,
 * placing to `Scene`, and `SceneIndex` is updated around changes of name and tags. Copies are
 * built as a tree outside any scene, get their references redirected, and are placed only then.
 */
#include "engine/scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>
#include <unordered_map>

#include "engine/scene/Lives.h"
#include "engine/scene/Maths.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneIndex.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"

SceneObject::~SceneObject() = default;

SceneObject* SceneObject::Make(std::string_view name, SceneObject* parent) {
    SceneObject* object = Lives::NewObject();
    object->name = name;
    Scene::Place(*object, parent);
    return object;
}

void SceneObject::SetName(std::string value) {
    // `Remove` gets only the object, so it runs while the old name is still there. Templates and
    // objects that are gone skip both index steps.
    if (scene && !gone) SceneIndex::Remove(*this);
    name = std::move(value);
    if (scene && !gone) SceneIndex::Add(*this);
}

void SceneObject::SetTags(std::vector<std::string> value) {
    if (scene && !gone) SceneIndex::Remove(*this);
    tags = std::move(value);
    if (scene && !gone) SceneIndex::Add(*this);
}

bool SceneObject::HasTag(std::string_view tag) const {
    return std::ranges::find(tags, tag) != tags.end();
}
bool SceneObject::IsTemplate() const {
    return !scene;
}

std::string SceneObject::Path() const {
    const SceneObject* above = Parent();
    return above ? above->Path() + "/" + name : name;
}

// --- Parent and children

// Scenes keep their top-level objects below a hidden root. For callers these objects have no parent.
SceneObject* SceneObject::Parent() const {
    // The hidden root is recognised as a parent that has a scene but no parent of its own. The top
    // object of a template has no scene, so it is returned as an ordinary parent.
    return parent && parent->scene && !parent->parent ? nullptr : parent;
}

// Only links the object to its new parent. An object that already has one must be detached first,
// or it stays in the old list of children, too.
void SceneObject::Attach(SceneObject* newParent) {
    parent = newParent;
    if (parent) parent->children.push_back(this);
    MarkNewAncestry();
}

void SceneObject::MarkNewAncestry() {
    ancestryVersion++;
    for (SceneObject* child : children) child->MarkNewAncestry();
}

// Leaves `parent` as it is, which `SetSiblingIndex` needs to put the object back.
void SceneObject::Detach() {
    if (parent) std::erase(parent->children, this);
}

void SceneObject::SetParent(SceneObject* newParent, bool keepWorldPlace) {
    if (dying || (newParent && newParent == parent)) return;
    // `IsUnder` is also true for the object itself. A loop in the tree would make recursions such
    // as `Path` endless.
    if (newParent && newParent->IsUnder(this))
        return Log::Error(newParent->Path() + " can't become the parent of " + Path() + ", which contains it");
    const Vector3 position = Position(), size = Scale();
    const Quaternion rotation = Rotation();
    Detach();
    if (!keepWorldPlace) MarkMoved();  // `Place` may call handlers, which must not read the old world position
    Scene::Place(*this, newParent);
    if (keepWorldPlace) {
        const Vector3 outer = parent ? parent->Scale() : Vector3(1);
        // A world scale of 6 below a parent with scale 2 gives a local scale of 3. Below a scale
        // of 0 no local value could restore it, so the result is 0 instead of a division by zero.
        const auto ratio = [](float own, float parents) { return parents == 0 ? 0 : own / parents; };
        SetLocalScale({ratio(size.x, outer.x), ratio(size.y, outer.y), ratio(size.z, outer.z)});
        SetRotation(rotation);
        SetPosition(position);
    }
    // Needed even if the setters found equal local values and returned early: the same local
    // transform can give another world matrix below another parent.
    MarkMoved();
}

SceneObject* SceneObject::Child(std::string_view path) const {
    // For "Seat/Glow", `first` is "Seat" and the search goes on in that child with "Glow". Only
    // the first child named "Seat" is searched.
    const std::string_view first = path.substr(0, path.find('/'));
    for (SceneObject* child : children)
        if (child->name == first)
            return first.size() == path.size() ? child : child->Child(path.substr(first.size() + 1));
    return nullptr;
}

int SceneObject::SiblingIndex() const {
    return parent ? int(std::ranges::find(parent->children, this) - parent->children.begin()) : 0;
}

void SceneObject::SetSiblingIndex(int index) {
    if (!parent || dying) return;
    Detach();
    auto& siblings = parent->children;
    // Clamped after the object was taken out: of four children three remain, so 9 becomes 3, the
    // end, and -2 becomes 0.
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
}

bool SceneObject::IsUnder(const SceneObject* ancestor) const {
    for (const SceneObject* object = this; object; object = object->parent)
        if (object == ancestor) return true;
    return false;
}

void SceneObject::Survive() {
    Detach();
    Scene::PlaceAmongSurvivors(*this);
    MarkMoved();
}

// --- Visibility

void SceneObject::SetShown(bool value) {
    if (shown == value) return;
    shown = value;
    Lives::UpdateShown(*this);
}

// --- Components

Component* SceneObject::Add(const ComponentClass& kind) {
    // Creating and waking are separate steps. `CopyTree` uses only the first and then fills the
    // fields.
    Component* component = Lives::NewComponent(*this, kind);
    Lives::Wake(*this, *component);
    return component;
}

void SceneObject::VisitOperations(OperationVisitor& visitor) {
    visitor.Visit("SetShown", &SceneObject::SetShown);
    visitor.Visit("Show", &SceneObject::Show);
    visitor.Visit("Hide", &SceneObject::Hide);
    visitor.Visit("Destroy", &SceneObject::Destroy);
}

// --- Position, rotation and scale

static Vector3 ToAngles(Quaternion q) {
    // Rotations are applied in the order z, x, y.
    const glm::mat3 m = glm::mat3_cast(q);
    const float x = std::asin(std::clamp(-m[2][1], -1.f, 1.f));
    // With x within about 0.26 degrees of 90 or -90, y and z turn around the same line and only
    // their combination is known. z then becomes 0 and y takes it all: angles (90, 30, 10) come
    // back as (90, 20, 0).
    const bool isUpright = std::abs(m[2][1]) < 0.99999f;
    const float y = isUpright ? std::atan2(m[2][0], m[2][2]) : std::atan2(-m[0][2], m[0][0]);
    const float z = isUpright ? std::atan2(m[0][1], m[1][1]) : 0;
    const Vector3 degrees = glm::degrees(Vector3(x, y, z));
    return {Maths::NormalAngle(degrees.x), Maths::NormalAngle(degrees.y), Maths::NormalAngle(degrees.z)};
}

static Quaternion FromAngles(Vector3 degrees) {
    const Vector3 angles = glm::radians(degrees);
    // The rightmost factor acts first. `ToAngles` relies on this order, so change both together.
    return glm::angleAxis(angles.y, Vector3(0, 1, 0)) * glm::angleAxis(angles.x, Vector3(1, 0, 0)) *
           glm::angleAxis(angles.z, Vector3(0, 0, 1));
}

void SceneObject::MarkMoved() {
    if (moved) return;  // then all descendants are already marked as moved
    moved = true;
    // Counts once until the matrix is read again. `PlaceVersion` therefore calls `WorldMatrix`
    // first, which clears `moved` and lets the next change count.
    placeVersion++;
    for (SceneObject* child : children) child->MarkMoved();
}

const Matrix& SceneObject::WorldMatrix() const {
    if (!moved) return world;
    moved = false;
    const glm::mat3 turn = glm::mat3_cast(localRotation);
    const Matrix local(Vector4(turn[0] * localScale.x, 0), Vector4(turn[1] * localScale.y, 0),
                       Vector4(turn[2] * localScale.z, 0), Vector4(localPosition, 1));
    // Asking the parent also clears the mark on the ancestors. An object that isn't marked then
    // has no marked ancestor, which the early return in `MarkMoved` relies on.
    world = parent ? parent->WorldMatrix() * local : local;
    return world;
}

void SceneObject::SetLocalPosition(Vector3 position) {
    if (localPosition == position) return;
    localPosition = position;
    MarkMoved();
}

void SceneObject::SetLocalRotation(Quaternion rotation) {
    if (localRotation == rotation) return;
    localRotation = rotation;
    MarkMoved();
}

void SceneObject::SetLocalScale(Vector3 scale) {
    if (localScale == scale) return;
    localScale = scale;
    MarkMoved();
}

Vector3 SceneObject::LocalAngles() const {
    return ToAngles(localRotation);
}
void SceneObject::SetLocalAngles(Vector3 degrees) {
    SetLocalRotation(FromAngles(degrees));
}
Vector3 SceneObject::Angles() const {
    return ToAngles(Rotation());
}
void SceneObject::SetAngles(Vector3 degrees) {
    SetRotation(FromAngles(degrees));
}
Quaternion SceneObject::Rotation() const {
    // Multiplied up the tree instead of taken from the world matrix, where scale is mixed in. This
    // also works below a scale of 0.
    return parent ? parent->Rotation() * localRotation : localRotation;
}
Vector3 SceneObject::Scale() const {
    return parent ? parent->Scale() * localScale : localScale;
}

void SceneObject::SetRotation(Quaternion rotation) {
    SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * rotation : rotation);
}

void SceneObject::SetPosition(Vector3 position) {
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}
void SceneObject::SetX(float x) {
    // Sets the whole world position, so below a rotated parent several local coordinates may
    // change.
    SetPosition({x, Position().y, Position().z});
}
void SceneObject::SetY(float y) {
    SetPosition({Position().x, y, Position().z});
}
void SceneObject::SetZ(float z) {
    SetPosition({Position().x, Position().y, z});
}

Vector3 SceneObject::ToLocal(Vector3 worldPoint) const {
    // An object with scale 0 has no inverse transform. Any point then maps to its centre.
    if (glm::determinant(WorldMatrix()) == 0) return Vector3(0);
    return Vector3(glm::inverse(WorldMatrix()) * Vector4(worldPoint, 1));
}

// --- Copying and destroying

SceneObject* SceneObject::CopyTree() const {
    // Maps each original object and component to its copy. References are redirected in a second
    // pass, because a component may refer to one that is copied later.
    std::unordered_map<const Referable*, Referable*> copies;
    const auto copyObject = [&](auto& self, const SceneObject& from, SceneObject* parent) -> SceneObject* {
        SceneObject* to = Lives::NewObject();
        copies[&from] = to;
        to->name = from.name;
        to->tags = from.tags;
        to->layer = from.layer;
        to->shown = from.shown;
        to->localPosition = from.localPosition;
        to->localRotation = from.localRotation;
        to->localScale = from.localScale;
        // Only attached, not placed: the copy belongs to no scene until `Copy` or `CopyAt` calls
        // `Scene::Place`.
        to->Attach(parent);
        for (Component* component : from.components) {
            Component* copy = Lives::NewComponent(*to, *component->kind);
            copies[component] = copy;
            CopyFields([&](FieldVisitor& visitor) { copy->VisitFields(visitor); },
                       [&](FieldVisitor& visitor) { component->VisitFields(visitor); });
        }
        for (const SceneObject* child : from.children) self(self, *child, to);
        return to;
    };
    SceneObject* copy = copyObject(copyObject, *this, nullptr);
    const Redirection redirection = [&](Referable* old) {
        const auto found = copies.find(old);
        // References to things outside the copied tree aren't in the map and keep their target.
        return found == copies.end() ? old : found->second;
    };
    const auto redirect = [&](auto& self, SceneObject& object) -> void {
        for (Component* component : object.components)
            RedirectFields([&](FieldVisitor& visitor) { component->VisitFields(visitor); }, redirection);
        for (SceneObject* child : object.children) self(self, *child);
    };
    redirect(redirect, *copy);
    return copy;
}

SceneObject* SceneObject::Copy(SceneObject* newParent) const {
    SceneObject* copy = CopyTree();
    // For a template its own parent is ignored, or the copy of a template's child would land
    // inside the template.
    Scene::Place(*copy, newParent ? newParent : scene ? Parent() : nullptr);
    return copy;
}

SceneObject* SceneObject::CopyAt(Vector3 position, SceneObject* newParent) const {
    SceneObject* copy = CopyTree();
    Scene::Place(*copy, newParent, &position);
    return copy;
}

// Counts down by frame time, since awaiting `seconds` in a task would wait in real time. `object`
// is tested after each frame, as it may have been destroyed meanwhile.
static Sequence DestroyAfter(Ref<SceneObject> object, double seconds) {
    while (object && seconds > 0) {
        co_await NextFrame();
        seconds -= Clock::DeltaTime();
    }
    if (object) object->Destroy();
}

void SceneObject::Destroy() {
    Lives::DestroyLater(*this);
}
void SceneObject::DestroyAfter(double seconds) {
    // Runs as a task without an owner, so hiding the object doesn't stop the countdown.
    StartTask(::DestroyAfter(this, seconds));
}
void SceneObject::DestroyNow() {
    Lives::End(*this);
}
