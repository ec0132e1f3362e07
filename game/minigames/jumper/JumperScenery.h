// What the pet climbs past.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Gradient.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace Jumper {

struct BackgroundLayer {
    float distance = 5;  // how it moves against the climb: -1 like the platforms, nearer to 0 the farther away it is
    float distanceFromCam = 25;
    RECORD(distance, distanceFromCam)
};

// The scenery of one height, which is counted in turns of the tower's ring. It hangs below the camera; its children are
// its layers, and each is in the middle of the view when the camera is at the chunk's height.
class BackgroundChunk : public Component {
public:
    std::vector<BackgroundLayer> layers;
    int chunkIndex = 0;
    int visibilityDistance = 2;
    bool handOverHand = false;  // once it is left behind, it serves again further up
    AUTHORED(Component, layers, chunkIndex, visibilityDistance, handOverHand)

    // It does nothing before this.
    void Init(SceneObject* camera, float chunkHeight, float additionalOffset);
    void SetJumperChunkIndex(int index) { jumperChunkIndex = index; }

protected:
    // After the camera has moved, or the ground would tremble.
    void OnLateUpdate() override;

private:
    bool isActive = false;
    int jumperChunkIndex = 0;
    float repositionDistance = 0, positionOffset = 0;
    Ref<SceneObject> cameraTransform;
};

// Steps back on a screen of exactly 4:3, and stretches the ground down to the new edge.
class JumperCamera : public Component {
public:
    Needed<Camera> mainCam;
    float camSize = 10, yAdjust = -1, groundScaleAdjust = 1.2f;
    Needed<SceneObject> groundObj;
    AUTHORED(Component, mainCam, camSize, yAdjust, groundScaleAdjust, groundObj)

protected:
    void OnCreate() override;
};

// Reddens once the pet has climbed above it, and never turns back.
class JumperSun : public Component {
public:
    Needed<SceneObject> jumperToFollow;
    float targetDiff = 1;  // the pet is so far above it when the last colour is reached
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
