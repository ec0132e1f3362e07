#include "engine/ui/Graphic.h"
#include "game/economy/UnicornSpawnData.h"

// An image of a pet type, as a grown pet or as an egg. Without a pet it shows nothing.
class PetPicture : public Image {
public:
    std::shared_ptr<UnicornSpawnData> pet;
    bool asEgg = false;
    AUTHORED(Image, pet, asEgg)

protected:
    void OnCreate() override {
        Image::OnCreate();
        if (pet) SetPicture(asEgg ? pet->Egg() : pet->GrownUp());
        SetOn(pet != nullptr);
    }
};
