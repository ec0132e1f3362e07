/*
 * Writes folders into zip archives and unpacks archives from a file or from memory, using libzip.
 * Both ways of unpacking open an `Archive` and pass it to `Extract`, which has `Check` examine the
 * whole list of entries before it writes the first file. Packing builds a draft beside the target
 * and renames it after a successful close. Failures that libzip reports become a `FileError`
 * through `Fail`, and the destructor of `Archive` releases the handle.
 */
#include "engine/system/Zip.h"

#include <zip.h>

#include <chrono>
#include <ctime>
#include <memory>

namespace fs = std::filesystem;

namespace {
constexpr zip_uint64_t MOST_ENTRIES = 1000;  // creating many thousands of files would stop the game for minutes

[[noreturn]] void Fail(const std::string& what, const std::string& reason) {
    throw FileError("Cannot " + what + ": " + reason);
}

struct Archive {
    explicit Archive(zip_t* handle) : handle(handle) {}
    Archive(const Archive&) = delete;
    ~Archive() {
        // Discarding frees the handle without writing changes, so leaving `Pack` by an exception
        // doesn't finish the draft. A copy would free the same handle twice, hence the deleted
        // constructor.
        if (handle) zip_discard(handle);
    }
    std::string Error() const { return zip_strerror(handle); }
    bool Close() {
        // After a failure the handle is still valid, so `Error` can read the reason and the
        // destructor discards it. After a success libzip has freed it, and the null keeps the
        // destructor away.
        if (zip_close(handle) != 0) return false;
        handle = nullptr;
        return true;
    }
    zip_t* handle;
};

struct Entry {
    zip_uint64_t index;
    Path path;
    size_t size;
    time_t time;
    bool isFolder;
};

// Validates all entries before anything is written.
std::vector<Entry> Check(const Archive& archive, const Path& folder, size_t mostBytes) {
    const auto count = zip_uint64_t(zip_get_num_entries(archive.handle, 0));
    if (count > MOST_ENTRIES) Fail("unpack", "it contains too many files");
    std::vector<Entry> entries;
    size_t total = 0;
    for (zip_uint64_t i = 0; i < count; i++) {
        zip_stat_t state;
        if (zip_stat_index(archive.handle, i, 0, &state) != 0) Fail("unpack", archive.Error());
        const std::string_view name = state.name;
        // `total` never exceeds `mostBytes`, so the subtraction can't wrap around, while adding a
        // huge declared size to `total` could. With a limit of 100 and a total of 70, a size of 30
        // passes and 31 fails.
        if (state.size > mostBytes - total) Fail("unpack", "it is too large");
        total += state.size;
        const Entry entry{i, Files::Inside(folder, name), state.size, state.mtime, name.ends_with('/')};
        // `symlink_status` doesn't follow links, so even a link whose target is missing counts as
        // existing. Folders may exist already and are then filled.
        if (!entry.isFolder && fs::exists(fs::symlink_status(entry.path)))
            Fail("unpack", entry.path.filename().string() + " already exists");
        entries.push_back(entry);
    }
    return entries;
}

std::string ReadEntry(const Archive& archive, const Entry& entry) {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive.handle, entry.index, 0),
                                                                  zip_fclose);
    if (!file) Fail("unpack", archive.Error());
    // The size in the archive's header may be wrong. If the file is shorter or longer, the archive counts as damaged.
    std::string bytes(entry.size, '\0');
    size_t length = 0;
    while (length < bytes.size()) {
        const zip_int64_t count = zip_fread(file.get(), bytes.data() + length, bytes.size() - length);
        // A read may return fewer bytes than requested, so the loop goes on. Zero means that the
        // data ended early, and a negative count is a read error.
        if (count <= 0) Fail("unpack", "the archive is damaged");
        length += size_t(count);
    }
    char more;
    // With the declared size read, exactly 0 must follow: 1 means surplus data, -1 an error.
    if (zip_fread(file.get(), &more, 1) != 0) Fail("unpack", "the archive is damaged");
    return bytes;
}

