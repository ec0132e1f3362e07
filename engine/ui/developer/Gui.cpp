/*
 * Draws buttons and labels through ImGui, inside one window that fills the screen and has no
 * background. The first call in a frame opens the ImGui frame, and later calls add to it. Each
 * button also gets a scene object that lies over it and catches the touches. EndFrame closes the
 * ImGui frame and hides the scene objects that are no longer needed; after that, the canvas can
 * paint the finished triangles. One Surface, made at the first use, holds all of this between
 * frames.
 */
#include "engine/ui/developer/Gui.h"

#include <bit>

#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/system/Clock.h"
#include "engine/system/PerRun.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Touches.h"
#include "engine/ui/developer/GuiFonts.h"

// A canvas above all others that draws ImGui's output.
class GuiCanvas : public Canvas {
public:
    AUTHORED(Canvas)

    void PaintOverlay(Painter& painter) override;
};

namespace {

constexpr ImU32 BUTTON_COLOR = IM_COL32(58, 42, 84, 225), HOVERED_COLOR = IM_COL32(88, 66, 124, 235),
                PRESSED_COLOR = IM_COL32(138, 90, 158, 255);
constexpr float ROUNDING = 8, TEXT_MARGIN = 4;

class Surface {
public:
    Surface();
    ~Surface() { ImGui::DestroyContext(context); }

    void Open();
    void EndFrame();
    void Paint(Painter& painter) const;
    // Puts an invisible scene object over a button that ImGui draws. Otherwise, touches would go through the button,
    // and scripts couldn't find it.
    void Cover(const Rect& area, std::string_view name);
    int Covered() const { return int(covered); }

    // Must be declared before `fonts`: members are initialised in this order, and GetIO needs a
    // context.
    ImGuiContext* const context = ImGui::CreateContext();
    const GuiFonts fonts{*ImGui::GetIO().Fonts};

private:
    void FollowFinger(ImGuiIO& io);

    Ref<SceneObject> canvas;
    size_t covered = 0;  // number of the canvas's children that are used in this frame
    // The press that acts as the mouse button. 0 matches no touch, since Touches counts its
    // presses from 1.
    int64_t press = 0;
    bool isOpen = false, wasUsed = false;
};

PerRun<std::unique_ptr<Surface>> surface;

Surface::Surface() {
    // Otherwise ImGui would save its window settings to a file.
    ImGui::GetIO().IniFilename = nullptr;
    canvas = Template::Find("Debug/Gui")->Copy();
    canvas->Survive();
}

// ImGui supports one mouse. Use the first finger that presses a button, until it is lifted.
void Surface::FollowFinger(ImGuiIO& io) {
    for (const Touch& touch : Touches::All()) {
        // While the followed touch is in the list, even in its last frame, no other finger can
        // take over.
        if (touch.phase != TouchPhase::Began || Touches::Find(press)) continue;
        const SceneObject* under = Pointers::Under(touch.position);
        if (under && under->IsUnder(canvas)) press = touch.press;
    }
    const Touch* finger = Touches::Find(press);
    std::optional<Vector2> place = Touches::Mouse();
    // A lifted finger keeps its position while the button goes up, which ImGui needs to report a
    // tap. A cancelled one loses its position, so its release hits no button.
    if (finger) place = finger->cancelled ? std::nullopt : std::optional(finger->position);
    // ImGui counts y from the top: in a window 720 pixels high, a finger at y = 700 is at 20.
    // -FLT_MAX tells ImGui that there is no mouse.
    io.MousePos = place ? ImVec2(place->x, Screen::Size().y - place->y) : ImVec2(-FLT_MAX, -FLT_MAX);
    io.MouseDown[0] = finger && finger->phase != TouchPhase::Ended;
}

void Surface::Open() {
    if (std::exchange(isOpen, true)) return;
    ImGuiIO& io = ImGui::GetIO();
    io.DisplaySize = {Screen::Size().x, Screen::Size().y};
    // ImGui requires a time step above zero.
    io.DeltaTime = std::max(Clock::UnscaledDeltaTime(), 0.001f);
    FollowFinger(io);
    ImGui::NewFrame();
    ImGui::SetNextWindowPos({0, 0});
    ImGui::SetNextWindowSize(io.DisplaySize);
    ImGui::Begin("Gui", nullptr,
                 ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_NoBackground | ImGuiWindowFlags_NoMove);
    // `false` replaces the window's own clipping area instead of intersecting with it, so drawing
    // can reach the edges of the screen.
    ImGui::PushClipRect({0, 0}, io.DisplaySize, false);
}

// After the last frame with buttons, ImGui needs one frame without any: it removes the buttons from the screen and
// releases a pressed one.
void Surface::EndFrame() {
    // In a frame with buttons, `wasUsed` becomes true. The next frame without any still passes, as
    // the old value is true, and opens an empty ImGui frame below. The one after that returns
    // here.
    if (!std::exchange(wasUsed, isOpen) && !isOpen) return;
    Open();
    ImGui::PopClipRect();
    ImGui::End();
    ImGui::Render();
    isOpen = false;
    // Covers are hidden and kept for reuse. With five children and three used in this frame, those
    // at 3 and 4 are hidden.
    for (size_t i = std::exchange(covered, 0); canvas && i < canvas->Children().size(); i++)
        canvas->Children()[i]->Hide();
}

void Surface::Cover(const Rect& area, std::string_view name) {
    if (!canvas) return;
    // Covers are assigned in the order of the calls, so a new one is made only when a frame has
    // more buttons than any before.
    if (covered == canvas->Children().size()) {
        SceneObject* made = SceneObject::Make(name, canvas);
        made->Add<Rectangle>()->SetAnchors({0, 1}, {0, 1});
        made->Add<Image>();
    }
    SceneObject* cover = canvas->Children()[covered++];
    if (cover->Name() != name) cover->SetName(std::string(name));
    cover->Get<Rectangle>()->SetSize(area.Size());
    // Anchored to the upper left corner, where y points up, so y is negated: the area {10, 10,
    // 200, 90} has its centre at (110, -55).
    cover->Get<Rectangle>()->SetAnchoredPosition(area.Center() * Vector2(1, -1));
    cover->Show();
}

void Surface::Paint(Painter& painter) const {
    const ImDrawData* data = ImGui::GetDrawData();
    // ImGui has no draw data between NewFrame and Render.
    if (!data) return;
    const float top = data->DisplaySize.y;
    for (int i = 0; i < data->CmdListsCount; i++) {
        const ImDrawList* list = data->CmdLists[i];
        std::vector<Vertex> points;
        for (const ImDrawVert& point : list->VtxBuffer)
            points.push_back(
                {{point.pos.x, top - point.pos.y}, {point.uv.x, point.uv.y}, std::bit_cast<Pixel>(point.col)});
        // Draw everything in one call, without ImGui's clipping areas. The texts of buttons are already cut to the
        // button's size.
        painter.Triangles(points, std::span(list->IdxBuffer.Data, size_t(list->IdxBuffer.Size)),
                          {.texture = &fonts.Sheet()});
    }
}

Surface& Opened() {
    if (!*surface) *surface = std::make_unique<Surface>();
    (*surface)->Open();
    return **surface;
}

// The lines are views into `text`, which must outlive them.
std::vector<std::string_view> Lines(std::string_view text, float width, const GuiFonts::Face& face) {
    std::vector<std::string_view> lines;
    while (!text.empty()) {
        const std::string_view paragraph = text.substr(0, text.find('\n'));
        const char* end = face.font->CalcWordWrapPositionA(face.lineHeight / face.font->FontSize, paragraph.begin(),
                                                           paragraph.end(), width);
        // If not even one letter fits, let the line exceed the width.
        lines.push_back(end > paragraph.begin() ? std::string_view(paragraph.begin(), end) : paragraph);
        text.remove_prefix(lines.back().size());
        // Remove just one separator, so that an empty line in the text remains an empty line. It
        // also moves the loop on when the paragraph is empty.
        if (text.starts_with(' ') || text.starts_with('\n')) text.remove_prefix(1);
    }
    return lines;
}

// `align` is 0 for the upper left corner, and 0.5 for the centre.
void Write(const Rect& area, std::string_view text, const GuiStyle& style, float align, const ImVec4* cutAt) {
    const GuiFonts::Face face = Opened().fonts.Of(style);
    const std::vector<std::string_view> lines = Lines(text, area.width, face);
    const ImU32 color = std::bit_cast<ImU32>(Pixel::From(style.color));
    // Two lines of height 24 in an area of height 90 begin 21 below its top if `align` is 0.5, and
    // at the top if it is 0.
    float y = area.y + (area.height - face.lineHeight * float(lines.size())) * align;
    for (const std::string_view line : lines) {
        const float width = face.font->CalcTextSizeA(face.lineHeight, FLT_MAX, 0, line.begin(), line.end()).x;
        ImGui::GetWindowDrawList()->AddText(face.font, face.lineHeight, {area.x + (area.width - width) * align, y},
                                            color, line.begin(), line.end(), 0, cutAt);
        y += face.lineHeight;
    }
}

}  // namespace

