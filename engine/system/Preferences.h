// Small values by key that are kept between starts, separate from the saved game. All values are in memory, so reading
// and setting them doesn't access the disk. `Flush` writes the changes in the background. Only for the main thread.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/system/Background.h"

class Preferences {
public:
    static bool Has(std::string_view key);
    static std::string GetText(std::string_view key, std::string_view otherwise = "");
    // Returns `otherwise` if the key is missing or its value isn't a number.
    static int GetInt(std::string_view key, int otherwise = 0);
    static double GetNumber(std::string_view key, double otherwise = 0);

    static void SetText(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int value);
    static void SetNumber(std::string_view key, double value);
    static void Delete(std::string_view key);
    static void DeleteAll();
    // Calls the function for each entry, in no particular order. It must not change any entry.
    static void Each(const std::function<void(const std::string& key, const std::string& text)>& visit);
    // Called after a single key has changed; `text` is null if the key was deleted. There is only one observer.
    static void SetObserver(std::function<void(std::string_view key, const std::string* text)> observer);

    // Writes all changes to the disk. Changes that can't be written are logged and tried again at the next flush.
    static Work<void> Flush();
};
