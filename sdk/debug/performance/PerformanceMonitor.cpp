#include "sdk/debug/performance/PerformanceMonitor.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/system/Clock.h"
#include "engine/system/Culture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Touches.h"
#include "engine/ui/developer/Gui.h"
#include "sdk/core/TimeUtils.h"

static constexpr Pixel BAR{0, 255, 0, 255}, BEHIND_BARS{0, 0, 0, 51};
static constexpr float CHART_MARGIN = 0.025f, CHART_SQUEEZE = 0.15f;
// A tap in the upper left corner of the screen shows or hides the chart. This is the lower right end of that corner,
// as fractions of the screen.
static constexpr Vector2 CORNER_ENDS{0.12f, 0.935f};

void FrameTimeStrip::Paint(Painter& painter) const {
    Brush brush = TheBrush();
    brush.texture = texture.get();
    painter.Quad(Extents(), brush);
}

// The component that was added to the scene only creates an overlay and destroys itself. A second instance on the
// overlay measures the frames.
void PerformanceMonitor::OnStart() {
    if (mask) return;
    if (Scene::FindAll<PerformanceMonitor>().size() == 1) {
        SceneObject* overlay = SceneObject::Make("PerformanceMonitorCanvas");
        overlay->Survive();
        overlay->Add<Canvas>();
        overlay->Add<PerformanceMonitor>()->AddComponents(*overlay);
    }
    Destroy();
}

// Creates the area for the bars. Each bar is one pixel wide at the screen's current size.
void PerformanceMonitor::AddComponents(SceneObject& canvas) {
    const Vector2 size(maxMsCount, 2 * maxMsCount);
    mask = SceneObject::Make("Mask", &canvas);
    mask->Add<Clip>();
    Rectangle* area = mask->Add<Rectangle>();
    area->SetAnchors({0, 0}, {0, 0});
    area->SetSize(size);
    const float pixel = 1 / canvas.Get<Canvas>()->Scale();
    area->SetAnchoredPosition((Screen::Size() * CHART_MARGIN + Vector2(maxMsCount / 2, maxMsCount / 4)) * pixel);
    mask->SetLocalScale({pixel, pixel * CHART_SQUEEZE, 1});

    column.resize(size_t(size.y));
    for (size_t i = 0; i < strips.size(); i++) {
        SceneObject* image = SceneObject::Make("RawImage", mask);
        image->Add<Rectangle>()->SetSize(size);
        image->SetLocalPosition({size.x * float(i), 0, 0});
        strips[i] = image->Add<FrameTimeStrip>();
        strips[i]->catchesTouches = false;
        strips[i]->texture =
            std::make_unique<Texture>(int(size.x), int(size.y), TextureFormat::Color, TextureFilter::Point);
        strips[i]->texture->Fill(BEHIND_BARS.ToColor());
    }
}

void PerformanceMonitor::OnUpdate() {
    if (!mask) return;
    CalculateFps();
    LogUpdate();
    CheckToTurnOffOnGraph();
    MoveImages();
    const int height = Screen::Height();
    Gui::Label({0, 0, Screen::Size().x, float(2 * height / 100)}, Culture::Current().Write(fps, 1) + " fps",
               {.fontSize = float(2 * height / 30), .color = {0, 0, 0.5f, 1}});
}

void PerformanceMonitor::CalculateFps() {
    frameCount++;
    deltaTime += TimeUtils::CappedUnscaledDeltaTime();
    if (deltaTime * fpsUpdateRate <= 1) return;
    fps = float(std::exchange(frameCount, 0)) / deltaTime;
    deltaTime -= 1 / fpsUpdateRate;
}

void PerformanceMonitor::LogUpdate() {
    const float bar = Clock::UnscaledDeltaTime() * float(column.size()) / maxDeltaTime;
    for (size_t y = 0; y < column.size(); y++) column[y] = float(y) <= bar ? BAR : BEHIND_BARS;
    strips[currentStrip]->texture->SetColumn(msCount, column);
    if (++msCount < maxMsCount) return;
    msCount = 0;
    currentStrip = 1 - currentStrip;
}

void PerformanceMonitor::CheckToTurnOffOnGraph() {
    if (!Touches::PointerPressed()) return;
    const Vector2 place = Touches::PointerPosition() / Screen::Size();
    if (place.x <= CORNER_ENDS.x && place.y >= CORNER_ENDS.y) mask->SetShown(!mask->IsShownItself());
}

// Moves the chart to the left by one frame's bar, so that the newest bar is always at its right edge.
void PerformanceMonitor::MoveImages() {
    const float width = float(maxMsCount);
    for (const Ref<FrameTimeStrip>& strip : strips) {
        const float x = strip->Object()->LocalPosition().x - 1;
        strip->Object()->SetLocalPosition({x <= -width ? width : x, 0, 0});
    }
}
