// Base class for tests of the menus in the main room.
#pragma once

#include <fstream>

#include "game/world/menus/GamesPopup.h"
#include "tests/game/FurnishedRoom.h"

class RealMenuRoom : public FurnishedRoom {
protected:
    static void EnterWith(std::initializer_list<UnicornTypes> grown) {
        for (const UnicornTypes type : grown) Own(type);
        SavedData::SetInt("GamesUnlocked", 1);
        Enter();
    }
    // Saves this pet and updates everything that it unlocks. The pet doesn't appear in the room.
    static void Raise(UnicornTypes type, AnimalLifeTypes stage = AnimalLifeTypes::Adult) {
        Own(type, stage);
        UnlockConditionsManager::UpdateAllConditionStates();
    }

    static SceneObject* At(const std::string& path) {
        SceneObject* found = Scene::FindByPath(path);
        if (!found) throw std::runtime_error("There is no " + path);
        return found;
    }
    static Vector2 MiddleOf(SceneObject* object) { return object->Get<Rectangle>()->Bounds().Center(); }
    static void Tap(SceneObject* object, double wait = 0.6) {
        Touches::Press(0, MiddleOf(object));
        Advance(0.05);
        Touches::Lift(0, MiddleOf(object));
        Advance(wait);
    }
    // Taps with two fingers. The second finger is lifted a moment after the first.
    static void TapBoth(SceneObject* first, SceneObject* second) {
        Touches::Press(1, MiddleOf(first));
        Touches::Press(2, MiddleOf(second));
        Advance(0.05);
        Touches::Lift(1, MiddleOf(first));
        Advance(0.05);
        Touches::Lift(2, MiddleOf(second));
        Advance(1);
    }
    static void OpenMenu() { Tap(At("Interface/Games")); }
    static SceneObject* InMenu(const std::string& path) { return At("Popups/GamesMenu/" + path); }
};

// For tests that end when an activity opens: the activities' scenes are replaced by empty ones.
class MenuRoom : public RealMenuRoom {
protected:
    MenuRoom() {
        const Path real = std::filesystem::absolute(Assets::Folder());
        for (const auto& entry : std::filesystem::directory_iterator(real))
            if (entry.path().filename() != "scenes")
                std::filesystem::create_symlink(entry.path(), content / entry.path().filename());
        std::filesystem::create_directory(content / "scenes");
        std::filesystem::copy_file(real / "scenes/Room.json", content / "scenes/Room.json");
        for (const std::string name : {"Jumper", "Drawing", "Basketball", "DressUp", "Naming", "HairColoring"})
            std::ofstream(content / "scenes" / (name + ".json")) << R"({"objects": []})";
        Assets::SetFolder(content);
        SavedData::SetInt("notif_FairyGirl", 1);
    }
    ~MenuRoom() override { Files::Delete(content); }

private:
    Path content = Files::NewTemporaryFolder();
};
