#include "engine/draw/Drawing.h"

#include <algorithm>
#include <fstream>

#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Stage.h"
#include "engine/draw/card/PictureCache.h"
#include "engine/draw/text/LetterSheet.h"
#include "engine/scene/Scene.h"
#include "engine/system/PerRun.h"

void Drawing::UpdateSeen() {
    Stage::UpdateSeen();
}

// Those that draw into textures, or those of the window, in their order. Handlers may switch and destroy them.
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

// Pictures of the screen since the scene changed, this one not counted.
static int CountPictureOfScene() {
    static PerRun<std::string> scene;
    static PerRun<int> count{0};
    if (std::exchange(*scene, Scene::ActiveName()) != Scene::ActiveName()) count = 0;
    return (*count)++;
}

void Drawing::DrawScreen() {
    PictureCache& cache = PictureCache::Current();
    cache.BeginFrame();
    Stage::PrepareSeen();  // the other cores draw while the card is opened
    if (!Graphics::Ready()) return;
    const int age = CountPictureOfScene();
    if (age == 0) {  // what only the last scene showed makes room for the new one
        cache.ForgetUnwanted();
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
    // A menu that opens may lack a picture for a frame or two, sooner than hold up the game. A scene begins whole.
    constexpr int OPENING_FRAMES = 3;
    constexpr double PATIENCE = 0.004;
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
    PictureCache::Current().UploadPrepared(UPLOAD_SECONDS);  // first, while only what is on the screen counts as wanted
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
