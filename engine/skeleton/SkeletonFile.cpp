// Reads skeleton files. content/README.md describes their format.
#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/scene/Assets.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/skeleton/SkeletonMesh.h"
#include "engine/skeleton/SkeletonText.h"
#include "engine/skeleton/SkinPictures.h"

namespace {

// The colours of each role, such as "mane", written "#RRGGBB". A role can have several colours, such as those of a
// gradient.
using Palette = std::map<std::string, NameList>;

// The shape comes either from a grid or from a list of points with triangles. `bones` is a chain
// whose weights are computed, and is used only if `weights` is empty.
struct MeshText {
    std::vector<int> grid;
    std::vector<std::string> bones;
    std::vector<Vector2> points;
    std::vector<std::vector<int>> triangles;
    std::vector<std::map<std::string, float>> weights;
    RECORD(grid, bones, points, triangles, weights)
};

// `at` is a list, so that a missing place can be told from [0, 0]: without it, the drawing stays
// at its pivot on the sheet. `move` is added in both cases.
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

// A drawing in a skeleton file: a complete record, or only the name of the image.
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

// A specialization can't be declared inside the unnamed namespace, so that namespace is closed
// here and opened again below. It has to come before `SkinText`, which holds such entries.
template <>
struct FieldTraits<DrawingEntry> {
    // A separate type is needed for the short form, because the complete record is still read by
    // the traits of `DrawingText`.
    static void Read(DrawingEntry& entry, const Json& json, FieldReader& reader) {
        if (json.is_string())
            entry.text.picture = json.get<std::string>();
        else
            FieldTraits<DrawingText>::Read(entry.text, json, reader);
    }
    static void Write(const DrawingEntry&, Json&) {}
};

namespace {

// In a skin without `from`, `colors` lists the colours found in the images. In a skin that starts
// from another, it lists replacements for them. The keys of `drawings` are a slot name, optionally
// followed by a slash and the name of the drawing.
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

// Turns the parsed text into the finished skeleton data. While the bones are added, it also
// records where each one lies on the sheet; drawings and meshes are later converted from sheet
// coordinates to bone coordinates with that. The code after a `Fault` uses the value as if the
// check had passed, so it relies on `Fault` not returning.
class SkeletonBuilder {
public:
    SkeletonBuilder(SkeletonText& text, const std::string& path, SkeletonData& data, FieldReader& reader)
        : text(text),
          data(data),
          reader(reader),
          pictures("pictures/" + (text.pictures.empty() ? path.substr(path.find('/') + 1) : text.pictures) + "/",
                   reader) {}

    // The order matters: slots look up bones, skins need the slots and the bones' places on the
    // sheet, and `AddClips` computes indices that depend on the number of bones.
    void Build() {
        data.blend = text.blend;
        data.animations = text.animations;
        for (const BoneText& bone : text.bones) AddBone(bone);
        if (data.bones.empty()) reader.Fault("a skeleton needs bones");
        for (const SlotText& slot : text.slots) AddSlot(slot);
        // Skins are added in the order of their names, not of the file. That does no harm to skins
        // that start from others, since `SourceOf` reads the text and not the finished skins.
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
        Palette drawn, wanted;  // the colours in the SVG files, and those that replace them
    };

    void AddBone(const BoneText& bone) {
        FieldReader::Step step(reader, "bones > " + bone.name);
        // Names must be unique because lookups return the first match, which would hide a second
        // bone of the same name.
        if (bone.name.empty() || data.Bone(bone.name) >= 0) reader.Fault("each bone needs a name of its own");
        // The first bone becomes the root, and a bone without a parent hangs from it. `FindBone`
        // sees only the bones added so far, which keeps a parent's index below that of its
        // children.
        const int parent = data.bones.empty() ? -1 : bone.parent.empty() ? 0 : FindBone(bone.parent);
        const Placement onSheet = Placement::Of(bone.at, bone.turn, bone.scale);
        if (parent < 0) {
            data.bones.push_back({bone.name, parent, bone.at, bone.turn, bone.scale});
            sheet.push_back(onSheet);
            return;
        }
        // The file gives a bone's position and rotation relative to the whole drawing. Convert them, so that they are
        // relative to the parent bone, as the scale already is in the file.
        const Placement& above = sheet[parent];
        // With a parent at (0, 100) turned by 90 degrees, a bone at (0, 150) on the sheet gets the
        // relative place (50, 0). If its turn is also 90, the relative turn is 0.
        const Vector2 at = above.Inverse() * bone.at;
        const float turn = bone.turn - above.Degrees();
        data.bones.push_back({bone.name, parent, at, turn, bone.scale});
        // Recomputed from the relative values, so that it includes the parent's scale. Entries of
        // `sheet` must stay in step with `data.bones`.
        sheet.push_back(above * Placement::Of(at, turn, bone.scale));
    }

