/*
 * Turns exceptions from the engine's zip functions into a logged error and a false result. The
 * public functions wrap their work in a lambda and pass it to `Succeeds`, with a text that tells
 * in the log which operation failed.
 */
#include "sdk/core/ZipUtils.h"

#include <iterator>

#include "engine/system/Zip.h"
#include "sdk/core/VemraLogger.h"

namespace Harbleck {

static constexpr std::string_view ZIP_FAILED = "ZipUtils::Zip, Failed zipping folder with message: ";
static constexpr std::string_view EXTRACT_FAILED = "ZipUtils::Extract, Failed unzipping archive with message: ";

// Runs the action. If it throws an exception, logs the exception and returns false.
static bool Succeeds(std::string_view complaint, const std::function<void()>& action) {
    // Exceptions that don't derive from `std::exception` still reach the caller.
    try {
        action();
        return true;
    } catch (const std::exception& error) {
        VemraLogger::LogError(std::string(complaint) + error.what());
        return false;
    }
}

bool ZipUtils::Zip(const Path& sourceFolder, const Path& zipPath, int compressionLevel, bool includeBaseDirectory) {
    return Succeeds(ZIP_FAILED, [&] { ::Zip::Pack(sourceFolder, zipPath, {compressionLevel, includeBaseDirectory}); });
}

bool ZipUtils::Extract(std::istream& stream, const Path& destinationFolder) {
    // Reads from the stream's current position to its end, and holds the whole archive in memory
    // while unpacking. If that memory can't be allocated, this too is logged, since the reading
    // happens inside the lambda.
    return Succeeds(EXTRACT_FAILED, [&] {
        ::Zip::UnpackBytes(std::string(std::istreambuf_iterator<char>(stream), {}), destinationFolder);
    });
}

bool ZipUtils::Extract(const Path& archivePath, const Path& destinationFolder) {
    return Succeeds(EXTRACT_FAILED, [&] { ::Zip::Unpack(archivePath, destinationFolder); });
}

}  // namespace Harbleck
