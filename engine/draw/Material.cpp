#include "engine/draw/Material.h"

template <class Value>
static const Value& Find(const std::map<std::string, Value, std::less<>>& values, std::string_view name) {
    static const Value NONE{};
    const auto found = values.find(name);
    return found == values.end() ? NONE : found->second;
}

template <class Value>
static Value& At(std::map<std::string, Value, std::less<>>& values, std::string_view name) {
    const auto found = values.find(name);
    return found == values.end() ? values[std::string(name)] : found->second;
}

float Material::GetNumber(std::string_view name) const {
    return Find(numbers, name);
}

void Material::SetNumber(std::string_view name, float number) {
    At(numbers, name) = number;
}

Color Material::GetColor(std::string_view name) const {
    return Find(colors, name);
}

void Material::SetColor(std::string_view name, const Color& color) {
    At(colors, name) = color;
}

std::shared_ptr<Texture> Material::GetTexture(std::string_view name) const {
    return Find(textures, name).texture;
}

void Material::SetTexture(std::string_view name, std::shared_ptr<Texture> texture) {
    At(textures, name).texture = std::move(texture);
}

Vector2 Material::GetTextureOffset(std::string_view name) const {
    return Find(textures, name).offset;
}

void Material::SetTextureOffset(std::string_view name, Vector2 offset) {
    At(textures, name).offset = offset;
}

Vector2 Material::GetTextureScale(std::string_view name) const {
    return Find(textures, name).scale;
}

void Material::SetTextureScale(std::string_view name, Vector2 scale) {
    At(textures, name).scale = scale;
}
