// Safe file access for saved games: a power failure leaves a file either completely written or unchanged. All functions
// may be called from any thread. Errors throw a `FileError`, whose message contains the file's name but not its
// folders, since these may contain a person's name.
#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/DateTime.h"

using Path = std::filesystem::path;

struct FileError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class Files {
public:
    // The folder of the saved game. Snapshots copy it and a reset empties it, so preferences, window settings, logs and
    // the lock file are next to it, in the home folder. If no home folder was set, a temporary one is created.
    static Path DataFolder();
    static Path Home();
    static void SetHome(Path folder);
    // The folder for an application's data on the player's machine.
    static Path UsersHome(std::string_view application);

    // Empty if there is no such file.
    static std::optional<std::string> Read(const Path& file);
    // Creates missing folders. Returns when the text has reached the disk.
    static void Write(const Path& file, std::string_view text);
    static void Append(const Path& file, std::string_view text);
    // Renames `fresh` to `file` and keeps the old `file` as `backup`. At every moment, a complete `file` exists.
    static void Replace(const Path& fresh, const Path& file, const Path& backup);

    // All files and folders below the folder, sorted by name, each folder before its contents.
    static std::vector<Path> List(const Path& folder);
    static void Copy(const Path& from, const Path& to, bool overwrite = false);
    // Deletes a file or a folder with its contents. Does nothing if it doesn't exist.
    static void Delete(const Path& path);
    // When the file was created, or last changed if the file system doesn't store the creation.
    static DateTime CreationTime(const Path& path);
    static Path NewTemporaryFolder();

    // Whether a name that a user has typed is valid for a file or folder.
    static bool CanBeName(std::string_view name);
    // Joins both paths. Throws if the result would be outside the folder.
    static Path Inside(const Path& folder, const Path& relative);

    // For tests: the function is called before each step that changes the disk ("write", "flush", "link", "rename"). It
    // may throw a disk error or end the process.
    static void SetFaults(std::function<void(std::string_view step, const Path& file)> faults);
};
