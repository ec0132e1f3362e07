// How the SDK writes to the log. Every line goes straight there; what LogConfig selects is for callers that want to
// ask before they say much.
#pragma once

#include <exception>

#include "engine/scene/Assets.h"
#include "engine/system/Log.h"

class SceneObject;

enum class LogType { Info = 1, Warning = 2, Error = 4, Format = 8, Exception = 16 };

class LogConfig : public DataFile<LogConfig> {
public:
    int selectedlogType = -1;  // spelt so in the data
    RECORD(selectedlogType)

    bool IsLogTypeEnabled(LogType type) const { return (selectedlogType & int(type)) == int(type); }
};

class VemraLogger {
public:
    using Place = ::Log::Place;

    // The object is the one that the line is about.
    static void Log(std::string_view message, std::string_view tag = "", const SceneObject* context = nullptr,
                    Place place = Place::current());
    static void LogWarning(std::string_view message, std::string_view tag = "", const SceneObject* context = nullptr,
                           Place place = Place::current());
    static void LogError(std::string_view message, std::string_view tag = "", const SceneObject* context = nullptr,
                         Place place = Place::current());
    static void LogException(const std::exception& exception, const SceneObject* context = nullptr,
                             Place place = Place::current());
    // "{0} of {1}" with the texts that belong there.
    static void LogFormat(LogKind kind, std::string_view format, const std::vector<std::string>& arguments,
                          Place place = Place::current());
    static std::string Format(std::string_view format, const std::vector<std::string>& arguments);

    // The data file of this name, or one that selects everything.
    static const LogConfig& Config();
};
