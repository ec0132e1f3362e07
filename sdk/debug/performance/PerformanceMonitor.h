// The frame rate in the upper left corner, and a bar for each frame in the lower left one; a tap on the number hides
// the bars. No scene has it: put it on any object, and it stays for the rest of the run.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/ui/Graphic.h"

// A strip of bars. Two of them take turns, as on a conveyor belt.
class FrameTimeStrip : public Graphic {
public:
    AUTHORED(Graphic)

    std::unique_ptr<Texture> texture;

    void Paint(Painter& painter) const override;
};

class PerformanceMonitor : public Component {
public:
    float maxDeltaTime = 0.1f;  // seconds that fill a bar
    float fpsUpdateRate = 1;    // how often in a second the number changes
    int maxMsCount = 300;       // bars in sight
    AUTHORED(Component, maxDeltaTime, fpsUpdateRate, maxMsCount)

    float Fps() const { return fps; }
    // Puts the bars on this canvas. From then on this component does the work.
    void AddComponents(SceneObject& canvas);

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void CalculateFps();
    void LogUpdate();
    void CheckToTurnOffOnGraph();
    void MoveImages();

    Ref<SceneObject> mask;  // only the one on the overlay has it
    std::array<Ref<FrameTimeStrip>, 2> strips;
    std::vector<Pixel> column;
    size_t currentStrip = 1;
    int msCount = 0, frameCount = 0;
    float fps = 0, deltaTime = 0;
};
