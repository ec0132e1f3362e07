// Reads skeletons. How they are written is told in content/README.md.
#include <algorithm>
#include <cstdio>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/scene/Assets.h"
#include "engine/skeleton/NameList.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/skeleton/SkeletonMesh.h"

namespace {

// Colours of one role, such as the two of a gradient, as "#RRGGBB".
using Palette = std::map<std::string, NameList>;

struct MeshText {
    std::vector<int> grid;
    std::vector<std::string> bones;
    std::vector<Vector2> points;
    std::vector<std::vector<int>> triangles;
    std::vector<std::map<std::string, float>> weights;
    RECORD(grid, bones, points, triangles, weights)
};

struct DrawingText {
    std::string picture;
    std::vector<float> at, move;
    float turn = 0;
    Vector2 scale{1};
    Color color;
    Palette colors;
    MeshText mesh;
    RECORD(picture, at, move, turn, scale, color, colors, mesh)
};

// Either the whole record or just the picture.
struct DrawingEntry {
    DrawingText text;
};

struct BoneText {
    std::string name, parent;
    Vector2 at{0};
    float turn = 0;
    Vector2 scale{1};
    RECORD(name, parent, at, turn, scale)
};

struct SlotText {
    std::string name, bone, drawing;
    Color color, dark{0, 0, 0, 1};
    RECORD(name, bone, drawing, color, dark)
};

}  // namespace

template <>
struct FieldTraits<DrawingEntry> {
    static void Read(DrawingEntry& entry, const Json& json, FieldReader& reader) {
        if (json.is_string())
            entry.text.picture = json.get<std::string>();
        else
            FieldTraits<DrawingText>::Read(entry.text, json, reader);
    }
    static void Write(const DrawingEntry&, Json&) {}
};

namespace {

struct SkinText {
    NameList from;
    Palette colors;
    std::map<std::string, DrawingEntry> drawings;
    RECORD(from, colors, drawings)
};

struct SkeletonText {
    NameList from;
    std::string pictures;
    std::vector<std::string> animations;
    float blend = 0.2f;
    std::vector<BoneText> bones;
    std::vector<SlotText> slots;
    std::map<std::string, SkinText> skins;
    RECORD(from, pictures, animations, blend, bones, slots, skins)
};

// --- Starting from other files

// "body" is short for {"name": "body"}, and so is the list of drawings that are named like their pictures.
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

// Puts parts elsewhere on the sheet, with their bones.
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
    if (depth > 8) reader.Fault("it starts from itself");
    WriteOut(own);
    if (!own.contains("from")) return own;
    const Json from = own["from"].is_array() ? own["from"] : Json::array({own["from"]});
    own.erase("from");
    Json whole = Json::object();
    for (const Json& parts : from) Merge(whole, ReadParts(parts, reader, depth));
    Merge(whole, own);
    return whole;
}

// --- Pictures

std::string UpperCase(std::string text) {
    for (char& letter : text)
        if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    return text;
}

// The picture's text with each of the first colours turned into the second one.
std::string Recolored(const std::string& svg, const std::map<std::string, std::string>& colors) {
    std::string text = svg;
    for (size_t at = text.find('#'); at != text.npos; at = text.find('#', at + 1)) {
        const auto other = colors.find(UpperCase(text.substr(at, 7)));
        if (other != colors.end()) text.replace(at, 7, other->second);
    }
    return text;
}

// Where the picture was drawn on the sheet, from its viewBox. Up is positive here and negative there.
std::optional<Rect> PlaceOnSheet(const std::string& svg) {
    const size_t at = svg.find("viewBox=");
    float x, y, width, height;
    if (at == svg.npos || std::sscanf(svg.c_str() + at + 9, "%f%*[ ,]%f%*[ ,]%f%*[ ,]%f", &x, &y, &width, &height) != 4)
        return {};
    return Rect{x, -y - height, width, height};
}

// --- Building

