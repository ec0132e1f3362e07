// The buttons of the games menu. Each has an unlock condition. Until this is fulfilled, the button is pale, shows the
// eggs of the pets that must still grow up, and shakes when it is tapped. An unlocked button has an exclamation mark
// until the player has used it.
#pragma once

#include "engine/ui/Canvas.h"
#include "game/core/flow/Scenes.h"
#include "game/core/motion/LerpAnimations.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/core/widgets/Markers.h"
#include "game/economy/UnlockConditionsManager.h"

class GamesContainerButton : public Component {
public:
    UnlockCondition unlockCondition = UnlockCondition::Jumper;
    Needed<CanvasGroup> canvasGroup;
    Needed<AnimatableButton> animatableButton;
    Ref<SceneObject> playLabel;  // shown while the game is unlocked
    Ref<SceneObject> padlock;    // shown while the game is locked
    Ref<LerpBase> inactiveScaleFeedback, inactiveColorFeedback;
    Needed<ExclamationMark> exclamationMark;
    Needed<Image> animalImg, eggImg;     // the pet that unlocks the game, grown up and as an egg
    std::vector<Ref<SceneObject>> eggs;  // shown while the game is locked, one for each pet that must still grow up
    // Announces the unlocked game in the bubble next to the games button. If a certain pet unlocks the game, the pet's
    // image is used instead.
    std::shared_ptr<Artwork> notificationSprite;
    AUTHORED(Component, unlockCondition, canvasGroup, animatableButton, playLabel, padlock, inactiveScaleFeedback,
             inactiveColorFeedback, exclamationMark, animalImg, eggImg, eggs, notificationSprite)

    void Init();
    // Updates the button after a pet has grown up.
    void Refresh();
    // The image for the bubble that announces new games in the room; null if this game isn't new.
    std::shared_ptr<Artwork> TryGetNotification() const;
    void OnClickInactive();

protected:
    virtual void TrySetNotification(bool isUnlocked);
    virtual void OnButtonClick() = 0;

private:
    void SetState(bool enabled);
    void TryRemoveNotification(bool saveAsNotified);
    void OnClick();

    const UnlockConditionData* condition = nullptr;  // the button's unlock condition; exists as long as the game runs
    bool isEnabled = false;
};

// Starts a game in its own scene.
class GameButton : public GamesContainerButton {
public:
    GamesList game = GamesList::Jumper;
    bool openAnimalSelect = false;  // lets the player select a pet first
    Ref<SceneObject> tune;          // shown while a tune can be won in this game
    AUTHORED(GamesContainerButton, game, openAnimalSelect, tune)

    Event<GamesList> OnPlayGame;

    static Scenes SceneOf(GamesList game);
    void PlayGame();

protected:
    void TrySetNotification(bool isUnlocked) override;
    void OnButtonClick() override;
};

enum class TargetObjectType { None, FairyGirl };

// Closes the menu and shows the player an object in the room.
class GameButtonShowObject : public GamesContainerButton {
public:
    TargetObjectType targetObjectType = TargetObjectType::None;
    Ref<SceneObject> targetObject;
    AUTHORED(GamesContainerButton, targetObjectType, targetObject)

    std::optional<Vector3> TryGetObjectPosition();

protected:
    void OnButtonClick() override;
};
