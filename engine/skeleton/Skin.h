// A skin of a skeleton: the drawings for its slots, by slot and name. Skins come with a skeleton or are created by
// code. Skeletons may share a skin, and a change then affects all of them.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Artwork.h"
#include "engine/draw/Material.h"
#include "engine/skeleton/Placement.h"

// A grid of triangles that bends with several bones.
struct MeshShape {
    struct Pull {
        int bone = 0;
        float weight = 1;
        Vector2 at{0};  // relative to the bone
    };
    struct Point {
        Vector2 texturePoint;
        int firstPull = 0, pulls = 0;
    };
    std::vector<Point> points;
    std::vector<Pull> pulls;
    std::vector<uint16_t> triangles;
};

struct SkinDrawing {
    std::shared_ptr<Artwork> picture;
    std::shared_ptr<Material> material;  // null: the skeleton's material
    Color color = WHITE;
    Placement place;                        // transform of the image's pivot, relative to the slot's bone
    std::shared_ptr<const MeshShape> mesh;  // null if the image doesn't bend
    // Added to the texture coordinates of `mesh`, so that a replaced image keeps its pivot at the same place.
    Vector2 textureShift{0};

    // A copy that can be changed without affecting other skins.
    std::shared_ptr<SkinDrawing> Copy() const { return std::make_shared<SkinDrawing>(*this); }
    // A copy that shows another image, with its pivot at the same place. If there is a mesh, the new image is stretched
    // over it.
    std::shared_ptr<SkinDrawing> Showing(std::shared_ptr<Artwork> picture, std::shared_ptr<Material> material) const;
};

class Skin {
public:
    struct Entry {
        int slot = 0;
        std::string name;
        std::shared_ptr<SkinDrawing> drawing;
    };

    explicit Skin(std::string name) : name(std::move(name)) {}
    const std::string& Name() const { return name; }

    // Adds all drawings of another skin. The drawings themselves are shared.
    void Add(const Skin& other);
    void Set(int slot, std::string_view name, std::shared_ptr<SkinDrawing> drawing);
    void Remove(int slot, std::string_view name);
    // Null if the skin has no such drawing.
    const std::shared_ptr<SkinDrawing>& Get(int slot, std::string_view name) const;
    const std::vector<Entry>& Drawings() const { return entries; }  // sorted by slot

private:
    std::vector<Entry>::iterator Find(int slot, std::string_view name);

    std::string name;
    std::vector<Entry> entries;
};
