/*
 * Allocates a texture of fixed size on the GPU, fills it by rectangles and reads it back through a
 * frame buffer that is created on first use. The calls leave their texture or frame buffer bound,
 * so callers must bind their own again. The two functions at the end convert pixels before writing
 * and after reading.
 */
#include "engine/draw/gpu/GpuTexture.h"

#include <GLES3/gl3.h>

#include "engine/draw/Graphics.h"

GpuTexture::GpuTexture(int width, int height, int levels)
    : width(width), height(height), levels(levels), openingNumber(Graphics::OpeningNumber()) {
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, width, height);
    SetReading(TextureFilter::Smooth, TextureEdge::Clamp);
}

GpuTexture::~GpuTexture() {
    // After a reopening, the old names may belong to new objects, so nothing may be deleted.
    if (!IsAlive()) return;
    if (frameBuffer) glDeleteFramebuffers(1, &frameBuffer);
    glDeleteTextures(1, &name);
}

bool GpuTexture::IsAlive() const {
    return Graphics::IsOpen() && openingNumber == Graphics::OpeningNumber();
}

// `premultiplied` must hold at least `width` * `height` pixels, because OpenGL reads that many
// without checking the span.
void GpuTexture::Write(int level, int x, int y, int width, int height, std::span<const Pixel> premultiplied) {
    glBindTexture(GL_TEXTURE_2D, name);
    glTexSubImage2D(GL_TEXTURE_2D, level, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, premultiplied.data());
}

void GpuTexture::MakeSmallerCopies() {
    if (levels == 1) return;
    glBindTexture(GL_TEXTURE_2D, name);
    glGenerateMipmap(GL_TEXTURE_2D);
}

void GpuTexture::SetReading(TextureFilter filter, TextureEdge edge) {
    // Gives each pair its own number, such as 1 for Smooth with Repeat and 2 for Point with Clamp,
    // so an unchanged pair costs no OpenGL calls.
    const int wanted = int(filter) * 2 + int(edge);
    if (reading == wanted) return;
    reading = wanted;
    const bool smooth = filter == TextureFilter::Smooth;
    const GLint small = !smooth ? GL_NEAREST : levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR;
    const GLint beyond = edge == TextureEdge::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glBindTexture(GL_TEXTURE_2D, name);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, small);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, beyond);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, beyond);
}

uint32_t GpuTexture::FrameBuffer() {
    if (!frameBuffer) {
        glGenFramebuffers(1, &frameBuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, name, 0);
    }
    return frameBuffer;
}

std::vector<Pixel> GpuTexture::Read() {
    std::vector<Pixel> pixels(size_t(width) * height);
    glBindFramebuffer(GL_FRAMEBUFFER, FrameBuffer());
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
}

std::vector<Pixel> Premultiplied(std::vector<Pixel> pixels) {
    for (Pixel& pixel : pixels) {
        // Adding 127 rounds to the nearest value: 200 at alpha 128 becomes 25727 / 255 = 100.
        const auto times = [&](int channel) { return uint8_t((channel * pixel.a + 127) / 255); };
        if (pixel.a < 255) pixel = {times(pixel.r), times(pixel.g), times(pixel.b), pixel.a};
    }
    return pixels;
}

std::vector<Pixel> Straight(std::vector<Pixel> pixels) {
    for (Pixel& pixel : pixels) {
        if (pixel.a == 255) continue;
        const auto back = [&](int channel) {
            // Rounding loses a little: 100 at alpha 128 returns as 199, not 200. A channel above
            // its alpha would exceed 255, hence the limit. Alpha 0 gives black, which avoids
            // dividing by zero.
            return pixel.a ? uint8_t(std::min(255, (channel * 255 + pixel.a / 2) / pixel.a)) : uint8_t(0);
        };
        pixel = {back(pixel.r), back(pixel.g), back(pixel.b), pixel.a};
    }
    return pixels;
}
