// What most tests begin with: a fresh run of the game on a clock that the test turns.
#pragma once

#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Lives.h"
#include "engine/scene/Scene.h"

// Failed expectations print enumerations by name. The library's own hook, PrintTo, would have to stand in the namespace
// of each enumeration.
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
    // Before the test's own members go: who says goodbye may still tell them.
    void TearDown() override { Frame::EndRun(); }

    // So many seconds at 60 frames each, and at least one frame.
    static void Advance(double seconds) {
        do Frame::Run(1 / 60.f);
        while ((seconds -= 1 / 60.0) > 1e-4);
    }
};
