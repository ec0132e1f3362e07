// Writes into the log what the game was doing when it crashed; then the signal ends the process as it would have
// anyway.
#pragma once

class CrashReport {
public:
    // For the rest of the process. Does nothing under the sanitizers, whose own report is better.
    static void Install();
};
