// Events that `VemraTools` receives from the plug-in for phones and other devices. Each event is a JSON text.
#pragma once

#include <string>
#include <string_view>

#include "engine/system/Fields.h"

namespace Harbleck {

struct VemraToolsEventData {
    static constexpr const char* EVENT_ON_RECEIVED_DEVICE_APP_SET_ID = "receivedDeviceAppSetId";
    static constexpr const char* EVENT_ON_RECEIVED_INSTALL_REFERER = "receivedInstallReferer";
    static constexpr const char* EVENT_ON_RECEIVED_VALUE_ASYNC = "receivedAsyncValue";
    static constexpr const char* EVENT_ON_RECEIVED_ANR = "receivedANR";  // "application not responding"

    std::string key;
    std::optional<std::string> value;
    RECORD(key, value)
};

// The answer to a request to the shared storage. It has the same operation and key as the request.
struct VemraToolsAsyncData {
    static constexpr const char *EVENT_GET = "get", *EVENT_SET = "set", *EVENT_REMOVE = "remove";
    static constexpr const char *EVENT_FILE_GET = "file_get", *EVENT_FILE_SET = "file_set",
                                *EVENT_FILE_REMOVE = "file_remove";
    // The answer to a "set" request whose value couldn't be written to the disk. It can't be confused with a stored
    // value, since those are encrypted.
    static constexpr const char* NOT_STORED = "not stored!";

    std::string operation, key, value;
    RECORD(operation, key, value)
};

}  // namespace Harbleck
