// Shows the frame rate in the upper left corner, and a bar for the duration of each frame in the lower left one. A tap
// on the number hides the bars. No scene contains this component: add it to any object to use it, and it stays until
// the game ends.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/ui/Graphic.h"

// A texture in which each column is a bar for the duration of one frame.
class FrameTimeStrip : public Graphic {
public:
    AUTHORED(Graphic)

    std::unique_ptr<Texture> texture;

    void Paint(Painter& painter) const override;
};

class PerformanceMonitor : public Component {
public:
    float maxDeltaTime = 0.1f;  // in seconds; a frame of this duration fills the height of a bar
    float fpsUpdateRate = 1;    // how often per second the displayed frame rate is updated
    int maxMsCount = 300;       // number of frames in the chart
    AUTHORED(Component, maxDeltaTime, fpsUpdateRate, maxMsCount)

    float Fps() const { return fps; }
    // Creates the bars for the frame times on this canvas.
    void AddComponents(SceneObject& canvas);

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void CalculateFps();
    void LogUpdate();
    void CheckToTurnOffOnGraph();
    void MoveImages();

    Ref<SceneObject> mask;  // the area that contains the bars; null until `AddComponents` creates it
    std::array<Ref<FrameTimeStrip>, 2> strips;
    std::vector<Pixel> column;
    size_t currentStrip = 1;
    int msCount = 0, frameCount = 0;
    float fps = 0, deltaTime = 0;
};
