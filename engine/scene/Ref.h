// A kept reference to an object, a component or an interface of one. It reads as none from the moment its target is
// gone, and is the only way to remember one from call to call; raw pointers live within a call.
#pragma once

#include <type_traits>
#include <utility>

#include "engine/system/Fields.h"

class Referable;

// Says whether a target still lives. It stays as long as anybody refers to it.
struct LifeMark {
    Referable* target;
    int references = 0;
};

// What a Ref can point to: SceneObject and Component are the only direct heirs.
class Referable {
public:
    Referable() = default;
    Referable(const Referable&) = delete;
    virtual ~Referable() { EndReferences(); }

    LifeMark* Life();
    // How many Refs point here; templates that nobody refers to may be released.
    int References() const { return life ? life->references : 0; }

protected:
    void EndReferences();

private:
    LifeMark* life = nullptr;
};

// Stops the handler that used it; the game goes on.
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
        constexpr std::string_view TYPE = NameOfClass<T>();  // not worked out at each use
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

// Scene files name a target by its path ("Door/Lamp", looked for from the object outwards, "." for the object itself)
// or a template ("@Toys/Swing"). It is found when the whole file has been read.
void ReadReference(const Json& json, FieldReader& reader, std::string_view expected,
                   const std::function<bool(SceneObject*)>& assign);
void WriteReference(Referable* target, Json& json);
template <class T>
T* FindOn(SceneObject* object);  // in SceneObject.h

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

// A reference that content must set: a file that adds the component and leaves it out is refused.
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