class SkeletonBuilder {
public:
    SkeletonBuilder(SkeletonText& text, const std::string& path, SkeletonData& data, FieldReader& reader)
        : text(text), data(data), reader(reader) {
        folder = "pictures/" + (text.pictures.empty() ? path.substr(path.find('/') + 1) : text.pictures) + "/";
    }

    void Build() {
        data.blend = text.blend;
        data.animations = text.animations;
        for (const BoneText& bone : text.bones) AddBone(bone);
        if (data.bones.empty()) reader.Fault("a skeleton needs bones");
        for (const SlotText& slot : text.slots) AddSlot(slot);
        for (const auto& [name, skin] : text.skins) AddSkin(name);
        for (const std::string& file : text.animations) {
            const auto clips = Assets::Load<SkeletonAnimations>(file);
            if (!clips) reader.Fault("there are no clips in animations/" + file + ".json");
            data.AddClips(*clips);
        }
    }

private:
    struct SkinSource {
        std::map<std::string, DrawingText> drawings;
        Palette drawn, wanted;  // the colours in the pictures, and those to be seen
    };

    void AddBone(const BoneText& bone) {
        FieldReader::Step step(reader, "bones > " + bone.name);
        if (bone.name.empty() || data.Bone(bone.name) >= 0) reader.Fault("each bone needs a name of its own");
        const int parent = data.bones.empty() ? -1 : bone.parent.empty() ? 0 : FindBone(bone.parent);
        const Placement onSheet = Placement::Of(bone.at, bone.turn, bone.scale);
        if (parent < 0) {
            data.bones.push_back({bone.name, parent, bone.at, bone.turn, bone.scale});
            sheet.push_back(onSheet);
            return;
        }
        // Turns and places are told on the sheet, sizes come with the parent.
        const Placement& above = sheet[parent];
        const Vector2 at = above.Inverse() * bone.at;
        const float turn = bone.turn - above.Degrees();
        data.bones.push_back({bone.name, parent, at, turn, bone.scale});
        sheet.push_back(above * Placement::Of(at, turn, bone.scale));
    }

    void AddSlot(const SlotText& slot) {
        FieldReader::Step step(reader, "slots > " + slot.name);
        if (slot.name.empty() || data.Slot(slot.name) >= 0) reader.Fault("each slot needs a name of its own");
        const int bone = FindBone(slot.bone.empty() ? slot.name : slot.bone);
        data.slots.push_back({slot.name, bone, slot.drawing, slot.color, slot.dark});
    }

    int FindBone(const std::string& name) {
        const int bone = data.Bone(name);
        if (bone < 0) reader.Fault("there is no bone \"" + name + "\"" + (data.slots.empty() ? " before it" : ""));
        return bone;
    }

    SkinSource SourceOf(const std::string& name, int depth = 0) {
        const auto found = text.skins.find(name);
        if (found == text.skins.end()) reader.Fault("there is no skin \"" + name + "\" to start from");
        if (depth > 8) reader.Fault("it starts from itself");
        const SkinText& skin = found->second;
        SkinSource source;
        for (const std::string& from : skin.from.names) {
            SkinSource base = SourceOf(from, depth + 1);
            for (auto& [drawing, entry] : base.drawings) source.drawings[drawing] = std::move(entry);
            for (auto& [role, colors] : base.drawn) source.drawn[role] = colors;
            for (auto& [role, colors] : base.wanted) source.wanted[role] = colors;
        }
        for (const auto& [drawing, entry] : skin.drawings) source.drawings[drawing] = entry.text;
        if (skin.from.names.empty()) source.drawn = skin.colors;
        Recolor(source.wanted, source.drawn, skin.colors);
        return source;
    }

    void Recolor(Palette& wanted, const Palette& drawn, const Palette& changes) {
        for (const auto& [role, colors] : changes) {
            const auto first = drawn.find(role);
            if (first == drawn.end())
                reader.Fault("no colour has the role \"" + role + "\" in the skin it starts from");
            if (first->second.names.size() != colors.names.size())
                reader.Fault("\"" + role + "\" has " + std::to_string(first->second.names.size()) + " colours");
            wanted[role] = colors;
        }
    }

