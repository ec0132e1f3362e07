#include "game/styling/colouring/ColoringController.h"

#include "engine/app/App.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Touches.h"
#include "game/core/flow/FadeController.h"
#include "game/core/popups/Notices.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/SavedPictures.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/services/DeepLinkManager.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/world/TrashController.h"

namespace Coloring {

static constexpr float BRUSH_PIXELS[] = {48, 128, 256};  // indexed by `BrushSize`
static constexpr float OPENING_FADE_SPEED = 4;
static constexpr float ZOOM_TIME = 1;

void ColoringController::OnStart() {
    AnalyticsTracker::TrackSceneVisit("Coloring");
    MusicController::PlaySoundtrack(Track::Drawing);
    btnBrushSmall->OnClick.Add(this, [this] { Brush(BrushSize::Small); });
    btnBrushMedium->OnClick.Add(this, [this] { Brush(BrushSize::Medium); });
    btnBrushLarge->OnClick.Add(this, [this] { Brush(BrushSize::Large); });
    btnZoom->OnClick.Add(this, &ColoringController::Zoom);
    tuneButton->OnClick.Add(this, &ColoringController::CollectTune);
    Canvas::OnResized->Add(this, &ColoringController::RefreshColoring);
    DeepLinkManager::OnClosingScene->Add(this, &ColoringController::SaveBeginning);
    Brush(BrushSize::Small);

    if (PlayerDataManager::SpawnedPortalLockedEgg() || TempDataManager::Data().CollectingTunesInMinigame) HideTune();
    for (int i = 0; i < std::ssize(pictureButtons); i++) {
        pictureButtons[i]->Init(i, i == showTunePictureIndex);
        pictureButtons[i]->OnDrawingOpen.Add(this, &ColoringController::OnDrawingOpen);
    }
    ShowUI(false);
    FadeController::FadeOut();
}

void ColoringController::ShowUI(bool ofGame) {
    uiGame->SetShown(ofGame);
    uiSelection->SetShown(!ofGame);
    bgSprite->Get<Sprite>()->SetPicture(ofGame ? spriteGame : spriteSelection);
    bgSprite->FitScreen();
}

// --- The tune

void ColoringController::HideTune() {
    std::vector<int> lockedOnes;
    for (int i = 0; i < std::ssize(pictureButtons); i++)
        if (pictureButtons[i]->IsLockedByDefault() && PlayerDataManager::GetPictureLock(i)) lockedOnes.push_back(i);
    if (!lockedOnes.empty()) showTunePictureIndex = RandomHelper::GetRandom(lockedOnes);
}

void ColoringController::CollectTune() {
    isGamePlay = true;
    if (!std::exchange(showTunePictureIndex, std::nullopt)) return;
    PlayerDataManager::AddTunes(1);
    TempDataManager::Data().CollectingTunesInMinigame = false;
    TempDataManager::Data().AreTuneGamesSet = false;
}

// --- Opening a picture

void ColoringController::OnDrawingOpen(int index) {
    // Ignore clicks while the scene is closing, else opening a picture would replace the fade that leaves the scene.
    // Such a click is possible with a finger that was already down.
    if (goBack || picture) return;
    Work<std::shared_ptr<Texture>> reading;
    if (const std::string file = SavedPictures::FileToContinue(index); !file.empty())
        reading = Background::Run("unfinished picture", [=] { return SavedPictures::Load(file); });
    FadeController::FadeIn(
        [this, index, reading] {
            OpenPicture(index, reading ? reading.Wait().get() : nullptr);
            FadeController::FadeOut({}, OPENING_FADE_SPEED);
        },
        OPENING_FADE_SPEED);
}

void ColoringController::OpenPicture(int index, const Texture* unfinished) {
    GlobalMessage::Hide();
    pictureIndex = index;
    picture = Template::Find("Drawing/" + names[index])->Copy()->Get<Picture>();
    isContinued = unfinished && picture->Restore(*unfinished);
    isGamePlay = index != showTunePictureIndex;
    tuneButton->Object()->SetShown(!isGamePlay);
    ShowUI(true);
    RefreshColoring();
}

// Centres the picture between the panels, and keeps its strokes and the zoom.
void ColoringController::RefreshColoring() {
    if (!picture) return;
    const float size = picture->CameraSize();
    const float unitsOfCanvas = 2 * size * Screen::Aspect() / Canvas::WIDTH;
    picture->Object()->SetX(Object()->Position().x + (colorPanel->Width() - buttonPanel->Width()) / 2 * unitsOfCanvas);
    bgSprite->targetOrthographicSize = size;
    bgSprite->FitScreen();
    cameraDrag->InitSize = size;
    cameraDrag->TryCancelZoom();
    AimZoom(0);
    // The picture may have moved under the finger, for example because the window's size has changed. End the stroke,
    // else the brush would draw a line to the finger's new point.
    paintbrush->Lift();
}

// --- Colouring

void ColoringController::OnUpdate() {
    if (goBack) return;
    if (App::BackPressed() && !paintbrush->HasPainted()) {
        SoundController::PlaySound(Sounds::ButtonClick);
        return Back();
    }
    const bool canPaint = isGamePlay && !isZoomScrollAllowed;
    const Touch* touch = canPaint ? PaintingFinger() : nullptr;
    touch ? FollowFinger(*touch) : paintbrush->Lift();
    if (!canPaint && !Touches::All().empty()) lastIgnored = Touches::All().back().press;
}

// Where a panel covers the zoomed page, a finger isn't on the page.
bool ColoringController::IsOnPage(Vector2 pixel) const {
    const Vector2 point(cameraDrag->cam->ToWorld({pixel, 0}));
    return picture->drawAreaCollider->Contains(point) && Pointers::ObjectsAt(pixel).empty();
}

// Returns the finger that paints, or null. A thumb that rests beside the page, as when a child holds a tablet, doesn't
// block the other hand.
const Touch* ColoringController::PaintingFinger() const {
    const Touch* current = press > lastIgnored ? Touches::Find(press) : nullptr;
    if (current && IsOnPage(current->position)) return current;

    const auto touches = Touches::All();
    const auto onPage = std::ranges::find_if(touches, [this](const Touch& touch) {
        // A thumb that has slipped onto the page while another finger painted doesn't paint afterwards, either.
        const bool hasSlipped = !IsOnPage(touch.startPosition) && IsOnPage(touch.position - touch.delta);
        return touch.press > lastIgnored && IsOnPage(touch.position) && !hasSlipped;
    });
    if (onPage != touches.end()) return &*onPage;

    // If none is on the page, one beside it paints, since a stroke may begin there or leave the page for a while.
    const auto pressed = std::ranges::find(touches, TouchPhase::Began, &Touch::phase);
    return pressed != touches.end() ? &*pressed : current;
}

void ColoringController::FollowFinger(const Touch& touch) {
    const Vector2 point(cameraDrag->cam->ToWorld({touch.position, 0}));
    // True for each new touch, even if a second finger replaces the first one without a pause.
    const bool isNew = std::exchange(press, touch.press) != touch.press;
    if (isNew) paintbrush->Lift();
    if (!paintbrush->IsDown() && !Pointers::ObjectsAt(touch.position).empty()) return;
    if (ColoringPart* part = isNew ? ColoringPart::At(point) : nullptr) paintbrush->Aim(*part);
    paintbrush->DrawTo(point, *picture->drawAreaCollider);
}

void ColoringController::Brush(BrushSize size) {
    brushSize = size;
    paintbrush->drawSize = BRUSH_PIXELS[int(size)];
    MarkBrush(size);
    isZoomScrollAllowed = false;
    btnZoom->Deselect();
    cameraDrag->DisableDrag();
}

void ColoringController::MarkBrush(std::optional<BrushSize> size) {
    paletteMark->SetShown(size.has_value());
    ButtonWithMarker* const buttons[] = {btnBrushSmall, btnBrushMedium, btnBrushLarge};
    for (ButtonWithMarker* button : buttons) button->Deselect();
    if (size) buttons[int(*size)]->Select();
}

void ColoringController::ChoosePaletteItem(PaletteType type, int index) {
    Brush(brushSize);
    paintbrush->effect = type == PaletteType::Effect ? effectsPalette->effects[index] : nullptr;
    if (type == PaletteType::Color) SetDrawColor(colorPalette->colors[index]);
}

// --- Zoom

void ColoringController::Zoom() {
    isZoom = !isZoom;
    float time = ZOOM_TIME;
    if (cameraDrag->TryCancelZoom()) {
        const float far = picture->CameraSize(), near = far / zoomMultiplier;
        time *= std::abs((isZoom ? near : far) - cameraDrag->cam->halfHeight) / (far - near);
    }
    AimZoom(time);
    if (!isZoom) {
        btnZoom->SetZoomIn();
        return Brush(brushSize);
    }
    isZoomScrollAllowed = true;
    cameraDrag->EnableDrag(time);
    MarkBrush(std::nullopt);
    btnZoom->SetZoomOut();
    btnZoom->Select();
}

void ColoringController::AimZoom(float time) {
    const SceneObject* middle = isZoom ? picture->Object() : Object();
    cameraDrag->ZoomTo(Vector2(middle->Position()), isZoom ? zoomMultiplier : 1, time);
}

// --- Leaving. A finished picture starts white again, and the new painting replaces it only after "Done".

void ColoringController::Back() {
    // A picture's first painting hangs in the main room even if it is unfinished.
    if (paintbrush->HasPainted() && !SavedPictures::IsFinished(pictureIndex)) return SaveAndLeave(false);
    SaveBeginning();
    Leave();
}

void ColoringController::Done() {
    SaveAndLeave(true);
}

void ColoringController::SaveAndLeave(bool isFinished) {
    if (goBack) return;
    // Don't replace a finished picture by an empty page.
    if (paintbrush->HasPainted() || isContinued || !SavedPictures::IsFinished(pictureIndex))
        save->RenderImage(*picture, pictureIndex, isFinished);
    uiGame->Hide();
    TempDataManager::Data().LastRoom = Scenes::Room;
    Leave();
}

void ColoringController::Leave() {
    if (std::exchange(goBack, true)) return;
    paintbrush->Lift();
    TempDataManager::Data().CollectingTunesInMinigame = false;
    FadeController::FadeIn([] { Scene::Load(std::exchange(TempDataManager::Data().LastRoom, Scenes::Drawing)); });
}

// Saves what the player has begun to paint when the scene ends without one of its buttons.
void ColoringController::SaveBeginning() {
    if (!goBack && paintbrush->HasPainted()) save->RenderImage(*picture, pictureIndex, false);
}

void ColoringController::OnPause(bool paused) {
    if (paused) SaveBeginning();
}

void ColoringController::OnQuit() {
    SaveBeginning();
    TrashController::TrackCollectedTrashCoins();
}

}  // namespace Coloring
