// The prize on basketball's win popup: the trophy or the tune that was just won.
#pragma once

#include "engine/ui/Graphic.h"
#include "sdk/core/save/SavedKey.h"

namespace Basketball {

class TrophyForPopUp : public Component {
public:
    Needed<Image> trophy;
    std::shared_ptr<Artwork> tune;
    AUTHORED(Component, trophy, tune)

    // The last trophy has been shown: wins from now on are high scores.
    static constexpr SavedKey<bool> ALL_TROPHIES_FLAG{"AllTrophiesCollected"};

protected:
    void OnEnable() override;

private:
    void SetTrophyImage();
    void Show(std::shared_ptr<Artwork> picture);

    bool isSet = false;  // a scene has one win, however often its popup is shown
};

}  // namespace Basketball
