/*
 * Reads, writes and lists files with POSIX calls and `std::filesystem`, and turns their failures
 * into `FileError`. `Write` puts the text into a draft beside the target, flushes it, renames it
 * over the target and then flushes the folder, in this order, so that an interruption leaves the
 * old version or the new one. `Replace` swaps in a file that is already written and first gives
 * the old version a second name as backup. These functions and `Append` announce their steps to a
 * hook that can simulate failures. The home folder is shared state behind a lock.
 */
#include "engine/system/Files.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <mutex>

#include "engine/system/PerRun.h"

namespace fs = std::filesystem;

namespace {
// `home` stays empty until `SetHome` or the first call of `Home`. The lock guards both fields
// below it.
struct Place {
    std::mutex lock;
    Path home;
    bool isTemporary = false;

    ~Place() {
        // With an error code, `remove_all` reports a failure without throwing, which would end the
        // program in a destructor.
        std::error_code ignored;
        if (isTemporary) fs::remove_all(home, ignored);
    }
};
PerRun<Place> place;
PerRun<std::function<void(std::string_view, const Path&)>> faults;

void Step(std::string_view step, const Path& file) {
    if (*faults) (*faults)(step, file);
}

[[noreturn]] void Fail(std::string_view what, const Path& file, const std::string& reason) {
    throw FileError("Cannot " + std::string(what) + " " + file.filename().string() + ": " + reason);
}
// The default argument reads `errno` at the call, so nothing that may change `errno` should come
// between the failed call and this one.
[[noreturn]] void Fail(std::string_view what, const Path& file, int error = errno) {
    Fail(what, file, std::strerror(error));
}

// Converts file system exceptions to `FileError`.
template <class F>
auto Try(std::string_view what, const Path& file, F action) {
    try {
        return action();
    } catch (const fs::filesystem_error& error) {
        Fail(what, file, error.code().message());
    }
}

// A file descriptor that is closed automatically.
struct Descriptor {
    // A failed `open` leaves a negative number and `errno` for the caller to check. The mode 0600
    // matters when a file is created; an existing file keeps its permissions. `O_CLOEXEC` keeps
    // started programs from inheriting the descriptor.
    Descriptor(const Path& file, int flags) : number(open(file.c_str(), flags | O_CLOEXEC, 0600)) {}
    ~Descriptor() {
        if (number >= 0) close(number);
    }
    int number;
};

void WriteAll(int descriptor, std::string_view text, const Path& file) {
    while (!text.empty()) {
        // The system may accept just a part: if it takes 4096 of 10000 bytes, the next pass writes
        // the remaining 5904.
        const ssize_t written = write(descriptor, text.data(), text.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) Fail("write", file);
        text.remove_prefix(size_t(written));
    }
}

void Flush(int descriptor, const Path& file) {
    Step("flush", file);
    if (fsync(descriptor) != 0) Fail("write", file);
}

// Renaming a file is only permanent once its folder has been flushed, too.
void FlushFolderOf(const Path& file) {
    const Descriptor folder(file.parent_path().empty() ? "." : file.parent_path(), O_RDONLY | O_DIRECTORY);
    if (folder.number >= 0) fsync(folder.number);
}

void Rename(const Path& from, const Path& to) {
    Step("rename", to);
    if (rename(from.c_str(), to.c_str()) != 0) Fail("write", to);
}

void MakeFolderFor(const Path& file) {
    if (file.has_parent_path())
        Try("make the folder of", file, [&] { return fs::create_directories(file.parent_path()); });
}

std::optional<std::string> ReadIfPossible(const Path& file) {
    try {
        return Files::Read(file);
    } catch (const FileError&) {
        return {};
    }
}

// The temporary file to which a new version is written. If a crash has left such a file behind, it is overwritten.
Path Draft(const Path& file) {
    // "a.json" becomes "a.json.new" in the same folder, because a rename can't move a file to
    // another file system.
    return file.string() + ".new";
}

void AddContents(const Path& folder, std::vector<Path>& found) {
    std::vector<Path> here;
    for (const auto& entry : fs::directory_iterator(folder)) here.push_back(entry.path());
    std::sort(here.begin(), here.end());
    for (const Path& path : here) {
        found.push_back(path);
        // `symlink_status` doesn't follow links. A link to a folder is therefore listed but not
        // entered, and links that form a circle can't cause endless recursion.
        if (fs::is_directory(fs::symlink_status(path))) AddContents(path, found);
    }
}
}  // namespace

