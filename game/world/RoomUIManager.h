// The user interface of a room: the number of coins, the buttons, and the items that the player drags into the room. It
// fades out for close-ups.
#pragma once

#include "engine/ui/Canvas.h"
#include "game/core/flow/Singleton.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/economy/TunesBar.h"
#include "game/pets/IHudItem.h"

class RoomUIManager : public Singleton<RoomUIManager> {
public:
    Needed<CanvasGroup> uiCanvasGroup;
    Ref<TunesBar> tunesBar;
    Needed<AnimatableButton> shopBtn, gamesBtn, backBtn;
    Ref<SceneObject> draggables;  // parent of the items that can be dragged into the room
    Ref<SceneObject> uiMilkBottle, uiFoodBox, uiBoombox;
    std::vector<Ref<SceneObject>> objsToDisable;  // hidden during tutorials
    AUTHORED(Singleton, uiCanvasGroup, tunesBar, shopBtn, gamesBtn, backBtn, draggables, uiMilkBottle, uiFoodBox,
             uiBoombox, objsToDisable)

    SceneEvent& OnShopButtonClick() { return shopBtn->OnClick; }
    SceneEvent& OnGamesButtonClick() { return gamesBtn->OnClick; }
    SceneEvent& OnBackButtonClick() { return backBtn->OnClick; }

    SceneObject* UiButtonsParent() const { return uiCanvasGroup->Object(); }

    void Hide(float time);
    void Show(float time);
    // Hides the interface immediately, without a fade.
    void DisableUI() { uiCanvasGroup->Object()->Hide(); }
    void EnableUI() { uiCanvasGroup->Object()->Show(); }
    void ToggleUI() { Object()->SetShown(!Object()->IsShownItself()); }
    void UpdateUiAlpha(float alpha);
    bool IsHidden() const { return isHidden; }

    void TryShowBoombox(bool forceNew);
    // Shows the milk bottle while a newborn can still drink. `ActivateFoodBox` shows the food while there are grown
    // pets.
    void ActivateMilkBottle();
    void ActivateFoodBox();
    // These return null if the player has no food, or no boombox.
    std::shared_ptr<Artwork> GetAvailableFoodSprite() const;
    std::shared_ptr<Artwork> GetAvailableBoomboxSprite() const;
    void ResetDraggableItems();
    void SetDraggablesVisibility(bool visible);

    void EnableTutorialMode() { SetTutorialMode(true); }
    void DisableTutorialMode() { SetTutorialMode(false); }
    Sequence UnloadAssets();

private:
    void SetTutorialMode(bool on);
    void Fade(float from, float to, float time, std::function<void()> then);

    bool isHidden = false;
    int fade = -1;
};
