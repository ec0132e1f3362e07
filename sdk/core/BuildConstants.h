// Constants that the build pipeline writes into the SDK for each game.
#pragma once

#include <string>
#include <string_view>

struct GeneratorConstants {
    static constexpr std::string_view PRODUCTION_APP_ID = "1449";
    static constexpr std::string_view APP_ID = "867";
    static constexpr std::string_view SHARED_DATA_NAME = "";
    static constexpr std::string_view GENERATOR_NAME = "production";
    // "old", "dev" or "prod": which servers provide the configuration
    static constexpr std::string_view GENERATOR_VERSION = "old";
    static constexpr std::string_view BUNDLE_ID = "zumbles.unicorns";
    static constexpr std::string_view ANDROID_SDK_VERSION = "36";
    // The branch and commit that the game was built from, or placeholder texts if they are unknown.
    static std::string BranchName();
    static std::string CommitId();
};
