// Base class for tests of the dance battle in its real scene, played with touches.
#pragma once

#include "engine/app/App.h"
#include "engine/ui/Touches.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/dance/battle/DanceGameController.h"
#include "game/economy/CoinsBar.h"
#include "tests/sdk/core/save/SavedRuns.h"

namespace DancingMinigameV2 {

// Loads the dance battle scene at a chosen level and plays it with simulated touches, frame by
// frame. Enter makes the requested level the next one by storing the level before it as completed,
// and Start goes on until the first button can be tapped. The tap helpers wait on the scene's
// state instead of fixed times. Errors logged meanwhile are collected and compared with the
// expected ones in TearDown.
class BattleRun : public SavedRuns {
protected:
    void Enter(int level = 2) {
        CreatedLevels::LAST_COMPLETED_LEVEL.Set(level - 1);
        TempDataManager::Data().LastRoom = Scenes::Room;
        Scene::Load(Scenes::Dancing);
        Advance(0.6);
        game = DanceGameController::Instance();
    }
    void Start(int level = 2) {
        Enter(level);
        Press("TapToStart/Anywhere");
        ASSERT_TRUE(Await([this] { return Due(); }));
    }

    static SceneObject* Part(const std::string& path) { return Scene::FindByPath("Battle/" + path); }
    static bool Shows(const std::string& popup) { return Part("Popups/" + popup)->IsShown(); }
    void Tap(Vector2 pixel) const {
        Touches::Press(0, pixel);
        Touches::Lift(0, pixel);
        Frame::Run(frame);
        Frame::Run(frame);
    }
    void Press(const std::string& path) const { Tap(Part(path)->Position()); }
    // The condition is checked before each frame and once more at the end, so it must have no side
    // effects. With zero seconds no frame runs, and the condition must hold already.
    bool Await(const std::function<bool()>& condition, float seconds = 10) const {
        for (; !condition() && seconds > 0; seconds -= frame) Frame::Run(frame);
        return condition();
    }

    // The button that the player must tap next, or null while it can't be tapped yet.
    static MoveButton* Due() {
        // The pulse changes the button's own scale, so it is the parent's scale that must be
        // exactly 1.
        for (MoveButton* button : Scene::FindAll<MoveButton>())
            if (button->IsPulsating() && button->Object()->Parent()->LocalScale().x == 1) return button;
        return nullptr;
    }
    void TapRight(int times = 1) const {
        for (; times > 0; times--) {
            ASSERT_TRUE(Await([] { return Due(); }));
            Tap(Due()->Object()->Position());
        }
    }
    void TapWrong() const {
        ASSERT_TRUE(Await([] { return Due(); }));
        Press(Due()->GetButtonID() == 1 ? "Hud/Buttons/Move2" : "Hud/Buttons/Move1");
    }
    static int Taps(const std::vector<Moves>& phase) {
        int taps = 0;
        for (const Moves& sequence : phase) taps += int(sequence.size());
        return taps;
    }
    int FreestyleTaps() const { return Taps(game->Level().FreestyleSequences); }
    int AllTaps() const { return FreestyleTaps() + Taps(game->Level().EpicMomentSequences); }
    void Win(int level) {
        Start(level);
        TapRight(AllTaps());
        ASSERT_TRUE(Await([] { return Shows("Win"); }));
        Advance(0.6);
    }

    Character& Dancer(CharacterType type) const { return *game->charactersController->GetCharacterByType(type); }
    std::string ClipOf(CharacterType type) const { return Dancer(type).Get<Figure>()->Tracks().Current(0)->Name(); }

    void TearDown() override {
        // Logged lines must reach the listener before the lists are compared. The order of errors
        // counts, and by default none is allowed.
        Log::TellListeners();
        EXPECT_EQ(errors, expectedErrors);
        SavedRuns::TearDown();
    }

    Ref<DanceGameController> game;
    float frame = 1 / 30.f;
    std::vector<std::string> errors, expectedErrors;

private:
    // Declared after the error lists, so that these exist before the listener can add to them.
    int listener = Log::Listen([this](const LogLine& line) {
        if (line.kind == LogKind::Error || line.kind == LogKind::Exception) errors.push_back(line.text);
    });
};

}  // namespace DancingMinigameV2
