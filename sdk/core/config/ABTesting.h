// Which test the player takes part in, if any. It is drawn when the configuration of the first run arrives, or never,
// and is remembered for good.
#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

namespace Harbleck {

class ABTesting {
public:
    // No test for this player; a first run that waits for the configuration; a test.
    static constexpr int STATE_DISABLED = 0, STATE_INITIALIZING = 1, STATE_ENABLED = 2;
    static constexpr std::string_view KEY_AB_TEST_ID = "ab_test_id", KEY_AB_TEST_VARIANT_ID = "ab_test_variant_id",
                                      KEY_AB_TEST_VARIANT_PARAMETERS = "ab_test_variant_parameters";

    static int State();
    static int TestId();
    static int VariantId();
    static const std::string& VariantParameters();
    inline static PerRun<Event<int>> OnStateChanged;

    static void Init();
    // After each configuration that is applied.
    static void AssignTest();
    static void DisableTest();
    // Also for testers, who may choose any. It is saved; the state stays, and nobody is told.
    static void Assign(int testId, int variantId, std::string variantParameters);

    // "ALL", or codes such as "LT;LV", to the letter.
    static bool CountriesStringHasCurrentCountry(std::string_view countries);
};

}  // namespace Harbleck
