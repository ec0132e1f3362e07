// Shows the trophy or the tune that the player has just won, on the win popup of basketball.
#pragma once

#include "engine/ui/Graphic.h"
#include "sdk/core/save/SavedKey.h"

namespace Basketball {

class TrophyForPopUp : public Component {
public:
    Needed<Image> trophy;
    std::shared_ptr<Artwork> tune;
    AUTHORED(Component, trophy, tune)

    // Set when the popup has shown the last trophy. From then on, it shows no trophy.
    static constexpr SavedKey<bool> ALL_TROPHIES_FLAG{"AllTrophiesCollected"};

protected:
    void OnEnable() override;

private:
    void SetTrophyImage();
    void Show(std::shared_ptr<Artwork> picture);

    bool isSet = false;  // the image is only chosen once, though the popup may be shown several times
};

}  // namespace Basketball
