/*
 * A per-run switch that, once turned on, keeps `LogKind::Log` lines off the terminal.
 */
#include "engine/system/LogTerminal.h"

#include "engine/system/PerRun.h"

static PerRun<bool> showsTroubleOnly{false};

void LogTerminal::ShowTroubleOnly() {
    showsTroubleOnly = true;
}

bool LogTerminal::Shows(LogKind kind) {
    return kind != LogKind::Log || !showsTroubleOnly;
}
