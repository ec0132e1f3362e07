// Facts about this application and the machine it runs on. A test, or the command line, may replace each of them.
#pragma once

#include <optional>
#include <string>

#include "engine/system/Culture.h"

enum class NetworkKind { None, Carrier, Local };

class Device {
public:
    static Device& This();

    std::string applicationId;         // "maker.game"
    std::string version;               // three numbers: "1.2.3"
    std::string branch, commit;        // that this build was made from
    std::string platform = "android";  // whose services and settings the game uses
    std::string model;
    bool isHandheld = false;

    // Of the player: "de-DE".
    std::string Language() const { return std::string(Culture::Current().Tag()); }

    // Looked up once a second, so they may be asked every frame. In megabytes.
    int MemoryUsed() const;
    int MemoryTotal() const;
    NetworkKind Network() const;

    void SetMemory(int used, int total) { memoryUsed = used, memoryTotal = total; }
    // None also makes every request fail.
    void SetNetwork(NetworkKind kind) { network = kind; }
    bool IsOffline() const { return network == NetworkKind::None; }

    Device();

private:
    std::optional<int> memoryUsed, memoryTotal;
    std::optional<NetworkKind> network;
};
