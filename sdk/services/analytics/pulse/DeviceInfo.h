// Which kind of device the records say that they come from.
#pragma once

namespace Harbleck::VemraPulsePackage::DI {

// Sent by name.
enum class DeviceType { phone, tablet, desktop };

class DeviceInfo {
public:
    // Decided once in a run.
    static DeviceType GetDeviceType();
};

}  // namespace Harbleck::VemraPulsePackage::DI
