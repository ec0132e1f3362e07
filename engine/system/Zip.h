// Folders as zip archives. Everything here throws a FileError where it fails.
#pragma once

#include <string>
#include <string_view>

#include "engine/system/Files.h"

class Zip {
public:
    struct Options {
        int level = 9;                // from 0, which only stores, to 9
        bool withFolderName = false;  // whether the entries lie under the folder's own name
    };
    static void Pack(const Path& folder, const Path& archive, const Options& options);
    static void Pack(const Path& folder, const Path& archive) { Pack(folder, archive, Options()); }

    // All or nothing: an entry that leads out of the folder, one that is there already, or more bytes than allowed fail
    // the whole, and no file of it stays.
    static void Unpack(const Path& archive, const Path& folder, size_t mostBytes = MOST_BYTES);
    static void UnpackBytes(std::string_view archive, const Path& folder, size_t mostBytes = MOST_BYTES);

    static constexpr size_t MOST_BYTES = size_t(1) << 30;
};
