/*
 * Keeps one list of component classes for the whole program and implements what all components
 * share. Classes enter the list through `Register` and are then found by name or number. Switching
 * and destroying components is passed on to `Lives`, and timed work to `SequenceRun`. References
 * reach an object through a shared `LifeMark`, which outlives the object while references remain.
 */
#include "engine/scene/Component.h"

#include <cstdio>
#include <cstdlib>
#include <map>

#include "engine/scene/Lives.h"

// A function-local static: classes register during static initialisation, whose order across files is undefined.
static std::vector<ComponentClass*>& Classes() {
    static std::vector<ComponentClass*> classes;
    return classes;
}

const std::vector<ComponentClass*>& ComponentClass::All() {
    return Classes();
}

ComponentClass* ComponentClass::Register(ComponentClass description) {
    // The number is the index in the list: the third class registered gets 2.
    description.number = int(Classes().size());
    return Classes().emplace_back(new ComponentClass(std::move(description)));
}

bool ComponentClass::Claim(const ComponentClass& kind, size_t origin, const char* file) {
    struct Claimant {
        size_t origin;
        const char* file;
    };
    static std::map<std::string_view, Claimant> claimants;
    // Classes in anonymous namespaces may share a name across files, so they aren't compared.
    if (kind.name.find("{anonymous}") != kind.name.npos) return true;
    // `try_emplace` keeps an existing entry, so later claims are compared with the first one.
    const Claimant& first = claimants.try_emplace(kind.name, Claimant{origin, file}).first->second;
    if (first.origin == origin) return true;
    std::fprintf(stderr, "Two component classes are named %s: one in %s, one in %s.\n", std::string(kind.name).c_str(),
                 first.file, file);
    std::abort();
}

void ComponentClass::Adopt(Component& made, ComponentClass& kind) {
    made.kind = &kind;
}

ComponentClass* ComponentClass::Find(std::string_view name) {
    for (ComponentClass* kind : Classes())
        if (kind->name == name) return kind;
    return nullptr;
}

LifeMark* Referable::Life() {
    if (!life) life = new LifeMark{this};
    return life;
}

void Referable::EndReferences() {
    if (!life) return;
    // Remaining references see null from now on. The mark is deleted here only if there are none.
    life->target = nullptr;
    if (life->references == 0) delete life;
    life = nullptr;
}

void ThrowEmptyReference(std::string_view type) {
    throw std::logic_error("the reference to a " + std::string(type) + " is empty");
}

Component::~Component() = default;

void Component::SetOn(bool value) {
    if (on == value) return;
    on = value;
    // Without an object, only the flag is stored.
    if (object) Lives::UpdateRunning(*this);
}

bool Component::IsDying() const {
    return dying || gone || object->dying;
}
void Component::Destroy() {
    Lives::DestroyLater(*this);
}
SequenceHandle Component::Start(Sequence sequence) {
    return SequenceRun::Start(this, std::move(sequence));
}
void Component::StopSequences() {
    SequenceRun::StopAll(this);
}

// `call` is taken by value, so the coroutine keeps its own copy during the wait.
static Sequence Later(double seconds, std::function<void()> call) {
    co_await seconds;
    call();
}
SequenceHandle Component::CallLater(double seconds, std::function<void()> call) {
    return Start(Later(seconds, std::move(call)));
}

void Component::ListFields(FieldVisitor& visitor) {
    visitor.Visit("on", on);
}
void Component::ListOperations(OperationVisitor& visitor) {
    visitor.Visit("SetOn", &Component::SetOn);
}
