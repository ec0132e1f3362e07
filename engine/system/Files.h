// Files as a game that must not lose anything needs them: a file is either written whole or stays as it was, wherever
// the power goes out. Everything here may be called from any thread; what fails throws a FileError, whose text names
// the file without its folders, since those hold the names of people.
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
    // What the game saves. Snapshots copy this folder and a reset empties it, so preferences, window settings, logs and
    // the lock lie beside it, in the home folder. Without one that was set, a run gets a temporary home.
    static Path DataFolder();
    static Path Home();
    static void SetHome(Path folder);
    // Where an application of this name belongs on the player's machine.
    static Path UsersHome(std::string_view application);

    // None where there is no such file.
    static std::optional<std::string> Read(const Path& file);
    // Makes the folders that are missing. Returns once the text is on the disk.
    static void Write(const Path& file, std::string_view text);
    static void Append(const Path& file, std::string_view text);
    // `fresh` takes the place of `file`, which stays as `backup`. There is a whole main file at any moment.
    static void Replace(const Path& fresh, const Path& file, const Path& backup);

    // All files and folders below, each folder before its contents, in the order of their names.
    static std::vector<Path> List(const Path& folder);
    static void Copy(const Path& from, const Path& to, bool overwrite = false);
    // A file or a whole folder; nothing happens if it is not there.
    static void Delete(const Path& path);
    // That of the last change where the disk does not know better.
    static DateTime CreationTime(const Path& path);
    static Path NewTemporaryFolder();

    // Whether a name that somebody typed can be that of a file or folder.
    static bool CanBeName(std::string_view name);
    // The path below the folder; an error if it leads out of it.
    static Path Inside(const Path& folder, const Path& relative);

    // For tests: called before each step that changes the disk ("write", "flush", "link", "rename"), and may throw what
    // the disk would answer, or end the process.
    static void SetFaults(std::function<void(std::string_view step, const Path& file)> faults);
};
