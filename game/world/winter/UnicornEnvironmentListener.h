// The room's light on a grown pet. What shines on it keeps its colour: templates/Pets/Pet.json says which slots these
// are, for a type, for clothes and for a hairstyle.
#pragma once

#include "game/styling/UnicornSkinController.h"
#include "game/world/winter/EnvironmentListeners.h"

struct UnicornSlots {
    UnicornTypes unicornType = UnicornTypes::None;
    std::vector<std::string> slotsToIgnore;
    RECORD(unicornType, slotsToIgnore)
};

struct ClothesSlots {
    std::vector<UnicornDressUpItem> dressUpItems;  // any of them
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

    // Nothing is tinted before. At its start it takes the type that the figure shows.
    void SetUnicornType(UnicornTypes type);
    void UpdateVisuals(EnvironmentEffectType type, float fraction) override;
    // Pets of this type wear something else now.
    void ForceUpdateSlots(UnicornTypes type);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;

private:
    std::vector<std::string> ShiningSlots() const;

    UnicornTypes unicornType = UnicornTypes::None;
};
