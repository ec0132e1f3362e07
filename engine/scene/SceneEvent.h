// An event whose listeners a scene file may name: `"OnClick": [{"target": "Door", "call": "Open"}]`. A call names an
// operation of the target object or of one of its components ("RoomDoor.Open" where several have it), and may bring one
// constant: `"with": 3`. Code listens as to any other event; the authored calls come first.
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
