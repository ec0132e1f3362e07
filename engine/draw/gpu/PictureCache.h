// Decides which images are kept on the GPU, at which resolution, and when they are uploaded. An image is rasterised on
// another thread when it is first needed, uploaded between two frames, and released when it is no longer needed.
#pragma once

#include <list>
#include <memory>
#include <optional>

#include "engine/draw/Artwork.h"
#include "engine/draw/gpu/Atlas.h"
#include "engine/draw/gpu/GpuTexture.h"

// The state of one image in the cache. Its pixels exist only on the GPU; they can be rasterised again at any time.
class CachedPicture {
public:
    CachedPicture(std::string svg, Vector2 size)
        : svg(std::make_shared<const std::string>(std::move(svg))), size(size) {}

    const std::shared_ptr<const std::string> svg;  // shared with `SvgDrawing`, which may outlive this object

private:
    friend class PictureCache;

    bool IsOnGpu() const;
    // Also true if the image has been lost since, because the atlas was replaced or OpenGL was opened again.
    bool WasUploaded() const { return alone || shared; }
    float DensityFor(float scale) const;
    void BeginDrawing(float wantedDensity);
    Artwork::Place Place() const;
    void RemoveFromGpu();

    const Vector2 size;  // size in the SVG file
    // The running rasterisation of the image; null if there is none.
    std::shared_ptr<SvgDrawing> drawing;
    std::unique_ptr<AtlasPlace> shared;  // the image's place in the atlas, or null
    std::unique_ptr<GpuTexture> alone;   // a texture for this image only, or null
    Rect areaAlone;                      // the image's rectangle within the texture `alone`
    float density = 0;                   // pixels on the GPU per pixel of the SVG file
    int lastWanted = 0;
};

class PictureCache {
public:
    static PictureCache& Current();

    // Starts a new frame. Images that are prepared or drawn from now on count as used in it.
    void BeginFrame();
    // Call it before drawing the screen: adapts the atlas to the screen's size. Returns true if the atlas was replaced
    // by an empty one.
    bool ProvideAtlas();
    // Call it in the first frame of a scene, when the visible images have been prepared. Of all other images, keeps
    // only those that the previous scene has shown last, since the player often returns there from an activity.
    void BeginScene();
    // Uploads images that were rasterised in the background. Called after drawing each frame if the game has a window.
    // A frame may spend `seconds` in total on waiting for images and on this upload.
    void UploadPrepared(double seconds);
    // How long a frame may wait in total for images that aren't on the GPU yet. After that time, the frame is drawn
    // without the missing images. Without a value, it waits for all images.
    void SetPatience(std::optional<double> seconds) { patience = seconds; }

    // Starts to rasterise an image that will be shown soon.
    void Prepare(const std::shared_ptr<CachedPicture>& picture, float scale);
    // Finds the image on the GPU, or uploads it first. Returns nothing if there is no time for that in this frame.
    std::optional<Artwork::Place> Find(const std::shared_ptr<CachedPicture>& picture, float scale, bool intoTexture);

private:
    bool MayLeaveOut() const;
    void Upload(const std::shared_ptr<CachedPicture>& picture);
    std::unique_ptr<AtlasPlace> TakePlace(const PictureLevels& levels);

    bool IsUnused(const CachedPicture& picture, int frames) const;
    bool IsKept(const CachedPicture& picture) const;
    static bool IsGone(const std::weak_ptr<CachedPicture>& entry);
    // Releases the images that haven't been used for more than this number of frames.
    void ReleaseUnused(int frames);

    std::list<std::weak_ptr<CachedPicture>> beingDrawn, onGpu;
    int frame = 0, sceneBegin = 0;  // the numbers of the current frame and of the scene's first frame
    int uploads = 0;                // how often `UploadPrepared` was called
    // False in a game without a window, which only draws screenshots: drawing then waits until each image is ready.
    bool isDrawnEveryFrame = false;
    std::optional<double> patience;
    double spent = 0;  // seconds that the current frame has waited for images
    bool isOneLeftOut = false;
    // Number of frames in a row that were drawn with missing images.
    int framesWithGaps = 0;
};