Path Files::Home() {
    // The lock is held while the folder is created, so two threads can't create two. If creation
    // throws, `home` stays empty and the next call tries again.
    std::scoped_lock hold(place->lock);
    if (place->home.empty()) {
        place->home = NewTemporaryFolder();
        place->isTemporary = true;
    }
    return place->home;
}

Path Files::DataFolder() {
    const Path folder = Home() / "data";
    Try("make", folder, [&] { return fs::create_directories(folder); });
    return folder;
}

void Files::SetHome(Path folder) {
    // Saved games are private: only their user may open the folder.
    Try("make", folder, [&] {
        // `create_directories` returns false for a folder that already exists, which then keeps
        // its permissions.
        if (fs::create_directories(folder)) fs::permissions(folder, fs::perms::owner_all);
    });
    std::scoped_lock hold(place->lock);
    // An absolute path stays correct if the working directory changes later.
    place->home = fs::absolute(folder);
    place->isTemporary = false;
}

Path Files::UsersHome(std::string_view application) {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return Path(data) / application;
    const char* home = std::getenv("HOME");
    if (!home || !*home) {
        const passwd* user = getpwuid(geteuid());
        home = user ? user->pw_dir : nullptr;
    }
    if (!home || !*home) throw FileError("You have no home folder. Choose another one with --data FOLDER.");
    return Path(home) / ".local/share" / application;
}

std::optional<std::string> Files::Read(const Path& file) {
    const Descriptor source(file, O_RDONLY);
    // ENOTDIR means that a folder in the path is actually a file, so the wanted file can't exist
    // either. Other errors, such as missing permission, throw below.
    if (source.number < 0 && (errno == ENOENT || errno == ENOTDIR)) return {};
    struct stat state {};
    if (source.number < 0 || fstat(source.number, &state) != 0) Fail("read", file);
    // Opening a folder for reading succeeds, so it has to be rejected explicitly.
    if (S_ISDIR(state.st_mode)) Fail("read", file, EISDIR);

    std::string text(size_t(state.st_size), '\0');
    size_t length = 0;
    // The reported size is just a first guess; the end is reached when `read` returns 0. For a
    // file of 100 bytes, the first pass reads 100, the second enlarges the buffer to 4196 and
    // reads 0, and the text is then cut to 100.
    while (true) {
        // Some files, such as those in /proc, report a size of 0 but have contents. So enlarge the buffer and read on.
        if (length == text.size()) text.resize(length + 4096);
        const ssize_t count = read(source.number, text.data() + length, text.size() - length);
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) Fail("read", file);
        if (count == 0) break;
        length += size_t(count);
    }
    text.resize(length);
    return text;
}

void Files::Write(const Path& file, std::string_view text) {
    MakeFolderFor(file);
    const Path draft = Draft(file);
    try {
        Step("write", file);
        // `O_TRUNC` empties a leftover draft, whose tail would otherwise remain after a shorter
        // text.
        const Descriptor target(draft, O_WRONLY | O_CREAT | O_TRUNC);
        if (target.number < 0) Fail("write", file);
        WriteAll(target.number, text, file);
        // The contents must be on the disk before the rename. Otherwise a power failure could
        // leave the final name pointing to an incomplete file.
        Flush(target.number, file);
        Rename(draft, file);
    } catch (...) {
        unlink(draft.c_str());
        throw;
    }
    FlushFolderOf(file);
}

