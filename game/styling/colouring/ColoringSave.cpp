#include "game/styling/colouring/ColoringSave.h"

#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "game/core/save/SavedPictures.h"
#include "game/core/save/TempDataManager.h"

namespace Coloring {

static const std::string SAVING = "coloured picture";

// An unfinished painting on the wall is marked before its file is written, and a finished one loses the mark
// afterwards. So a player whose game is killed in between can continue the painting that is in the file.
void ColoringSave::RenderImage(const Picture& picture, int index, bool isFinished) {
    isForWall = isFinished || !SavedPictures::IsFinished(index);
    if (isForWall && !isFinished) SavedPictures::IS_UNFINISHED[index].Set(true);
    AimAt(*cam, *picture.pictureCanvas->Object(),
          Texture::Target(int(picture.CanvasSize.x), int(picture.CanvasSize.y)));
    cam->Draw();
    const Texture& drawn = *cam->target;
    const auto photo = std::make_shared<Texture>(drawn.Width(), drawn.Height(), drawn.GetPixels());
    png = Background::Run(SAVING, [photo] { return photo->ToPng(); });
    pictureIndex = index;
    this->isFinished = isFinished;
    Write();
}

void ColoringSave::OnLateUpdate() {
    if (writing.IsDone() && !FinishWriting()) Write();
}

void ColoringSave::OnDestroy() {
    if (writing) FinishWriting();
}

void ColoringSave::Write() {
    const auto write = isForWall ? SavedPictures::Write : SavedPictures::WriteNew;
    writing = Background::Run(SAVING, [write, png = png, index = pictureIndex] { write(index, png.Wait()); });
}

bool ColoringSave::FinishWriting() {
    try {
        std::exchange(writing, {}).Wait();
    } catch (const FileError& error) {
        if (!std::exchange(hasLoggedError, true))
            Log::Error(std::string("The coloured picture could not be saved: ") + error.what());
        return false;
    }
    if (isFinished) SavedPictures::IS_UNFINISHED[pictureIndex].Set(false);
    if (isForWall) TempDataManager::Data().NewPainting = pictureIndex;
    Log::Info("Saved image /" +
              (isForWall ? SavedPictures::FileName(pictureIndex) : SavedPictures::NewFileName(pictureIndex)));
    return true;
}

}  // namespace Coloring
