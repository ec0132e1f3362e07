/*
 * Collects triangles in `corners` and `triangles` and hands them to OpenGL in one draw call.
 * `Triangles` transforms and tints the vertices on the CPU, so objects with different transforms,
 * tints and fades share a batch. Whatever changes the texture, material, target, clip or mask
 * calls `Send` first, since waiting triangles must be drawn with the old state. `Begin` has to
 * come before any drawing, and `End` after it.
 */
#include "engine/draw/Painter.h"

#include <GLES3/gl3.h>

#include <cmath>
#include <cstddef>
#include <glm/gtc/matrix_transform.hpp>
#include <utility>

#include "engine/draw/Graphics.h"
#include "engine/draw/Shading.h"

static const Material PLAIN;

// Flags that each vertex passes to the shader, so that plain, additive and masked images can be drawn in one call. The
// lower six bits contain the image's page in the atlas.
enum Marks : uint8_t { CUT_BY_MASKS = 64, IS_LIGHT = 128 };

// The layout that the constructor describes to OpenGL. `pagePoint` is the coordinate in the bound
// texture or atlas page, `picturePoint` the one within the image. The alpha of `dark` carries the
// page and the `Marks`.
struct Painter::Corner {
    Vector2 position, pagePoint, picturePoint;
    Pixel light, dark;
};

View View::Of(const Rect& sight, int width, int height) {
    return {glm::ortho(sight.x, sight.x + sight.width, sight.y, sight.y + sight.height), width, height};
}

View View::OfPixels(int width, int height) {
    return Of({0, 0, float(width), float(height)}, width, height);
}

Painter::Painter() {
    glGenVertexArrays(1, &layout);
    glGenBuffers(1, &cornersOnGpu);
    glGenBuffers(1, &trianglesOnGpu);
    // The vertex array remembers the attributes and the index buffer, so `Send` gets both back by
    // binding it. It doesn't remember the `GL_ARRAY_BUFFER` binding, which `Send` therefore
    // repeats.
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, cornersOnGpu);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, trianglesOnGpu);
    const auto attribute = [](int location, int count, uint32_t type, size_t offset) {
        glEnableVertexAttribArray(location);
        // Bytes are normalized: 255 reaches the shader as 1.
        glVertexAttribPointer(location, count, type, type == GL_UNSIGNED_BYTE, sizeof(Corner),
                              reinterpret_cast<void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Corner, position));
    attribute(1, 2, GL_FLOAT, offsetof(Corner, pagePoint));
    attribute(2, 2, GL_FLOAT, offsetof(Corner, picturePoint));
    attribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Corner, light));
    attribute(4, 4, GL_UNSIGNED_BYTE, offsetof(Corner, dark));
}

Painter::~Painter() {
    glDeleteBuffers(1, &cornersOnGpu);
    glDeleteBuffers(1, &trianglesOnGpu);
    glDeleteVertexArrays(1, &layout);
}

void Painter::Begin(const View& view, const Texture* target) {
    // Waiting triangles still belong to the previous view and target.
    Send();
    this->view = view;
    this->target = target;
    clips.clear();
    fades.clear();
    hasMasks = makesMasks = false;
    UseTarget();
}

void Painter::UseTarget() {
    glBindFramebuffer(GL_FRAMEBUFFER, makesMasks ? masks->FrameBuffer()
                                      : target   ? target->OnGpu().FrameBuffer()
                                                 : Graphics::ScreenBuffer());
    glViewport(0, 0, view.width, view.height);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_BLEND);
    // Expects colours that are already multiplied by their alpha, as in `Clear`.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    if (clips.empty()) return glDisable(GL_SCISSOR_TEST);
    const Rect& clip = clips.back();
    // Rounds both edges instead of the width, so that adjacent clips meet without a gap. With x =
    // 10.4 and width 5.3, the edges are 10 and 16, and a neighbour that starts at 15.7 begins at
    // 16.
    const int left = std::lround(clip.x), bottom = std::lround(clip.y);
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, bottom, std::lround(clip.x + clip.width) - left, std::lround(clip.y + clip.height) - bottom);
}