    void AddSlot(const SlotText& slot) {
        FieldReader::Step step(reader, "slots > " + slot.name);
        if (slot.name.empty() || data.Slot(slot.name) >= 0) reader.Fault("each slot needs a name of its own");
        // A slot that names no bone belongs to the bone with the slot's own name.
        const int bone = FindBone(slot.bone.empty() ? slot.name : slot.bone);
        data.slots.push_back({slot.name, bone, slot.drawing, slot.color, slot.dark});
    }

    int FindBone(const std::string& name) {
        const int bone = data.Bone(name);
        if (bone < 0) reader.Fault("there is no bone \"" + name + "\"" + (data.slots.empty() ? " before it" : ""));
        return bone;
    }

    // Collects a skin's drawings and colours, including those of the skins it starts from. Later
    // entries in `from` override earlier ones, and the skin's own entries override them all. Each
    // role in `drawn` also ends up in `wanted` with the same number of colours, which `ColorTable`
    // relies on.
    SkinSource SourceOf(const std::string& name, int depth = 0) {
        const auto found = text.skins.find(name);
        if (found == text.skins.end()) reader.Fault("there is no skin \"" + name + "\" to start from");
        // The depth limit ends the recursion when skins refer to each other in a circle. It also
        // refuses a chain of more than nine skins.
        if (depth > 8) reader.Fault("the skin \"" + name + "\" starts from itself");
        const SkinText& skin = found->second;
        SkinSource source;
        for (const std::string& from : skin.from.names) {
            SkinSource base = SourceOf(from, depth + 1);
            for (auto& [drawing, entry] : base.drawings) source.drawings[drawing] = std::move(entry);
            for (auto& [role, colors] : base.drawn) source.drawn[role] = colors;
            for (auto& [role, colors] : base.wanted) source.wanted[role] = colors;
        }
        for (const auto& [drawing, entry] : skin.drawings) source.drawings[drawing] = entry.text;
        // Only a skin that starts from nothing defines which colours the images contain. `Recolor`
        // then sets each of its roles to its own colours, so nothing changes until a later skin
        // replaces them.
        if (skin.from.names.empty()) source.drawn = skin.colors;
        Recolor(source.wanted, source.drawn, skin.colors);
        return source;
    }

    void Recolor(Palette& wanted, const Palette& drawn, const Palette& changes) {
        for (const auto& [role, colors] : changes) {
            const auto first = drawn.find(role);
            if (first == drawn.end()) reader.Fault("the skin that this one starts from has no role \"" + role + "\"");
            // Colours are replaced by position, so a role with two colours needs exactly two
            // replacements.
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
            // The key "head/blink" gives slot "head" and drawing "blink". Without a slash, `find`
            // returns `npos`, and `npos + 1` wraps to 0, so "head" is both the slot and the
            // drawing.
            const std::string slotName = key.substr(0, key.find('/'));
            const int slot = data.Slot(slotName);
            if (slot < 0) reader.Fault("there is no slot \"" + slotName + "\"");
            // Uses a copy, so that the colours of one drawing don't carry over to the next.
            Palette wanted = source.wanted;
            Recolor(wanted, source.drawn, drawing.colors);
            skin->Set(slot, key.substr(key.find('/') + 1), Draw(drawing, slot, source.drawn, wanted));
        }
        data.skins.push_back(skin);
    }

    std::shared_ptr<SkinDrawing> Draw(const DrawingText& text, int slot, const Palette& drawn, const Palette& wanted) {
        auto drawing = std::make_shared<SkinDrawing>();
        drawing->picture = pictures.Load(text.picture, ColorTable(drawn, wanted));
        drawing->color = text.color;

        const Rect area = pictures.OnSheet(text.picture);
        // Compares the image's size with its area on the sheet and accepts a difference of up to
        // 1, which leaves room for rounding.
        if (glm::distance(area.Size(), drawing->picture->Size()) > 1)
            reader.Fault(text.picture + ".svg needs the width and height of its viewBox");
        const Vector2 pivot = area.Min() + drawing->picture->Pivot();
        const Vector2 middle = (text.at.empty() ? pivot : Point(text.at)) + Point(text.move);
        const Placement place = Placement::Of(middle, text.turn, text.scale);
        if (text.mesh.grid.empty() && text.mesh.points.empty()) {
            // Multiplying the bone's place on the sheet by this one gives `place` again, so the
            // drawing lies where the file puts it while the bones are in the set-up pose.
            drawing->place = sheet[data.slots[slot].bone].Inverse() * place;
        } else {
            FieldReader::Step step(reader, "mesh");
            // Mesh points are in sheet coordinates, so the pivot is moved to the origin before
            // turning and scaling. With the pivot at (10, 20) and a `move` of [5, 0], the point
            // (10, 20) ends up at (15, 20).
            drawing->mesh = Shape(text.mesh, area, place * Placement{.at = -pivot}, slot);
        }
        return drawing;
    }

    Vector2 Point(const std::vector<float>& numbers) {
        if (numbers.size() != 2 && !numbers.empty()) reader.Fault("a place is [x, y]");
        return numbers.empty() ? Vector2(0) : Vector2(numbers[0], numbers[1]);
    }

