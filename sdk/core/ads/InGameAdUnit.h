// A place in a scene where an ad network can draw an advert, such as a billboard. None of the ad networks in this game
// has such adverts.
#pragma once

#include "engine/scene/Assets.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerEvents.h"

namespace Harbleck {

class AdService;

namespace InGameAds {

enum class RenderType { Video, Banner };

class InGameAdUnitConfig : public DataFile<InGameAdUnitConfig> {
public:
    RenderType renderType = RenderType::Video;
    Vector2 aspectRatio{16, 9};
    RECORD(renderType, aspectRatio)

    float AspectRatio() const { return aspectRatio.x / aspectRatio.y; }
};

}  // namespace InGameAds

class InGameAdUnit : public Component {
public:
    enum class State { Disabled, Enabled, ShowingAd };

    std::shared_ptr<InGameAds::InGameAdUnitConfig> config;
    Ref<SceneObject> Placeholder;  // marks the advert's position and size
    bool InteractableUnit = true;
    bool deactivatePlaceholderRendererOnAwake = true;
    AUTHORED(Component, config, Placeholder, InteractableUnit, deactivatePlaceholderRendererOnAwake, handleClick)

    InGameAds::RenderType AdRenderType() const { return Config().renderType; }
    float AspectRatio() const { return Config().AspectRatio(); }
    State CurrentState() const { return internalState; }
    AdService* ActiveService() const { return activeService; }

    // Tries to show an advert here. Returns false if there is none, or if one is already shown.
    bool Show();
    void DeactivatePlaceholderRenderer();
    void Interact();
    bool HandleClick() const { return handleClick; }
    void SetHandleClick(bool value);

    // Must be called by an ad service when it shows an advert in this unit.
    void SetShowing(AdService& service);
    void Reset();
    void InvokeAdDisplayed() { OnAdDisplayed(*this); }

    Event<InGameAdUnit&> InteractEvent, OnAdDisplayed;
    Event<InGameAdUnit&, bool> HandleClickStateChangedEvent;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    InGameAds::InGameAdUnitConfig Config() const { return config ? *config : InGameAds::InGameAdUnitConfig(); }

    bool handleClick = true;
    AdService* activeService = nullptr;  // stays valid, since ad services are kept until the game ends
    State internalState = State::Disabled;
};

// Forwards taps to the ad unit, which is on the same object or on an ancestor.
class InGameAdUnitClickHandler : public Component, public IPointerClickHandler {
public:
    AUTHORED(Component)

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnCreate() override;

private:
    void Follow(bool handleClick);

    Ref<InGameAdUnit> ad_unit;
};

// Tells ad networks which object marks the size of the adverts in `adUnit`.
class ForceInGameAdUnitSize : public Component {
public:
    Ref<SceneObject> placeholderTransform;
    Ref<InGameAdUnit> adUnit;
    AUTHORED(Component, placeholderTransform, adUnit)
};

}  // namespace Harbleck
