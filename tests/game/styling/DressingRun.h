// Base class for tests of clothes: it dresses pets from the catalogue and checks what they wear.
#pragma once

#include "engine/scene/Template.h"
#include "game/pets/figures/JumperAnimalController.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/UnicornSkinController.h"
#include "tests/sdk/core/save/SavedRuns.h"

class DressingRun : public SavedRuns {
protected:
    using Item = UnicornDressUpItem;

    static UnicornSkinController& Dressed(UnicornTypes type) {
        auto* display = Template::Find("Pets/Display")->Copy()->Get<JumperAnimalController>();
        display->Init(type);
        return *display->CurrentAnimations()->Get<UnicornSkinController>();
    }
    static void PutOn(UnicornSkinController& pet, Item item, bool save = true) {
        pet.AddClothesToCurrentSkin(*DressUpDatabase::Find(item), save);
    }

    // The drawing that the figure shows in this slot, or null if the slot is empty.
    static const SkinDrawing* Shown(const Component& wearer, std::string_view slot) {
        Figure& figure = *wearer.Get<Figure>();
        return figure.Pose().Shown(figure.Data().Slot(slot));
    }
    // Whether the figure wears every part of this item, with the images for this type of body.
    static bool Wears(const Component& wearer, Item item, UnicornCategory body = UnicornCategory::Small) {
        return std::ranges::all_of(DressUpDatabase::Find(item)->clothesItems, [&](const ClothesItem& piece) {
            const SkinDrawing* drawing = Shown(wearer, SlotNameOf(piece.slot));
            return drawing && drawing->picture == piece.TryGetSprite(body);
        });
    }
    // Returns whether the figure shows this skin's image in the slot.
    static bool ShowsSkin(const Component& wearer, std::string_view slot, std::string_view skin) {
        const SkeletonData& data = wearer.Get<Figure>()->Data();
        const SkinDrawing* drawing = Shown(wearer, slot);
        return drawing && drawing->picture == data.FindSkin(skin)->Get(data.Slot(slot), slot)->picture;
    }
    static Color SlotColor(const Component& wearer, std::string_view slot) {
        Figure& figure = *wearer.Get<Figure>();
        return figure.Pose().SlotColor(figure.Data().Slot(slot));
    }

    int Errors() {
        Log::TellListeners();
        return errors;
    }

private:
    int errors = 0;
    int listener = Log::Listen([this](const LogLine& line) { errors += line.kind == LogKind::Error; });
};
