// Archives for callers that only want to know whether it worked: the reason of a failure goes to the log.
#pragma once

#include <istream>

#include "engine/system/Files.h"

namespace Harbleck {

class ZipUtils {
public:
    // The level runs from 0, which only stores, to 9.
    static bool Zip(const Path& sourceFolder, const Path& zipPath, int compressionLevel, bool includeBaseDirectory);

    // All or nothing. No file is overwritten, and none is written outside the folder.
    static bool Extract(std::istream& stream, const Path& destinationFolder);
    static bool Extract(const Path& archivePath, const Path& destinationFolder);
};

}  // namespace Harbleck
