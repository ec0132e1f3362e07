// The background of the jumping game.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Gradient.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace Jumper {

struct BackgroundLayer {
    float distance = 5;  // vertical parallax factor: -1 moves like the platforms, values closer to 0 seem farther away
    float distanceFromCam = 25;
    RECORD(distance, distanceFromCam)
};

// The background for one section of the tower, which is as high as the tower's ring buffer. This object is below the
// camera in the object tree, and its children are the layers. Each layer is in the middle of the view when the camera
// is at the chunk's height.
class BackgroundChunk : public Component {
public:
    std::vector<BackgroundLayer> layers;
    int chunkIndex = 0;
    int visibilityDistance = 2;
    bool handOverHand = false;  // when the pet has passed this chunk, it is reused further up
    AUTHORED(Component, layers, chunkIndex, visibilityDistance, handOverHand)

    // Without this call, the chunk never moves.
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

// On a screen with an aspect ratio of exactly 4:3, shows a larger area, and extends the ground to the new lower edge.
class JumperCamera : public Component {
public:
    Needed<Camera> mainCam;
    float camSize = 10, yAdjust = -1, groundScaleAdjust = 1.2f;
    Needed<SceneObject> groundObj;
    AUTHORED(Component, mainCam, camSize, yAdjust, groundScaleAdjust, groundObj)

protected:
    void OnCreate() override;
};

// Changes the colour of the sun when the pet has climbed above it. The colour never changes back.
class JumperSun : public Component {
public:
    Needed<SceneObject> jumperToFollow;
    float targetDiff = 1;  // height of the pet above the sun at which the last colour is reached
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
