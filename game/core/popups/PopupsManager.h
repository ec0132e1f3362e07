// The popups of a scene. One shows at a time, over a dimmed room; whoever asks for another one closes it. Without a
// manager in the scene there are no popups, and nothing here does anything.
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
    // Between the room and the popups, as dark as it gets.
    Ref<Image> background;
    AUTHORED(Singleton, popups, background)

    // None if the scene has no such popup; the others are closed all the same.
    static PopupController* ShowPopup(Popups type);
    // By the popup's own type and class. The others vanish without being told.
    template <class T>
    static T* TryShowPopup(Popups type) {
        return static_cast<T*>(
            TryShow(type, [](PopupController& popup) { return dynamic_cast<T*>(&popup) != nullptr; }));
    }

    // Without showing it; none if it is missing or of another class.
    static PopupController* GetPopup(Popups type);
    template <class T>
    static T* TryGetPopupOfType(Popups type) {
        return dynamic_cast<T*>(GetPopup(type));
    }

    // While one shows, fingers do nothing in the room.
    static bool HasActivePopup();
    static void CloseActivePopup();

    // For the buttons of a scene.
    void ShowPopupOfType(Popups type) { ShowPopup(type); }
    OPERATIONS(ShowPopupOfType)

    // These outlive the scene: remove your handlers in OnDisable.
    inline static PerRun<Event<Popups>> OnPopupShow;
    inline static PerRun<Event<>> OnPopupHide;

    // The dimming, for the popups.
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
