// A star of the win popup. It waits unseen, and fades in while it flies into its slot.
#pragma once

#include "engine/scene/Curve.h"
#include "engine/ui/Graphic.h"

namespace DancingMinigameV2 {

class DancingMinigameAnimatedStar : public Component {
public:
    float time = 0.5f;
    Curve curve = Curve::Line();  // of the way, and of the opacity
    std::shared_ptr<Artwork> disabledStar;
    Needed<SceneObject> goToTransform;  // below the same parent
    Needed<Image> image;
    AUTHORED(Component, time, curve, disabledStar, goToTransform, image)

    // One that wasn't earned flies as `disabledStar`.
    void Activate(bool earned);
    void ResetStar();

protected:
    void OnStart() override { image->SetColor(CLEAR); }

private:
    Sequence Flying(Vector3 from);

    std::optional<Vector3> startPos;  // none while it waits
    SequenceHandle flight;
};

}  // namespace DancingMinigameV2
