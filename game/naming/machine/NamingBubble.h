// A bubble that contains an item to choose. It flies from the machine to its position and floats there until it pops.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "engine/skeleton/Figure.h"
#include "engine/ui/PointerEvents.h"

namespace PetNaming {

struct SkinParticles {
    std::string skin;
    Color particleColor;
    RECORD(skin, particleColor)
};

class NamingBubble : public Component,
                     public IPointerDownHandler,
                     public IPointerUpHandler,
                     public IPointerClickHandler {
public:
    Needed<Figure> skeletonAnimation;
    std::vector<SkinParticles> colors;  // a random one of these looks is used
    Needed<Particles> explosionParticles, starParticles;
    float floatAmplitude = 0.15f, floatSpeed = 2;
    AUTHORED(Component, skeletonAnimation, colors, explosionParticles, starParticles, floatAmplitude, floatSpeed)

    Event<NamingBubble&> OnBubbleClick;  // raised when the bubble pops, by a tap or automatically

    void MoveTo(Vector3 target, float time);
    Vector3 TargetPos() const { return endPos; }
    void Pop();

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    bool CanTouch() const;
    Sequence Popping();

    Vector3 endPos{0};
    std::optional<Vector3> initPos;  // centre of the floating movement; empty until the bubble has arrived
    bool isBeingDestroyed = false;
};

}  // namespace PetNaming
