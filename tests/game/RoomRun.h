// Base class for tests in a small main room with a purse, boxes, coins and litter.
#pragma once

#include "engine/system/Clock.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/world/TrashController.h"
#include "game/world/World.h"
#include "tests/sdk/core/save/SavedRuns.h"

class RoomRun : public SavedRuns {
protected:
    // These fragments hold objects separated by commas, without enclosing brackets, so that
    // `Enter` can join them. The paths in this one, such as `Originals/Gift`, point to objects in
    // `THINGS`, so a scene that uses it needs both.
    static constexpr const char* WORLD = R"({"name": "World", "World": {
        "roomType": "Main", "leftWall": "LeftWall", "rightWall": "RightWall", "gameParent": "Things",
        "giftBoxTemplate": "Originals/Gift", "coin": "Originals/Coin", "itemsDisplay": "Toys"}})";
    // The models for copies sit under `Originals`, which is hidden. Two objects are called
    // `Trash`, the model and the controller, so the model is addressed by its path. Only toy 0 has
    // a `GiftPos`. The restricted area from x 90 to 100 lies beyond the toys at x 4, 8 and 30.
    static constexpr const char* THINGS = R"({"name": "Things"}, {"name": "LeftWall"}, {"name": "RightWall"},
        {"name": "Originals", "shown": false, "children": [
            {"name": "Gift", "Giftbox": {}, "children": [{"name": "Body", "children": [
                {"name": "0"}, {"name": "1"}, {"name": "2"}, {"name": "3"}, {"name": "4"}, {"name": "5"}]}]},
            {"name": "Coin", "Body": {}, "BodySphere": {"radius": 0.2}, "WorldCoin": {}},
            {"name": "FlyingCoin", "Rectangle": {"size": [10, 10]}},
            {"name": "Trash", "TrashBehaviour": {}}]},
        {"name": "Trash", "TrashController": {"restrictedAreas": [{"minX": 90, "maxX": 100}], "trashTemplates":
            ["Originals/Trash", "Originals/Trash", "Originals/Trash", "Originals/Trash", "Originals/Trash"]}},
        {"name": "Toys", "ItemsDisplayBase": {"items": [{"gameObject": "0"}, {"gameObject": "1"}, {"gameObject": "2"}]},
         "children": [{"name": "0", "at": [4, 1, 2], "children": [{"name": "GiftPos", "at": [0, -0.5, -1]}]},
                      {"name": "1", "at": [8, 1, 2]}, {"name": "2", "at": [30, 1, 2]}]},
        {"name": "Camera", "tags": ["MainCamera"], "at": [0, 0, -20], "Camera": {}},
        {"name": "Floor", "at": [0, -4, 0], "tags": ["Bottom"], "BodyBox": {"size": [400, 2, 400]}},
        {"template": "Interface/Fader"})";
    // The purse takes its flying coin from `Originals`, so this fragment also depends on `THINGS`.
    static constexpr const char* PURSE = R"({"name": "Canvas", "Canvas": {}, "children": [
        {"name": "Purse", "Rectangle": {"size": [100, 50]}, "CoinsBar": {"coinPrefab": "Originals/FlyingCoin"}}]})";
    // A popup's type is written twice, in the manager's list and in the popup's own controller,
    // and the two must agree.
    static constexpr const char* POPUPS = R"({"name": "Popups", "Canvas": {}, "PopupsManager": {"popups": [
            {"popupType": "BonusCoins", "popup": "BonusCoins"}, {"popupType": "Games", "popup": "Games"}]}, "children": [
        {"name": "BonusCoins", "PopupCoinsController": {"popupType": "BonusCoins"}},
        {"name": "Games", "PopupController": {"popupType": "Games"}}]})";

    // Joins the parts into one list of objects: "A" and "B" become `{"objects": [A, B]}`. The
    // comma is left out while `text` is still empty, since JSON allows none at the start. An empty
    // part after the first would leave a stray comma. The short advance lets the new objects run
    // before the test looks at them.
    static void Enter(const std::vector<std::string>& parts, std::string scene = "Room") {
        std::string text;
        for (const std::string& part : parts) text += (text.empty() ? "" : ", ") + part;
        Scene::Build(R"({"objects": [)" + text + "]}", std::move(scene));
        Advance(0.05);
    }
    static void EnterRoom() { Enter({WORLD, THINGS, PURSE, POPUPS}); }

    static std::vector<Giftbox*> Boxes() { return Scene::FindAll<Giftbox>(); }
};
