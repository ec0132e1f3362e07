// The room in which balls and lava lamps show the pet's favourite colour. Each ball has a different shade.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/draw/Animator.h"
#include "engine/draw/Sprite.h"
#include "engine/skeleton/Figure.h"
#include "engine/ui/PointerEvents.h"
#include "game/naming/NamingDatabase.h"
#include "game/naming/rooms/NamingRoom.h"

namespace PetNaming {

// A ball that wobbles when it is tapped or painted. Its shadow is a darker tone of its colour.
class ColorDisplay : public Component, public IPointerClickHandler {
public:
    Needed<Sprite> sr, srShadow;
    Color shadowTint;
    float tintPercentage = 0.5f;  // how much `shadowTint` changes the shadow's hue, from 0 to 1
    Ref<Animator> animator;
    std::string animName;
    float colorChangeTime = 0.5f;
    std::shared_ptr<SoundClip> sfx;
    AUTHORED(Component, sr, srShadow, shadowTint, tintPercentage, animator, animName, colorChangeTime, sfx)

    void SetColor(Color color, float delay, bool playSfx, bool animate);

    void OnPointerClick(const PointerEvent&) override { Wobble(true); }

protected:
    void OnCreate() override { Paint(sr->GetColor()); }

private:
    void Paint(Color color);
    void Wobble(bool playSfx);
};

// A lava lamp in the pet's favourite colour. The images of its skeleton must be grey, so that they can be tinted.
class LavaLamp : public Component {
public:
    Needed<Figure> skeleton;
    std::string background;  // name of the skeleton's slot for the background
    std::vector<std::string> lavaBubbles;
    Color bgLightColor, bgDarkColor, bubblesLightColor, bubblesDarkColor;  // the current colours
    AUTHORED(Component, skeleton, background, lavaBubbles, bgLightColor, bgDarkColor, bubblesLightColor,
             bubblesDarkColor)

    void SetColor(const FavoriteColorData& data, bool animate);

protected:
    void OnCreate() override { Paint(); }

private:
    void Paint();
};

class NamingRoomColor : public NamingRoom {
public:
    std::vector<Ref<ColorDisplay>> colorDisplays;
    std::vector<Ref<LavaLamp>> lavaLamps;
    AUTHORED(NamingRoom, colorDisplays, lavaLamps)

    NamingArea Type() const override { return NamingArea::Color; }
    void Init(const NamingData& record) override { Paint(record.color, false); }

protected:
    Sequence Changing(NamingData record) override { co_return Paint(record.color, true); }

private:
    void Paint(FavoriteColor color, bool animate);

    FavoriteColor lastColor = FavoriteColor::None;
};

}  // namespace PetNaming
