// A colouring page. Each part of the page has its own colour texture, so a stroke only colours the part in which it has
// started.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Mesh.h"
#include "engine/physics/TouchShape.h"

namespace Coloring {

class ColoringPart : public Component {
public:
    Needed<Mesh> rend;  // needs a material of the kind `Painted`
    AUTHORED(Component, rend)

    // Returns the frontmost part that is visible at this point in world coordinates.
    static ColoringPart* At(Vector2 point);

    // Sets the part's size in pixels, and the image with its lines. Without lines the part is a white rectangle.
    void SetSurface(Vector2 pixels, std::shared_ptr<Texture> lines = nullptr);
    // The texture into which strokes are drawn. The first call creates it, filled with white.
    const std::shared_ptr<Texture>& ColorTexture();
    // Takes this part's colours from an image of the whole painted picture. Call it for the frontmost part first: it
    // sets alpha to 0 where this part hides the ones behind it.
    void Restore(std::vector<Pixel>& painting, Vector2 canvas);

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
    Needed<ColoringPart> partTemplate;  // copied for each part of the page; needs a TouchBox
    Vector2 CanvasSize{1600, 1200};
    bool disableBackground = false;
    // Half the height of the camera's view: `minOrtho` on wide screens, `maxOrtho` at 4:3.
    float minOrtho = 8, maxOrtho = 14;
    AUTHORED(Component, page, pictureCanvas, drawAreaCollider, partTemplate, CanvasSize, disableBackground, minOrtho,
             maxOrtho)

    // Returns half the height of a view that shows the whole picture on the current screen.
    float CameraSize() const;
    // Continues a saved painting. Returns false if the image has another size and can't be used.
    bool Restore(const Texture& painting);

protected:
    void OnCreate() override;
};

// Sets up the camera so that it draws exactly the area of `surface` into `target`.
void AimAt(Camera& camera, const SceneObject& surface, std::shared_ptr<Texture> target);

// A surface behind the picture that is as high as the camera's view, and at least as wide.
class ColoringBackground : public Component {
public:
    std::shared_ptr<Texture> tex;
    AUTHORED(Component, tex)

    void UpdateBg(const Camera& camera);
};

}  // namespace Coloring
