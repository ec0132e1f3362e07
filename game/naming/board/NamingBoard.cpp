/*
 * Holds the record of the pet's choices and mirrors it on five buttons, one for each area.
 * `InitBoardData` loads the record and must run before choices are set or saved. Each setter
 * changes the record, updates its button and reports whether this pick completed the record.
 * Nothing is written to the player's data until `SaveNamingData` is called. The board also slides
 * in from above and marks the button of the current room.
 */
#include "game/naming/board/NamingBoard.h"

#include "engine/scene/Tween.h"
#include "engine/ui/Rectangle.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/naming/rooms/RoomCarousel.h"

namespace PetNaming {

static constexpr NamingArea ALL_AREAS[AREA_COUNT] = {NamingArea::Name, NamingArea::Color, NamingArea::Hobby,
                                                     NamingArea::BFF, NamingArea::DressUp};

void NamingBoard::OnCreate() {
    // The position from the scene is where the board hangs when shown. `Hide` and `Show` both
    // calculate from it.
    initPos = Get<Rectangle>()->AnchoredPosition();
    for (const NamingArea area : ALL_AREAS) ButtonOf(area).Init(area);
}

// --- The record

void NamingBoard::InitBoardData(UnicornTypes unicornType) {
    // Without saved data, the record of a pet loaded earlier must not remain.
    if (!PlayerDataManager::TryGetNamingData(unicornType, record)) record = {};
    // Comes before the buttons are filled, so that they show invalid saved choices as empty.
    NamingDatabase::ForgetUnknown(record);
    // "Name" is just a placeholder on the button. The record keeps the empty string, so the area
    // still counts as missing.
    nameBtn->SetSelectedName(record.name.empty() ? "Name" : record.name, false);
    colorBtn->SetSelectionColor(NamingDatabase::GetColor(record.color), false);
    hobbyBtn->SetSelectionSprite(NamingDatabase::GetHobbyToySprite(record.hobby), false);
    bffBtn->SetSelectionSprite(NamingDatabase::GetUnicornSprite(record.bff), false);
    dressUpBtn->SetSelectionSprite(NamingDatabase::GetDressUpSprite(record.dressUp), false);
    // A pet whose record is already complete gets no celebration when a choice is changed.
    playEndEffect = HasMissingData();
}

void NamingBoard::SaveNamingData(UnicornTypes unicornType) const {
    PlayerDataManager::SetNamingData(unicornType, record);
}

bool NamingBoard::HasAreaData(NamingArea area) const {
    // clang-format off
    switch (area) {
        case NamingArea::Name:    return !record.name.empty();
        case NamingArea::Color:   return record.color != FavoriteColor::None;
        case NamingArea::Hobby:   return record.hobby != Hobby::None;
        case NamingArea::BFF:     return record.bff != UnicornTypes::None;
        case NamingArea::DressUp: return record.dressUp != UnicornDressUpItem::None;
    }
    // clang-format on
    return false;
}

bool NamingBoard::HasMissingData() const {
    return !std::ranges::all_of(ALL_AREAS, [this](NamingArea area) { return HasAreaData(area); });
}

// The order of the two conditions matters: the flag is used up only when nothing is missing. With
// three of five areas filled, the fourth pick returns false and keeps the flag, the fifth returns
// true and clears it, and any later change returns false.
bool NamingBoard::HasJustBeenCompleted() {
    return !HasMissingData() && std::exchange(playEndEffect, false);
}

bool NamingBoard::SetName(const std::string& name) {
    record.name = name;
    nameBtn->SetSelectedName(name, true);
    return HasJustBeenCompleted();
}

bool NamingBoard::SetColor(FavoriteColor color) {
    record.color = color;
    colorBtn->SetSelectionColor(NamingDatabase::GetColor(color), true);
    return HasJustBeenCompleted();
}

bool NamingBoard::SetHobby(Hobby hobby) {
    record.hobby = hobby;
    hobbyBtn->SetSelectionSprite(NamingDatabase::GetHobbyToySprite(hobby), true);
    return HasJustBeenCompleted();
}

bool NamingBoard::SetBFF(UnicornTypes bff) {
    record.bff = bff;
    bffBtn->SetSelectionSprite(NamingDatabase::GetUnicornSprite(bff), true);
    return HasJustBeenCompleted();
}

bool NamingBoard::SetDressUp(UnicornDressUpItem item) {
    record.dressUp = item;
    dressUpBtn->SetSelectionSprite(NamingDatabase::GetDressUpSprite(item), true);
    return HasJustBeenCompleted();
}

// --- The buttons

NamingBoardItem& NamingBoard::ButtonOf(NamingArea area) const {
    // Indexed by the value of the area, so this order must match the values of `NamingArea`.
    NamingBoardItem* const buttons[AREA_COUNT] = {nameBtn, colorBtn, hobbyBtn, bffBtn, dressUpBtn};
    return *buttons[int(area)];
}

void NamingBoard::AssignBoardButtonEvents(RoomCarousel& carousel) {
    // `area` is captured by value because each button needs its own. The carousel is captured by
    // reference and must exist as long as the action can run.
    for (const NamingArea area : ALL_AREAS)
        ButtonOf(area).AddTriggerAction(&carousel, [&carousel, area] { carousel.RotateTo(area); });
}

void NamingBoard::EnableButtons(bool enable) {
    for (const NamingArea area : ALL_AREAS) ButtonOf(area).isInteractive = enable;
}

void NamingBoard::SelectButton(NamingArea area) {
    // There is no current button before the first selection.
    if (currentItem) currentItem->Deselect(true);
    currentItem = &ButtonOf(area);
    currentItem->Select();
}

// --- Showing and hiding the board

// Moves the board by its anchored position, so that it stays above the screen if the window's size changes.
void NamingBoard::Hide() {
    Rectangle& frame = *Get<Rectangle>();
    // Starts from `initPos` and not from the current position, so a second call doesn't move the
    // board further. With a height of 200 and a scale of 1.5 it goes up by 300.
    frame.SetAnchoredPosition(initPos + Vector2(0, frame.Height() * Object()->LocalScale().y));
}

void NamingBoard::Show(float time) {
    const auto hang = [this](float y) { Get<Rectangle>()->SetAnchoredPosition({initPos.x, y}); };
    // Starts at the current height, so it also works from a half-shown position. `OutBack` swings
    // a little past the end and then settles there.
    Tween::Value(this, Get<Rectangle>()->AnchoredPosition().y, initPos.y, time, hang, {.ease = Ease::OutBack});
}

void NamingBoard::PlayShinyEffect(float delay) {
    CallLater(delay, [this] { shinyEffect->Play("Shine"); });
}

}  // namespace PetNaming
