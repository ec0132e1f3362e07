/*
 * Runs each file operation in the background under a key made from its path, which keeps
 * operations on one file in order. Both kinds of writing go through `Change`, which turns the
 * outcome into a `FileTaskCode`.
 */
#include "sdk/core/save/FileWrapper.h"

void FileWrapper::ReadFileAsync(const Path& path, OnFileReadCallback callback) {
    if (path.empty()) return callback(FileTaskCode::FileNotFound, "");
    using Text = std::optional<std::string>;
    Background::Run(KeyOf(path), [path] { return Files::Read(path); }).Then([callback](const Work<Text>& reading) {
        // Check this before asking for the result, which exists only if reading succeeded.
        if (reading.HasFailed()) return callback(FileTaskCode::Error, "");
        const Text& text = reading.Result();
        // An empty file gives Success with an empty text, but a missing one gives FileNotFound.
        callback(text ? FileTaskCode::Success : FileTaskCode::FileNotFound, text.value_or(""));
    });
}

void FileWrapper::WriteFileAsync(const Path& path, std::string contents, OnFileSavedCallback callback) {
    Change(
        path, [path, contents = std::move(contents)] { Files::Write(path, contents); }, std::move(callback));
}

void FileWrapper::AppendFileAsync(const Path& path, std::string contents, OnFileSavedCallback callback) {
    Change(
        path, [path, contents = std::move(contents)] { Files::Append(path, contents); }, std::move(callback));
}

void FileWrapper::Change(const Path& path, std::function<void()> change, OnFileSavedCallback callback) {
    // This must come before the check of the path, which already calls the callback.
    if (!callback) callback = [](FileTaskCode) {};
    if (path.empty()) return callback(FileTaskCode::FileNotFound);
    Background::Run(KeyOf(path), std::move(change)).Then([callback](const Work<void>& writing) {
        callback(writing.HasFailed() ? FileTaskCode::Error : FileTaskCode::Success);
    });
}
