// Packs and unpacks zip archives. Errors throw a `FileError`.
#pragma once

#include <string>
#include <string_view>

#include "engine/system/Files.h"

class Zip {
public:
    struct Options {
        int level = 9;                // compression from 0 (none) to 9 (best)
        bool withFolderName = false;  // whether the entries' paths begin with the folder's own name
    };
    static void Pack(const Path& folder, const Path& archive, const Options& options);
    static void Pack(const Path& folder, const Path& archive) { Pack(folder, archive, Options()); }

    // Unpacks either everything or nothing. Fails if an entry would be written outside the folder or over an existing
    // file, or if the contents are larger than `mostBytes`.
    static void Unpack(const Path& archive, const Path& folder, size_t mostBytes = MOST_BYTES);
    static void UnpackBytes(std::string_view archive, const Path& folder, size_t mostBytes = MOST_BYTES);

    static constexpr size_t MOST_BYTES = size_t(1) << 30;
};
