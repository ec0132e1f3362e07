/*
 * Keeps a material's parameters in maps by name. Reading a name that was never set yields a
 * default and adds nothing, while setting it creates the entry. A texture shares its entry with
 * its offset and scale, so they can be set in either order.
 */
#include "engine/draw/Material.h"

template <class Value>
static const Value& Find(const std::map<std::string, Value>& values, std::string_view name) {
    // Lives as long as the program, so the returned reference stays valid for a missing name too:
    // 0 for a number, no texture, scale (1, 1).
    static const Value NONE{};
    const auto found = values.find(std::string(name));
    return found == values.end() ? NONE : found->second;
}

std::shared_ptr<Material> Material::FromFile(const std::string& path) {
    return DataFile<Material>::FromFile(path);
}

float Material::GetNumber(std::string_view name) const {
    return Find(numbers, name);
}

void Material::SetNumber(std::string_view name, float number) {
    numbers[std::string(name)] = number;
}

Color Material::GetColor(std::string_view name) const {
    return Find(colors, name);
}

void Material::SetColor(std::string_view name, const Color& color) {
    colors[std::string(name)] = color;
}

std::shared_ptr<Texture> Material::GetTexture(std::string_view name) const {
    return Find(textures, name).texture;
}

void Material::SetTexture(std::string_view name, std::shared_ptr<Texture> texture) {
    textures[std::string(name)].texture = std::move(texture);
}

Vector2 Material::GetTextureOffset(std::string_view name) const {
    return Find(textures, name).offset;
}

void Material::SetTextureOffset(std::string_view name, Vector2 offset) {
    textures[std::string(name)].offset = offset;
}

Vector2 Material::GetTextureScale(std::string_view name) const {
    return Find(textures, name).scale;
}
