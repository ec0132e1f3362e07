// What a figure's slots show. A slot asks for a drawing by name; skins give drawings to slots under such names. Skins
// come with a skeleton or are put together while the game runs, and one may dress many figures: a change shows on all.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Artwork.h"
#include "engine/draw/Material.h"
#include "engine/skeleton/Placement.h"

// A sheet that bends with several bones.
struct MeshShape {
    struct Pull {
        int bone = 0;
        float weight = 1;
        Vector2 at{0};  // seen from the bone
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
    std::shared_ptr<Material> material;  // none: the figure's
    Color color = WHITE;
    Placement place;                        // of the picture's pivot, seen from the slot's bone
    std::shared_ptr<const MeshShape> mesh;  // none for flat ones
    Vector2 textureShift{0};                // of a mesh

    // To be changed without changing it for everybody.
    std::shared_ptr<SkinDrawing> Copy() const { return std::make_shared<SkinDrawing>(*this); }
    // The same place with another picture in its own size, hung up by its pivot. A mesh keeps its shape.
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

    // Takes over all drawings of another skin, and shares them with it.
    void Add(const Skin& other);
    void Set(int slot, std::string_view name, std::shared_ptr<SkinDrawing> drawing);
    void Remove(int slot, std::string_view name);
    // None if the skin has nothing there.
    const std::shared_ptr<SkinDrawing>& Get(int slot, std::string_view name) const;
    const std::vector<Entry>& Drawings() const { return entries; }  // by slots

private:
    std::vector<Entry>::iterator Find(int slot, std::string_view name);

    std::string name;
    std::vector<Entry> entries;
};
