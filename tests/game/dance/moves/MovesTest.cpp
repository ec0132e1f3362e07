/*
 * Checks the data of dance moves and formations, the rules for choosing among owned ones, and the
 * popup that previews a prize. Ownership lives in the saved data: a test writes a key or unlocks
 * an item, and the manager and the popup are then expected to follow it. Tests that need the
 * manager or the popup call OpenPreview first, which builds a small scene with both. The loops
 * over item types rely on the order of the enumeration, in which all moves come before the
 * formations.
 */
#include <set>

#include "game/core/save/PlayerDataManager.h"
#include "game/dance/floor/DanceFloorData.h"
#include "game/dance/moves/DancingManager.h"
#include "game/dance/moves/RewardPopup.h"
#include "tests/sdk/core/save/SavedRuns.h"

using testing::ElementsAre;

class Moves : public SavedRuns {
protected:
    // The name of the scene matters, because the popup lays out its dancers differently in the
    // dance battle, as the last test shows.
    static RewardPopup* OpenPreview(std::string scene = "Room") {
        Scene::Build(R"({"objects": [{"template": "Dance/Formations"},
            {"name": "Canvas", "Canvas": {}, "children": [{"template": "Dance/Preview", "shown": true}]}]})",
                     std::move(scene));
        return Scene::Find<RewardPopup>();
    }
    static std::vector<AnimatedFigureUI*> DancersIn(SceneObject* place) {
        std::vector<AnimatedFigureUI*> dancers;
        // Dancers are reused between previews, so hidden children do not count.
        for (SceneObject* child : place->Children())
            if (child->IsShown()) dancers.push_back(child->Get<AnimatedFigureUI>());
        return dancers;
    }
    static std::string ClipOf(AnimatedFigureUI* dancer) {
        return dancer->anims->Skeleton()->Tracks().Current(0)->Name();
    }
};

TEST_F(Moves, EachHandmadeBattleLevelAwardsOneMoveOrFormation) {
    // A multiset keeps duplicates, so two items at the same level would show up in the comparison
    // just as a missing level would.
    std::multiset<int> levels;
    int paid = 0;
    for (int i = 0; i <= int(MoveItemType::FormationW); i++) {
        const auto item = MoveItemData::Find(MoveItemType(i));
        ASSERT_TRUE(item) << i;
        // The price must be even, because half of it is added up below and an odd price would be
        // rounded down.
        EXPECT_EQ(item->price % 2, 0) << item->Name();
        paid += item->price / 2;
        if (item->isUnlockedInMinigame) levels.insert(item->ribbonCount);
    }
    EXPECT_THAT(levels, ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9, 10));
    EXPECT_EQ(paid, 255);
}

TEST_F(Moves, EachDanceMoveHasItsOwnAnimation) {
    // FormationArrow is the first formation, so this loop covers the moves only.
    for (int i = 0; i < int(MoveItemType::FormationArrow); i++) {
        const auto move = DanceItemData::Find(MoveItemType(i));
        ASSERT_TRUE(move) << i;
        const int index = MoveNames::ConvertToDanceMoveIndex(move->Name());
        EXPECT_EQ(move->displayIndex, index) << move->Name();
        // The clips are numbered in the same order as the moves, so the distance from the first
        // clip must equal the index of the move.
        EXPECT_EQ(int(move->danceAnimation) - int(ZumbleAnimation::DanceMove01), index) << move->Name();
    }
}

TEST_F(Moves, PetsCanDanceInAFormationAfterThePlayerUnlocksThatFormation) {
    OpenPreview();
    for (int i = int(MoveItemType::FormationArrow); i <= int(MoveItemType::FormationW); i++) {
        const auto item = MoveItemData::Find(MoveItemType(i));
        ASSERT_TRUE(item) << i;
        SCOPED_TRACE(item->Name());
        // The manager knows formations by their short names, without the prefix that the item's
        // name carries.
        const auto* shape = DancingManager::Instance()->GetSpecificFormation(MoveNames::ShortName(item->Name()));
        ASSERT_TRUE(shape);
        // Both sides must agree before the item is unlocked as well as after it.
        EXPECT_EQ(shape->IsUnlocked(), item->IsAvailable());
        item->Unlock();
        EXPECT_TRUE(shape->IsUnlocked());
    }
}

TEST_F(Moves, DeveloperSwitchUnlocksAllFormations) {
    OpenPreview();
    DancingManager::Instance()->unlockAll = true;
    // The switch is read on the next update, which unlocks the formations and turns the switch off
    // again. Moves are not affected.
    Advance(0.05);
    for (int i = 0; i <= int(MoveItemType::FormationW); i++) {
        const std::string_view name = NameOf(MoveItemType(i));
        EXPECT_EQ(MoveNames::IsOwned(name), MoveNames::IsFormation(name)) << name;
    }
    EXPECT_FALSE(DancingManager::Instance()->unlockAll);
}

TEST_F(Moves, NameOfAMoveIsConvertedToItsNumber) {
    // Each kind has five numbers: Walk starts at 0, Jump at 5 and Stay at 10, so Stay4 is 10 + 4 =
    // 14. An unknown kind such as Hop gives 0.
    const std::pair<const char*, int> cases[] = {{"Walk0", 0}, {"Walk3", 3}, {"Jump0", 5}, {"Stay4", 14}, {"Hop2", 0}};
    for (const auto& [name, index] : cases) EXPECT_EQ(MoveNames::ConvertToDanceMoveIndex(name), index) << name;
}

