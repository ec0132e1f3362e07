// Writes the SDK's messages to the log. Doesn't check `LogConfig`; callers can do so before they build a long message.
#pragma once

#include <exception>

#include "engine/scene/Assets.h"
#include "engine/system/Log.h"

class SceneObject;

enum class LogType { Info = 1, Warning = 2, Error = 4, Format = 8, Exception = 16 };

class LogConfig : public DataFile<LogConfig> {
public:
    int selectedlogType = -1;  // spelt like this in the data files
    RECORD(selectedlogType)

    bool IsLogTypeEnabled(LogType type) const { return (selectedlogType & int(type)) == int(type); }
};

class VemraLogger {
public:
    using Place = ::Log::Place;

    // `context` is the object that the message is about.
    static void Log(std::string_view message, std::string_view tag = "", const SceneObject* context = nullptr,
                    Place place = Place::current());
    static void LogWarning(std::string_view message, std::string_view tag = "", const SceneObject* context = nullptr,
                           Place place = Place::current());
    static void LogError(std::string_view message, std::string_view tag = "", const SceneObject* context = nullptr,
                         Place place = Place::current());
    static void LogException(const std::exception& exception, const SceneObject* context = nullptr,
                             Place place = Place::current());
    // Replaces {0}, {1} and so on in `format` with the arguments.
    static void LogFormat(LogKind kind, std::string_view format, const std::vector<std::string>& arguments,
                          Place place = Place::current());
    static std::string Format(std::string_view format, const std::vector<std::string>& arguments);

    // Loaded from the data file "LogConfig". Without this file, all types of messages are enabled.
    static const LogConfig& Config();
};
