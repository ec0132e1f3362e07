// Which lines of the log the terminal shows: all of them, unless a player started the game there. The log's file has
// them all in any case.
#pragma once

#include "engine/system/Log.h"

class LogTerminal {
public:
    static void ShowTroubleOnly();
    static bool Shows(LogKind kind);
};