    void AddSkin(const std::string& name) {
        FieldReader::Step step(reader, "skins > " + name);
        auto skin = std::make_shared<Skin>(name);
        const SkinSource source = SourceOf(name);
        for (const auto& [key, drawing] : source.drawings) {
            FieldReader::Step inDrawing(reader, key);
            const std::string slotName = key.substr(0, key.find('/'));
            const int slot = data.Slot(slotName);
            if (slot < 0) reader.Fault("there is no slot \"" + slotName + "\"");
            Palette wanted = source.wanted;
            Recolor(wanted, source.drawn, drawing.colors);
            skin->Set(slot, key.substr(key.find('/') + 1), Draw(drawing, slot, source.drawn, wanted));
        }
        data.skins.push_back(skin);
    }

    std::shared_ptr<SkinDrawing> Draw(const DrawingText& text, int slot, const Palette& drawn, const Palette& wanted) {
        const std::string& svg = TextOf(text.picture);
        auto drawing = std::make_shared<SkinDrawing>();
        drawing->picture = PictureOf(Recolored(svg, ColorTable(drawn, wanted)));
        if (!drawing->picture) reader.Fault(folder + text.picture + ".svg is no picture");
        drawing->color = text.color;

        const Vector2 size = drawing->picture->Size();
        const Rect area = PlaceOnSheet(svg).value_or(Rect{0, 0, size.x, size.y});
        if (glm::distance(area.Size(), size) > 1)
            reader.Fault(folder + text.picture + ".svg needs the width and height of its viewBox");
        const Vector2 middle = (text.at.empty() ? area.Center() : Point(text.at)) + Point(text.move);
        const Placement place = Placement::Of(middle, text.turn, text.scale);
        if (text.mesh.grid.empty() && text.mesh.points.empty()) {
            drawing->place = sheet[data.slots[slot].bone].Inverse() * place;
        } else {
            FieldReader::Step step(reader, "mesh");
            drawing->mesh = Shape(text.mesh, area, place, slot);
        }
        return drawing;
    }

    Vector2 Point(const std::vector<float>& numbers) {
        if (numbers.size() != 2 && !numbers.empty()) reader.Fault("a place is [x, y]");
        return numbers.empty() ? Vector2(0) : Vector2(numbers[0], numbers[1]);
    }

    const std::string& TextOf(const std::string& picture) {
        const auto known = svgs.find(picture);
        if (known != svgs.end()) return known->second;
        return svgs[picture] = Assets::ReadText(folder + picture + ".svg");
    }

    // What looks the same is one picture.
    std::shared_ptr<Artwork> PictureOf(std::string svg) {
        auto& picture = pictures[svg];
        if (!picture) picture = Artwork::FromSvg(std::move(svg));
        return picture;
    }

    std::map<std::string, std::string> ColorTable(const Palette& drawn, const Palette& wanted) {
        std::map<std::string, std::string> table;
        for (const auto& [role, colors] : drawn)
            for (size_t i = 0; i < colors.names.size(); i++) {
                const std::string& color = colors.names[i];
                const std::string& other = wanted.at(role).names[i];
                if (color.size() != 7 || other.size() != 7 || color[0] != '#' || other[0] != '#')
                    reader.Fault("colours of a role are written as \"#RRGGBB\"");
                if (!table.emplace(UpperCase(color), other).second)
                    reader.Fault(color + " has two roles; a colour in the pictures may have one");
            }
        return table;
    }

    // --- Meshes

