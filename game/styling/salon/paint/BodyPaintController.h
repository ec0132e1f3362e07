// Controls the body paint salon (scenes/BodyPaint.json). The player chooses a pattern by dropping its bubble into the
// dial, and a colour by pouring it into the bucket. The spray gun applies them to the pet, and the shower washes them
// off.
#pragma once

#include "game/styling/salon/SalonController.h"
#include "game/styling/salon/paint/BodyPaintSprayHandle.h"
#include "game/styling/salon/paint/BodyPaintUnicorn.h"
#include "game/styling/salon/paint/PaintBucket.h"
#include "game/styling/salon/paint/PatternBubbles.h"
#include "game/styling/salon/paint/ShowerHoseV2.h"

// The point that the camera follows.
class ZoomTarget : public Component {
public:
    AUTHORED(Component)

    // Moves this object smoothly to `point`. A new call replaces a movement that is still running.
    void MoveTo(Vector3 point, float time, Ease ease = Ease::OutSine);
    void MoveToX(float x, float time, Ease ease = Ease::OutSine);
    void MoveToY(float y, float time, Ease ease = Ease::OutSine);
    void MoveToZ(float z, float time, Ease ease = Ease::OutSine);
    void ReturnToInitPos(float time) { MoveTo(initPos, time); }

protected:
    void OnCreate() override { initPos = Object()->Position(); }

private:
    Vector3 initPos{0};
};

class BodyPaintController : public SalonController {
public:
    std::vector<Ref<BodyPaintUnicorn>> unicorns;
    Needed<BPColorContainer> colorContainer;
    Needed<BPPatternContainer> patternContainer;
    Needed<BodyPaintSprayHandle> sprayHandle;
    Needed<ShowerHoseV2> shower;
    Needed<ZoomTarget> sprayZoomTarget;
    AUTHORED(SalonController, unicorns, colorContainer, patternContainer, sprayHandle, shower, sprayZoomTarget)

    BodyPaintUnicorn* CurrentUnicorn() const { return currentUnicorn; }

protected:
    void OnStart() override;

private:
    void LoadCorrectCharacter();
    void InitializeActivityObjects();

    void HandleSprayBegin();
    void HandleSprayProcess(float completeFrac);
    void TryApplyBodyPaint(BodyPatternInfo info, bool success);
    Sequence Applying(BodyPatternInfo info);
    void FreeTools();
    void TryRemoveBodyPaint();

    float PetX() const;
    void AdjustView(float orthSize, float targetX, float moveTime);

    Ref<BodyPaintUnicorn> currentUnicorn;
};
