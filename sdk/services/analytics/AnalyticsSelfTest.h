// Base class of the analytics services' self-tests.
#pragma once

#include "sdk/debug/console/selftests/IntegrationTest.h"

namespace Harbleck {

// A self-test of an analytics service. Its results also show that the build symbol `symbol` is set, which is always
// true, because the symbol and the test belong to the same package.
class AnalyticsSelfTest : public IntegrationTest {
protected:
    AnalyticsSelfTest(std::string name, const std::string& symbol) : IntegrationTest(std::move(name)) {
        scripting_define_symbols = needed_scripting_symbols = {symbol};
    }
    static Result Expect(bool holds) { return holds ? Result::Succeeded : Result::Failed; }
};

}  // namespace Harbleck
