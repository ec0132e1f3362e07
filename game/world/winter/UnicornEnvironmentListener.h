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
    std::vector<UnicornDressUpItem> dressUpItems;  // applies if the pet wears any of these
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

    // Sets the pet's type, which decides what shines. Nothing is tinted before the first call, which OnStart makes with
    // the type of the figure's skin.
    void SetUnicornType(UnicornTypes type);
    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;
    // Must be called when pets of this type wear other clothes.
    void ForceUpdateSlots(UnicornTypes type);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;

private:
    std::vector<std::string> ShiningSlots() const;

    UnicornTypes unicornType = UnicornTypes::None;
};
