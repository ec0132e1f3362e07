// The buttons of the games menu. Each waits for one unlock condition: until then it is pale, shows the eggs that must
// still grow up, and shakes when it is tapped. Once it is open it carries a mark until the player has tried it.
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
    Ref<SceneObject> playLabel;  // shown while it is open
    Ref<SceneObject> padlock;    // and while it is not
    Ref<LerpBase> inactiveScaleFeedback, inactiveColorFeedback;
    Needed<ExclamationMark> exclamationMark;
    Needed<Image> animalImg, eggImg;              // the pet that is its key
    std::vector<Ref<SceneObject>> eggs;           // or one for each pet that is missing
    std::shared_ptr<Artwork> notificationSprite;  // for the room's bubble; a key pet takes its place
    AUTHORED(Component, unlockCondition, canvasGroup, animatableButton, playLabel, padlock, inactiveScaleFeedback,
             inactiveColorFeedback, exclamationMark, animalImg, eggImg, eggs, notificationSprite)

    void Init();
    // Looks as the family is now.
    void Refresh();
    // None unless its mark shows.
    std::shared_ptr<Artwork> TryGetNotification() const;
    void OnClickInactive();

protected:
    virtual void TrySetNotification(bool isUnlocked);
    virtual void OnButtonClick() = 0;

private:
    void SetState(bool enabled);
    void TryRemoveNotification(bool saveAsNotified);
    void OnClick();

    const UnlockConditionData* condition = nullptr;  // lives as long as the run
    bool isEnabled = false;
};

// Starts a game in a scene of its own.
class GameButton : public GamesContainerButton {
public:
    GamesList game = GamesList::Jumper;
    bool openAnimalSelect = false;  // asks for a pet first
    Ref<SceneObject> tune;          // shown while a tune can be won there
    AUTHORED(GamesContainerButton, game, openAnimalSelect, tune)

    Event<GamesList> OnPlayGame;

    static Scenes SceneOf(GamesList game);
    void PlayGame();

protected:
    void TrySetNotification(bool isUnlocked) override;
    void OnButtonClick() override;
};

enum class TargetObjectType { None, FairyGirl };

// Closes the menu and shows the player something in the room.
class GameButtonShowObject : public GamesContainerButton {
public:
    TargetObjectType targetObjectType = TargetObjectType::None;
    Ref<SceneObject> targetObject;
    AUTHORED(GamesContainerButton, targetObjectType, targetObject)

    std::optional<Vector3> TryGetObjectPosition();

protected:
    void OnButtonClick() override;
};