void GuiCanvas::PaintOverlay(Painter& painter) {
    if (*surface) (*surface)->Paint(painter);
}

bool Gui::Button(const Rect& area, std::string_view text, const GuiStyle& style) {
    // ImGui doesn't accept a button without a size.
    if (area.width <= 0 || area.height <= 0) return false;
    Surface& opened = Opened();
    opened.Cover(area, text);
    const ImVec2 from(area.x, area.y), to(area.Max().x, area.Max().y);
    ImGui::SetCursorScreenPos(from);
    // The number of the button in this frame identifies it, so two buttons may have the same text.
    // A pressed button is recognised in the next frame only if as many buttons come before it as
    // now.
    ImGui::PushID(opened.Covered());
    const bool isTapped = ImGui::InvisibleButton("", {area.width, area.height});
    ImGui::PopID();
    const ImU32 color = ImGui::IsItemActive() ? PRESSED_COLOR : ImGui::IsItemHovered() ? HOVERED_COLOR : BUTTON_COLOR;
    ImGui::GetWindowDrawList()->AddRectFilled(from, to, color, ROUNDING);
    const ImVec4 edges(from.x, from.y, to.x, to.y);
    Write({area.x + TEXT_MARGIN, area.y, area.width - 2 * TEXT_MARGIN, area.height}, text, style, 0.5f, &edges);
    return isTapped;
}

void Gui::Label(const Rect& area, std::string_view text, const GuiStyle& style) {
    Write(area, text, style, 0, nullptr);
}

// Measures with the same wrapping as Write. The fonts belong to the Surface, so measuring alone
// also opens the ImGui frame.
float Gui::HeightOf(std::string_view text, float width, const GuiStyle& style) {
    const GuiFonts::Face face = Opened().fonts.Of(style);
    return face.lineHeight * float(Lines(text, width, face).size());
}

void Gui::EndFrame() {
    if (*surface) (*surface)->EndFrame();
}