    std::shared_ptr<MeshShape> Shape(const MeshText& mesh, const Rect& area, const Placement& place, int slot) {
        auto shape = std::make_shared<MeshShape>();
        std::vector<Vector2> points = mesh.points;
        for (const auto& triangle : mesh.triangles) {
            if (triangle.size() != 3) reader.Fault("a triangle has three points");
            for (int point : triangle) {
                if (point < 0 || point >= int(points.size()))
                    reader.Fault("there is no point " + std::to_string(point));
                shape->triangles.push_back(uint16_t(point));
            }
        }
        if (!mesh.grid.empty()) points = Grid(mesh.grid, area, shape->triangles);
        if (!mesh.weights.empty() && mesh.weights.size() != points.size()) reader.Fault("each point needs its weights");

        for (size_t i = 0; i < points.size(); i++) {
            const Vector2 onSheet = place * (points[i] - area.Center());
            const auto weights = !mesh.weights.empty() ? mesh.weights[i]
                                 : !mesh.bones.empty() ? Nearness(mesh.bones, onSheet)
                                                       : Weights{{data.bones[data.slots[slot].bone].name, 1.f}};
            float sum = 0;
            for (const auto& [bone, weight] : weights) sum += weight;
            if (sum <= 0) reader.Fault("the weights of a point must add up to more than 0");
            shape->points.push_back(
                {(points[i] - area.Min()) / area.Size(), int(shape->pulls.size()), int(weights.size())});
            for (const auto& [name, weight] : weights) {
                const int bone = FindBone(name);
                shape->pulls.push_back({bone, weight / sum, sheet[bone].Inverse() * onSheet});
            }
        }
        return shape;
    }

    std::vector<Vector2> Grid(const std::vector<int>& grid, const Rect& area, std::vector<uint16_t>& triangles) {
        if (grid.size() != 2 || grid[0] < 1 || grid[1] < 1 || grid[0] * grid[1] > 1000)
            reader.Fault("a grid is [columns, rows]");
        const int columns = grid[0], rows = grid[1];
        std::vector<Vector2> points;
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
                points.push_back(area.Min() + area.Size() * Vector2(float(column) / columns, float(row) / rows));
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) {
                const int corner = row * (columns + 1) + column, above = corner + columns + 1;
                for (int point : {corner, corner + 1, above, above, corner + 1, above + 1})
                    triangles.push_back(uint16_t(point));
            }
        return points;
    }

    using Weights = std::map<std::string, float>;

    // Along the chain of bones a point belongs to the two between which it lies.
    Weights Nearness(const std::vector<std::string>& chain, Vector2 point) {
        Weights weights{{chain[0], 1.f}};
        float nearest = INFINITY;
        for (size_t i = 0; i + 1 < chain.size(); i++) {
            const Vector2 from = sheet[FindBone(chain[i])].at, way = sheet[FindBone(chain[i + 1])].at - from;
            const float share = std::clamp(glm::dot(point - from, way) / std::max(glm::dot(way, way), 1e-6f), 0.f, 1.f);
            const float distance = glm::distance(point, from + way * share);
            if (distance >= nearest) continue;
            nearest = distance;
            const float smooth = share * share * (3 - 2 * share);
            weights = {{chain[i], 1 - smooth}, {chain[i + 1], smooth}};
        }
        return weights;
    }

    SkeletonText& text;
    SkeletonData& data;
    FieldReader& reader;
    std::string folder;
    std::vector<Placement> sheet;  // of the bones
    std::map<std::string, std::string> svgs;
    std::map<std::string, std::shared_ptr<Artwork>> pictures;
};

}  // namespace

std::shared_ptr<SkeletonData> SkeletonData::FromFile(const std::string& path) {
    const std::string file = path + ".json";
    FieldReader reader(FieldReader::Mode::Strict, file);
    Json json = ReadWithParts(file);
    // A slot that says nothing shows the drawing that has its name.
    if (json.contains("slots") && json["slots"].is_array())
        for (Json& slot : json["slots"])
            if (slot.is_object() && !slot.contains("drawing")) slot["drawing"] = slot.value("name", "");
    SkeletonText text;
    FieldTraits<SkeletonText>::Read(text, json, reader);
    auto data = std::make_shared<SkeletonData>();
    data->name = path.substr(path.find('/') + 1);
    SkeletonBuilder(text, path, *data, reader).Build();
    data->extents = SkeletonMesh::ExtentsOf(data);
    return data;
}
