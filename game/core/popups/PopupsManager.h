// Manages the popups of a scene. At most one popup is visible, in front of the dimmed room; opening another one closes
// it. In scenes without a PopupsManager, the static functions do nothing.
#pragma once

#include "engine/system/PerRun.h"

#include "game/core/popups/PopupController.h"

struct PopupKeyValue {
    Popups popupType = Popups::MatchingMachine;
    Ref<PopupController> popup;
    RECORD(popupType, popup)
};

class PopupsManager : public Singleton<PopupsManager> {
public:
    std::vector<PopupKeyValue> popups;
    // The black image between the room and the popups. Its alpha in the scene file is the darkness behind an open
    // popup.
    Ref<Image> background;
    AUTHORED(Singleton, popups, background)

    // Closes the open popup and shows the one of this kind. Returns null if the scene has no popup of this kind.
    static PopupController* ShowPopup(Popups type);
    // Like `ShowPopup`, but finds the popup by its `popupType` and its class T, not by its key in `popups`. All other
    // popups are hidden without `OnPopupClose`, even if there is no such popup and the function returns null.
    template <class T>
    static T* TryShowPopup(Popups type) {
        return static_cast<T*>(
            TryShow(type, [](PopupController& popup) { return dynamic_cast<T*>(&popup) != nullptr; }));
    }

    // Returns the popup without showing it, or null if the scene has none of this type. `TryGetPopupOfType` also
    // returns null if the popup isn't of class T.
    static PopupController* GetPopup(Popups type);
    template <class T>
    static T* TryGetPopupOfType(Popups type) {
        return dynamic_cast<T*>(GetPopup(type));
    }

    // Returns whether a popup is open. Until it is closed, touches have no effect in the room.
    static bool HasActivePopup();
    static void CloseActivePopup();

    // Lets buttons in a scene file open a popup.
    void ShowPopupOfType(Popups type) { ShowPopup(type); }
    OPERATIONS(ShowPopupOfType)

    // `OnPopupShow` and `OnPopupHide` outlive the scene, so remove your handlers in OnDisable.
    inline static PerRun<Event<Popups>> OnPopupShow;
    inline static PerRun<Event<>> OnPopupHide;

    // Called by popups: `FadeIn` dims the room, and `FadeOut` brightens it again.
    void FadeIn(float time);
    void FadeOut();

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    using Condition = bool (*)(PopupController&);
    static PopupController* TryShow(Popups type, Condition isWanted);
    PopupController* Find(Popups type) const;
    PopupController* Present(PopupController* popup, Popups type);
    void OnHidePopup();

    Ref<PopupController> activePopup;
    float initAlpha = 0;
    float currentAlpha = 0, timeElapsed = 0, lerpDuration = 0;
    bool fadeIn = false;
};
