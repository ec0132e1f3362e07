#include "engine/scene/Assets.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/scene/Template.h"
#include "engine/system/Log.h"
#include "engine/system/PerRun.h"

namespace fs = std::filesystem;

static PerRun<std::map<std::string, std::shared_ptr<void>, std::less<>>> loaded;
static std::string folder = "content";  // path of `content/`; kept when the game restarts in this process

const std::string& Assets::Folder() {
    return folder;
}
void Assets::SetFolder(std::string path) {
    folder = std::move(path);
}
bool Assets::Exists(const std::string& file) {
    return fs::is_regular_file(fs::path(folder) / file);
}

std::string Assets::ReadText(const std::string& file) {
    std::ifstream stream(fs::path(folder) / file, std::ios::binary);
    if (!stream) throw ContentError(file + ": there is no such file");
    std::ostringstream text;
    text << stream.rdbuf();
    return std::move(text).str();
}

// Also caches that a file is missing or damaged, since callers often ask for it again.
std::shared_ptr<void> Assets::Load(std::string_view kind, std::string_view path, Reader read) {
    const std::string file = std::string(kind) + "/" + std::string(path);
    if (const auto found = loaded->find(file); found != loaded->end()) return found->second;
    std::shared_ptr<void> asset;
    try {
        asset = read(file);
    } catch (const ContentError& error) {
        // Look for the file in its folder, to log a damaged file as an error but a missing one as a warning.
        const auto neighbours = Names(kind, fs::path(path).parent_path().string());
        const bool isThere = std::ranges::find(neighbours, path) != neighbours.end();
        isThere ? Log::Error(error.what()) : Log::Warning(error.what());
    }
    return (*loaded)[file] = asset;
}

std::vector<std::string> Assets::Names(std::string_view kind, std::string_view inside) {
    std::vector<std::string> names;
    const fs::path top = fs::path(folder) / kind;
    std::error_code missing;
    for (const auto& entry : fs::recursive_directory_iterator(top / inside, missing))
        if (entry.is_regular_file()) names.push_back(entry.path().lexically_relative(top).replace_extension().string());
    std::ranges::sort(names);
    names.erase(std::ranges::unique(names).begin(), names.end());
    return names;
}

void Assets::ReleaseUnused() {
    Template::ReleaseUnused();
    std::erase_if(*loaded, [](const auto& entry) { return entry.second && entry.second.use_count() == 1; });
}
