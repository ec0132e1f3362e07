// Reads the object trees of scene and template files; content/README.md describes the format. The objects belong to no
// scene yet, and none of their handlers has run.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

class TreeReader : public FieldReader {
public:
    // Creates the object that the text describes. If the text describes several objects, returns a new parent that
    // contains them.
    static SceneObject* ReadText(std::string_view text, std::string file);

    // Reads a file in steps, one top-level object at a time, so that a scene can load while the game runs.
    TreeReader(std::string_view text, std::string file);
    ~TreeReader() override;
    int ObjectCount() const;
    void ReadNextObject();
    SceneObject* FirstObject() const { return top->Children().front(); }
    SceneObject* Finish();  // resolves the references; call it last

    // Called when the whole file has been read, with the object to which a reference in the file points.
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
