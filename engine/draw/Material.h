// How a surface is coloured, beyond showing its picture: a kind of light and the named numbers, colours and textures
// that it reads. One material may be shared by many renderers; who wants to change its own makes a copy. Names that a
// kind does not know are kept and change nothing.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/draw/Texture.h"
#include "engine/scene/Assets.h"

enum class MaterialKind {
    Plain,        // the picture × the colour
    Additive,     // the same, as light
    Shine,        // a band of `_ScrollTex` moves over the picture, along x and y as `xScroll` and `yScroll` say
    TwoColors,    // from `_TopColor` down to `_BottomColor`
    ThreeColors,  // `_ColorTop`, `_ColorMid`, `_ColorBot`
    Painted,      // `_MainTex` × `_ColorTex`, the texture that a child colours
    Tiled,        // the picture is a stamp that lets `_TiledTex` through; the pattern lies still in the world
    Ghost,        // see-through and pale, as something that is still to come
};

class Material {
public:
    explicit Material(MaterialKind kind = MaterialKind::Plain) : kind(kind) {}
    std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

    static constexpr std::string_view FOLDER = "materials";
    static std::shared_ptr<Material> FromFile(const std::string& path);
    RECORD(kind, numbers, colors, textures)

    MaterialKind Kind() const { return kind; }
    // Reads nothing but the picture, so that all of these can be drawn in one call.
    bool IsPlain() const { return kind == MaterialKind::Plain || kind == MaterialKind::Additive; }

    float GetNumber(std::string_view name) const;
    void SetNumber(std::string_view name, float number);
    Color GetColor(std::string_view name) const;
    void SetColor(std::string_view name, const Color& color);
    std::shared_ptr<Texture> GetTexture(std::string_view name) const;
    void SetTexture(std::string_view name, std::shared_ptr<Texture> texture);

    // The texture is read at point × scale + offset.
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
