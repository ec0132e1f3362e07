// Information about the application and the device. Tests and the command line can replace each value.
#pragma once

#include <optional>
#include <string>

#include "engine/system/Culture.h"

enum class NetworkKind { None, Carrier, Local };

class Device {
public:
    static Device& This();

    std::string applicationId;         // such as "maker.game"
    std::string version;               // three numbers: "1.2.3"
    std::string branch, commit;        // the source version of this build
    std::string platform = "android";  // decides which services and settings the game uses
    std::string model;
    bool isHandheld = false;

    // The player's language and country, such as "de-DE".
    std::string Language() const { return std::string(Culture::Current().Tag()); }

    // Memory is in megabytes. The used memory and the network are measured at most once a second, so these functions
    // may be called in every frame.
    int MemoryUsed() const;
    int MemoryTotal() const;
    NetworkKind Network() const;

    void SetMemory(int used, int total) { memoryUsed = used, memoryTotal = total; }
    // With `None`, all network requests fail.
    void SetNetwork(NetworkKind kind) { network = kind; }
    bool IsOffline() const { return network == NetworkKind::None; }

    Device();

private:
    std::optional<int> memoryUsed, memoryTotal;
    std::optional<NetworkKind> network;
};
