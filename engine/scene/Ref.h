// A weak reference to an object, a component, or an interface of a component. It becomes empty when its target is
// destroyed. Use it for every reference that is kept between calls; raw pointers may only live within a call.
#pragma once

#include <type_traits>
#include <utility>

#include "engine/system/Fields.h"

class Referable;

// Tells the Refs of one target whether it still exists. Freed when the target is destroyed and no Ref is left.
struct LifeMark {
    Referable* target;
    int references = 0;
};

// Base class of everything that a `Ref` can point to. Only `SceneObject` and `Component` derive from it directly.
class Referable {
public:
    Referable() = default;
    Referable(const Referable&) = delete;
    virtual ~Referable() { EndReferences(); }

    LifeMark* Life();
    // The number of `Ref`s that point to this object or component.
    int References() const { return life ? life->references : 0; }

protected:
    void EndReferences();

private:
    LifeMark* life = nullptr;
};

// Called when code uses an empty reference. The exception ends the running handler, such as `OnUpdate`, but not the
// game.
[[noreturn, gnu::cold]] void ThrowEmptyReference(std::string_view type);

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : target(target), life(target ? LifeOf(target) : nullptr) { Hold(); }
    Ref(const Ref& other) : target(other.target), life(other.life) { Hold(); }
    Ref(Ref&& other) noexcept
        : target(std::exchange(other.target, nullptr)), life(std::exchange(other.life, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}
    ~Ref() { Release(); }
    Ref& operator=(Ref other) noexcept {
        std::swap(target, other.target);
        std::swap(life, other.life);
        return *this;
    }

    T* Get() const { return life && life->target ? target : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const {
        constexpr std::string_view TYPE = NameOfClass<T>();  // a constant, so that the name isn't computed at each use
        T* const found = Get();
        if (!found) ThrowEmptyReference(TYPE);
        return found;
    }

private:
    static LifeMark* LifeOf(T* target) {
        if constexpr (std::is_base_of_v<Referable, T>)
            return target->Life();
        else
            return dynamic_cast<Referable&>(*target).Life();
    }
    void Hold() {
        if (life) life->references++;
    }
    void Release() {
        if (life && --life->references == 0 && !life->target) delete life;
    }

    T* target = nullptr;
    LifeMark* life = nullptr;
};

class SceneObject;

// In scene files, a reference is the path of an object, such as "Door/Lamp", or of a template, such as "@Toys/Swing".
void ReadReference(const Json& json, FieldReader& reader, std::string_view expected,
                   const std::function<bool(SceneObject*)>& assign);
void WriteReference(Referable* target, Json& json);
template <class T>
T* FindOn(SceneObject* object);  // defined in SceneObject.h

template <class T>
struct FieldTraits<Ref<T>> {
    static void Read(Ref<T>& value, const Json& json, FieldReader& reader) {
        ReadReference(json, reader, NameOfClass<T>(), [&value](SceneObject* object) {
            value = object ? FindOn<T>(object) : nullptr;
            return !object || value;
        });
    }
    static void Write(const Ref<T>& value, Json& json) { WriteReference(AsReferable(value), json); }
    static void Redirect(Ref<T>& value, const Redirection& redirection) {
        Referable* target = AsReferable(value);
        if (!target) return;
        if (Referable* other = redirection(target); other != target) value = dynamic_cast<T*>(other);
    }

private:
    static Referable* AsReferable(T* target) { return target ? dynamic_cast<Referable*>(target) : nullptr; }
};

// A reference that a scene file must set. Loading fails if the file adds the component without it.
template <class T>
class Needed : public Ref<T> {
public:
    using Ref<T>::Ref;
    Needed(const Ref<T>& other) : Ref<T>(other) {}
};

template <class T>
struct FieldTraits<Needed<T>> : FieldTraits<Ref<T>> {
    static bool IsMissing(const Ref<T>& value) { return !value; }
};
