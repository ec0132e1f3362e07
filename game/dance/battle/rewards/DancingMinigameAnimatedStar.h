// A star of the win popup. It is invisible at first, and fades in while it flies into its slot.
#pragma once

#include "engine/scene/Curve.h"
#include "engine/ui/Graphic.h"

namespace DancingMinigameV2 {

class DancingMinigameAnimatedStar : public Component {
public:
    float time = 0.5f;
    Curve curve = Curve::Line();  // progress of both position and opacity over time
    std::shared_ptr<Artwork> disabledStar;
    Needed<SceneObject> goToTransform;  // the star's slot; it must have the same parent object as the star
    Needed<Image> image;
    AUTHORED(Component, time, curve, disabledStar, goToTransform, image)

    // Shows `disabledStar` if the star wasn't earned.
    void Activate(bool earned);
    void ResetStar();

protected:
    void OnStart() override { image->SetColor(CLEAR); }

private:
    Sequence Flying(Vector3 from);

    std::optional<Vector3> startPos;  // the star's position before its flight; empty until `Activate` is called
    SequenceHandle flight;
};

}  // namespace DancingMinigameV2