    std::map<std::string, std::string> ColorTable(const Palette& drawn, const Palette& wanted) {
        // Maps each colour in the images to its replacement. The keys are in upper case, so
        // "#ffaa00" and "#FFAA00" count as the same colour, and a second entry for it is a fault
        // even within one role.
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
        // A grid replaces the listed points and appends its own triangles.
        if (!mesh.grid.empty()) points = Grid(mesh.grid, area, shape->triangles);
        if (!mesh.weights.empty() && mesh.weights.size() != points.size()) reader.Fault("each point needs its weights");

        for (size_t i = 0; i < points.size(); i++) {
            // The influence on a point is chosen in this order: its own weights, then its nearness
            // to the chain of bones, and otherwise the slot's bone alone.
            const Vector2 onSheet = place * points[i];
            const auto weights = !mesh.weights.empty() ? mesh.weights[i]
                                 : !mesh.bones.empty() ? Nearness(mesh.bones, onSheet)
                                                       : Weights{{data.bones[data.slots[slot].bone].name, 1.f}};
            float sum = 0;
            for (const auto& [bone, weight] : weights) sum += weight;
            // The sum is a divisor below. Weights of 3 and 1 become shares of 0.75 and 0.25.
            if (sum <= 0) reader.Fault("the weights of a point must add up to more than 0");
            // Stores the point as a fraction of the image area, then the index of its first pull
            // and the number of pulls. This must happen before the pulls are added, while their
            // current count is still that first index.
            shape->points.push_back(
                {(points[i] - area.Min()) / area.Size(), int(shape->pulls.size()), int(weights.size())});
            for (const auto& [name, weight] : weights) {
                const int bone = FindBone(name);
                // Each pull keeps the point in the coordinates of its bone. In the set-up pose
                // every bone puts it back at the same spot, and since the shares add up to 1, so
                // does their sum.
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
        // There is one more point than cells in each direction, stored row by row.
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
                points.push_back(area.Min() + area.Size() * Vector2(float(column) / columns, float(row) / rows));
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) {
                // With 2 columns and 1 row, the second cell has corner 1 and above 4, which makes
                // the triangles 1, 2, 4 and 4, 2, 5. Both share the edge from 2 to 4.
                const int corner = row * (columns + 1) + column, above = corner + columns + 1;
                for (int point : {corner, corner + 1, above, above, corner + 1, above + 1})
                    triangles.push_back(uint16_t(point));
            }
        return points;
    }

    using Weights = std::map<std::string, float>;

    // Returns how strongly each bone of a chain moves this point of a bending image. Only the two bones next to the
    // point have an influence.
    Weights Nearness(const std::vector<std::string>& chain, Vector2 point) {
        // A chain of a single bone never enters the loop, so that bone moves the point alone.
        Weights weights{{chain[0], 1.f}};
        float nearest = INFINITY;
        for (size_t i = 0; i + 1 < chain.size(); i++) {
            const Vector2 from = sheet[FindBone(chain[i])].at, along = sheet[FindBone(chain[i + 1])].at - from;
            // The share tells how far along the line between the two bones the point lies, from 0
            // to 1. The lower limit of the divisor avoids dividing by zero when both bones are at
            // the same place.
            const float share =
                std::clamp(glm::dot(point - from, along) / std::max(glm::dot(along, along), 1e-6f), 0.f, 1.f);
            const float distance = glm::distance(point, from + along * share);
            if (distance >= nearest) continue;
            nearest = distance;
            // Smooths the change of influence near the bones. A share of 0.25 becomes about 0.16,
            // so the first bone keeps about 0.84; at 0.5 both have half.
            const float smooth = share * share * (3 - 2 * share);
            weights = {{chain[i], 1 - smooth}, {chain[i + 1], smooth}};
        }
        return weights;
    }

    SkeletonText& text;
    SkeletonData& data;
    FieldReader& reader;
    SkinPictures pictures;
    // Has the same indices as `data.bones` and describes the set-up pose.
    std::vector<Placement> sheet;  // each bone's transform in the coordinates of the skeleton
};

}  // namespace

std::shared_ptr<SkeletonData> SkeletonData::FromFile(const std::string& path) {
    const std::string file = path + ".json";
    FieldReader reader(FieldReader::Mode::Strict, file);
    SkeletonText text;
    FieldTraits<SkeletonText>::Read(text, ReadWholeSkeleton(file), reader);
    auto data = std::make_shared<SkeletonData>();
    // For "skeletons/cat" the name is "cat". The builder also takes the folder of images from the
    // path, here "pictures/cat/", unless the file names another.
    data->name = path.substr(path.find('/') + 1);
    // The builder keeps references to `text`, `*data` and `reader`, so it must not outlive this
    // function. The extents are computed afterwards, from the finished skeleton.
    SkeletonBuilder(text, path, *data, reader).Build();
    data->extents = SkeletonMesh::ExtentsOf(data);
    return data;
}
