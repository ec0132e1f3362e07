// Puts skins together for one figure. It knows where things hang and nothing of who owns them. A piece takes the place
// of a sample drawing in the skeleton, in the size of its own picture; one that can't be hung is left out, and logged.
#pragma once

#include "engine/skeleton/Figure.h"
#include "game/styling/Clothes.h"
#include "game/styling/ClothesSaves.h"

class Tailor {
public:
    // `body` chooses among the pictures of a pet's piece.
    explicit Tailor(Figure& figure, UnicornCategory body = UnicornCategory::Null) : figure(figure), body(body) {}

    // A skin that may be changed, begun as one of the skeleton's.
    std::shared_ptr<Skin> NewSkin(std::string_view from) const;

    void Add(Skin& skin, Hairstyle hairstyle) const;
    void Add(Skin& skin, const BodyPatternInfo& pattern) const;
    void Add(Skin& skin, const std::vector<ClothesItem>& pieces) const;
    void Add(Skin& skin, const std::vector<ClothesItemFairyGirl>& pieces) const;

    // At once, even if the figure stands still.
    void ApplySkin(std::shared_ptr<Skin> skin) const;

private:
    bool ChangeSkinAttachment(Skin& skin, const Skin* samples, std::string_view slotName, std::string_view drawing,
                              std::shared_ptr<Artwork> picture) const;

    Figure& figure;
    UnicornCategory body;
};
