// The player's A/B test, if any. It is chosen at random in the player's first session and then kept.
#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Event.h"
#include "engine/system/PerRun.h"

namespace Harbleck {

class ABTesting {
public:
    // Disabled: the player has no test. Initializing: the first session is waiting for the configuration. Enabled: the
    // player has a test.
    static constexpr int STATE_DISABLED = 0, STATE_INITIALIZING = 1, STATE_ENABLED = 2;
    static constexpr std::string_view KEY_AB_TEST_ID = "ab_test_id", KEY_AB_TEST_VARIANT_ID = "ab_test_variant_id",
                                      KEY_AB_TEST_VARIANT_PARAMETERS = "ab_test_variant_parameters";

    static int State();
    static int TestId();
    static int VariantId();
    static const std::string& VariantParameters();
    inline static PerRun<Event<int>> OnStateChanged;

    static void Init();
    // Called each time a configuration has been applied. Chooses a test only in the player's first session.
    static void AssignTest();
    static void DisableTest();
    // Saves the player's A/B test and variant, but leaves `State` as it is until the next start.
    static void Assign(int testId, int variantId, std::string variantParameters);

    // `countries` is "ALL" or a list of codes such as "LT;LV". Upper and lower case matter.
    static bool CountriesStringHasCurrentCountry(std::string_view countries);
};

}  // namespace Harbleck
