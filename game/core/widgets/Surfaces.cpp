/*
 * Passes authored corners to a mesh, and scales a sprite to the camera's view, again on each
 * canvas resize while it is enabled.
 */
#include "game/core/widgets/Surfaces.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"

void CustomMeshFilter::OnStart() {
    if (!meshFilter) return;
    meshFilter->SetPoints(verts);
    meshFilter->SetTexturePoints(uvs);
    meshFilter->SetTriangles(tris);
}

void FullScreenSprite::OnEnable() {
    Canvas::OnResized->Add(this, &FullScreenSprite::FitScreen);
    // The canvas may have been resized while this component wasn't subscribed.
    FitScreen();
}

void FullScreenSprite::OnDisable() {
    Canvas::OnResized->Remove(this);
}

void FullScreenSprite::FitScreen() {
    const auto* sprite = Get<Sprite>();
    const Camera* camera = Camera::Main();
    if (!sprite || !sprite->Picture() || (targetOrthographicSize == 0 && !camera)) return;
    const float height = 2 * (targetOrthographicSize != 0 ? targetOrthographicSize : camera->halfHeight);
    const Vector2 view(height * Screen::Aspect(), height), picture = sprite->Picture()->Extents().Size();
    Vector2 scale = view / picture;
    // The larger factor covers both directions: a 5 x 10 view and a 4 x 5 picture give 1.25 and 2,
    // so both become 2.
    if (!expandHorizontally) scale = Vector2(std::max(scale.x, scale.y));
    Object()->SetLocalScale(Vector3(scale, 1));
}
