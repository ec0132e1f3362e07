// What the self-tests of all analytics services have in common.
#pragma once

#include "sdk/debug/console/selftests/IntegrationTest.h"

namespace Harbleck {

// A package that is in the build brings its symbol along.
class AnalyticsSelfTest : public IntegrationTest {
protected:
    AnalyticsSelfTest(std::string name, const std::string& symbol) : IntegrationTest(std::move(name)) {
        scripting_define_symbols = needed_scripting_symbols = {symbol};
    }
    static Result Expect(bool holds) { return holds ? Result::Succeeded : Result::Failed; }
};

}  // namespace Harbleck
