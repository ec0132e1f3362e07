// Loads the files of `content/` by their path: sprites, sounds, data, texts. Each file is loaded once and shared by all
// callers. `ReleaseUnused` frees the assets to which nothing refers any more.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/Fields.h"

class Assets {
public:
    // Loads an asset, such as the sound "Toys/Swing". If the file is missing or damaged, logs this once and returns
    // null. The asset's class `T` must declare these members:
    //
    //     static constexpr std::string_view FOLDER = "sounds";
    //     static std::shared_ptr<T> FromFile(const std::string& path);  // such as "sounds/Toys/Swing"
    template <class T>
    static std::shared_ptr<T> Load(std::string_view path) {
        return std::static_pointer_cast<T>(
            Load(T::FOLDER, path, [](const std::string& file) -> std::shared_ptr<void> { return T::FromFile(file); }));
    }
    // All assets of one class in a folder and its subfolders, sorted by path.
    template <class T>
    static std::vector<std::shared_ptr<T>> LoadAll(std::string_view folder) {
        std::vector<std::shared_ptr<T>> found;
        for (const std::string& path : Names(T::FOLDER, folder))
            if (auto one = Load<T>(path)) found.push_back(one);
        return found;
    }
    static void ReleaseUnused();

    // Lists all files in a folder and its subfolders, sorted, as paths that `Load` accepts. `kind` is the main folder
    // for one class of assets, such as "sounds".
    static std::vector<std::string> Names(std::string_view kind, std::string_view folder = "");
    static std::string ReadText(const std::string& file);  // relative to the content folder; throws ContentError
    static bool Exists(const std::string& file);

    static const std::string& Folder();
    static void SetFolder(std::string folder);  // call it once, before anything is loaded

private:
    using Reader = std::shared_ptr<void> (*)(const std::string& path);
    static std::shared_ptr<void> Load(std::string_view kind, std::string_view path, Reader read);
};

// Base class for the contents of a data file in `data/`, such as prices or a list of moves:
// `struct Prices : DataFile<Prices> { int swing = 10; RECORD(swing) };`
// All scenes share the loaded object. Code may change its values; the next start of the game reads the file again.
template <class T>
struct DataFile {
    static constexpr std::string_view FOLDER = "data";
    static std::shared_ptr<T> FromFile(const std::string& path) {
        auto data = std::make_shared<T>();
        FieldReader reader(FieldReader::Mode::Strict, path + ".json");
        ReadRecordText(Assets::ReadText(path + ".json"), reader,
                       [&](FieldVisitor& visitor) { data->VisitFields(visitor); });
        return data;
    }
};

// In a scene file an asset is written as its path; an empty text means no asset.
template <class T>
requires requires {
    T::FOLDER;
}
struct FieldTraits<std::shared_ptr<T>> {
    static void Read(std::shared_ptr<T>& value, const Json& json, FieldReader& reader) {
        std::string path;
        if (!JsonValue::ReadText(json, path)) return reader.Expected("a path of " + std::string(T::FOLDER), json);
        value = path.empty() ? nullptr : Assets::Load<T>(path);
        if (!value && !path.empty())
            reader.Fault("\"" + path + "\" is missing or damaged in " + std::string(T::FOLDER));
    }
    static void Write(const std::shared_ptr<T>& value, Json& json) { JsonValue::Write(json, value ? "asset" : ""); }
};
