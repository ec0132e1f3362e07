// Base classes of services with one instance, available everywhere: `FadeController::Instance()`. They are components
// in a scene. The first instance registers itself, and a second one destroys its own object. A service that should
// survive its scene calls `Object()->Survive()` in its OnCreate, after checking `IsInstance()`.
#pragma once

#include <map>
#include <vector>

#include "engine/scene/Scene.h"
#include "engine/system/Names.h"
#include "engine/system/PerRun.h"

// Like `Singleton`, but `Instance` is protected: other classes use the service through its static functions.
template <class T>
class PrivateSingleton : public Component {
protected:
    static T* Instance() { return instance->Get(); }

    // Returns false for a superfluous second instance, whose object is being destroyed. Check this in an overridden
    // OnCreate.
    bool IsInstance() const { return Instance() == this; }

    void OnCreate() override {
        if (!Instance())
            *instance = static_cast<T*>(this);
        else if (!IsInstance())
            Object()->Destroy();
    }
    void OnDestroy() override {
        if (IsInstance()) *instance = nullptr;
    }

    static inline PerRun<Ref<T>> instance;
};

template <class T>
class Singleton : public PrivateSingleton<T> {
public:
    using PrivateSingleton<T>::Instance;
};

// If the scene contains no instance, `Instance` creates one. But once an instance was destroyed, no new one is created,
// because that usually means that the game is ending.
template <class T>
class MonoSingleton : public PrivateSingleton<T> {
public:
    static T* Instance() {
        auto& instance = PrivateSingleton<T>::instance;
        if (!instance->Get()) *instance = Scene::Find<T>();
        if (!instance->Get() && canCreateInstance) *instance = SceneObject::Make(NameOfClass<T>())->template Add<T>();
        return instance->Get();
    }

protected:
    void OnDestroy() override {
        canCreateInstance = false;
        PrivateSingleton<T>::OnDestroy();
    }

private:
    static inline PerRun<bool> canCreateInstance{true};
};

// Base class of components with one instance per key. A second instance with the same key destroys its own object.
template <class Key, class T>
class Multiton : public Component {
public:
    static T* GetInstance(Key key) {
        const auto found = instances->find(key);
        return found == instances->end() ? nullptr : found->second.Get();
    }
    static std::vector<T*> GetAllInstances() {
        std::vector<T*> all;
        for (const auto& [key, one] : *instances) all.push_back(one);
        return all;
    }

protected:
    // Must be called in the OnCreate of the derived class.
    void AddInstance(Key key) {
        type = key;
        if (GetInstance(key))
            Object()->Destroy();
        else
            (*instances)[key] = static_cast<T*>(this);
    }
    void OnDestroy() final {
        if (GetInstance(type) == this) instances->erase(type);
    }

private:
    static inline PerRun<std::map<Key, Ref<T>>> instances;
    Key type{};
};
