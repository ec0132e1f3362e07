// Base class of most tests: restarts the game's services for each test, on a clock that the test advances.
#pragma once

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Lives.h"
#include "engine/scene/Scene.h"

// Makes failed expectations print enumerations by name. GoogleTest's own hook, PrintTo, would have to be defined in the
// namespace of each enumeration.
template <class E>
requires std::is_enum_v<E>
class testing::internal::UniversalPrinter<E> {
public:
    static void Print(const E& value, std::ostream* out) {
        const std::string_view name = NameOf(value);
        name.empty() ? *out << int64_t(value) : *out << name;
    }
};

class TestRun : public testing::Test {
protected:
    TestRun() {
        Assets::SetFolder(SOURCE_FOLDER "/content");
        Frame::BeginRun();
    }
    // Quits before the test's own members are destroyed, since `OnQuit` handlers may still use them.
    void TearDown() override { Frame::EndRun(); }

    // Runs frames of 1/60 second for this many seconds, but at least one frame.
    static void Advance(double seconds) {
        do Frame::Run(1 / 60.f);
        while ((seconds -= 1 / 60.0) > 1e-4);
    }
};
