// The skeleton of a boombox, on the dance floor and in the rooms. Each type has its own skin and clips.
#pragma once

#include "game/core/save/BoomboxType.h"
#include "game/pets/figures/FigureAnimator.h"

// Returns `flower`, `fluffy` or `unicorn`, depending on the boombox's type, and an empty value for `None`.
template <class T>
T OfBoombox(BoomboxType type, const T& flower, const T& fluffy, const T& unicorn) {
    using enum BoomboxType;
    return type == Flower ? flower : type == Fluffy ? fluffy : type == Unicorn ? unicorn : T();
}

enum class BoomboxAnimation { Off, On };

class BoomboxAnimations : public NamedAnimator<BoomboxAnimation> {
public:
    std::string flowerSkin, fluffySkin, unicornSkin;
    std::string flowerOff, flowerOn, fluffyOff, fluffyOn, unicornOff, unicornOn;
    AUTHORED(NamedAnimator, flowerSkin, fluffySkin, unicornSkin, flowerOff, flowerOn, fluffyOff, fluffyOn, unicornOff,
             unicornOn)

    void SetBoomboxType(BoomboxType type);
    BoomboxType Type() const { return type; }
    TrackClip GetAnimation(BoomboxAnimation name, int = -1) override;

private:
    BoomboxType type = BoomboxType::None;
};
