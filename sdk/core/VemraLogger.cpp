/*
 * Hands messages to the engine's log together with the scene path of the object concerned.
 * `LogFormat` first fills in numbered placeholders with `Format`, while the other log functions
 * pass their text on unchanged. The log configuration is loaded when `Config` is first called, and
 * kept for the rest of the run.
 */
#include "sdk/core/VemraLogger.h"

#include <charconv>

#include "engine/scene/SceneObject.h"
#include "engine/system/PerRun.h"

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
    // Replace the placeholders in a single pass, because an argument may itself contain braces.
    std::string text;
    for (size_t open; (open = format.find('{')) != format.npos;) {
        text += format.substr(0, open);
        format.remove_prefix(open + 1);
        size_t index = 0;
        const auto [end, error] = std::from_chars(format.data(), format.data() + format.size(), index);
        const size_t digits = size_t(end - format.data());
        // The number must be readable, have an argument, and be followed directly by the closing
        // brace. With two arguments, "{1}" is replaced, while "{2}", "{x}" and "{0:N}" stay in the
        // text as they are.
        if (error == std::errc() && index < arguments.size() && format.substr(digits).starts_with('}')) {
            text += arguments[index];
            format.remove_prefix(digits + 1);
        } else {
            // Copies just the brace and continues right behind it, so that in "{{0}" the second
            // brace still starts a placeholder.
            text += '{';
        }
    }
    return text.append(format);
}

const LogConfig& VemraLogger::Config() {
    if (!*config && Assets::Exists("data/LogConfig.json")) *config = Assets::Load<LogConfig>("LogConfig");
    // Also covers a load that gave no object, so the dereference below is valid.
    if (!*config) *config = std::make_shared<LogConfig>();
    return **config;
}
