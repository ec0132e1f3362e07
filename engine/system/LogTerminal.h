// Decides which log lines are printed to the terminal: all of them, or only warnings and errors when a player starts
// the game. The log file always contains all lines.
#pragma once

#include "engine/system/Log.h"

class LogTerminal {
public:
    static void ShowTroubleOnly();
    static bool Shows(LogKind kind);
};
