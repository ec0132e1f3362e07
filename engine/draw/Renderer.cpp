/*
 * Registers enabled renderers with `Stage` and keeps results that are costly to find: bounds,
 * overlay and sorting group. Version numbers of the object tell when these are out of date.
 */
#include "engine/draw/Renderer.h"

#include "engine/draw/SortingGroup.h"
#include "engine/draw/Stage.h"
#include "engine/scene/SceneObject.h"

void Renderer::OnEnable() {
    Stage::Add(*this);
}
void Renderer::OnDisable() {
    Stage::Remove(*this);
}

void Renderer::SetMaterial(std::shared_ptr<Material> newMaterial) {
    material = std::move(newMaterial);
    ownsMaterial = false;
}

Material& Renderer::OwnMaterial() {
    // Copies only once; `SetMaterial` resets the flag, so the next call copies the new material
    // and leaves its other users unchanged.
    if (!ownsMaterial) material = material ? material->Copy() : std::make_shared<Material>();
    ownsMaterial = true;
    return *material;
}

bool Renderer::IsSeen() const {
    if (!IsRunning()) return false;
    return wasJudged ? seen : Stage::IsInView(*this);
}

// Transforms a rectangle and returns the bounds of the result.
static Rect Around(const Rect& area, const Matrix& place) {
    // Negative parts of the two edges move the lower left corner. Turned by 90°, a 2 × 1 rectangle
    // has the edges (0, 2) and (-1, 0), so the corner moves left by 1 and the size is 1 × 2.
    const Vector2 right = Vector2(place[0]) * area.width, up = Vector2(place[1]) * area.height;
    const Vector2 corner = Vector2(place * Vector4(area.x, area.y, 0, 1));
    const Vector2 low = corner + glm::min(right, Vector2(0)) + glm::min(up, Vector2(0));
    const Vector2 size = glm::abs(right) + glm::abs(up);
    return {low.x, low.y, size.x, size.y};
}

const Rect& Renderer::Bounds() const {
    const uint32_t place = Object()->PlaceVersion();
    if (!hasBounds || boundsPlace != place) {
        bounds = Around(Extents(), Space());
        boundsPlace = place;
        hasBounds = true;
    }
    return bounds;
}

Matrix Renderer::Space() const {
    return Object()->WorldMatrix();
}

Brush Renderer::TheBrush() const {
    return {.material = material.get(), .mask = mask, .place = Space(), .tint = color};
}

IOverlay* Renderer::Overlay() const {
    FindFamily();
    return overlay;
}

SortingGroup* Renderer::Group() const {
    FindFamily();
    return group;
}

void Renderer::FindFamily() const {
    const uint32_t version = Object()->AncestryVersion();
    // Also holds if nothing was found, so objects without an overlay or group aren't searched each
    // time.
    if (familyVersion == version && familyChange == Stage::FamilyChange()) return;
    familyVersion = version;
    familyChange = Stage::FamilyChange();
    overlay = GetInParents<IOverlay>();
    group = SortingGroup::Above(*Object());
}
