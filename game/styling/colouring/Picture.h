// A picture on the easel: a white canvas, and the parts of its page stacked in front of it. Each part has a sheet of
// colour of its own that shows only where the part is, so that no stroke can go over a line.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Mesh.h"
#include "engine/physics/TouchShape.h"

namespace Coloring {

class ColoringPart : public Component {
public:
    Needed<Mesh> rend;  // with a material of the kind Painted
    AUTHORED(Component, rend)

    // The front-most one that shows at this point of the world.
    static ColoringPart* At(Vector2 point);

    // So many pixels large, with these lines. Without any it is white all over.
    void SetSurface(Vector2 pixels, std::shared_ptr<Texture> lines = nullptr);
    // What strokes are drawn into. White at first, and made when it is first asked for.
    const std::shared_ptr<Texture>& ColorTexture();

private:
    bool Shows(Vector2 point) const;

    Vector2 size{0};
    std::shared_ptr<Texture> texture, rt;
};

class Picture : public Component {
public:
    std::shared_ptr<Artwork> page;
    Needed<ColoringPart> pictureCanvas;  // its first child is the background
    Needed<TouchPolygon> drawAreaCollider;
    Needed<ColoringPart> partTemplate;  // with a TouchBox
    Vector2 CanvasSize{1600, 1200};
    bool disableBackground = false;
    float minOrtho = 8, maxOrtho = 14;  // half the height of the view: on long screens, and at 4:3
    AUTHORED(Component, page, pictureCanvas, drawAreaCollider, partTemplate, CanvasSize, disableBackground, minOrtho,
             maxOrtho)

    // Half the height of the view that shows it whole on the present screen.
    float CameraSize() const;

protected:
    void OnCreate() override;
};

// Lets a camera draw into a texture exactly what that texture covers when it lies on `surface`.
void AimAt(Camera& camera, const SceneObject& surface, std::shared_ptr<Texture> target);

// A surface behind the picture that is as high as a camera's view, and at least as wide.
class ColoringBackground : public Component {
public:
    std::shared_ptr<Texture> tex;
    AUTHORED(Component, tex)

    void UpdateBg(const Camera& camera);
};

}  // namespace Coloring
