// Reads scene and template files: trees of objects as content/README.md describes them. What it returns stands outside
// every scene, and nothing in it has run yet.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

class TreeReader : public FieldReader {
public:
    // A whole file: its single object, or one that holds all of its "objects".
    static SceneObject* ReadText(std::string_view text, std::string file);

    // In steps, for loading while the game runs: one object of the top level at a time.
    TreeReader(std::string_view text, std::string file);
    ~TreeReader() override;
    int ObjectCount() const;
    void ReadNextObject();
    SceneObject* FirstObject() const { return top->Children().front(); }
    SceneObject* Finish();  // finds the references; nothing may be read after it

    // References are looked for when everything has been read.
    using Assign = std::function<void(SceneObject* target)>;
    void FindLater(std::string path, Assign assign);

private:
    struct Search {
        std::string place, path;
        SceneObject* from;
        Assign assign;
    };

    void CheckNeeds(SceneObject& object);
    void ReadObject(const Json& json, SceneObject* parent);
    void ReadInto(const Json& json, SceneObject& object);
    void ReadComponent(const Json& json, std::string_view kind, SceneObject& object);
    SceneObject* Look(const Search& search) const;

    std::unique_ptr<Json> json;
    int next = 0;
    SceneObject* top;
    SceneObject* current = nullptr;
    std::vector<Search> searches;
};
