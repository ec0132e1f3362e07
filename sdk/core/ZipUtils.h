// Packs and unpacks zip archives. On failure, the functions log the reason and return false.
#pragma once

#include <istream>

#include "engine/system/Files.h"

namespace Harbleck {

class ZipUtils {
public:
    // `compressionLevel` is between 0, which only stores the files, and 9.
    static bool Zip(const Path& sourceFolder, const Path& zipPath, int compressionLevel, bool includeBaseDirectory);

    // Extracts either all files or none. Fails if a file already exists or would be written outside the folder.
    static bool Extract(std::istream& stream, const Path& destinationFolder);
    static bool Extract(const Path& archivePath, const Path& destinationFolder);
};

}  // namespace Harbleck
