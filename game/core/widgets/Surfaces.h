// A mesh whose corners are defined in the scene file, and a sprite that fills the whole screen.
#pragma once

#include "engine/draw/Mesh.h"
#include "engine/draw/Sprite.h"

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
    float targetOrthographicSize = 0;  // half of the screen's height in world units; 0: use the main camera's value
    AUTHORED(Component, expandHorizontally, targetOrthographicSize)

    void FitScreen();

protected:
    void OnEnable() override;
    void OnDisable() override;
};
