// Applies the room's light to a grown pet, except to its shining parts. templates/Pets/Pet.json lists the slots of
// these parts by pet type, clothes and hairstyle.
#pragma once

#include "game/styling/UnicornSkinController.h"
#include "game/world/winter/EnvironmentListeners.h"

struct UnicornSlots {
    UnicornTypes unicornType = UnicornTypes::None;
    std::vector<std::string> slotsToIgnore;
    RECORD(unicornType, slotsToIgnore)
};

struct ClothesSlots {
    // If the pet wears any of these, the room's light doesn't tint the parts in `slotsToIgnore`, which shine in the
    // dark.
    std::vector<UnicornDressUpItem> dressUpItems;
    std::vector<std::string> slotsToIgnore;
    RECORD(dressUpItems, slotsToIgnore)
};

struct HairSlots {
    Hairstyle hairstyle = Hairstyle::Default;
    std::vector<std::string> slotsToIgnore;
    RECORD(hairstyle, slotsToIgnore)
};

class UnicornEnvironmentListener : public FigureEnvironmentListener {
public:
    Needed<UnicornSkinController> skinController;
    std::vector<UnicornSlots> unicornSlots;
    std::vector<ClothesSlots> clothesSlots;
    std::vector<HairSlots> hairSlots;
    AUTHORED(FigureEnvironmentListener, skinController, unicornSlots, clothesSlots, hairSlots)

    // Finds the parts that shine in the dark on a pet of this type. Before the first call, the room's light doesn't
    // tint the pet.
    void SetUnicornType(UnicornTypes type);
    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;
    // Called when a pet of this type has changed its clothes, because some clothes shine in the dark.
    void ForceUpdateSlots(UnicornTypes type);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;

private:
    std::vector<std::string> ShiningSlots() const;

    UnicornTypes unicornType = UnicornTypes::None;
};
