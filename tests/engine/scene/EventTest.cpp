/*
 * Checks how an `Event` behaves when its handlers change while it runs, when a handler's owner is
 * destroyed and when a handler throws.
 */
#include "engine/scene/Event.h"

#include "tests/TestRun.h"

class EventTest : public TestRun {
protected:
    Event<> event;
    std::string heard;
};

TEST_F(EventTest, HandlerAddedDuringAnEventWaitsForTheNextOne) {
    int second = 0;
    event.Add([&] {
        heard += "1";
        event.Remove(second);
        event.Add([&] { heard += "3"; });
    });
    second = event.Add([&] { heard += "2"; });
    event();
    // The second handler was removed by the first but still runs in this round. Both changes count
    // from the next call, which therefore gives "13".
    EXPECT_EQ(heard, "12");
    event();
    EXPECT_EQ(heard, "1213");
}

TEST_F(EventTest, HandlerIsRemovedWhenItsOwnerIsDestroyed) {
    SceneObject* owner = SceneObject::Make("owner");
    event.Add(owner, [&] { heard += "owner"; });
    owner->DestroyNow();
    event();
    EXPECT_EQ(heard, "");
    EXPECT_FALSE(event.HasHandlers());
}

TEST_F(EventTest, HandlerThatThrowsIsLoggedAndTheOthersRun) {
    event.Add([] { throw std::runtime_error("oops"); });
    event.Add([&] { heard += "others"; });
    testing::internal::CaptureStderr();
    event();
    EXPECT_NE(testing::internal::GetCapturedStderr().find("oops"), std::string::npos);
    EXPECT_EQ(heard, "others");
}
