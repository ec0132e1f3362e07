#include "engine/ui/Graphic.h"
#include "game/economy/UnicornSpawnData.h"

// Shows the image of a pet, grown up or as an egg. If `pet` is null, nothing is shown.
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
