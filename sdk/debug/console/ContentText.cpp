/*
 * Turns log lines into rows of a scrolling list, trims the list to its newest rows, and saves or
 * copies the text of the rows. A tab with `isSDKLogs` fetches its lines itself on each update,
 * while other lines are handed to `AddLog`. Only the rows of the SDK's own log get a filter, and
 * the exports use that to tell the two logs apart. An export reads the rows themselves, so a row
 * that was trimmed is missing from it.
 */
#include "sdk/debug/console/ContentText.h"

#include "engine/app/Desktop.h"
#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/system/Device.h"
#include "engine/system/Text.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ads/AdServices.h"
#include "sdk/core/config/AppConfig.h"
#include "sdk/core/save/FileWrapper.h"
#include "sdk/debug/console/Console.h"
#include "sdk/debug/console/tabs/ContentSDKDebugging.h"

namespace Harbleck::Utils::Debug::Console {

LogEntry* ContentText::AddLog(std::string text, LogKind color) {
    LogEntry* row = Copy(rowTemplate, List());
    row->Init(std::move(text), size_t(color) < log_colors.size() ? log_colors[size_t(color)] : WHITE);
    // This limit also holds while the tab is hidden and `OnUpdate` doesn't trim the list to
    // `rows_limit`.
    KeepNewest(SDKDebug::MOST_MESSAGES);
    Follow();
    return row;
}

void ContentText::AddLog(const LogLine& line) {
    std::string text = line.text + "\n" + line.place + line.scene + "\n" + TimeText(line.time) + "\n";
    // Scene, time and kind aren't compared. A repeated line therefore keeps its row and colour,
    // but the row's full text gets the latest scene and time.
    if (lastLogEntry && line.text == lastDebugLog.text && line.place == lastDebugLog.place) {
        lastLogEntry->IncreaseCounter();
        return lastLogEntry->UpdateText(std::move(text));
    }
    lastLogEntry = AddLog(std::move(text), line.kind);
    lastDebugLog = line;
}

void ContentText::OnUpdate() {
    if (isSDKLogs) FillLogs();
    // A negative limit counts as 0. Cast directly to size_t, -1 would become a huge number and the
    // list would never be trimmed.
    KeepNewest(size_t(std::max(rows_limit, 0)));
}

void ContentText::FillLogs() {
    for (const SDKDebug::SDKLog& log : SDKDebug::TakeLogs()) {
        LogEntry* row = AddLog(log.Message() + "\n" + TimeText(log.date) + "\n");
        // Must be set for each SDK row, since `GetContentText` takes a row without a filter for an
        // ordinary one.
        row->filter = log.service_name;
        row->Object()->SetShown(SDKDebuggingEntry::IsSwitchedOn(log.service_name));
    }
}

void ContentText::KeepNewest(size_t rows) {
    while (List()->Children().size() > rows) List()->Children().front()->DestroyNow();
}

// --- Buttons

void ContentText::ChangePauseState() {
    bool& active = GetInParents<Console>()->logsActive;
    active = !active;
    if (stop_button_text) stop_button_text->SetText(active ? "Pause Logs" : "Continue Logs");
}

void ContentText::ClearWarningIndicator() {
    if (ConsoleButton* button = GetInParents<Console>()->GetButtonForTab("Logs")) button->HideWarning();
}

void ContentText::SaveLogs(bool sdk) {
    const std::string name = "_" + Device::This().applicationId + "_" + Clock::Now().Format("HH:mm") +
                             (sdk ? "_sdk_logs" : "_logs") + ".txt";
    const Path file = Files::DataFolder() / name;
    // The text is collected before the writing starts. The callback holds its own copy of the
    // path, since it may run after this method has returned.
    FileWrapper::WriteFileAsync(file, sdk ? GetContentText(true) : GetLogsText(), [file](FileTaskCode code) {
        if (code != FileTaskCode::Success) return VemraLogger::LogError("Logs could not be saved in: " + file.string());
        VemraLogger::Log("Logs were saved in: " + file.string());
    });
}

void ContentText::CopyLogs(bool sdk) {
    Desktop::SetClipboard(sdk ? GetContentText(true) : GetLogsText());
    VemraLogger::Log("Logs were coppied");
}

std::string ContentText::GetContentText(bool sdk) {
    std::string text;
    for (const LogEntry* row : Scene::FindAll<LogEntry>(true))
        if (row->filter.has_value() == sdk) text += row->FullText() + "\n";
    return text;
}

// Returns all log lines except those of the SDK's own log. First it logs the state of the adverts, since that is
// usually the first question about a log.
std::string ContentText::GetLogsText() {
    if (AppConfig::HasData()) {
        const AppConfigSettings& settings = AppConfig::Settings();
        PrintLog("AppConfig.settings.ads_enabled: " + Text::Of(settings.ads_enabled));
        PrintLog("AppConfig.settings.rewarded_ads_enabled: " + Text::Of(settings.rewarded_ads_enabled));
        PrintLog("AppConfig.settings.interstitial_ads_enabled: " + Text::Of(settings.interstitial_ads_enabled));
    }
    PrintLog("AdServices.state: " + std::to_string(AdServices::State()));
    return GetContentText(false);
}

// Hands the line to the console directly. Sent through the log, it would arrive only in the next
// frame, after `GetLogsText` has read the rows.
void ContentText::PrintLog(std::string text) {
    LogLine line;
    line.text = std::move(text);
    line.scene = Scene::ActiveName();
    line.time = Clock::Now();
    GetInParents<Console>()->HandleLog(line);
}

}  // namespace Harbleck::Utils::Debug::Console
