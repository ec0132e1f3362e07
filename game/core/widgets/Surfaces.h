// Pictures that are given their shape when the scene begins.
#pragma once

#include "engine/draw/Mesh.h"
#include "engine/draw/Sprite.h"

// A surface of four points.
class CustomMeshFilter : public Component {
public:
    Ref<Mesh> meshFilter;
    std::vector<Vector2> verts, uvs;
    std::vector<int> tris;
    AUTHORED(Component, meshFilter, verts, uvs, tris)

protected:
    void OnStart() override;
};

// As large as the screen, whatever its shape.
class FullScreenSprite : public Component {
public:
    bool expandHorizontally = false;   // stretched, instead of reaching beyond one edge
    float targetOrthographicSize = 0;  // 0: the main camera's
    AUTHORED(Component, expandHorizontally, targetOrthographicSize)

    void FitScreen();

protected:
    void OnEnable() override;
    void OnDisable() override;
};
