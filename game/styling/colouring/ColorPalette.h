// What there is to paint with: a tab of colours and a tab of effects, both laid out from data/Colouring.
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
    std::vector<std::shared_ptr<Material>> effects;  // of the kind Tiled
    RECORD(type, colors, effects)
};

class ColorPalette : public Component {
public:
    Needed<AnimatableButton> colorButtonTemplate;  // with an Image
    Needed<GridLayout> colorButtonsHolder, effectsButtonsHolder;
    int columnCount = 2;
    Needed<ColorPaletteButton> colorPaletteButton, effectsPaletteButton;  // each shows its grid while it is selected
    Needed<Image> paletteMark;                                            // frames the chosen entry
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

// A button with one colour of its own, for a scene that does without the panel.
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

    static constexpr int FIRST_MARKED = 7;
};

// Takes itself away: every palette is open. Who had coloured before there were locks gets the colours marked as his.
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
