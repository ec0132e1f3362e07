// An object in a scene: a name, a transform, components that give it behaviour, and children that move with it.
// Templates are made of the same objects but belong to no scene, so none of their handlers run; only their copies do.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"

class Scene;

class SceneObject final : public Referable {
public:
    // Creates an empty, visible object below a parent, or at the top level of the active scene.
    static SceneObject* Make(std::string_view name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    // --- Name, tags and layer
    const std::string& Name() const { return name; }
    void SetName(std::string name);
    const std::vector<std::string>& Tags() const { return tags; }
    bool HasTag(std::string_view tag) const;
    void SetTags(std::vector<std::string> tags);
    int Layer() const { return layer; }
    void SetLayer(int layer) { this->layer = layer; }
    int64_t Number() const { return number; }  // unique among all objects and components; increases with each new one
    std::string Path() const;                  // "Room/Door/Lamp"
    bool IsTemplate() const;                   // true for the descendants of a template, too

    // --- Visibility. `OnCreate`, `OnEnable` and `OnDisable` are called before `SetShown` returns.
    void SetShown(bool shown);
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    bool IsShown() const { return shownInTree; }  // the object and all its ancestors are shown
    bool IsShownItself() const { return shown; }

    // --- Parent and children. Objects that are being destroyed are no longer among the children.
    SceneObject* Parent() const;
    void SetParent(SceneObject* parent, bool keepWorldPlace = true);
    const std::vector<SceneObject*>& Children() const { return children; }
    SceneObject* Child(std::string_view path) const;  // a path such as "Seat/Glow"; null if there is none
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    bool IsUnder(const SceneObject* ancestor) const;  // true for the object itself, too
    // Keeps the object and its children when the scene changes.
    void Survive();

    // --- Components and interfaces
    template <class T>
    T* Add();
    Component* Add(const ComponentClass& kind);
    template <class T>
    T* Get() const;
    template <class T>
    std::vector<T*> GetAll() const;
    template <class T>
    T* GetInParents() const;  // searches this object, then its ancestors
    template <class T>
    T* GetInChildren(bool hiddenToo = false) const;  // searches this object, then its descendants
    template <class T>
    std::vector<T*> GetAllInChildren(bool hiddenToo = false) const;
    const std::vector<Component*>& Components() const { return components; }
    // Lists the methods that scene files may call on every object: SetShown, Show, Hide and Destroy.
    void VisitOperations(OperationVisitor& visitor);

    // --- Position, rotation and scale. Setting a value that doesn't change anything costs nothing.
    Vector3 LocalPosition() const { return localPosition; }
    Quaternion LocalRotation() const { return localRotation; }
    Vector3 LocalScale() const { return localScale; }
    Vector3 LocalAngles() const;  // degrees in [0, 360); z is the rotation in 2D
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);
    void SetLocalScale(float scale) { SetLocalScale(Vector3(scale)); }
    void SetLocalAngles(Vector3 degrees);
    void SetLocalTurn(float degrees) { SetLocalAngles({0, 0, degrees}); }

    Vector3 Position() const { return Vector3(WorldMatrix()[3]); }
    Quaternion Rotation() const;
    Vector3 Scale() const;  // exact unless a rotated object has a parent that is scaled unevenly
    Vector3 Angles() const;
    void SetPosition(Vector3 position);
    void SetX(float x);
    void SetY(float y);
    void SetZ(float z);
    void SetRotation(Quaternion rotation);
    void SetAngles(Vector3 degrees);
    Vector3 Right() const { return Rotation() * Vector3(1, 0, 0); }
    Vector3 Up() const { return Rotation() * Vector3(0, 1, 0); }

    const Matrix& WorldMatrix() const;
    Vector3 ToWorld(Vector3 localPoint) const { return Vector3(WorldMatrix() * Vector4(localPoint, 1)); }
    Vector3 ToLocal(Vector3 worldPoint) const;
    // Increases whenever the world transform may have changed. Compare it to know whether a value computed from the
    // transform is outdated.
    uint32_t PlaceVersion() const {
        WorldMatrix();
        return placeVersion;
    }
    // Increases whenever the object or one of its ancestors gets another parent or a new component.
    uint32_t AncestryVersion() const { return ancestryVersion; }

    // --- Copying and destroying
    // Copies the object with its components and children; the copy keeps the local transform. Without a `parent`, the
    // copy is placed next to the original, or at the top level of the active scene if the original is a template.
    // `OnCreate` and `OnEnable` of the copy have run when this function returns.
    SceneObject* Copy(SceneObject* parent = nullptr) const;
    SceneObject* CopyAt(Vector3 position, SceneObject* parent = nullptr) const;
    // Destroys the object at the end of the frame. Until then, its sequences and event handlers still run, but it is no
    // longer updated, and searches don't find it.
    void Destroy();
    void DestroyAfter(double seconds);
    void DestroyNow();
    bool IsDying() const { return dying; }

private:
    friend class Lives;
    friend class Scene;
    friend class Component;
    friend class TreeReader;
    SceneObject() = default;

    SceneObject* CopyTree() const;
    void MarkMoved();
    void MarkNewAncestry();
    void Attach(SceneObject* newParent);
    void Detach();

    std::string name;
    std::vector<std::string> tags;
    int64_t number = 0;
    int layer = 0;
    size_t place = 0;        // the object's index in the list of all objects
    Scene* scene = nullptr;  // null for templates
    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;
    std::vector<std::unique_ptr<Component>> owned;  // includes components that are being destroyed
    bool shown = true, shownInTree = false, dying = false, gone = false;

    Vector3 localPosition{0}, localScale{1};
    Quaternion localRotation{1, 0, 0, 0};
    mutable Matrix world{1};
    mutable bool moved = true;
    mutable uint32_t placeVersion = 0;
    uint32_t ancestryVersion = 0;
};

// Returns this object's component that is a `T`, which may be an interface. For `T` = SceneObject, returns the object
// itself.
template <class T>
T* FindOn(SceneObject* object) {
    if constexpr (std::is_same_v<T, SceneObject> || std::is_same_v<T, Referable>)
        return object;
    else
        return object->Get<T>();
}

// Copies the whole object to which `original` belongs, and returns the copy's component: `Coin* coin =
// Copy(coinTemplate);`
template <class T>
T* Copy(const Ref<T>& original, SceneObject* parent = nullptr) {
    if constexpr (std::is_same_v<T, SceneObject>)
        return original->Copy(parent);
    else
        return original->Object()->Copy(parent)->template Get<T>();
}
template <class T>
T* CopyAt(const Ref<T>& original, Vector3 position, SceneObject* parent = nullptr) {
    if constexpr (std::is_same_v<T, SceneObject>)
        return original->CopyAt(position, parent);
    else
        return original->Object()->CopyAt(position, parent)->template Get<T>();
}

#include "engine/scene/SceneObject.inl"
