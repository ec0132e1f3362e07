#include "game/styling/colouring/ColoringSave.h"

#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "game/core/save/SavedPictures.h"
#include "game/core/save/TempDataManager.h"

namespace Coloring {

void ColoringSave::RenderImage(const Picture& picture, int index) {
    AimAt(*cam, *picture.pictureCanvas->Object(),
          Texture::Target(int(picture.CanvasSize.x), int(picture.CanvasSize.y)));
    cam->Draw();
    unwritten = cam->target->ToPng();
    pictureIndex = index;
    Write();
}

void ColoringSave::OnLateUpdate() {
    if (unwritten) Write();
}

void ColoringSave::Write() {
    try {
        SavedPictures::Write(pictureIndex, *unwritten);
    } catch (const FileError& error) {
        if (!std::exchange(hasComplained, true)) Log::Error(std::string("The picture is not saved: ") + error.what());
        return;
    }
    unwritten.reset();
    TempDataManager::Data().NewPainting = pictureIndex;
    Log::Info("Saved image /" + SavedPictures::FileName(pictureIndex));
}

}  // namespace Coloring