TEST_F(Moves, RandomDanceMoveIsAlwaysAMoveThatThePlayerOwns) {
    const auto drawn = [](bool walks, bool jumps, bool stays) {
        std::set<int> indexes;
        for (int i = 0; i < 60; i++) indexes.insert(DancingManager::GetUnlockedDanceMove(walks, jumps, stays));
        return indexes;
    };
    // With no saved move the choice falls back to 0. Once Jump2 and Stay4 are owned, only their
    // indexes 7 and 14 are drawn, and the flags can narrow that to the jumps.
    EXPECT_THAT(drawn(true, true, true), ElementsAre(0));
    SavedData::SetInt("Jump2", 1);
    SavedData::SetInt("Stay4", 1);
    EXPECT_THAT(drawn(true, true, true), ElementsAre(7, 14));
    EXPECT_THAT(drawn(false, true, false), ElementsAre(7));
}

TEST_F(Moves, RandomSequenceBeginsAndEndsWithAJump) {
    SavedData::SetInt("Jump2", 1);
    SavedData::SetInt("Stay4", 1);
    std::set<size_t> lengths;
    std::set<int> danced;
    for (int i = 0; i < 100; i++) {
        const std::vector<int> moves = DancingManager::GetSequence();
        // Jump2, index 7, is the only jump owned here, so it must stand at both ends.
        EXPECT_TRUE(moves.front() == 7 && moves.back() == 7);
        lengths.insert(moves.size());
        danced.insert(moves.begin(), moves.end());
    }
    EXPECT_THAT(lengths, ElementsAre(6, 7, 8, 9, 10, 11));
    EXPECT_THAT(danced, ElementsAre(7, 14));
}

TEST_F(Moves, AlternativeFormationNeedsExactlyOnePositionPerDancer) {
    // Three places for three dancers fit. The second list has four places but is meant for three
    // dancers, so it fits neither three dancers nor four.
    EXPECT_TRUE((FormationException{3, {0, 2, 4}}.CheckIfCanUseThisException(3)));
    for (const int dancers : {3, 4})
        EXPECT_FALSE((FormationException{3, {0, 1, 2, 4}}.CheckIfCanUseThisException(dancers)));
}

TEST_F(Moves, InvalidSavedBoomboxesAreIgnored) {
    // Of the six numbers 2, 2 and 3 are valid and keep their order. The values 0, 4 and -7 are
    // dropped, each with a message of its own. The list is read when the game starts again.
    SavedData::SetString("Boomboxes", "[2, 0, 2, 4, -7, 3]");
    StartAgain();
    using enum BoomboxType;
    EXPECT_THAT(PlayerDataManager::Boomboxes(), ElementsAre(Fluffy, Fluffy, Unicorn));
    EXPECT_EQ(Count("There is no boombox"), 3);
}

TEST_F(Moves, PreviewShowsPetsDancingTheNewMove) {
    // The dancers of a formation preview perform a move that the player owns, so with Stay1 they
    // show "dance spot 2".
    SavedData::SetInt("Stay1", 1);
    RewardPopup* preview = OpenPreview();
    preview->Init("FormationX", "Criss Cross");
    const auto five = DancersIn(preview->danceFormationParent);
    ASSERT_EQ(five.size(), 5u);
    EXPECT_FLOAT_EQ(five[0]->Object()->LocalScale().x, 0.095f);
    // The offset of a place is scaled with the dancer: -0.25 * 0.095 * 1500 is about -35.6.
    EXPECT_NEAR(five[2]->Get<Rectangle>()->AnchoredPosition().y, -0.25f * 0.095f * 1500, 0.01);
    for (AnimatedFigureUI* dancer : five) EXPECT_EQ(ClipOf(dancer), "dance spot 2");

    preview->Init("Jump3", "Pony Kick");
    EXPECT_THAT(DancersIn(preview->danceFormationParent), ElementsAre());
    // A preview of a single move takes the first of the five dancers and moves it to another
    // parent, so the formation's parent is left empty.
    EXPECT_THAT(DancersIn(preview->danceJumpParent), ElementsAre(five[0]));
    EXPECT_EQ(ClipOf(five[0]), "dance jump 4");

    // There is no formation of this name. The text is still shown, but the dancers of the previous
    // preview must be gone.
    preview->Init("FormationSpiral", "Spiral");
    EXPECT_EQ(preview->textField->Text(), "Spiral");
    EXPECT_FALSE(Scene::Find<AnimatedFigureUI>());
}

TEST_F(Moves, FormationPreviewInTheDanceBattleShowsWalkingPets) {
    RewardPopup* preview = OpenPreview("Dancing");
    preview->Init("FormationArrow", "Arrow");
    AnimatedFigureUI* first = DancersIn(preview->danceFormationLowerParent).at(0);
    EXPECT_FLOAT_EQ(first->Object()->LocalScale().x, 0.114f);
    EXPECT_EQ(ClipOf(first), "dance walk 2");
}
