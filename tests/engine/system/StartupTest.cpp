// Functions and services that are registered to run whenever the game starts.
#include "engine/system/Startup.h"

#include <gtest/gtest.h>

namespace {
// Collects what each function and service says, so that one comparison checks both that they ran
// and in which order.
std::string said;

struct Greeter {
    virtual ~Greeter() = default;
    virtual void Greet() = 0;
};
struct Hello : Greeter {
    void Greet() override { said += "hello "; }
};
struct Moo : Greeter {
    void Greet() override { said += "moo "; }
};

TEST(StartupTest, RegisteredFunctionsRunAtEachStart) {
    // Registers again at each start. If earlier registrations survived the reset, the second run
    // would say more than the first.
    Startup::Use([] {
        Startup::AfterFirstScene([] { said += "after "; });
        // An exception here must not keep the next function from running.
        Startup::BeforeFirstScene([] { throw std::runtime_error("stumbled"); });
        Startup::BeforeFirstScene([] { said += "before "; });
        Offers<Greeter>::Add<Moo>();
        Offers<Greeter>::Add<Hello>("Polite.Hello");
    });
    for (int run = 0; run < 2; run++) {
        PerRunBase::ResetAll();
        said.clear();
        Startup::Begin();
        EXPECT_EQ(said, "before ");
        Startup::FirstSceneIsThere();
        for (const auto& greeter : Offers<Greeter>::MakeAll()) greeter->Greet();
        Offers<Greeter>::Make("Polite.Hello")->Greet();
        EXPECT_EQ(said, "before after moo hello hello ");
        // A service is found only by the exact name it was added with.
        EXPECT_EQ(Offers<Greeter>::Make("Hello"), nullptr);
    }
    // The function outlives the reset, so it is removed for the tests that follow.
    Startup::Use(nullptr);
    PerRunBase::ResetAll();
}
}  // namespace
