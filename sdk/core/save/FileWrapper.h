// Reads and writes files without holding up the frame. What is asked for one file happens in the order of asking, so a
// read finds what was written just before; the callbacks come on the main thread, in a later frame. Only an empty path
// is answered at once, with FileNotFound.
#pragma once

#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "engine/system/JsonText.h"

enum class FileTaskCode { NotCompleted, Success, FileNotFound, Error };

class FileWrapper {
public:
    using OnFileSavedCallback = std::function<void(FileTaskCode)>;
    using OnFileReadCallback = std::function<void(FileTaskCode, const std::string& contents)>;

    // The contents are empty unless it succeeds.
    static void ReadFileAsync(const Path& path, OnFileReadCallback callback);
    // The file is replaced whole, or stays as it was.
    static void WriteFileAsync(const Path& path, std::string contents, OnFileSavedCallback callback = {});
    static void AppendFileAsync(const Path& path, std::string contents, OnFileSavedCallback callback = {});

    // Records as JSON.
    template <class T>
    static void Serialize(const Path& path, T record, OnFileSavedCallback callback) {
        Change(
            path, [path, record = std::move(record)] { Files::Write(path, ToJson(record)); }, std::move(callback));
    }
    // None if there is no such record.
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
