/*
 * Keeps the look of each board button in step with whether it is selected and what has been
 * chosen. Init puts a button in its unselected state, and the setters then change its content,
 * with or without animation. The plain item, and with it the name button, fades its highlight,
 * while the buttons with images override Select and Deselect to switch background, scale and text
 * colour at once.
 */
#include "game/naming/board/NamingBoardItems.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Tween.h"
#include "game/naming/NamingDatabase.h"
#include "game/naming/WriteName.h"

namespace PetNaming {

static constexpr float ANIMATE_TIME = 0.3f;

void NamingBoardItem::Init(NamingArea area) {
    Deselect(false);
    text->SetText(area == NamingArea::DressUp ? "Outfit" : NameOf(area));
}

void NamingBoardItem::Select() {
    isSelected = true;
    FadeLed(1, ANIMATE_TIME);
}

void NamingBoardItem::Deselect(bool animate) {
    isSelected = false;
    FadeLed(0, animate ? ANIMATE_TIME : 0);
}

void NamingBoardItem::FadeLed(float to, float time) {
    // The new fade starts from the alpha reached so far, so one that is reversed at 0.4 goes back
    // from 0.4 without a jump.
    Tween::Cancel(ledTweenId);
    ledTweenId = Tween::Value(this, displayOn->GetColor().a, to, time, [this](float value) { UpdateLedAlpha(value); });
}

void NamingBoardItem::UpdateLedAlpha(float value) {
    displayOn->SetColor(WHITE.WithAlpha(value));
    if (displayOff) displayOff->SetColor(WHITE.WithAlpha(1 - value));
}

void NamingBoardItem::OnPointerDown(const PointerEvent& finger) {
    if (!isSelected) AnimatableButton::OnPointerDown(finger);
}

void NamingBoardItem::OnPointerClick(const PointerEvent& finger) {
    if (!isSelected) AnimatableButton::OnPointerClick(finger);
}

// --- The name

void NamingBoardName::SetSelectedName(const std::string& name, bool animate) {
    // Otherwise an earlier sequence could finish later and write its old name over the new one.
    writing.Stop();
    if (animate)
        writing = Start(Writing(name));
    else
        WriteName(*text, name);
}

// The name is passed by value because the coroutine is still waiting after the caller has
// returned, when a reference could dangle.
Sequence NamingBoardName::Writing(std::string name) {
    SceneObject* pen = particles->Object();
    Tween::Cancel(pen);
    pen->SetLocalPosition({startX, pen->LocalPosition().y, 0});
    particles->Play();
    Tween::MoveLocalX(pen, endX, particlesTime, {.ease = Ease::InOutQuad});
    co_await particlesTime;
    particles->Stop();
    WriteName(*text, name);
}

// --- The buttons with images

void NamingBoardButton::Init(NamingArea area) {
    // The base method calls the virtual Deselect, which ends in Light(false) here and so sets the
    // background too.
    NamingBoardItem::Init(area);
    icon->SetPicture(iconSprite);
    selection->Object()->Show();
    selection->SetColor(NamingDatabase::TRANSPARENT_COLOR);
}

void NamingBoardButton::Light(bool lit) {
    isSelected = lit;
    displayOn->Object()->SetLocalScale(lit ? Vector3(1.1f, 1.1f, 1) : Vector3(1));
    text->SetColor(lit ? blueText : pinkText);
    UpdateBg();
}

void NamingBoardButton::UpdateBg() {
    // Being selected wins over having a choice: a button with a choice is blue while selected and
    // pink afterwards.
    displayOn->SetPicture(isSelected ? bluebg : hasSelectedItem ? pinkBg : neutralBg);
}

void NamingBoardButton::SetHasSelectedItem(bool has) {
    hasSelectedItem = has;
    icon->Object()->SetShown(!has);
    UpdateBg();
}

void NamingBoardButton::SetSelectionSprite(std::shared_ptr<Artwork> sprite, bool animate) {
    constexpr float FADE_TIME = 0.1f;
    SetHasSelectedItem(sprite != nullptr);
    // Fading out and in again to the same picture would only make it blink.
    if (animate && sprite == selection->Picture()) return;
    Tween::Cancel(selection->Object());
    // Swaps the picture while it is invisible. An animated change takes 0.1 seconds out and 0.1
    // in; a null sprite stays at alpha 0, and the icon is shown instead.
    const auto show = [this, sprite, time = animate ? FADE_TIME : 0] {
        selection->SetPicture(sprite);
        Tween::Alpha(selection, sprite ? 1 : 0, time);
    };
    animate ? void(Tween::Alpha(selection, 0, FADE_TIME, {.then = show})) : show();
}

void NamingBoardColorButton::SetSelectionColor(Color color, bool animate) {
    SetHasSelectedItem(color != NamingDatabase::TRANSPARENT_COLOR);
    Tween::Cancel(selection->Object());
    Tween::Tint(selection, color, animate ? 0.2f : 0);
}

}  // namespace PetNaming
