// The thought bubble over a character, which shows with an icon what it wants or feels.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/physics/TouchShape.h"
#include "game/core/touch/VemraTouch.h"

enum class MindBubbleState { BabyEat, AdultEat, Poop, Growup, Love, Heart, Happy, Boombox };
enum class MindBubbleType { Feed, AdultFeed, GrowUp, Communicate, ZumbleHint };

class MindBubble : public Component, public ITouchable {
public:
    std::vector<std::shared_ptr<Artwork>> icons;  // indexed by `MindBubbleState`
    std::vector<std::shared_ptr<Artwork>> communicateIcons;
    Ref<Sprite> iconPlaceholder;
    Ref<SceneObject> goPostcard;  // shown instead of the icon if `Show` is called with `postcard`
    float displayTime = 5;
    float smoothTime = 0.2f;
    float maxScale = 2, pulsateScale = 0.25f, pulsateFrequency = 4;
    AUTHORED(Component, icons, communicateIcons, iconPlaceholder, goPostcard, displayTime, smoothTime, maxScale,
             pulsateScale, pulsateFrequency)

    // If `customTime` is 0, the icon is shown for `displayTime` seconds. A newborn's wish for milk or to grow up stays
    // visible until `Hide` is called.
    void Show(MindBubbleState state, float customTime = 0, bool postcard = false);
    void ShowRandomEmoji(float customTime = 0);
    void ShowCustom(std::shared_ptr<Artwork> picture, float customTime = 0);
    void Hide();
    bool IsShowing() const { return isShowing; }
    bool CanGrowUp() const { return bubleType == MindBubbleType::GrowUp; }
    MindBubbleType Type() const { return bubleType; }

    // Sets the component that receives the touches on the bubble, for example the newborn below it.
    void SetParentTouchable(Component* touchable) { parentTouchable = touchable; }
    void OnTouch(const TouchRef& touch) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void SetBubbleType(MindBubbleState state);
    void SetImage(const std::shared_ptr<Artwork>& picture);
    void SetImage(const std::shared_ptr<Artwork>& picture, float scale);
    void Begin(float customTime);

    MindBubbleType bubleType = MindBubbleType::Feed;
    bool isShowing = false;
    float displayTimer = 0, customTime = 0;
    float scale = 0, scaleVelocity = 0, floatVelocity = 0;
    Vector3 initLocalPos{0}, initPlaceholderLocalPos{0};
    Ref<Component> parentTouchable;
};
