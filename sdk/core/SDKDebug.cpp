/*
 * Keeps the services' debug switches in saved data, and their messages in a queue until the
 * console takes them. Messages are queued whether or not the service's switch is on, and their
 * text is put together only in `Message`.
 */
#include "sdk/core/SDKDebug.h"

#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/save/SavedData.h"

namespace Harbleck::Utils::Debug {

static PerRun<std::deque<SDKDebug::SDKLog>> logQueue;
static PerRun<std::vector<SDKDebug::ServiceName>> activated_debug_services;

static std::string KeyOfSwitch(SDKDebug::ServiceName service) {
    // For example "SDKDebugging_StatsTracker_enabled".
    return "SDKDebugging_" + std::string(NameOf(service)) + "_enabled";
}

void SDKDebug::InitDebugService(ServiceName service) {
    // Listeners run before the service is added to the list, so `Services` doesn't contain this
    // registration yet when they call it.
    OnServiceAdded(service);
    activated_debug_services->push_back(service);
}

const std::vector<SDKDebug::ServiceName>& SDKDebug::Services() {
    return activated_debug_services;
}

bool SDKDebug::IsServiceInTestMode(ServiceName service) {
    return SavedData::GetInt(KeyOfSwitch(service)) == 1;
}

void SDKDebug::SetServiceInTestMode(ServiceName service, bool on) {
    SavedData::SetInt(KeyOfSwitch(service), on);
}

void SDKDebug::Log(ServiceName service, std::string message) {
    // The message itself becomes the format, so it also passes through `VemraLogger::Format` when
    // it is shown.
    LogFormattedString(service, std::move(message), {});
}

void SDKDebug::LogFormattedString(ServiceName service, std::string format, std::vector<std::string> arguments) {
    // Makes room before adding, so the queue never exceeds the limit.
    if (logQueue->size() == MOST_MESSAGES) logQueue->pop_front();
    logQueue->push_back({service, std::move(format), std::move(arguments), Clock::Now()});
}

std::deque<SDKDebug::SDKLog> SDKDebug::TakeLogs() {
    return std::exchange(*logQueue, {});
}

std::string SDKDebug::SDKLog::Message() const {
    return VemraLogger::Format(format, arguments);
}

}  // namespace Harbleck::Utils::Debug
