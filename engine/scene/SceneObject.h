// A thing in a scene: a name, a place, components that give it behaviour, and children that move with it. Templates are
// the same trees outside every scene; nothing in them runs, and copies of them come alive.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"

class Scene;

class SceneObject final : public Referable {
public:
    // A new, empty, shown object; without a parent it stands in the active scene.
    static SceneObject* Make(std::string_view name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    // --- What it is
    const std::string& Name() const { return name; }
    void SetName(std::string name);
    const std::vector<std::string>& Tags() const { return tags; }
    bool HasTag(std::string_view tag) const;
    void SetTags(std::vector<std::string> tags);
    int Layer() const { return layer; }
    void SetLayer(int layer) { this->layer = layer; }
    int64_t Number() const { return number; }  // unique in the run
    std::string Path() const;                  // "Room/Door/Lamp"
    bool IsTemplate() const;                   // or part of one

    // --- Shown or hidden. The handlers run inside the call.
    void SetShown(bool shown);
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    bool IsShown() const { return shownInTree; }  // with all its parents
    bool IsShownItself() const { return shown; }

    // --- Family. Children stand in their order, and dying ones have left already.
    SceneObject* Parent() const;
    void SetParent(SceneObject* parent, bool keepWorldPlace = true);
    const std::vector<SceneObject*>& Children() const { return children; }
    SceneObject* Child(std::string_view path) const;  // "Seat/Glow"; none if missing
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    bool IsUnder(const SceneObject* ancestor) const;  // or the same
    // Keeps this object and its children when the scene changes.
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
    T* GetInParents() const;  // the nearest one upwards, this object included
    template <class T>
    T* GetInChildren(bool hiddenToo = false) const;  // the first one in the tree, this object included
    template <class T>
    std::vector<T*> GetAllInChildren(bool hiddenToo = false) const;
    const std::vector<Component*>& Components() const { return components; }
    void VisitOperations(OperationVisitor& visitor);  // SetShown, Show, Hide, Destroy

    // --- Place, turn and size. Setters that change nothing cost nothing.
    Vector3 LocalPosition() const { return localPosition; }
    Quaternion LocalRotation() const { return localRotation; }
    Vector3 LocalScale() const { return localScale; }
    Vector3 LocalAngles() const;  // degrees in [0, 360); z is the turn in the picture's plane
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);
    void SetLocalScale(float scale) { SetLocalScale(Vector3(scale)); }
    void SetLocalAngles(Vector3 degrees);
    void SetLocalTurn(float degrees) { SetLocalAngles({0, 0, degrees}); }

    Vector3 Position() const { return Vector3(WorldMatrix()[3]); }
    Quaternion Rotation() const;
    Vector3 Scale() const;  // exact as long as nothing is turned inside a stretched parent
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
    // Grows whenever the world place may have changed: who keeps something made from the place compares it.
    uint32_t PlaceVersion() const {
        WorldMatrix();
        return placeVersion;
    }
    // Grows whenever it, or anything above it, gets another parent or another component.
    uint32_t AncestryVersion() const { return ancestryVersion; }

    // --- Copies and ends
    // A living copy: beside the original (a template's copy stands in the active scene), or under a parent at the same
    // local place. All handlers of its creation have run when it returns.
    SceneObject* Copy(SceneObject* parent = nullptr) const;
    SceneObject* CopyAt(Vector3 position, SceneObject* parent = nullptr) const;
    // At the end of the frame. Until then it runs on, but nobody finds it any more.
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
    size_t place = 0;        // among all objects, in Lives
    Scene* scene = nullptr;  // none for templates
    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;
    std::vector<std::unique_ptr<Component>> owned;  // the same, and those that are dying
    bool shown = true, shownInTree = false, dying = false, gone = false;

    Vector3 localPosition{0}, localScale{1};
    Quaternion localRotation{1, 0, 0, 0};
    mutable Matrix world{1};
    mutable bool moved = true;
    mutable uint32_t placeVersion = 0;
    uint32_t ancestryVersion = 0;
};

// A component of a class or interface; the object itself also counts where one asks for a SceneObject.
template <class T>
T* FindOn(SceneObject* object) {
    if constexpr (std::is_same_v<T, SceneObject> || std::is_same_v<T, Referable>)
        return object;
    else
        return object->Get<T>();
}

// Copies of templates by any of their components: `Coin* coin = Copy(coinTemplate, position);`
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