void Painter::Clear(const Color& color) {
    Send();
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::End() {
    Send();
}

void Painter::Send() {
    // Makes it cheap to call this before every change of state: an empty batch costs no draw call.
    if (triangles.empty()) return;
    Shading::Use(material ? *material : PLAIN, texture, view.worldToClip, hasMasks ? masks.get() : nullptr);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, cornersOnGpu);
    glBufferData(GL_ARRAY_BUFFER, corners.size() * sizeof(Corner), corners.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, triangles.size() * sizeof(uint32_t), triangles.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, int(triangles.size()), GL_UNSIGNED_INT, nullptr);
    drawCalls++;
    corners.clear();
    triangles.clear();
}

static Pixel Times(const Pixel& pixel, const Pixel& tint) {
    // Adding 127 rounds to the nearest value: 100 × 127 gives 12827 / 255 = 50, where plain
    // division would give 49.
    const auto times = [](int a, int b) { return uint8_t((a * b + 127) / 255); };
    return {times(pixel.r, tint.r), times(pixel.g, tint.g), times(pixel.b, tint.b), times(pixel.a, tint.a)};
}

// Returns the size in world units at which a pixel of the image is drawn. Compares the area of the first triangle in
// the world with its area in the image.
static float SizeOfPixel(std::span<const Vertex> points, std::span<const uint16_t> triangles, const Brush& brush) {
    const Vertex &a = points[triangles[0]], &b = points[triangles[1]], &c = points[triangles[2]];
    const auto area = [](Vector2 one, Vector2 other) { return std::abs(one.x * other.y - one.y * other.x); };
    // The area between the transform's two axes converts the brush's units to the world's. If an
    // image of 100 × 100 pixels fills a square of 2 × 2 units, the result is sqrt(4 / 10000) =
    // 0.02.
    const float shown = area(b.position - a.position, c.position - a.position) * area(brush.place[0], brush.place[1]);
    const Vector2 size = brush.picture->Size();
    const float authored = area((b.texturePoint - a.texturePoint) * size, (c.texturePoint - a.texturePoint) * size);
    // Without an area in the image, as when all texture points are equal, there is nothing to
    // compare, and the size is 0.
    return authored > 0 ? std::sqrt(shown / authored) : 0;
}