void Extract(const Archive& archive, const Path& folder, size_t mostBytes) {
    // This stays outside the `try`, since a failed check has written nothing that would need
    // deleting.
    const std::vector<Entry> entries = Check(archive, folder, mostBytes);
    std::vector<Path> written;
    try {
        fs::create_directories(folder);
        for (const Entry& entry : entries) {
            if (entry.isFolder) {
                fs::create_directories(entry.path);
                continue;
            }
            // A second entry of the same name would overwrite the first.
            if (fs::exists(entry.path)) Fail("unpack", entry.path.filename().string() + " is in the archive twice");
            // The entry is unpacked completely in memory first, so damaged data is noticed before
            // its file is created.
            Files::Write(entry.path, ReadEntry(archive, entry));
            written.push_back(entry.path);
            // The file clock may count from another epoch than the system clock, so the time must
            // be converted. Failing to set it doesn't stop the unpacking.
            const auto time = std::chrono::file_clock::from_sys(std::chrono::system_clock::from_time_t(entry.time));
            std::error_code ignored;
            fs::last_write_time(entry.path, time, ignored);
        }
    } catch (...) {
        for (const Path& file : written) Files::Delete(file);
        try {
            // Throwing again inside this `try` sorts the current exception by type: file system
            // errors get a readable message, and others pass on unchanged.
            throw;
        } catch (const fs::filesystem_error& error) {
            Fail("unpack", error.code().message());
        }
    }
}
}  // namespace

void Zip::Pack(const Path& folder, const Path& file, const Options& options) {
    std::vector<Path> contents = Files::List(folder);
    // For an empty archive, libzip creates no file, so write its 22 bytes here.
    if (contents.empty() && !options.withFolderName) {
        std::string nothing = "PK\5\6";
        // After the four signature bytes come 18 zeros, which state that there are no entries and
        // no comment.
        nothing.resize(22);
        return Files::Write(file, nothing);
    }
    int error = 0;
    // Write to a temporary file, so that an error leaves no incomplete archive.
    const Path draft = file.string() + ".new";
    // Truncating discards a draft that an earlier failure left behind.
    Archive archive{zip_open(draft.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error)};
    if (!archive.handle) Fail("pack", "the archive cannot be written");
    // Names are relative to this folder. For "saves/one/a.txt" in the folder "saves/one", the
    // entry is "one/a.txt" with the folder's name and "a.txt" without it.
    const Path base = options.withFolderName ? folder.parent_path() : folder;
    if (options.withFolderName) contents.insert(contents.begin(), folder);
    for (const Path& path : contents) {
        // Zip names need forward slashes on every platform, which `generic_string` provides.
        const std::string name = fs::relative(path, base).generic_string();
        if (fs::is_directory(path)) {
            if (zip_dir_add(archive.handle, name.c_str(), ZIP_FL_ENC_UTF_8) < 0) Fail("pack", archive.Error());
            continue;
        }
        // This only refers to the file. libzip reads it in `Close`, so it must still exist then.
        zip_source_t* source = zip_source_file(archive.handle, path.c_str(), 0, -1);
        const zip_int64_t index = zip_file_add(archive.handle, name.c_str(), source, ZIP_FL_ENC_UTF_8);
        if (index < 0) Fail("pack", archive.Error());
        zip_set_file_compression(archive.handle, zip_uint64_t(index), options.level ? ZIP_CM_DEFLATE : ZIP_CM_STORE,
                                 zip_uint32_t(options.level));
    }
    // Compressing and writing happen here, so a full disk shows up now. The rename must wait until
    // this has succeeded.
    if (!archive.Close()) Fail("pack", archive.Error());
    fs::rename(draft, file);
}

void Zip::Unpack(const Path& file, const Path& folder, size_t mostBytes) {
    int error = 0;
    const Archive archive{zip_open(file.c_str(), ZIP_RDONLY, &error)};
    if (!archive.handle) Fail("unpack " + file.filename().string(), "it is not a zip archive");
    Extract(archive, folder, mostBytes);
}

void Zip::UnpackBytes(std::string_view bytes, const Path& folder, size_t mostBytes) {
    zip_error_t error;
    zip_error_init(&error);
    // The 0 means that libzip neither copies nor frees `bytes`. They must stay valid until
    // `archive` is gone, which is at the end of this function.
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, &error);
    const Archive archive{zip_open_from_source(source, ZIP_RDONLY, &error)};
    if (!archive.handle) {
        // An opened archive owns the source and frees it. After a failed opening it still belongs
        // to this function.
        zip_source_free(source);
        Fail("unpack", "it is not a zip archive");
    }
    Extract(archive, folder, mostBytes);
}
