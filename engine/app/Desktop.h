// What lies around the window: the clipboard and the player's browser. A run without a window reaches neither, but can
// be asked what it would have done.
#pragma once

#include <string>
#include <vector>

class Desktop {
public:
    static void SetClipboard(const std::string& text);
    static std::string Clipboard();

    // In the player's browser, http and https only: anything else could start a program.
    static void OpenPage(const std::string& address);
    static const std::vector<std::string>& OpenedPages();

    // For whoever owns a window: from now on the calls above are meant in earnest.
    static void Connect();
};
