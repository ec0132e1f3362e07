// Renders the painted picture at its full size, independent of the zoom, and saves it as a file. Compressing and
// writing happen on another thread.
#pragma once

#include "engine/system/Background.h"
#include "game/styling/colouring/Picture.h"

namespace Coloring {

class ColoringSave : public Component {
public:
    Needed<Camera> cam;  // renders only when a picture is saved, and sees nothing but the picture
    AUTHORED(Component, cam)

    // A painting that isn't finished doesn't replace a finished picture on the wall.
    void RenderImage(const Picture& picture, int index, bool isFinished);

protected:
    // Tries again to save the picture if saving has failed.
    void OnLateUpdate() override;
    // Waits until the file has been written, because the next scene loads it.
    void OnDestroy() override;

private:
    void Write();
    bool FinishWriting();

    Work<std::string> png;
    Work<void> writing;
    int pictureIndex = 0;
    bool isFinished = false, isForWall = false, hasLoggedError = false;
};

}  // namespace Coloring
