// The clipboard and the player's web browser. Without a window both are only simulated, so that tests can ask what the
// game would have copied or opened.
#pragma once

#include <string>
#include <vector>

class Desktop {
public:
    static void SetClipboard(const std::string& text);
    static std::string Clipboard();

    // Opens a page in the player's browser. Only http and https are allowed, since other addresses could start a
    // program.
    static void OpenPage(const std::string& address);
    static const std::vector<std::string>& OpenedPages();

    // Called when the window opens. Before that, this class only simulates the clipboard and the browser.
    static void Connect();
};
