#include "engine/system/Device.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <sys/sysinfo.h>
#include <unistd.h>

#include <chrono>
#include <fstream>
#include <functional>

#include "Origin.h"
#include "engine/system/PerRun.h"
#include "engine/system/Text.h"

// CMakeLists.txt defines the application's id and version for the game. These defaults are for other builds.
#ifndef APPLICATION_ID
#define APPLICATION_ID "engine"
#define APPLICATION_VERSION "0.0.0"
#endif

namespace {
// A value that is slow to determine and may change, so it is cached for a second.
template <class T>
class OnceASecond {
public:
    T Get(T (*look)()) {
        const auto now = std::chrono::steady_clock::now();
        if (!value || now - looked >= std::chrono::seconds(1)) {
            value = look();
            looked = now;
        }
        return *value;
    }

private:
    std::optional<T> value;
    std::chrono::steady_clock::time_point looked;
};
PerRun<OnceASecond<int>> used;
PerRun<OnceASecond<NetworkKind>> reachable;
PerRun<Device> device;

int ReadMemoryUsed() {
    int64_t all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return int(resident * sysconf(_SC_PAGESIZE) >> 20);
}

// Recognises a mobile network interface by its name.
bool IsCarrier(std::string_view name) {
    return name.starts_with("wwan") || name.starts_with("ppp") || name.starts_with("rmnet");
}

NetworkKind ReadNetwork() {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return NetworkKind::None;
    NetworkKind found = NetworkKind::None;
    for (const ifaddrs* each = first; each; each = each->ifa_next) {
        const bool hasAddress =
            each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        const bool isUp = (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
        if (!hasAddress || !isUp) continue;
        if (!IsCarrier(each->ifa_name)) found = NetworkKind::Local;
        if (found == NetworkKind::None) found = NetworkKind::Carrier;
    }
    freeifaddrs(first);
    return found;
}

std::string ReadModel() {
    std::string name;
    std::getline(std::ifstream("/sys/devices/virtual/dmi/id/product_name"), name);
    return Text::IsBlank(name) ? "PC" : std::string(Text::Trim(name));
}
}  // namespace

Device::Device()
    : applicationId(APPLICATION_ID),
      version(APPLICATION_VERSION),
      branch(BUILD_BRANCH),
      commit(BUILD_COMMIT),
      model(ReadModel()) {}

Device& Device::This() {
    return device;
}

int Device::MemoryUsed() const {
    return memoryUsed ? *memoryUsed : used->Get(ReadMemoryUsed);
}

int Device::MemoryTotal() const {
    if (memoryTotal) return *memoryTotal;
    struct sysinfo info {};
    sysinfo(&info);
    return int(uint64_t(info.totalram) * info.mem_unit >> 20);
}

NetworkKind Device::Network() const {
    return network ? *network : reachable->Get(ReadNetwork);
}
