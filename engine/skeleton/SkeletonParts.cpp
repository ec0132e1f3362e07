// Merges a skeleton file with the part files that it includes, as JSON, before it is interpreted.
#include <algorithm>

#include "engine/scene/Assets.h"
#include "engine/skeleton/SkeletonText.h"

namespace {

// Expands short forms: the bone or slot "body" becomes {"name": "body"}, and the list of drawings ["eye", "mane"]
// becomes {"eye": "eye", "mane": "mane"}.
void WriteOut(Json& json) {
    for (const char* list : {"bones", "slots"})
        if (json.contains(list) && json[list].is_array())
            for (Json& element : json[list])
                if (element.is_string()) element = Json{{"name", element}};
    if (!json.contains("skins") || !json["skins"].is_object()) return;
    for (Json& skin : json["skins"]) {
        if (!skin.is_object() || !skin.contains("drawings") || !skin["drawings"].is_array()) continue;
        Json drawings = Json::object();
        for (const Json& name : skin["drawings"])
            if (name.is_string()) drawings[name.get<std::string>()] = name;
        skin["drawings"] = drawings;
    }
}

// Writes `changes` over `base`. Objects are merged, and so are the elements of "bones" and "slots" with the same name.
// Any other value is replaced.
void Merge(Json& base, const Json& changes);

void MergeNamed(Json& base, const Json& changes) {
    for (const Json& change : changes) {
        const auto same = std::find_if(base.begin(), base.end(), [&](const Json& element) {
            return element.is_object() && change.is_object() && element.value("name", "") == change.value("name", "");
        });
        if (same == base.end())
            base.push_back(change);
        else
            Merge(*same, change);
    }
}

void Merge(Json& base, const Json& changes) {
    for (const auto& [name, value] : changes.items()) {
        Json& old = base[name];
        if (old.is_object() && value.is_object())
            Merge(old, value);
        else if (old.is_array() && value.is_array() && (name == "bones" || name == "slots") && !value.empty() &&
                 value[0].is_object())
            MergeNamed(old, value);
        else
            old = value;
    }
}

void AddTo(Json& place, const std::vector<float>& move) {
    for (size_t i = 0; i < move.size(); i++)
        if (place.is_array() && place.size() == move.size() && place[i].is_number())
            place[i] = place[i].get<float>() + move[i];
}

// Moves all bones and drawings by `move`.
void MoveParts(Json& parts, const std::vector<float>& move) {
    if (parts.contains("bones"))
        for (Json& bone : parts["bones"])
            if (bone.contains("at")) AddTo(bone["at"], move);
    if (!parts.contains("skins")) return;
    for (Json& skin : parts["skins"]) {
        if (!skin.contains("drawings")) continue;
        for (Json& drawing : skin["drawings"]) {
            if (drawing.is_string()) drawing = Json{{"picture", drawing}};
            const char* place = drawing.contains("at") ? "at" : "move";
            if (!drawing.contains(place)) drawing[place] = {0, 0};
            AddTo(drawing[place], move);
        }
    }
}

struct PartsText {
    std::string parts;
    std::vector<float> move;
    RECORD(parts, move)
};

Json ReadWithParts(const std::string& file, int depth = 0);

Json ReadParts(const Json& from, FieldReader& reader, int depth) {
    PartsText text;
    if (from.is_string())
        text.parts = from.get<std::string>();
    else
        FieldTraits<PartsText>::Read(text, from, reader);
    Json parts = ReadWithParts("skeletonParts/" + text.parts + ".json", depth + 1);
    if (text.move.size() == 2) MoveParts(parts, text.move);
    return parts;
}

Json ReadWithParts(const std::string& file, int depth) {
    FieldReader reader(FieldReader::Mode::Strict, file);
    Json own = ParseContent(Assets::ReadText(file), reader);
    if (!own.is_object()) reader.Expected("names with values", own);
    if (depth > 8) reader.Fault("the skeleton starts from itself");
    WriteOut(own);
    if (!own.contains("from")) return own;
    const Json from = own["from"].is_array() ? own["from"] : Json::array({own["from"]});
    own.erase("from");
    Json whole = Json::object();
    for (const Json& parts : from) Merge(whole, ReadParts(parts, reader, depth));
    Merge(whole, own);
    return whole;
}

}  // namespace

Json ReadWholeSkeleton(const std::string& file) {
    Json skeleton = ReadWithParts(file);
    if (!skeleton.contains("slots") || !skeleton["slots"].is_array()) return skeleton;
    // A slot that doesn't name its drawing shows the drawing with the slot's own name.
    for (Json& slot : skeleton["slots"])
        if (slot.is_object() && !slot.contains("drawing")) slot["drawing"] = slot.value("name", "");
    return skeleton;
}
