// Buttons for developers in the wardrobe. A `ShownWithConsole` component shows them only while the testers' console is
// open.
#include "game/economy/CoinsBar.h"
#include "game/styling/wardrobe/DressUpController.h"

class DressUpDevMenu : public Component {
public:
    std::vector<Ref<SceneObject>> sceneUI;
    AUTHORED(Component, sceneUI)

    void ShowOrHideUI() {
        isUIShown = !isUIShown;
        for (SceneObject* object : sceneUI) object->SetShown(isUIShown);
    }
    void ShowOrHideCoinsLocks() {
        areLocksShown = !areLocksShown;
        for (ClothesItemButton* button : DressUpController::AllClothesButtons())
            button->dressUpLock->DevMenuShowLockCommand(areLocksShown);
    }
    // Removes the price tags until the scene is left.
    void UnlockAllClothes() {
        for (ClothesItemButton* button : DressUpController::AllClothesButtons()) button->Open();
    }
    void AddCoins(int value) { CoinsBar::AddCoins(value, Object()->Position()); }
    OPERATIONS(ShowOrHideUI, ShowOrHideCoinsLocks, UnlockAllClothes, AddCoins)

private:
    bool isUIShown = true, areLocksShown = true;
};
