// Colouring: paints every part of the picture with a few strokes, each in the next colour.
#include "engine/draw/Screen.h"
#include "game/core/save/SavedPictures.h"
#include "game/styling/colouring/ColoringController.h"
#include "trials/journey/activities/Activities.h"
#include "trials/journey/activities/Stay.h"

namespace Activities {
namespace {

using Coloring::ColoringController;
using Coloring::ColoringPart;

// Chooses the picture in which the player can collect a note of music, or else one that isn't painted yet.
int ChoosePicture(const ColoringController& easel) {
    // The position in this list is also the number under which the picture is saved, so `Colour`
    // can use the index for both.
    const auto& buttons = easel.pictureButtons;
    for (int i = 0; i < std::ssize(buttons); i++)
        if (buttons[i]->tune && buttons[i]->tune->IsShown()) return i;
    for (int i = 0; i < std::ssize(buttons); i++)
        if (!SavedPictures::Exists(i)) return i;
    // Every picture is painted already, so the first one is painted again. The final wait in
    // `Colour` then ends at once, since that picture already exists.
    return 0;
}

// The start of a stroke and the area that it should cover, in pixels.
struct Patch {
    // `begin` is a pixel that was found on the part itself, whereas the corners of the box from
    // `min` to `max` may lie outside an irregular part.
    const ColoringPart* part;
    Vector2 begin, min, max;
};

// Samples the screen in a grid and collects one patch for each part that it meets, in the order in
// which the parts are found. A part that lies wholly between the grid points gets no patch.
std::vector<Patch> FindPatches() {
    constexpr float STEP = 24;
    std::vector<Patch> patches;
    for (Vector2 pixel(STEP); pixel.y < Screen::Size().y; pixel.y += STEP)
        for (pixel.x = STEP; pixel.x < Screen::Size().x; pixel.x += STEP) {
            const ColoringPart* part = ColoringPart::At(Vector2(Camera::Main()->ToWorld({pixel, 0})));
            // A pixel with an object of the user interface over it is left out, so no stroke
            // begins there.
            if (!part || !Pointers::ObjectsAt(pixel).empty()) continue;
            // If the part is new, `find` returns the end, and the patch is added there as a box of
            // a single pixel. Later pixels of the same part only widen the box.
            auto patch = std::ranges::find(patches, part, &Patch::part);
            if (patch == patches.end()) patch = patches.insert(patch, {part, pixel, pixel, pixel});
            patch->min = glm::min(patch->min, pixel);
            patch->max = glm::max(patch->max, pixel);
        }
    return patches;
}

// Presses on the part first, then moves the finger in a zigzag over the whole box without lifting
// it.
void Scribble(Child& child, const Patch& patch) {
    const float lineSpacing = Screen::Size().y / 10;
    child.Press(patch.begin);
    child.NextFrame();
    // The bound goes one spacing beyond the box so that its lower edge is covered and even a flat
    // box gets a row. On a screen 1000 pixels high, a box from 240 to 480 gets rows at 240, 340,
    // 440 and 540.
    for (float y = patch.min.y; y < patch.max.y + lineSpacing; y += lineSpacing)
        for (const float x : {patch.min.x, patch.max.x}) child.Slide({x, y}, 0);
    child.Lift();
    child.NextFrame();
}

}  // namespace

void Colour(Child& child) {
    constexpr int COLOURS_APART = 5;
    const auto easel = Arrive<ColoringController>(child);
    const int index = ChoosePicture(*easel);
    child.Tap(*easel->pictureButtons[index]->button->Object());
    child.Until("the picture to open", [&] { return easel->uiGame->IsShown() && Ways::IsOpen(); });
    if (const Ref<SceneObject> tune = easel->tuneButton->Object(); tune->IsShown()) {
        // The button is still growing when the picture opens, so the tap waits for the end of its
        // animation.
        child.Wait(CollectableTuneButton::SCALE_ANIM_DURATION);
        child.Tap(*easel->tuneButton->tuneButton->Object());
        child.Until("the tune to be taken", [&] { return !tune->IsShown(); });
    }

    child.Tap(*easel->btnBrushLarge->Object());
    // The patches are searched once, before the first stroke, when the picture is already open.
    for (size_t colour = 0; const Patch& patch : FindPatches()) {
        // Steps of 5 put unlike colours side by side: with 12 colours, the order is 5, 10, 3, 8, 1
        // and so on. All colours get a turn only if their number isn't a multiple of 5.
        colour = (colour + COLOURS_APART) % easel->colorPalette->colors.size();
        child.Tap("Color" + std::to_string(colour));
        Scribble(child, patch);
    }
    if (!easel->paintbrush->HasPainted()) throw TrialFailure("the brush leaves no colour");
    TakePicture(child);
    Leave(child, "Done");
    // The scene of the easel has been left by now, so the condition holds a copy of the index and
    // doesn't touch `easel`.
    child.Until("the picture to be saved", [index] { return SavedPictures::Exists(index); });
}

}  // namespace Activities
