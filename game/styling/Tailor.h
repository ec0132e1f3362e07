// Creates the skin of a dressed figure. Each image of an item replaces a placeholder image of the skeleton at the same
// place, but keeps its own size. Images without a placeholder are left out and logged.
#pragma once

#include "engine/skeleton/Figure.h"
#include "game/styling/Clothes.h"
#include "game/styling/ClothesSaves.h"

class Tailor {
public:
    // `body` is the pet's body type. Some items have different images for each body type.
    explicit Tailor(Figure& figure, UnicornCategory body = UnicornCategory::Null) : figure(figure), body(body) {}

    // Returns a copy of the skeleton's skin with this name, to which clothes can be added.
    std::shared_ptr<Skin> NewSkin(std::string_view from) const;

    void Add(Skin& skin, Hairstyle hairstyle) const;
    void Add(Skin& skin, const BodyPatternInfo& pattern) const;
    void Add(Skin& skin, const std::vector<ClothesItem>& pieces) const;
    void Add(Skin& skin, const std::vector<ClothesItemFairyGirl>& pieces) const;

    // Shows the skin immediately, even while the figure is paused.
    void ApplySkin(std::shared_ptr<Skin> skin) const;

private:
    bool ChangeSkinAttachment(Skin& skin, const Skin* samples, std::string_view slotName, std::string_view drawing,
                              std::shared_ptr<Artwork> picture) const;

    Figure& figure;
    UnicornCategory body;
};
