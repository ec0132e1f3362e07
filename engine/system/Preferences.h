// Small values by key that outlive the run, beside the game's own saved data. All of them are in memory: asking and
// setting cost no disk access, and a flush writes what has changed in the background. For the main thread.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/system/Background.h"

class Preferences {
public:
    static bool Has(std::string_view key);
    static std::string GetText(std::string_view key, std::string_view otherwise = "");
    // A value that is no number counts as missing.
    static int GetInt(std::string_view key, int otherwise = 0);
    static double GetNumber(std::string_view key, double otherwise = 0);

    static void SetText(std::string_view key, std::string_view value);
    static void SetInt(std::string_view key, int value);
    static void SetNumber(std::string_view key, double value);
    static void Delete(std::string_view key);
    static void DeleteAll();
    // Visits every entry, in no particular order. The visitor must not change any.
    static void Each(const std::function<void(const std::string& key, const std::string& text)>& visit);
    // Is called after a single key has changed; without a text if it was deleted. There is one observer.
    static void SetObserver(std::function<void(std::string_view key, const std::string* text)> observer);

    // What fails to be written is logged, stays in memory and is written with the next flush.
    static Work<void> Flush();
};
