// Services of which one lives at a time, reached from anywhere: `Fader::Instance()`. They stand in scenes; the first
// one registers itself and a second one takes itself away with its whole object. Whether one survives its scene is its
// own affair: it says `Object()->Survive()` in its OnCreate, once it knows that it stays.
#pragma once

#include <map>
#include <vector>

#include "engine/scene/Scene.h"
#include "engine/system/Names.h"
#include "engine/system/PerRun.h"

// Only the class itself sees its instance, which is none while there is no such service.
template <class T>
class PrivateSingleton : public Component {
protected:
    static T* Instance() { return instance->Get(); }

    // False for a second one, which is on its way out: whoever overrides OnCreate asks first.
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

// Found in the scenes, or made by whoever asks first. Once one has gone, no new one is made: that is the end of the
// run.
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

// One for each key, the first that came with it.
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
    // Called by the class from its OnCreate.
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
