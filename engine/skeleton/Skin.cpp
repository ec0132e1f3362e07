/*
 * Keeps a skin's entries sorted by slot and then by name, so that a binary search finds both an
 * existing entry and the place for a new one. Code that changes the entries must keep this order.
 * Skins hold their drawings by shared pointer, and a drawing is copied only when it is to show
 * another image.
 */
#include "engine/skeleton/Skin.h"

#include <algorithm>

std::shared_ptr<SkinDrawing> SkinDrawing::Showing(std::shared_ptr<Artwork> other,
                                                  std::shared_ptr<Material> otherMaterial) const {
    auto copy = Copy();
    // Pivots are compared as fractions of the image size. If the old pivot is at 0.2 of the width
    // and the new one at 0.5, the shift grows by 0.3.
    if (mesh && picture) copy->textureShift += other->Pivot() / other->Size() - picture->Pivot() / picture->Size();
    copy->picture = std::move(other);
    copy->material = std::move(otherMaterial);
    return copy;
}

void Skin::Add(const Skin& other) {
    if (&other == this) return;
    for (const Entry& entry : other.entries) Set(entry.slot, entry.name, entry.drawing);
}

void Skin::Set(int slot, std::string_view name, std::shared_ptr<SkinDrawing> drawing) {
    const auto place = Find(slot, name);
    if (place != entries.end() && place->slot == slot && place->name == name)
        place->drawing = std::move(drawing);
    else
        entries.insert(place, {slot, std::string(name), std::move(drawing)});
}

void Skin::Remove(int slot, std::string_view name) {
    std::erase_if(entries, [&](const Entry& entry) { return entry.slot == slot && entry.name == name; });
}

const std::shared_ptr<SkinDrawing>& Skin::Get(int slot, std::string_view name) const {
    // Static, because a reference to it is returned.
    static const std::shared_ptr<SkinDrawing> NONE;
    const auto place = const_cast<Skin*>(this)->Find(slot, name);
    return place != entries.end() && place->slot == slot && place->name == name ? place->drawing : NONE;
}

std::vector<Skin::Entry>::iterator Skin::Find(int slot, std::string_view name) {
    return std::lower_bound(entries.begin(), entries.end(), slot, [&](const Entry& entry, int slot) {
        return entry.slot < slot || (entry.slot == slot && entry.name < name);
    });
}
