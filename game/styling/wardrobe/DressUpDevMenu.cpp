// The wardrobe's buttons for developers; a ShownWithConsole shows their panel.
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
    // For this visit.
    void UnlockAllClothes() {
        for (ClothesItemButton* button : DressUpController::AllClothesButtons()) button->Open();
    }
    void AddCoins(int value) { CoinsBar::AddCoins(value, Object()->Position()); }
    OPERATIONS(ShowOrHideUI, ShowOrHideCoinsLocks, UnlockAllClothes, AddCoins)

private:
    bool isUIShown = true, areLocksShown = true;
};
