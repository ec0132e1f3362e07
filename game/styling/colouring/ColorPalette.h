// The palette of the colouring scene: a tab with colours and one with effects. Their contents are in data/Colouring.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "game/core/save/StylingTypes.h"
#include "game/core/widgets/CurveButtons.h"

namespace Coloring {

enum class PaletteType { Color, Effect };

struct PaletteScriptableObject : DataFile<PaletteScriptableObject> {
    PaletteType type = PaletteType::Color;
    std::vector<Color> colors;
    // Repeating images that the player can paint with instead of a colour.
    std::vector<std::shared_ptr<Material>> effects;
    RECORD(type, colors, effects)
};

class ColorPalette : public Component {
public:
    Needed<AnimatableButton> colorButtonTemplate;  // must contain an `Image`
    Needed<GridLayout> colorButtonsHolder, effectsButtonsHolder;
    int columnCount = 2;
    Needed<ColorPaletteButton> colorPaletteButton, effectsPaletteButton;  // tabs; the selected one shows its grid
    Needed<Image> paletteMark;  // a frame around the selected colour or effect
    std::shared_ptr<Artwork> rectangular, cornerTop, cornerBottom;
    AUTHORED(Component, colorButtonTemplate, colorButtonsHolder, effectsButtonsHolder, columnCount, colorPaletteButton,
             effectsPaletteButton, paletteMark, rectangular, cornerTop, cornerBottom)

    void OnClickPalette(PaletteType type);
    void OnClickPaletteItem(PaletteType type, int itemIndex);

protected:
    void OnStart() override;

private:
    void SetUpPalette();
    void FitCells();
    Image& AddEntry(PaletteType type);
    SceneObject& Holder(PaletteType type) const;
};

// Despite its name, this is a single button with a fixed colour. `ColorPalette` is the panel with all colours.
class ColoringPalette : public Component {
public:
    Needed<Button> btn;
    Color color;
    int index = 0;
    AUTHORED(Component, btn, color, index)

protected:
    void OnStart() override;

private:
    void TakeMark();

    static constexpr int FIRST_MARKED = 7;  // index of the button that is selected at the start
};

// All colours are free now, so this lock removes itself when the scene starts. On the first visit, it also saves the
// colours as unlocked if the player has already painted pictures.
class ColorPaletteLock : public Component {
public:
    PaletteLockType paletteType = PaletteLockType::Colors;
    AUTHORED(Component, paletteType)

protected:
    void OnStart() override;

private:
    void TryUnlockForOldPictures() const;
};

}  // namespace Coloring
