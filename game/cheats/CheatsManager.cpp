/*
 * Shows a column of cheat buttons at the right edge of the screen while the debug console is open.
 * In each frame, OnUpdate chooses the cheats to show, HandleOf supplies the label and the action
 * of each, and Draw places the button and runs the action if it was tapped. Labels are made anew
 * each time, so those that name a state, such as "Free animals", follow it.
 */
#include "game/cheats/CheatsManager.h"

#include "engine/draw/Screen.h"
#include "engine/system/Random.h"
#include "engine/system/Text.h"
#include "engine/ui/developer/Gui.h"
#include "game/core/MainConfig.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/dance/floor/DanceFloorBoomboxReward.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/world/RoomRestrictions.h"
#include "game/world/TrashController.h"
#include "game/world/World.h"
#include "game/world/arcade/toys/ArcadeRoomToysController.h"
#include "sdk/debug/console/DebugConsole.h"

namespace {

using Harbleck::Utils::Debug::Console::DebugConsole;

// The size of the button column as a share of the screen, and the height of a button as a share of its row.
constexpr float COLUMN_WIDTH = 0.1f, COLUMN_HEIGHT = 0.9f, CHEAT_BTN_PADDING = 0.9f;

// Uses a smaller font if the label doesn't fit its button. Otherwise "Free animals: True" would lose its last word in a
// small window.
GuiStyle StyleThatFits(std::string_view label, const Rect& area) {
    // MARGINS is twice the text margin in Gui.cpp, so the label is measured at the width at which
    // the button wraps it.
    constexpr float SMALLEST = 12, MARGINS = 8;
    GuiStyle style;
    // Goes down from the default size of 20 in steps of 1. At 12 it stops even if the label is
    // still too high, and the button cuts it off.
    while (style.fontSize > SMALLEST && Gui::HeightOf(label, area.width - MARGINS, style) > area.height)
        style.fontSize--;
    return style;
}

// Without a main camera, the point is returned unchanged.
Vector3 InWorld(Vector3 screenPoint) {
    return Camera::Main() ? Camera::Main()->ToWorld(screenPoint) : screenPoint;
}

void UnlockAllToys() {
    // The arcade and the room are handled separately, as either may be absent.
    if (auto* arcade = ArcadeRoomToysController::Instance()) arcade->ForceUnlockAll();
    World* world = World::Instance();
    if (!world || !world->itemsDisplay) return;
    world->itemsDisplay->UnlockAllToys();
    world->ExtendRoom();
}

void ToggleUI() {
    if (RoomUIManager* hud = BaseRoomController::UiManager()) hud->ToggleUI();
}

void GetBoombox() {
    PlayerDataManager::AddBoombox(DanceFloorBoomboxReward::GetRandomBoombox());
    if (RoomUIManager* hud = BaseRoomController::UiManager()) hud->TryShowBoombox(true);
}

void SpawnTrash() {
    Vector3 position = InWorld({Screen::Size() * Vector2(0.5f, Random::Shared().Float(0.05f, 0.4f)), 0});
    // The depth follows from the height in the world, so it can be set only after the conversion.
    position.z = RoomRestrictions::GetZFromY(position.y);
    TrashController::CreateRandomTrash(position);
}

}  // namespace

CheatsManager::CheatHandle CheatsManager::HandleOf(Cheats cheat) {
    switch (cheat) {
        case Cheats::Add20Coins:
            return {"Add 20 Coins", [this] { CoinsBar::AddCoins(20, InWorld(Object()->Position())); }};
        case Cheats::FreeAnimals:
            return {"Free animals: " + Text::Of(MainConfig::ANIMAL_SPAWN_CHEAT),
                    [] { MainConfig::ANIMAL_SPAWN_CHEAT = !MainConfig::ANIMAL_SPAWN_CHEAT; }};
        case Cheats::UnlockAllToys:
            return {"Unlock all toys", UnlockAllToys};
        case Cheats::SkipTimers:
            return {"Skip egg timers", AnimalController::EndEggTimers};
        case Cheats::ToggleUI:
            return {"Toggle UI", ToggleUI};
        case Cheats::GetBoombox:
            return {"Get Boombox", GetBoombox};
        case Cheats::ChangeCheatsState:
            return {cheatsEnabled ? "Hide cheats" : "Show cheats", [this] { cheatsEnabled = !cheatsEnabled; }};
        case Cheats::AddTune:
            return {"Add Tune", TunesBar::AddTune};
        case Cheats::SpawnTrash:
            return {"Spawn trash", SpawnTrash};
        case Cheats::ClearTrash:
            return {"Clear trash", TrashController::CollectAllTrash};
        // A cheat without an action gets no button, but its row in the column stays empty.
        default:
            return {};
    }
}

void CheatsManager::OnUpdate() {
    // Draw divides by the number of cheats, so the list must not be empty.
    if (!DebugConsole::ConsoleOpen() || cheatsInScene.empty()) return;
    // While the cheats are hidden, the button that brings them back is in the top row, wherever
    // the list has it.
    if (!cheatsEnabled) return Draw(Cheats::ChangeCheatsState, 0);
    for (size_t i = 0; i < cheatsInScene.size(); i++) Draw(cheatsInScene[i], i);
}

void CheatsManager::Draw(Cheats cheat, size_t slot) {
    const Vector2 screen = Screen::Size();
    const float width = screen.x * COLUMN_WIDTH, height = screen.y * COLUMN_HEIGHT / float(cheatsInScene.size());
    const CheatHandle handle = HandleOf(cheat);
    // With nine cheats on a screen of 1280 x 720, a row is 72 high and a button 128 wide and 64.8
    // high. Slot 2 begins at y = 144, counted from the top.
    const Rect area{screen.x - width, height * float(slot), width, height * CHEAT_BTN_PADDING};
    if (handle.OnClick && Gui::Button(area, handle.name, StyleThatFits(handle.name, area))) handle.OnClick();
}
