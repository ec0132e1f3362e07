// The background of the jumping game.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Gradient.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace Jumper {

// When the camera climbs, a layer with `distance` 0 climbs with it. With -1 the layer stays in place, and with -0.5 it
// climbs half as far.
struct BackgroundLayer {
    float distance = 5;
    float distanceFromCam = 25;
    RECORD(distance, distanceFromCam)
};

// The background of one section of the tower. This object must be a child of the camera; its own children are the
// layers. When the camera reaches the start of the section, all layers are in the middle of the view.
class BackgroundChunk : public Component {
public:
    std::vector<BackgroundLayer> layers;
    int chunkIndex = 0;
    int visibilityDistance = 2;
    bool handOverHand = false;  // reuse this section of the background further up when the pet has passed it
    AUTHORED(Component, layers, chunkIndex, visibilityDistance, handOverHand)

    // From now on, the background moves with `camera`.
    void Init(SceneObject* camera, float chunkHeight, float additionalOffset);
    void SetJumperChunkIndex(int index) { jumperChunkIndex = index; }

protected:
    // Runs after the camera has moved, else the ground would shake.
    void OnLateUpdate() override;

private:
    bool isActive = false;
    int jumperChunkIndex = 0;
    float repositionDistance = 0, positionOffset = 0;
    Ref<SceneObject> cameraTransform;
};

// On 4:3 screens, shows a larger area and extends the ground to the new lower edge.
class JumperCamera : public Component {
public:
    Needed<Camera> mainCam;
    float camSize = 10, yAdjust = -1, groundScaleAdjust = 1.2f;
    Needed<SceneObject> groundObj;
    AUTHORED(Component, mainCam, camSize, yAdjust, groundScaleAdjust, groundObj)

protected:
    void OnCreate() override;

private:
    void FitToScreen();

    // As in the scene file, for wider screens.
    float wideHalfHeight = 0;
    Vector3 groundPlace{0}, groundScale{1};
};

// Changes the colour of the sun when the pet has climbed above it. The colour never changes back.
class JumperSun : public Component {
public:
    Needed<SceneObject> jumperToFollow;
    float targetDiff = 1;  // the sun has its final colour when the pet is this many units above it
    Needed<Sprite> sr;
    Gradient targetColor;
    AUTHORED(Component, jumperToFollow, targetDiff, sr, targetColor)

protected:
    void OnUpdate() override;

private:
    float gradientValue = 0;
    bool changeColor = false;
};

}  // namespace Jumper
