// An object's contacts raise events, except while these events are paused.
#include "game/core/touch/ColliderEvents.h"
#include "tests/TestRun.h"

class ColliderEventsTest : public TestRun {
protected:
    // Calls the contact handler directly, with the object's own collider on both sides, instead of
    // moving bodies until they meet.
    static bool IsTold(const char* name) {
        SceneObject* object = Scene::FindByPath(name);
        auto* events = object->Get<ColliderEventsBase>();
        Collider& own = *object->Get<Collider>();
        int told = 0;
        const int number = events->RegisterTriggerEvent(TriggerEvent::TriggerEnter, nullptr, [&] { told++; });
        events->OnTriggerEnter({own, own, {}, {}, 0});
        // The handler refers to the local counter, so it must be gone before this method returns.
        events->UnregisterTriggerEvent(TriggerEvent::TriggerEnter, number);
        return told > 0;
    }
};

TEST_F(ColliderEventsTest, ContactEventsAreRaisedUnlessTheyArePaused) {
    using Events = ColliderEventsBase;
    // solid and flat say whether each object still raises its event after the steps. Resuming
    // trigger events after PauseEvents revives the flat object but not the solid one, while
    // UnpauseEvents lifts both kinds of pause, whichever came first.
    const struct {
        const char* name;
        std::vector<void (Events::*)()> steps;
        bool solid, flat;
    } CASES[] = {
        {"trigger events are paused", {&Events::PauseTriggerEvents}, false, false},
        {"trigger events are paused and resumed",
         {&Events::PauseTriggerEvents, &Events::ResumeTriggerEvents},
         true,
         true},
        {"all events are paused, then only trigger events are resumed",
         {&Events::PauseEvents, &Events::ResumeTriggerEvents},
         false,
         true},
        {"all events are paused and resumed",
         {&Events::PauseTriggerEvents, &Events::PauseEvents, &Events::UnpauseEvents},
         true,
         true},
    };
    for (const auto& [name, steps, solid, flat] : CASES) {
        // Built anew for each case, so that no pause is left over from the previous one.
        Scene::Build(R"({"objects": [{"name": "solid", "BodyBox": {}, "ColliderEvents": {}},
                                     {"name": "flat", "TouchBox": {}, "ColliderEvents2D": {}}]})");
        for (const auto step : steps)
            for (Events* events : Scene::FindAll<Events>()) (events->*step)();
        EXPECT_EQ(IsTold("solid"), solid) << name;
        EXPECT_EQ(IsTold("flat"), flat) << name;
    }
}
