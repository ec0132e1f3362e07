/*
 * Builds a picture from the pieces of its page as a stack of parts, and turns a saved flat
 * painting back into the colours of these parts. A part keeps its lines and its colour in separate
 * textures; the second one is made when the part is first painted or restored. Restoring works
 * from front to back on one shared pixel buffer, from which each part removes itself before the
 * next one reads it.
 */
#include "game/styling/colouring/Picture.h"

#include <ranges>

#include "engine/draw/Screen.h"
#include "engine/scene/SceneObject.h"
#include "game/styling/colouring/Page.h"

namespace Coloring {

static constexpr float PART_DEPTH = -0.1f;  // z distance between one part and the next

// A touch box is a rectangle and can cover more than the drawn shape. Where its part is
// transparent, the search goes on to the next shape.
ColoringPart* ColoringPart::At(Vector2 point) {
    for (const TouchShape* shape : TouchShape::FindAt(point))
        if (auto* part = shape->Get<ColoringPart>(); part && part->Shows(point)) return part;
    return nullptr;
}

bool ColoringPart::Shows(Vector2 point) const {
    const Vector2 pixel = Vector2(Object()->ToLocal(Vector3(point, 0))) * PIXELS_PER_UNIT + size / 2.f;
    return !texture || texture->GetPixel(int(pixel.x), int(pixel.y)).a > 0.5f;
}

// Must run before `ColorTexture`, which takes its size from here and doesn't resize the texture
// afterwards.
void ColoringPart::SetSurface(Vector2 pixels, std::shared_ptr<Texture> lines) {
    size = pixels;
    texture = std::move(lines);
    const Vector2 half = size / PIXELS_PER_UNIT / 2.f;
    rend->SetPoints({-half, {half.x, -half.y}, {-half.x, half.y}, half});
    rend->SetTexture(texture);
}

const std::shared_ptr<Texture>& ColoringPart::ColorTexture() {
    if (rt) return rt;
    rt = Texture::Target(int(size.x), int(size.y));
    rt->Fill(WHITE);
    rend->OwnMaterial().SetTexture("_ColorTex", rt);
    return rt;
}

template <class F>
static Pixel Combine(const Pixel& one, const Pixel& other, F channel) {
    return {uint8_t(channel(one.r, other.r)), uint8_t(channel(one.g, other.g)), uint8_t(channel(one.b, other.b))};
}

// Undoes the multiplication by the lines.
static Pixel WithoutLines(const Pixel& painted, const Pixel& lines) {
    return Combine(painted, lines, [](int painted, int line) {
        if (line == 255) return painted;  // most pixels, so that the slow division is rare
        return line ? std::min((painted * 255 + line / 2) / line, 255) : 255;
    });
}

// Undoes the blending with a translucent pixel in front, such as the edge of a line or the blush on a cheek.
static Pixel Behind(const Pixel& blended, const Pixel& front, int alpha) {
    // Blended 150 with front 50 and alpha 51 gives (38250 - 2550) / 204 = 175. An alpha of 255
    // would divide by zero.
    return Combine(blended, front, [alpha](int blended, int front) {
        return std::clamp((blended * 255 - front * alpha) / (255 - alpha), 0, 255);
    });
}

void ColoringPart::Restore(std::vector<Pixel>& painting, Vector2 canvas) {
    const bool canBePainted = Get<TouchShape>()->IsOn();
    const glm::ivec2 pixels = size;
    const glm::ivec2 corner = glm::round(Vector2(Object()->LocalPosition()) * PIXELS_PER_UNIT + (canvas - size) / 2.f);
    const std::vector<Pixel> lines = texture ? texture->GetPixels() : std::vector<Pixel>(pixels.x * pixels.y);
    std::vector<Pixel> colors(lines.size());
    for (int i = 0; i < std::ssize(lines); i++) {
        const int alpha = lines[i].a;
        if (alpha == 0) continue;
        Pixel& painted = painting[(corner.y + i / pixels.x) * int(canvas.x) + corner.x + i % pixels.x];
        if (canBePainted) colors[i] = WithoutLines(painted, lines[i]);
        // Nothing can be recovered behind an opaque pixel. The zero alpha tells the parts further
        // back not to unblend here.
        if (alpha == 255)
            painted.a = 0;
        else if (painted.a)
            painted = Behind(painted, canBePainted ? Combine(painted, lines[i], std::ranges::min) : lines[i], alpha);
    }
    if (canBePainted) ColorTexture()->SetPixels(colors);
}

void Picture::OnCreate() {
    pictureCanvas->SetSurface(CanvasSize);
    if (disableBackground) pictureCanvas->Object()->Children().front()->Hide();
    if (!page) return;
    for (const PagePiece& piece : CutPage(page->Svg(), CanvasSize)) {
        const Vector2 pixels(piece.texture->Width(), piece.texture->Height());
        ColoringPart* part = Copy(partTemplate, Object());
        SceneObject* object = part->Object();
        object->SetName(piece.name.empty() ? "Lines" : piece.name);
        // Later pieces get a smaller z, which is nearer to a camera placed by `AimAt`: sibling 3
        // lies at three times `PART_DEPTH`.
        object->SetLocalPosition({piece.middle / PIXELS_PER_UNIT, float(object->SiblingIndex()) * PART_DEPTH});
        part->SetSurface(pixels, piece.texture);
        // Only pieces with a name can be touched. Eyes have none, so a finger on them paints the head behind them.
        part->Get<TouchBox>()->size = pixels / PIXELS_PER_UNIT;
        part->Get<TouchBox>()->SetOn(!piece.name.empty());
    }
}

float Picture::CameraSize() const {
    // Keeps the visible width constant: 4:3 gives `maxOrtho`, and 16:9 gives three quarters of it,
    // unless `minOrtho` is larger.
    return std::clamp(maxOrtho * 4 / 3 / Screen::Aspect(), minOrtho, maxOrtho);
}

bool Picture::Restore(const Texture& painting) {
    if (Vector2(painting.Width(), painting.Height()) != CanvasSize) return false;
    std::vector<Pixel> pixels = painting.GetPixels();
    for (ColoringPart* part : Object()->GetAllInChildren<ColoringPart>() | std::views::reverse)
        part->Restore(pixels, CanvasSize);
    return true;
}

// The view's height follows from the target's pixels, so the result doesn't depend on the zoom of
// the scene's camera. The height has to be read before the target is moved away.
void AimAt(Camera& camera, const SceneObject& surface, std::shared_ptr<Texture> target) {
    camera.Object()->SetPosition(surface.Position() - Vector3(0, 0, 10));
    camera.halfHeight = float(target->Height()) / PIXELS_PER_UNIT / 2;
    camera.target = std::move(target);
}

void ColoringBackground::UpdateBg(const Camera& camera) {
    if (!tex) return;
    const Vector2 view = camera.Sight().Size();
    const float width = view.x * float(tex->Width()) / float(tex->Height()) / PIXELS_PER_UNIT;
    Object()->SetLocalScale({std::max(width, view.x), view.y, 1});
}

}  // namespace Coloring
