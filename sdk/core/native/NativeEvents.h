// What the tools plug-in says of its own accord, and in which words: one JSON text for each event.
#pragma once

#include <string>
#include <string_view>

#include "engine/system/Fields.h"

namespace Harbleck {

struct VemraToolsEventData {
    static constexpr const char* EVENT_ON_RECEIVED_DEVICE_APP_SET_ID = "receivedDeviceAppSetId";
    static constexpr const char* EVENT_ON_RECEIVED_INSTALL_REFERER = "receivedInstallReferer";
    static constexpr const char* EVENT_ON_RECEIVED_VALUE_ASYNC = "receivedAsyncValue";
    static constexpr const char* EVENT_ON_RECEIVED_ANR = "receivedANR";  // the application does not respond

    std::string key;
    std::optional<std::string> value;
    RECORD(key, value)
};

// The answer to one request to the shared storage. Its key is the one that was asked with.
struct VemraToolsAsyncData {
    static constexpr const char *EVENT_GET = "get", *EVENT_SET = "set", *EVENT_REMOVE = "remove";
    static constexpr const char *EVENT_FILE_GET = "file_get", *EVENT_FILE_SET = "file_set",
                                *EVENT_FILE_REMOVE = "file_remove";
    // The value of a "set" that the disk refused; no cipher text looks like it.
    static constexpr const char* NOT_STORED = "not stored!";

    std::string operation, key, value;
    RECORD(operation, key, value)
};

}  // namespace Harbleck