void Files::Append(const Path& file, std::string_view text) {
    MakeFolderFor(file);
    Step("write", file);
    const Descriptor target(file, O_WRONLY | O_CREAT | O_APPEND);
    if (target.number < 0) Fail("write", file);
    // The old length, to which the file is cut back on failure. If 30 of 80 bytes were added to a
    // file of 500, it returns to 500.
    const off_t before = lseek(target.number, 0, SEEK_END);
    try {
        WriteAll(target.number, text, file);
        Flush(target.number, file);
    } catch (...) {
        // Remove a partly written line.
        [[maybe_unused]] const int undone = ftruncate(target.number, before);
        throw;
    }
}

void Files::Replace(const Path& fresh, const Path& file, const Path& backup) {
    // Create a second hard link to the file before it is replaced, so that a complete version exists at every moment.
    const Path draft = Draft(backup);
    // `link` fails if its target exists, so a leftover draft has to go first.
    unlink(draft.c_str());
    Step("link", backup);
    if (link(file.c_str(), draft.c_str()) == 0) {
        Rename(draft, backup);
        unlink(draft.c_str());  // `rename` does nothing if `draft` and `backup` are already links to the same file
    } else if (errno != ENOENT) {
        // Some file systems don't support hard links. If the file can't be read, keep the old backup.
        if (const auto text = ReadIfPossible(file)) Write(backup, *text);
    }
    // `file` is untouched up to here, so a failure in an earlier step leaves it in place. The
    // contents of `fresh` aren't flushed here; that must have happened before, as `Write` does it.
    Rename(fresh, file);
    FlushFolderOf(file);
}

std::vector<Path> Files::List(const Path& folder) {
    std::vector<Path> found;
    Try("list", folder, [&] { AddContents(folder, found); });
    return found;
}

void Files::Copy(const Path& from, const Path& to, bool overwrite) {
    const auto text = Read(from);
    // For `Read`, a missing file is a normal result, but a copy needs its source.
    if (!text) Fail("copy", from, ENOENT);
    if (!overwrite && fs::exists(to)) Fail("copy to", to, EEXIST);
    Write(to, *text);
}

void Files::Delete(const Path& path) {
    Try("delete", path, [&] { return fs::remove_all(path); });
}

DateTime Files::CreationTime(const Path& path) {
    struct statx state {};
    if (statx(AT_FDCWD, path.c_str(), 0, STATX_BTIME | STATX_MTIME, &state) != 0) Fail("look at", path);
    // The returned mask tells whether the file system has supplied the creation time.
    const auto& time = state.stx_mask & STATX_BTIME ? state.stx_btime : state.stx_mtime;
    return DateTime::FromUnixTicks(time.tv_sec * DateTime::SECOND + time.tv_nsec / 100).ToLocal();
}

Path Files::NewTemporaryFolder() {
    // `mkdtemp` replaces the six X in place, so it needs a writable string, which then holds the
    // real name.
    std::string name = fs::temp_directory_path() / "game-XXXXXX";
    if (!mkdtemp(name.data())) Fail("make", name);
    return name;
}

bool Files::CanBeName(std::string_view name) {
    // The limit counts bytes, not characters: an "é" in UTF-8 takes two.
    if (name.empty() || name == "." || name == ".." || name.size() > 255) return false;
    return std::none_of(name.begin(), name.end(), [](char c) { return c == '/' || c == '\\' || c == '\0'; });
}

Path Files::Inside(const Path& folder, const Path& relative) {
    // Normalizing resolves inner "..": "a/../b" becomes "b" and is accepted, while "a/../../b"
    // becomes "../b" and is rejected. An absolute path must be rejected too, since joining it
    // would discard `folder`.
    const Path inner = relative.lexically_normal();
    if (inner.is_absolute() || inner.empty() || *inner.begin() == "..")
        Fail("use", relative, "it is outside of the folder");
    return folder / inner;
}

void Files::SetFaults(std::function<void(std::string_view, const Path&)> answer) {
    faults = std::move(answer);
}
