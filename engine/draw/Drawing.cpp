#include "engine/draw/Drawing.h"

#include <algorithm>
#include <fstream>

#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Stage.h"
#include "engine/draw/gpu/PictureCache.h"
#include "engine/draw/text/LetterSheet.h"
#include "engine/scene/Scene.h"
#include "engine/system/PerRun.h"

void Drawing::UpdateSeen() {
    Stage::UpdateSeen();
}

// Returns the cameras that draw into textures, or those that draw to the screen, sorted by `order`. The list contains
// `Ref`s, because a handler of one camera's `OnDrawn` may destroy the next camera.
static std::vector<Ref<Camera>> Cameras(bool intoTextures) {
    std::vector<Ref<Camera>> cameras;
    for (Camera* camera : Scene::FindAll<Camera>())
        if (camera->IsRunning() && !camera->onRequest && bool(camera->target) == intoTextures)
            cameras.push_back(camera);
    std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& camera) { return camera->order; });
    return cameras;
}

void Drawing::DrawTextures() {
    for (const Ref<Camera>& camera : Cameras(true))
        if (camera) camera->Draw();
}

// Counts the frames of the current scene. Returns 0 for the scene's first frame.
static int CountFrameOfScene() {
    static PerRun<std::string> scene;
    static PerRun<int> count{0};
    if (std::exchange(*scene, Scene::ActiveName()) != Scene::ActiveName()) count = 0;
    return (*count)++;
}

void Drawing::DrawScreen() {
    PictureCache& cache = PictureCache::Current();
    cache.BeginFrame();
    Stage::PrepareSeen();  // first of all, so that other threads rasterise images while OpenGL is being opened
    if (!Graphics::Ready()) return;
    const int age = CountFrameOfScene();
    if (age == 0) {
        cache.BeginScene();
        LetterSheet::BeginAnew();
    }
    if (cache.ProvideAtlas()) Stage::PrepareSeen();
    Painter& painter = Graphics::ThePainter();
    const View pixels = View::OfPixels(Screen::Width(), Screen::Height());
    painter.Begin(pixels);
    painter.Clear({0, 0, 0, 1});
    for (const Ref<Camera>& camera : Cameras(false))
        if (camera) camera->Draw();

    std::vector<IOverlay*> overlays = Scene::FindAll<IOverlay>();
    std::ranges::stable_sort(overlays, {}, &IOverlay::OverlayOrder);
    painter.Begin(pixels);
    // The first frames of a scene wait for all images. Later frames may leave out an image that isn't ready, for
    // example when a menu opens, so that the game doesn't stutter.
    constexpr int OPENING_FRAMES = 3;
    constexpr double PATIENCE = 0.004;  // seconds that a frame may wait for images
    if (age >= OPENING_FRAMES) cache.SetPatience(PATIENCE);
    for (IOverlay* overlay : overlays) overlay->PaintOverlay(painter);
    cache.SetPatience(std::nullopt);
    OnScreenDrawn(painter);
    painter.End();
}

void Drawing::PrepareAhead() {
    constexpr int FRAMES_BETWEEN_LOOKS = 8;
    constexpr double UPLOAD_SECONDS = 0.003;
    static PerRun<int> frames{0};
    // `UploadPrepared` begins with the visible images, which are marked as used in this frame. `PrepareNear` also marks
    // images that aren't visible yet, so call it afterwards.
    PictureCache::Current().UploadPrepared(UPLOAD_SECONDS);
    if ((*frames)++ % FRAMES_BETWEEN_LOOKS == 0) Stage::PrepareNear();
}

std::shared_ptr<Texture> Drawing::TakePicture() {
    DrawScreen();
    return Graphics::IsOpen() ? Graphics::ReadScreen() : nullptr;
}

bool Drawing::SavePicture(const std::string& path) {
    const auto picture = TakePicture();
    if (!picture) return false;
    std::ofstream file(path, std::ios::binary);
    file << picture->ToPng();
    return bool(file.flush());
}
