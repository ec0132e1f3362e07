// An event whose handlers can be set in a scene file: `"OnClick": [{"target": "Door", "call": "Open"}]`. "call" names
// an operation of the target object or of one of its components (written "RoomDoor.Open" if several components have
// it), and `"with": 3` passes a constant. Code can add handlers as to any `Event`; those of the scene file are called
// first.
#pragma once

#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/Operations.h"

class SceneEvent : public Event<> {
public:
    void operator()();

private:
    friend struct FieldTraits<SceneEvent>;
    struct AuthoredCall {
        Ref<Referable> target;
        std::shared_ptr<BoundCall> call;
    };
    std::vector<AuthoredCall> calls;
};

template <>
struct FieldTraits<SceneEvent> {
    static void Read(SceneEvent& event, const Json& json, FieldReader& reader);
    static void Write(const SceneEvent& event, Json& json);
    static void Redirect(SceneEvent& event, const Redirection& redirection);
};
