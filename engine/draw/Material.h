// How a surface is drawn: a kind, which selects the shader, and named numbers, colours and textures for it. Renderers
// may share a material; copy it to change it for one of them. Names that the shader doesn't use are ignored.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/Texture.h"
#include "engine/scene/Assets.h"

enum class MaterialKind {
    Plain,        // the image, multiplied by the renderer's colour
    Additive,     // like `Plain`, but added to the colour of what is behind the image
    Shine,        // a band of `_ScrollTex` moves over the image: along x if `xScroll` is 1, along y if `yScroll` is 1
    TwoColors,    // vertical gradient from `_TopColor` to `_BottomColor`
    ThreeColors,  // vertical gradient of `_ColorTop`, `_ColorMid`, `_ColorBot`
    Painted,      // `_MainTex`, multiplied by `_ColorTex`, the texture that the player paints
    Tiled,        // the repeating texture `_TiledTex`, cut to the image's shape; it doesn't move with the object
    Ghost,        // pale and transparent, for objects that the player doesn't own yet
};

class Material {
public:
    explicit Material(MaterialKind kind = MaterialKind::Plain) : kind(kind) {}
    std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

    static constexpr std::string_view FOLDER = "materials";
    static std::shared_ptr<Material> FromFile(const std::string& path);
    RECORD(kind, numbers, colors, textures)

    MaterialKind Kind() const { return kind; }
    // Materials of these kinds have no parameters, so all their triangles can be drawn in one call.
    bool IsPlain() const { return kind == MaterialKind::Plain || kind == MaterialKind::Additive; }

    float GetNumber(std::string_view name) const;
    void SetNumber(std::string_view name, float number);
    Color GetColor(std::string_view name) const;
    void SetColor(std::string_view name, const Color& color);
    std::shared_ptr<Texture> GetTexture(std::string_view name) const;
    void SetTexture(std::string_view name, std::shared_ptr<Texture> texture);

    // The texture is sampled at coordinate × scale + offset.
    Vector2 GetTextureOffset(std::string_view name) const;
    void SetTextureOffset(std::string_view name, Vector2 offset);
    Vector2 GetTextureScale(std::string_view name) const;

private:
    friend class Shading;
    struct TextureUse {
        std::shared_ptr<Texture> texture;
        Vector2 scale{1, 1}, offset{0, 0};
        RECORD(texture, scale, offset)
    };

    MaterialKind kind;
    std::map<std::string, float> numbers;
    std::map<std::string, Color> colors;
    std::map<std::string, TextureUse> textures;
};
