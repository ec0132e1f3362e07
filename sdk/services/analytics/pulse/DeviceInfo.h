// The kind of device that is reported to the analytics server.
#pragma once

namespace Harbleck::VemraPulsePackage::DI {

// These names are sent to the server.
enum class DeviceType { phone, tablet, desktop };

class DeviceInfo {
public:
    // Determined once per session.
    static DeviceType GetDeviceType();
};

}  // namespace Harbleck::VemraPulsePackage::DI
