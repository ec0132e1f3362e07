/*
 * Fills the colouring panel with a button for each colour and effect, and tells
 * `ColoringController` which one the player picks. A button's position in its grid is also its
 * index in the palette, and a single frame moves to the chosen button. `ColoringController` must
 * exist before these components start, since they read the palettes, the mark and the pictures
 * from it. A lone colour button and a lock that removes itself work beside the panel.
 */
#include "game/styling/colouring/ColorPalette.h"

#include "engine/system/Log.h"
#include "engine/ui/Canvas.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/SavedPictures.h"
#include "game/core/sound/SoundController.h"
#include "game/styling/colouring/ColoringController.h"

namespace Coloring {

// The mark becomes a child of the button and so follows it. The zero position clears the offset
// from its previous place.
static void PutMarkOn(SceneObject& mark, SceneObject& button) {
    mark.SetParent(&button, false);
    mark.Get<Rectangle>()->SetAnchoredPosition({0, 0});
}

// --- The panel

void ColorPalette::OnStart() {
    colorPaletteButton->OnClick.Add(this, [this] { OnClickPalette(PaletteType::Color); });
    effectsPaletteButton->OnClick.Add(this, [this] { OnClickPalette(PaletteType::Effect); });
    Canvas::OnResized->Add(this, &ColorPalette::FitCells);
    SetUpPalette();
    OnClickPalette(PaletteType::Color);
    // Needs the buttons from `SetUpPalette`, and at least one colour, because it looks up child 0.
    OnClickPaletteItem(PaletteType::Color, 0);
}

void ColorPalette::SetUpPalette() {
    const ColoringController& controller = *ColoringController::Instance();
    for (const Color& color : controller.colorPalette->colors) AddEntry(PaletteType::Color).SetColor(color);
    for (const auto& effect : controller.effectsPalette->effects)
        AddEntry(PaletteType::Effect).SetPicture(std::make_shared<Artwork>(effect->GetTexture("_TiledTex")));
    FitCells();
}

// Sizes the buttons so that the colours fill their tab.
void ColorPalette::FitCells() {
    // With 12 colours in 2 columns there are 6 rows, so a grid of 200 by 600 gets cells of 100 by
    // 100. The minimum of 1 avoids dividing by zero when there are fewer colours than columns.
    const int rows = std::max(1, int(Holder(PaletteType::Color).Children().size()) / columnCount);
    const Vector2 cell = colorButtonsHolder->Get<Rectangle>()->Size() / Vector2(columnCount, rows);
    for (GridLayout* grid : {colorButtonsHolder.Get(), effectsButtonsHolder.Get()}) {
        grid->columns = columnCount;
        grid->cellSize = cell;
    }
}

SceneObject& ColorPalette::Holder(PaletteType type) const {
    return *(type == PaletteType::Color ? colorButtonsHolder : effectsButtonsHolder)->Object();
}

Image& ColorPalette::AddEntry(PaletteType type) {
    AnimatableButton* entry = Copy(colorButtonTemplate, &Holder(type));
    // Serves as the palette index too, so the grids may contain only these buttons, in palette
    // order.
    const int index = entry->Object()->SiblingIndex();
    entry->Object()->SetName(std::string(NameOf(type)) + std::to_string(index));
    entry->OnClick.Add(this, [this, type, index] { OnClickPaletteItem(type, index); });
    return *entry->Get<Image>();
}

void ColorPalette::OnClickPalette(PaletteType type) {
    const bool showsColors = type == PaletteType::Color;
    (showsColors ? colorPaletteButton : effectsPaletteButton)->Select();
    (showsColors ? effectsPaletteButton : colorPaletteButton)->Deselect();
}

void ColorPalette::OnClickPaletteItem(PaletteType type, int itemIndex) {
    ColoringController::Instance()->ChoosePaletteItem(type, itemIndex);
    const bool isLast = itemIndex + 1 == std::ssize(Holder(PaletteType::Color).Children());
    // With 12 colours in 2 columns, index 11 gets the bottom corner and index 1 the top one. In a
    // single row, the last button counts as the bottom.
    paletteMark->SetPicture(isLast ? cornerBottom : itemIndex + 1 == columnCount ? cornerTop : rectangular);
    PutMarkOn(*paletteMark->Object(), *Holder(type).Children()[itemIndex]);
}

// --- A single colour

void ColoringPalette::OnStart() {
    btn->OnClick.Add(this, [this] {
        ColoringController::Instance()->SetDrawColor(color);
        TakeMark();
        SoundController::PlaySound(Sounds::ButtonClick);
    });
    // The factor applies to alpha too, so 0.5 becomes 0.55 at 1.1.
    const auto times = [this](float factor) { return color * Color{factor, factor, factor, factor}; };
    btn->colors = {color, times(1.1f), times(0.9f), color, times(0.8f), btn->colors.fadeSeconds};
    if (index == FIRST_MARKED) TakeMark();
}

void ColoringPalette::TakeMark() {
    PutMarkOn(*ColoringController::Instance()->paletteMark, *Object());
}

// --- Locks

void ColorPaletteLock::OnStart() {
    if (paletteType == PaletteLockType::Colors && !PlayerDataManager::IsPaletteUnlocked(paletteType))
        TryUnlockForOldPictures();
    Object()->Destroy();
}

void ColorPaletteLock::TryUnlockForOldPictures() const {
    if (PlayerDataManager::TriedUnlockingPalette()) return;
    // Set before the search, so the search runs just once, even if it finds no picture.
    PlayerDataManager::TriedUnlockingPalette.Set(true);
    for (int i = 0; i < std::ssize(ColoringController::Instance()->pictureButtons); i++) {
        if (!SavedPictures::Exists(i)) continue;
        Log::Info("Unlocking " + std::string(NameOf(paletteType)) +
                  " palette because player already has some pictures colored.");
        return PlayerDataManager::UnlockPalette(paletteType);
    }
}

}  // namespace Coloring
