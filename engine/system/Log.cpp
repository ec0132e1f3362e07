#include "engine/system/Log.h"

#include <cstdio>
#include <mutex>
#include <set>

#include "engine/system/Names.h"
#include "engine/system/PerRun.h"

static std::mutex writing;
static PerRun<std::set<std::string, std::less<>>> saidOnce;
static PerRun<std::vector<LogLine>> errors;

void Log::Info(std::string_view text, std::string_view tag) {
    Write(LogKind::Log, text, tag);
}
void Log::Warning(std::string_view text, std::string_view tag) {
    Write(LogKind::Warning, text, tag);
}
void Log::Error(std::string_view text, std::string_view tag) {
    Write(LogKind::Error, text, tag);
}
void Log::Exception(std::string_view text, std::string_view tag) {
    Write(LogKind::Exception, text, tag);
}

void Log::Write(LogKind kind, std::string_view text, std::string_view tag) {
    std::scoped_lock lock(writing);
    const std::string_view name = NameOf(kind);
    std::fprintf(stderr, "%.*s: %.*s%s%.*s\n", int(name.size()), name.data(), int(tag.size()), tag.data(),
                 tag.empty() ? "" : ": ", int(text.size()), text.data());
    if (kind != LogKind::Log && kind != LogKind::Warning)
        errors->push_back({kind, std::string(text), std::string(tag)});
}

void Log::ErrorOnce(std::string_view text) {
    {
        std::scoped_lock lock(writing);
        if (!saidOnce->emplace(text).second) return;
    }
    Error(text);
}

std::vector<LogLine> Log::Errors() {
    std::scoped_lock lock(writing);
    return *errors;
}
