// Base class for tests of the wardrobe's scene, played with touches.
#pragma once

#include "engine/app/Aim.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Touches.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalData.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/wardrobe/DressUpController.h"
#include "tests/sdk/core/save/SavedRuns.h"

class WardrobeRun : public SavedRuns {
protected:
    using Names = std::vector<std::string>;

    // Opens the wardrobe with this pet, or with the fairy girl for `None`, and waits until the entrance is over.
    static void Enter(UnicornTypes type = UnicornTypes::SmallBlue) {
        Screen::SetSize(1280, 720);
        AnimalSelection::ClearSelectedAnimal();
        if (type != UnicornTypes::None)
            AnimalSelection::SetSelectedAnimal({type, AnimalData::GetUnicornCategoryFromUnicornType(type)});
        Scene::Load(Scenes::DressUp);
        Advance(2.3);
    }
    // Makes the game use a changed copy of the clothes catalogue until the test ends.
    template <class Change>
    static void ChangeCatalogue(Change change) {
        auto catalogue = std::make_shared<DressUpDatabase>(*DressUpDatabase::Instance());
        change(*catalogue);
        DressUpDatabase::Use(catalogue);
    }

    static DressUpController& Wardrobe() { return *BaseActivityController::Running<DressUpController>(); }
    static DressUpUnicorn& Pet() { return *Wardrobe().CurrentUnicorn(); }
    static DressUpCategoryBase& Panel(const std::string& name) {
        return *Wardrobe().categoriesController->Object()->Child("Shelf/" + name)->Get<DressUpCategoryBase>();
    }

    static void Tap(const SceneObject& object) {
        const Vector2 place = Aim::At(object).value();
        Touches::Press(1, place);
        Advance(0);
        Touches::Lift(1, place);
        Advance(0);
    }
    static void Tap(std::string_view name) { Tap(*Aim::Find(name)); }
    // Chooses an item such as "Shirts/Shirt_01", even if it is scrolled out of view. "Shirts/" presses the button that
    // takes the shirt off.
    static void Choose(const std::string& choice) {
        const size_t slash = choice.find('/');
        DressUpCategoryBase& panel = Panel(choice.substr(0, slash));
        panel.ActivateCategory(true);
        if (slash + 1 == choice.size()) return panel.removeItemButton->OnPointerClick({});
        panel.ButtonOf(choice.substr(slash + 1))->OnPointerClick({});
    }

    // --- Sorted names of the items that are worn, and of those whose buttons are highlighted
    static Names Worn() {
        Names names;
        for (const UnicornDressUpItem item : Pet().unicornSkin->GetDressUpItems()) names.emplace_back(NameOf(item));
        std::ranges::sort(names);
        return names;
    }
    template <class PanelClass = DressUpCategory>
    static Names Highlighted() {
        Names names;
        for (PanelClass* panel : Wardrobe().categoriesController->Panels<PanelClass>()) {
            const size_t before = names.size();
            for (const ClothesItemButton* button : panel->GetClothesButtons())
                if (button->IsActive()) names.emplace_back(button->Item().ItemName());
            EXPECT_EQ(panel->removeItemButton->IsActive(), names.size() == before) << panel->Object()->Name();
        }
        std::ranges::sort(names);
        return names;
    }
};
