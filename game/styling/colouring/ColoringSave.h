// Photographs the canvas, whatever the screen shows of it, and keeps that as the saved picture. The room is told of it
// once it is on the disk.
#pragma once

#include <optional>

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

private:
    void Write();

    std::optional<std::string> unwritten;
    int pictureIndex = 0;
    bool hasComplained = false;
};

}  // namespace Coloring
