// Reads and writes files in the background. Operations on the same file run in the order of the calls, so a read finds
// what was written before it. The callbacks are called on the main thread in a later frame. Only if the path is empty,
// the callback is called immediately, with FileNotFound.
#pragma once

#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "engine/system/JsonText.h"

enum class FileTaskCode { NotCompleted, Success, FileNotFound, Error };

class FileWrapper {
public:
    using OnFileSavedCallback = std::function<void(FileTaskCode)>;
    using OnFileReadCallback = std::function<void(FileTaskCode, const std::string& contents)>;

    // The callback receives an empty text unless the code is Success.
    static void ReadFileAsync(const Path& path, OnFileReadCallback callback);
    // If writing fails, the file stays as it was.
    static void WriteFileAsync(const Path& path, std::string contents, OnFileSavedCallback callback = {});
    static void AppendFileAsync(const Path& path, std::string contents, OnFileSavedCallback callback = {});

    // Saves a record as JSON.
    template <class T>
    static void Serialize(const Path& path, T record, OnFileSavedCallback callback) {
        Change(
            path, [path, record = std::move(record)] { Files::Write(path, ToJson(record)); }, std::move(callback));
    }
    // Reads a record that `Serialize` has saved. The callback receives `nullopt` if the file can't be read or contains
    // something else.
    template <class T>
    static void Deserialize(const Path& path, std::function<void(std::optional<T>)> callback) {
        ReadFileAsync(path, [path, callback](FileTaskCode code, const std::string& text) {
            if (code != FileTaskCode::Success) return callback(std::nullopt);
            Background::Run(KeyOf(path), [text] { return FromJson<T>(text); }).Then([callback](const Work<T>& parsing) {
                callback(parsing.HasFailed() ? std::nullopt : std::optional<T>(parsing.Result()));
            });
        });
    }

private:
    static std::string KeyOf(const Path& path) { return "file " + path.string(); }
    static void Change(const Path& path, std::function<void()> change, OnFileSavedCallback callback);
};
