/*
 * Brings the analytics client from launch to the point where it can send events, and keeps the
 * player's saved id, percentage and install time. `OnCreate` requests the configuration, while
 * `OnStart` asks for the install referrer and the device's id. The answers arrive in any order and
 * are collected in the shared `client`. `OnConfigLoaded` waits for all of them and for the A/B
 * test, then sets `initialized`, raises `OnInitialized` and sends the queued events.
 */
#include "sdk/services/analytics/pulse/VemraPulseWrapper.h"

#include <charconv>

#include "engine/scene/Template.h"
#include "engine/system/Crypto.h"
#include "engine/system/Device.h"
#include "engine/system/JsonText.h"
#include "engine/system/Setting.h"
#include "engine/system/Url.h"
#include "sdk/core/BuildConstants.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/config/ABTesting.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/native/VemraTools.h"
#include "sdk/services/analytics/pulse/DefaultEvents.h"
#include "sdk/services/analytics/pulse/Logger.h"
#include "sdk/services/analytics/pulse/VemraPulseTest.h"

namespace Harbleck::VemraPulsePackage {
namespace {

Setting<std::string> analyticsHost{"analytics-host", ""};

constexpr SavedKey<std::string> PSEUDO_ID_LONG_SAVE_KEY{"vemra_pulse_pseudo_id_long"};
constexpr SavedKey<std::string> INSTALL_TIMESTAMP_LONG_SAVE_KEY{"vemra_pulse_install_timestamp"};
// True until the server's clock has determined the install time, which may take several sessions.
constexpr SavedKey<bool> INSTALL_TIMESTAMP_INIT_SAVE_KEY{"vemra_pulse_install_timestamp_init"};
constexpr SavedKey<double> PERCENTAGE_KEY{"vemra_pulse_percentage"};

constexpr double LOOK_AGAIN = 0.1;  // seconds between two checks whether all data for the initialisation has arrived

// Accepts the text only if all of it is one number that fits into 64 bits. Empty text, "12x" and
// overflowing numbers give `nullopt`, so the callers use their fallback.
std::optional<int64_t> SavedLong(const SavedKey<std::string>& key) {
    const std::string text = key();
    int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

// Doesn't use the game's random generator, because a fixed seed would give all players the same numbers.
uint64_t RandomBits() {
    uint64_t bits = 0;
    // Each byte enters at the top and pushes the earlier ones down, so after eight steps the first
    // byte is the lowest and all 64 bits are filled.
    for (const unsigned char byte : Crypto::RandomBytes(8)) bits = bits >> 8 | uint64_t(byte) << 56;
    return bits;
}

// Returns the time of the installation in Unix milliseconds, according to the server's clock if possible.
int64_t InstallTimestamp(int64_t timeOfHost) {
    if (INSTALL_TIMESTAMP_INIT_SAVE_KEY() && timeOfHost > 0) {
        INSTALL_TIMESTAMP_LONG_SAVE_KEY.Set(std::to_string(timeOfHost));
        // Without the flag, the configurations of later sessions can't overwrite the time that has
        // just been saved.
        INSTALL_TIMESTAMP_INIT_SAVE_KEY.Delete();
    }
    // The fallback converts seconds to milliseconds. It isn't saved, and the flag stays, so a
    // later session can still store the server's time.
    return SavedLong(INSTALL_TIMESTAMP_LONG_SAVE_KEY).value_or(int64_t(SavedData::FirstLaunchTimestamp()) * 1000);
}

}  // namespace

PerRun<VemraPulseWrapper::Client> VemraPulseWrapper::client;

float VemraPulseWrapper::SecondsSinceLaunch() {
    return float(Clock::RealTime() + client->secondsPaused);
}

float VemraPulseWrapper::RealtimeSinceStartup() {
    // `realtimeOffset` is 0 until a configuration has been accepted, so before that this equals
    // the time since launch.
    return SecondsSinceLaunch() - client->realtimeOffset;
}

void VemraPulseWrapper::OnPause(bool paused) {
    const DateTime now = Clock::UtcNow();
    if (paused)
        client->pausedAt = now;
    else
        client->secondsPaused += std::max(0.0, now - client->pausedAt);  // the player may have set the clock back
}

// --- Player

int64_t VemraPulseWrapper::UserID() {
    // The id is made on first use. Saved text that isn't a valid number counts as missing and is
    // replaced. Ids may be negative, which the saved text preserves.
    if (const auto saved = SavedLong(PSEUDO_ID_LONG_SAVE_KEY)) return *saved;
    const auto id = int64_t(RandomBits());
    PSEUDO_ID_LONG_SAVE_KEY.Set(std::to_string(id));
    return id;
}

double VemraPulseWrapper::UserPercentage() {
    // Shifting leaves 53 bits, as many as a double holds exactly. Dividing by 2^53 then gives a
    // number from 0 to just below 1, without rounding up to 1.
    if (!PERCENTAGE_KEY.Exists()) PERCENTAGE_KEY.Set(std::ldexp(double(RandomBits() >> 11), -53));
    return std::clamp(PERCENTAGE_KEY(), 0.0, 1.0);
}

void VemraPulseWrapper::SetUserEventsPercentage(double share) {
    // Values outside the range are moved to its nearer end: 1.7 becomes 1, and -0.2 becomes 0.
    client->userEventsPercentage = float(std::clamp(share, 0.0, 1.0));
    PERCENTAGE_KEY.Set(client->userEventsPercentage);
}

// --- Initialisation

void VemraPulseWrapper::OnCreate() {
    // The first instance stays in charge. A further one removes itself before it can request a
    // second configuration.
    if (client->instance) return Destroy();
    client->instance = this;
    if (SavedData::FirstRun()) INSTALL_TIMESTAMP_INIT_SAVE_KEY.Set(true);
    // With a wrong bundle id no configuration is requested, so the client stays uninitialised.
    if (SystemUtils::IsBundleIdValid()) return LoadConfig();
    Logger::LogError("Bundle id is wrong\n{0}\n{1}",
                     {Device::This().applicationId, std::string(GeneratorConstants::BUNDLE_ID)});
}

void VemraPulseWrapper::OnStart() {
    Utils::Debug::SDKDebug::InitDebugService(Utils::Debug::SDKDebug::VemraPulse);

    VemraTools::OnReceivedInstallReferer->Add(this, [this](const InstallRefererData& referrer) {
        VemraTools::OnReceivedInstallReferer->Remove(this);
        // A referrer without a source leaves the default in the common fields but still counts as
        // an answer, since `OnConfigLoaded` waits for the flag.
        if (!referrer.source.empty()) client->common.installSource = referrer;
        client->installSourceLoaded = true;
    });
    VemraTools::OnDroppedInstallReferer->Add(this, [this] { client->installSourceLoaded = true; });
    if (VemraTools* tools = VemraTools::Instance()) tools->RequestInstallReferer();

    DeviceIdWrapper::OnDeviceIDReceived->Add(this, [this](const std::string& id) {
        DeviceIdWrapper::OnDeviceIDReceived->Remove(this);
        client->common.deviceID = id;
        client->deviceIdLoaded = true;
    });
    // Comes after the handler has been added, so that an answer given during this call isn't
    // missed.
    DeviceIdWrapper::Request();

    if (const SceneObject* tab = Template::Find("Prefabs/DebugConsole_ContentVemraPulse"))
        Utils::Debug::Console::DebugConsole::AddTab("VemraPulse", *tab);
}

void VemraPulseWrapper::LoadConfig() {
    const std::string host = analyticsHost;
    if (host.empty()) return;
    const std::string url = Url::On(host, "api/v1/config?bundle_id=") + SystemUtils::GetBundleID() +
                            "&app_id=" + std::string(AppConfig::AppId()) +
                            "&platform=" + PlatformUtils::GetCurrentPlatformName() +
                            "&cl=" + SystemUtils::GetSystemLanguageBCPCode();
    Logger::LogInfo("VemraPulseWrapper::LoadConfig(string) - Config Link\n{0}", {url});
    Http::Send(HttpRequest::Get(url)).Then([url](const Work<HttpAnswer>& work) {
        // Turns a failed connection into an answer too, so that `OnConfigAnswered` handles both
        // kinds of failure in one place.
        OnConfigAnswered(url, work.HasFailed() ? HttpAnswer::NoConnection(work.Error()) : work.Result());
    });
}

void VemraPulseWrapper::OnConfigAnswered(const std::string& url, const HttpAnswer& answer) {
    if (!answer.IsSuccess())
        return Logger::LogError("VemraPulseWrapper::LoadConfig(string) - Could not download config\n{0}",
                                {answer.text});
    try {
        // Must come before the next line, which reports the `realtimeOffset` that `OnConfigLoaded`
        // sets before its first wait, for example 1.5 s as 1500.
        StartTask(OnConfigLoaded(FromJson<VemraPulseConfig>(answer.text)));
        DefaultEvents::TrackVemraPulseConfig(url, int(client->realtimeOffset * 1000));
    } catch (const JsonError& error) {
        Logger::LogError("VemraPulseWrapper::LoadConfig(string) - {0}", {error.what()});
    }
}

// Takes the configuration by value, because the sequence continues after its caller has returned.
Sequence VemraPulseWrapper::OnConfigLoaded(VemraPulseConfig config) {
    const std::string here = "VemraPulseWrapper::OnConfigLoaded(VemraPulseConfig) - ";
    if (!config.defaultEvents || !Url::IsWeb(config.trackingEndpoint)) {
        Logger::LogError(here + "Config is null");
        co_return;
    }
    client->config = std::move(config);
    client->realtimeOffset = SecondsSinceLaunch();
    client->config->UpdateEventThrottling();
    client->userEventsPercentage = UserPercentage();
    // Wait until `OnConfigAnswered` has queued its event, so that the first request contains it.
    co_await NextFrame();

    while (ABTesting::State() == ABTesting::STATE_INITIALIZING) co_await LOOK_AGAIN;
    // Copies the A/B test's ids, hence the wait before it. The referrer and the device's id may
    // still be missing here, as their handlers write to the common fields themselves.
    FillCommonFields();
    while (!client->installSourceLoaded || !client->deviceIdLoaded) co_await LOOK_AGAIN;

    Logger::LogInfo(here + "Package initialized");
    // Must precede the event: a handler such as the debug tab's `Refresh` checks `IsInitialized`
    // and would otherwise skip its list.
    client->initialized = true;
    OnInitialized();
    TrySendCachedEvents();
}

// Needs a loaded configuration, because it uses `Config()` without checking for null.
void VemraPulseWrapper::FillCommonFields() {
    CommonFields& common = client->common;
    common.userID = UserID();
    common.installTimeStamp = InstallTimestamp(Config()->timestamp);
    common.sessionNumber = SavedData::SessionNum();
    common.appID = AppConfig::AppId();
    common.appVersionCode = SystemUtils::ConvertVersionStringToCode(Device::This().version);
    common.country = Config()->country;
    common.platform = Config()->platformId;
    common.majorVersion = VemraPulsePackageVersions::GetMajorVersion();
    common.minorVersion = VemraPulsePackageVersions::GetMinorVersion();
    common.deviceType = DI::DeviceInfo::GetDeviceType();
    common.userParameters = JsonBuilder::CreateFromDictionary({{"m", "sp"}});
    // Players outside a running test keep the default test and variant ids.
    if (ABTesting::State() != ABTesting::STATE_ENABLED || ABTesting::TestId() == 0) return;
    common.abTestId = ABTesting::TestId();
    common.abTestVariantId = ABTesting::VariantId();
}

}  // namespace Harbleck::VemraPulsePackage
