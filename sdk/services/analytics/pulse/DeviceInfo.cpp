/*
 * Decides from the platform, the model's name and the screen's diagonal which kind of device is
 * reported, and keeps the first answer so that later calls skip the checks.
 */
#include "sdk/services/analytics/pulse/DeviceInfo.h"

#include "engine/draw/Screen.h"
#include "engine/system/Device.h"
#include "engine/system/PerRun.h"
#include "engine/system/Text.h"
#include "sdk/core/config/AppConfig.h"

namespace Harbleck::VemraPulsePackage::DI {

static constexpr float LARGEST_PHONE = 6.5f;  // screen diagonal in inches
static PerRun<std::optional<DeviceType>> decidedType;

static DeviceType DecideType() {
    const Device& device = Device::This();
    if (device.platform == AppConfig::PLATFORM_NAME_IOS) return DeviceType::phone;
    const std::string model = Text::Lower(device.model);
    for (const char* emulator : {"sdk", "emulator", "genymotion"})
        if (model.find(emulator) != model.npos) return DeviceType::desktop;
    // Pixels divided by dots per inch give inches: 1200 x 1920 pixels at 240 dots per inch are
    // about 9.4 inches, so a handheld device of that size is a tablet.
    const bool isLarge = glm::length(Screen::Size()) / Screen::DotsPerInch() > LARGEST_PHONE;
    return isLarge && device.isHandheld ? DeviceType::tablet : DeviceType::phone;
}

DeviceType DeviceInfo::GetDeviceType() {
    if (!*decidedType) decidedType = DecideType();
    return **decidedType;
}

}  // namespace Harbleck::VemraPulsePackage::DI
