// `Get`, `GetInParents` and `GetInChildren` for classes and interfaces. Whether a component class implements an
// interface is determined once for each pair and cached.

template <class T>
T* ComponentAs(Component* component) {
    if constexpr (std::is_same_v<T, Component>) {
        return component;
    } else {
        // For each class number: the offset in bytes from the component to its base class T.
        constexpr ptrdiff_t UNKNOWN = PTRDIFF_MAX, NONE = PTRDIFF_MAX - 1;
        static std::vector<ptrdiff_t> distances;
        const size_t number = component->Class().number;
        if (number >= distances.size()) distances.resize(ComponentClass::All().size(), UNKNOWN);
        ptrdiff_t& distance = distances[number];
        if (distance == UNKNOWN) {
            T* part = dynamic_cast<T*>(component);
            distance = part ? reinterpret_cast<char*>(part) - reinterpret_cast<char*>(component) : NONE;
        }
        return distance == NONE ? nullptr : reinterpret_cast<T*>(reinterpret_cast<char*>(component) + distance);
    }
}

template <class T>
T* SceneObject::Add() {
    return static_cast<T*>(Add(ComponentClass::Of<T>()));
}

template <class T>
T* SceneObject::Get() const {
    for (Component* component : components)
        if (T* found = ComponentAs<T>(component)) return found;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const {
    std::vector<T*> found;
    for (Component* component : components)
        if (T* one = ComponentAs<T>(component)) found.push_back(one);
    return found;
}

template <class T>
T* SceneObject::GetInParents() const {
    for (const SceneObject* object = this; object; object = object->Parent())
        if (T* found = object->Get<T>()) return found;
    return nullptr;
}

template <class T>
T* SceneObject::GetInChildren(bool hiddenToo) const {
    if (T* found = Get<T>()) return found;
    for (SceneObject* child : children)
        if (hiddenToo || child->IsShownItself())
            if (T* found = child->GetInChildren<T>(hiddenToo)) return found;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAllInChildren(bool hiddenToo) const {
    std::vector<T*> found = GetAll<T>();
    for (SceneObject* child : children)
        if (hiddenToo || child->IsShownItself())
            for (T* one : child->GetAllInChildren<T>(hiddenToo)) found.push_back(one);
    return found;
}

template <class T>
T* Component::Get() const {
    return object->Get<T>();
}
template <class T>
T* Component::GetInParents() const {
    return object->GetInParents<T>();
}
template <class T>
T* Component::GetInChildren() const {
    return object->GetInChildren<T>();
}
