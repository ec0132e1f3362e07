// Photographs the canvas, whatever the screen shows of it, and keeps that as the saved picture. The room is told of it
// once it is on the disk; packing and writing it are another core's work.
#pragma once

#include "engine/system/Background.h"
#include "game/styling/colouring/Picture.h"

namespace Coloring {

class ColoringSave : public Component {
public:
    Needed<Camera> cam;  // draws on request, and sees the picture alone
    AUTHORED(Component, cam)

    void RenderImage(const Picture& picture, int index);

protected:
    // What could not be written is tried again for as long as the scene lasts.
    void OnLateUpdate() override;
    // The next scene looks for the file.
    void OnDestroy() override;

private:
    void Write();
    bool FinishWriting();

    Work<std::string> png;
    Work<void> writing;
    int pictureIndex = 0;
    bool hasComplained = false;
};

}  // namespace Coloring
