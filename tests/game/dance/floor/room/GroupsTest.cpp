// Where groups of pets may dance in a room, and in which formations.
#include "game/dance/moves/DancingManager.h"
#include "tests/game/dance/floor/room/DancingRoom.h"

// The tests work on the manager of the room just entered. They may change its settings directly,
// because each test enters the room anew.
class GroupsTest : public DancingRoom {
protected:
    static DancingManager& EnterWithTwoPets() {
        OwnPets(2);
        Enter();
        return *DancingManager::Instance();
    }
};

TEST_F(GroupsTest, GroupOfPetsDancesOnlyInFormationsThatThePlayerOwns) {
    const DancingManager& manager = EnterWithTwoPets();
    // No formation for four dancers is owned at first, so the random choice returns null. Callers
    // have to expect that.
    EXPECT_FALSE(manager.FormationOfLengthAvailable(4) || manager.GetRandomUnlocked(4));
    // The manager notices the new formation without the room being entered again.
    SavedData::SetInt("FormationDiamond", 1);
    EXPECT_TRUE(manager.FormationOfLengthAvailable(4));
    std::set<std::string> ofFour, ofFive;
    // Repeated draws collect all possible results. Diamond serves both four and five dancers,
    // while Line turns up only for five.
    for (int i = 0; i < 40; i++) {
        ofFour.insert(manager.GetRandomUnlocked(4)->name);
        ofFive.insert(manager.GetRandomUnlocked(5)->name);
    }
    EXPECT_THAT(ofFour, testing::ElementsAre("Diamond"));
    EXPECT_THAT(ofFive, testing::ElementsAre("Diamond", "Line"));
}

TEST_F(GroupsTest, DancersStandOnTheFloorAroundTheCentre) {
    DancingManager& manager = EnterWithTwoPets();
    manager.dancingDistance = 0.5f;  // so that all rows fit on the floor
    const Vector3 middle(5, RoomRestrictions::GetYFromZ(-1), -1);
    // The first place lies two steps of 1.5 to the left of the middle and one step away in depth:
    // 5 - 3 = 2 and -1 - 1.5 = -2.5. The height follows from the new depth.
    const Vector3 corner = manager.GetSpecificFormation("Diagonal")->GetPosition(0, middle, -1, 1.5f);
    EXPECT_LT(glm::distance(corner, Vector3(2, RoomRestrictions::GetYFromZ(-2.5f), -2.5f)), 0.001f);

    std::vector<Vector3> stroll = manager.GetRelativePositions(6);
    // The relative positions are converted in place, so the same vector now holds points in the
    // room.
    DancingManager::GetAbsolutePositions(middle, stroll);
    EXPECT_TRUE(stroll.front() == middle && stroll.back() == middle);
    // Only the first and the last point are the centre itself, so the walk does not pass through
    // it halfway.
    EXPECT_EQ(std::ranges::count(stroll, middle), 2);
    for (const Vector3 point : stroll) {
        EXPECT_LE(std::abs(point.x - middle.x), manager.dancingDistance);
        EXPECT_NEAR(point.y, RoomRestrictions::GetYFromZ(point.z), 0.001f);
    }
}

TEST_F(GroupsTest, GroupsDanceFarEnoughFromEachOther) {
    DancingManager& manager = EnterWithTwoPets();
    Stand(*Pets()[0], -4, 0);
    Stand(*Pets()[1], 4, 0);
    const IRoomCharacter* others[] = {Pets()[1]};
    // The threshold is a squared distance. The pets at -4 and 4 have their centre at 0: a group
    // 5.1 away gives 26.01 and is far enough, while one 4.9 away gives 24.01 and is too close.
    manager.distanceThreshold = 25;
    manager.currentDancePositions = {{5.1f, 0, 0}, {-5.1f, 0, 0}};
    EXPECT_TRUE(manager.DancingPositionAvailable(others, *Pets()[0]));
    manager.currentDancePositions.push_back({4.9f, 0, 0});
    EXPECT_FALSE(manager.DancingPositionAvailable(others, *Pets()[0]));
}
