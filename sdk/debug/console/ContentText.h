// The debug console's tabs "Versions", "Logs" and "SDK Debugging Logs", which contain rows of text. A visible tab keeps
// only its newest rows. A hidden one keeps many more, so that they can still be saved or copied.
#pragma once

#include <vector>

#include "engine/system/Log.h"
#include "sdk/debug/console/Rows.h"

namespace Harbleck::Utils::Debug::Console {

class ContentText : public FollowingList {
public:
    Needed<LogEntry> rowTemplate;
    Ref<Label> stop_button_text;
    std::vector<Color> log_colors;  // text colours, indexed by LogKind
    int rows_limit = 50;
    bool isSDKLogs = false;
    AUTHORED(FollowingList, rowTemplate, stop_button_text, log_colors, rows_limit, isSDKLogs)

    LogEntry* AddLog(std::string text, LogKind color = LogKind(0));
    // If the same line from the same place in the code is logged again, only its counter increases.
    void AddLog(const LogLine& line);

    // Returns as text either the rows of the SDK's own log or all other rows of the console.
    static std::string GetContentText(bool sdk);

    void ChangePauseState();
    void ClearWarningIndicator();
    void SaveLogs(bool sdk);
    void CopyLogs(bool sdk);
    OPERATIONS(ChangePauseState, ClearWarningIndicator, SaveLogs, CopyLogs)

protected:
    void OnUpdate() override;

private:
    void FillLogs();
    void KeepNewest(size_t rows);
    std::string GetLogsText();
    void PrintLog(std::string text);

    LogLine lastDebugLog;
    Ref<LogEntry> lastLogEntry;
};

}  // namespace Harbleck::Utils::Debug::Console
