// Logs the running component and the call stack when the process crashes. The signal then ends the process as usual.
#pragma once

class CrashReport {
public:
    // Installs the signal handlers for the rest of the process. Does nothing under the sanitizers, which print better
    // reports.
    static void Install();
};