static Artwork::Place PlaceWithoutPicture(const Brush& brush) {
    if (brush.texture) return {.texture = &brush.texture->OnGpu(), .area = brush.part};
    if (const auto main = brush.material ? brush.material->GetTexture("_MainTex") : nullptr) {
        const Vector2 scale = brush.material->GetTextureScale("_MainTex");
        const Vector2 offset = brush.material->GetTextureOffset("_MainTex");
        // The offset serves as the corner and the scale as the size, so the formula in `Triangles`
        // yields coordinate × scale + offset.
        return {.texture = &main->OnGpu(), .area = {offset.x, offset.y, scale.x, scale.y}};
    }
    // A white image in the atlas, so that plain areas can be drawn in the same call as images.
    static const auto& white = *new std::shared_ptr<Artwork>(
        Artwork::FromSvg(R"(<svg width="4" height="4"><rect width="4" height="4" fill="#FFFFFF"/></svg>)"));
    Artwork::Place place = *white->OnGpu(0, true);
    const Vector2 middle = place.area.Center();
    // Shrinks the area to the middle of the white image, so every texture coordinate hits the same
    // point, away from the image's edges.
    place.area = {middle.x, middle.y, 0, 0};
    return place;
}

void Painter::Triangles(std::span<const Vertex> points, std::span<const uint16_t> newTriangles, const Brush& brush) {
    // `SizeOfPixel` reads the first three indices, so an empty list must not get there. While
    // masks are being made, `hasMasks` is false, and triangles for the inside of masks are
    // dropped.
    if (newTriangles.empty() || (brush.mask == MaskMode::InsideMasks && !hasMasks)) return;
    // Find the image before adding the new triangles: uploading it may draw and clear the batch.
    const std::optional<Artwork::Place> found =
        brush.picture
            ? brush.picture->OnGpu(SizeOfPixel(points, newTriangles, brush) * PixelsPerUnit(), target != nullptr)
            : PlaceWithoutPicture(brush);
    if (!found) return;
    const Artwork::Place& place = *found;
    // Plain and additive materials both become null and don't split the batch; `IS_LIGHT` tells
    // them apart for each vertex.
    const Material* newMaterial = brush.material && brush.material->IsPlain() ? nullptr : brush.material;
    const uint32_t newTexture = place.texture ? place.texture->Name() : 0;
    if (newMaterial != material || newTexture != texture) Send();
    // Only the address is kept, and `Send` reads the parameters, so the material must live until
    // then.
    material = newMaterial;
    texture = newTexture;

    // An additive image on page 3 that is cut by masks gets 3 + 64 + 128 = 195.
    uint8_t marks = uint8_t(place.page);
    if (brush.mask == MaskMode::InsideMasks) marks |= CUT_BY_MASKS;
    if (brush.material && brush.material->Kind() == MaterialKind::Additive) marks |= IS_LIGHT;

    // The new indices count from the group's own first vertex. If 10 corners are waiting, index 2
    // becomes 12.
    const uint32_t first = uint32_t(corners.size());
    const Pixel tint = Pixel::From(brush.tint.WithAlpha(brush.tint.a * Fade()));
    const bool isTinted = tint != Pixel{};
    // Points are flat, so the matrix's third column isn't needed, and the z of the origin is
    // dropped.
    const Vector2 right(brush.place[0]), up(brush.place[1]), origin(brush.place[3]);
    for (const Vertex& point : points) {
        corners.push_back({origin + right * point.position.x + up * point.position.y,
                           place.area.Min() + point.texturePoint * place.area.Size(),
                           point.texturePoint,
                           isTinted ? Times(point.light, tint) : point.light,
                           {point.dark.r, point.dark.g, point.dark.b, marks}});
    }
    for (const uint16_t corner : newTriangles) triangles.push_back(first + corner);
}

void Painter::Quad(const Rect& area, const Brush& brush) {
    static constexpr uint16_t HALVES[] = {0, 1, 2, 2, 1, 3};
    const Vector2 low = area.Min(), high = area.Max();
    const Vertex corners[] = {{low, {0, 0}}, {{high.x, low.y}, {1, 0}}, {{low.x, high.y}, {0, 1}}, {high, {1, 1}}};
    Triangles(corners, HALVES, brush);
}

void Painter::PushClip(const Rect& pixels) {
    Send();
    Rect clip = pixels;
    if (!clips.empty()) {
        const Vector2 low = glm::max(clip.Min(), clips.back().Min());
        // The second `max` keeps the size from becoming negative, which `glScissor` rejects. For x
        // from 0 to 10 inside a clip from 20 to 30, `low` and `high` are both 20, and nothing is
        // drawn.
        const Vector2 high = glm::max(glm::min(clip.Max(), clips.back().Max()), low);
        clip = {low.x, low.y, high.x - low.x, high.y - low.y};
    }
    clips.push_back(clip);
    UseTarget();
}

void Painter::PopClip() {
    Send();
    clips.pop_back();
    UseTarget();
}

void Painter::BeginMasks() {
    Send();
    if (!masks || masks->Width() != view.width || masks->Height() != view.height)
        masks = std::make_unique<GpuTexture>(view.width, view.height);
    // Until `EndMasks`, the mask texture is the target, so `Send` must not pass it to the shader
    // as well.
    hasMasks = false;
    makesMasks = true;
    UseTarget();
    // Has to follow `UseTarget`, or it would clear the screen or texture instead of the masks.
    Clear(CLEAR);
}

void Painter::EndMasks() {
    // The last shapes must be drawn while the mask texture is still the target.
    Send();
    makesMasks = false;
    hasMasks = true;
    UseTarget();
}

float Painter::PixelsPerUnit() const {
    // Clip space is 2 units high, so this matrix element is 2 / height of the sight. For 10 units
    // on 1080 pixels: 0.2 × 1080 / 2 = 108.
    return view.worldToClip[1][1] * float(view.height) / 2;
}

int Painter::TakeDrawCalls() {
    return std::exchange(drawCalls, 0);
}
