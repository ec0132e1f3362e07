// Creates the skin of a dressed figure. Each item's image replaces a sample drawing of the skeleton at the same place,
// in the size of the new image. Images that can't be placed are left out and logged.
#pragma once

#include "engine/skeleton/Figure.h"
#include "game/styling/Clothes.h"
#include "game/styling/ClothesSaves.h"

class Tailor {
public:
    // `body` selects the images for this body type.
    explicit Tailor(Figure& figure, UnicornCategory body = UnicornCategory::Null) : figure(figure), body(body) {}

    // A copy of one of the skeleton's skins that may be changed.
    std::shared_ptr<Skin> NewSkin(std::string_view from) const;

    void Add(Skin& skin, Hairstyle hairstyle) const;
    void Add(Skin& skin, const BodyPatternInfo& pattern) const;
    void Add(Skin& skin, const std::vector<ClothesItem>& pieces) const;
    void Add(Skin& skin, const std::vector<ClothesItemFairyGirl>& pieces) const;

    // Takes effect immediately, even while the figure is paused.
    void ApplySkin(std::shared_ptr<Skin> skin) const;

private:
    bool ChangeSkinAttachment(Skin& skin, const Skin* samples, std::string_view slotName, std::string_view drawing,
                              std::shared_ptr<Artwork> picture) const;

    Figure& figure;
    UnicornCategory body;
};
