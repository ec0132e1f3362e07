// Surfaces whose shape is set when the scene starts.
#pragma once

#include "engine/draw/Mesh.h"
#include "engine/draw/Sprite.h"

// A surface whose corners are defined in the scene file.
class CustomMeshFilter : public Component {
public:
    Ref<Mesh> meshFilter;
    std::vector<Vector2> verts, uvs;
    std::vector<int> tris;
    AUTHORED(Component, meshFilter, verts, uvs, tris)

protected:
    void OnStart() override;
};

// Scales its sprite to the size of the screen, whatever the aspect ratio.
class FullScreenSprite : public Component {
public:
    // If this is true, the image is stretched. Otherwise it keeps its proportions and may exceed the screen.
    bool expandHorizontally = false;
    float targetOrthographicSize = 0;  // half of the height to fill, in units; 0: that of the main camera
    AUTHORED(Component, expandHorizontally, targetOrthographicSize)

    void FitScreen();

protected:
    void OnEnable() override;
    void OnDisable() override;
};
