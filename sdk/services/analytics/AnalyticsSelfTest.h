// Base class of the analytics services' self-tests.
#pragma once

#include "sdk/debug/console/selftests/IntegrationTest.h"

namespace Harbleck {

// A self-test that requires the build symbol `symbol`. The symbol is always found, because it belongs to the same
// package as the test.
class AnalyticsSelfTest : public IntegrationTest {
protected:
    AnalyticsSelfTest(std::string name, const std::string& symbol) : IntegrationTest(std::move(name)) {
        scripting_define_symbols = needed_scripting_symbols = {symbol};
    }
    static Result Expect(bool holds) { return holds ? Result::Succeeded : Result::Failed; }
};

}  // namespace Harbleck
