#include "sdk/core/VemraLogger.h"

#include "engine/scene/SceneObject.h"
#include "engine/system/PerRun.h"
#include "engine/system/Text.h"

static PerRun<std::shared_ptr<LogConfig>> config;

static std::string PathOf(const SceneObject* context) {
    return context ? context->Path() : "";
}

void VemraLogger::Log(std::string_view message, std::string_view tag, const SceneObject* context, Place place) {
    ::Log::Info(message, tag, PathOf(context), place);
}
void VemraLogger::LogWarning(std::string_view message, std::string_view tag, const SceneObject* context, Place place) {
    ::Log::Warning(message, tag, PathOf(context), place);
}
void VemraLogger::LogError(std::string_view message, std::string_view tag, const SceneObject* context, Place place) {
    ::Log::Error(message, tag, PathOf(context), place);
}
void VemraLogger::LogException(const std::exception& exception, const SceneObject* context, Place place) {
    ::Log::Exception(exception.what(), "", PathOf(context), place);
}

void VemraLogger::LogFormat(LogKind kind, std::string_view format, const std::vector<std::string>& arguments,
                            Place place) {
    ::Log::Write(kind, Format(format, arguments), "", "", place);
}

std::string VemraLogger::Format(std::string_view format, const std::vector<std::string>& arguments) {
    std::string text(format);
    for (size_t i = 0; i < arguments.size(); i++)
        text = Text::Replace(text, "{" + std::to_string(i) + "}", arguments[i]);
    return text;
}

const LogConfig& VemraLogger::Config() {
    if (!*config && Assets::Exists("data/LogConfig.json")) *config = Assets::Load<LogConfig>("LogConfig");
    if (!*config) *config = std::make_shared<LogConfig>();
    return **config;
}
