// Controls the colouring scene: the player chooses a picture and paints it. "Done" saves the painting and hangs it in
// the main room. Without "Done" the painting is saved, too, and can be continued, but it doesn't replace a finished
// one on the wall.
//
// Only one finger paints at a time. Its stroke stays in the part of the picture where it has started.
#pragma once

#include "game/core/flow/Singleton.h"
#include "game/core/widgets/Surfaces.h"
#include "game/styling/colouring/ColorPalette.h"
#include "game/styling/colouring/ColoringCameraDrag.h"
#include "game/styling/colouring/ColoringSave.h"
#include "game/styling/colouring/DrawingSelectButton.h"
#include "game/styling/colouring/Paintbrush.h"
#include "game/world/portal/CollectableTune.h"

namespace Coloring {

enum class BrushSize { Small, Medium, Large };

class ColoringController : public Singleton<ColoringController> {
public:
    Needed<SceneObject> uiGame, uiSelection;
    Needed<FullScreenSprite> bgSprite;
    std::shared_ptr<Artwork> spriteSelection, spriteGame;
    Needed<ColoringCameraDrag> cameraDrag;
    float zoomMultiplier = 2.5f;
    Needed<Paintbrush> paintbrush;
    Needed<ColoringSave> save;
    std::shared_ptr<PaletteScriptableObject> colorPalette, effectsPalette;
    Needed<SceneObject> paletteMark;
    Needed<Rectangle> colorPanel, buttonPanel;  // to the left and right of the picture
    Needed<ButtonWithMarker> btnBrushSmall, btnBrushMedium, btnBrushLarge;
    Needed<ZoomButton> btnZoom;
    Needed<CollectableTuneButton> tuneButton;
    // A picture has the same index in `pictureButtons` and `names`. Its painting is saved under this number.
    std::vector<Ref<DrawingSelectButton>> pictureButtons;
    std::vector<std::string> names;  // names of the pictures' templates in templates/Drawing
    AUTHORED(Singleton, uiGame, uiSelection, bgSprite, spriteSelection, spriteGame, cameraDrag, zoomMultiplier,
             paintbrush, save, colorPalette, effectsPalette, paletteMark, colorPanel, buttonPanel, btnBrushSmall,
             btnBrushMedium, btnBrushLarge, btnZoom, tuneButton, pictureButtons, names)

    void OnDrawingOpen(int index);
    // `unfinished` is the painting to continue, or null.
    void OpenPicture(int index, const Texture* unfinished = nullptr);

    // After zooming in, the finger moves the picture. Choosing a brush or a colour lets the finger paint again.
    void Brush(BrushSize size);
    void ChoosePaletteItem(PaletteType type, int index);
    void SetDrawColor(Color color) { paintbrush->drawColor = color; }

    void Zoom();
    void Back();
    void Done();
    OPERATIONS(Zoom, Back, Done)

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;

private:
    void HideTune();
    void CollectTune();
    void RefreshColoring();
    void ShowUI(bool ofGame);
    void MarkBrush(std::optional<BrushSize> size);
    void AimZoom(float time);
    bool IsOnPage(Vector2 pixel) const;
    const Touch* PaintingFinger() const;
    void FollowFinger(const Touch& touch);
    void SaveAndLeave(bool isFinished);
    void SaveBeginning();
    void Leave();

    Ref<Picture> picture;
    int pictureIndex = 0;
    std::optional<int> showTunePictureIndex;
    BrushSize brushSize = BrushSize::Small;
    int64_t press = -1;  // number of the touch that is painting
    // Touches up to this number never paint, because they were there while painting was off. One of them may be a thumb
    // beside the page, which is on the page once the player has zoomed in.
    int64_t lastIgnored = -1;
    bool isContinued = false;  // whether the picture was opened with an earlier painting
    bool isGamePlay = false, isZoom = false, isZoomScrollAllowed = false, goBack = false;
};

}  // namespace Coloring
