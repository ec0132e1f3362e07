// Activities that unlock when the player has enough grown pets, and the notifications about them.
#include "game/core/save/PlayerDataManager.h"
#include "game/economy/UnlockConditionsManager.h"
#include "tests/sdk/core/save/SavedRuns.h"

using UnlocksTest = SavedRuns;

TEST_F(UnlocksTest, PetsUnlockActivitiesOnlyAfterGrowingUp) {
    using enum UnicornTypes;
    const struct {
        std::vector<UnicornTypes> grown;
        std::string open;
        // Counts just a part of the open activities: in the fourth family five are open, but two
        // of them are minigames. The names in the field above follow the order of the enumeration,
        // because the loop below collects them that way.
        int minigames;
    } FAMILIES[] = {
        {{}, "FairyGirl", 0},
        {{SmallBlue}, "Jumper FairyGirl", 1},
        {{SmallBlue, TallEmo}, "Jumper Drawing Basketball FairyGirl", 3},
        {{SmallBlue, SmallMint, TallLocks}, "Jumper Drawing HairColoring DressUp FairyGirl", 2},
        {{SmallBlue, SmallMint, TallFiery, PegasieGinger},
         "Jumper Drawing Dancing Naming DressUp FairyGirl BodyPainting",
         3},
    };
    for (const auto& [grown, open, minigames] : FAMILIES) {
        // Give the player all pets as newborns, which must not unlock any activity.
        for (const auto& pet : UnicornSpawnData::All())
            PlayerDataManager::SetAnimalLifeType(pet->unicornType, AnimalLifeTypes::Newborn);
        // Grown up only after all pets were set to newborn, so adults of the previous family can't
        // unlock anything in this one.
        for (const UnicornTypes type : grown) PlayerDataManager::SetAnimalLifeType(type, AnimalLifeTypes::Adult);
        std::string found;
        for (int i = 0; !NameOf(UnlockCondition(i)).empty(); i++)
            if (UnlockConditionsManager::IsConditionAchieved(UnlockCondition(i)))
                found += (found.empty() ? "" : " ") + std::string(NameOf(UnlockCondition(i)));
        EXPECT_EQ(found, open);
        EXPECT_EQ(UnlockConditionsManager::UnlockedMinigamesCount(), minigames);
    }
}

TEST_F(UnlocksTest, EventIsRaisedOnceWhenAnActivityIsUnlockedOrLocked) {
    PlayerDataManager::SetAnimalLifeType(UnicornTypes::SmallBlue, AnimalLifeTypes::Adult);
    // Never cleared, so each expected text repeats what was heard before. An event that is raised
    // twice would show up as a second entry.
    std::string heard;
    UnlockConditionsManager::OnConditionChanged().Add([&](UnlockCondition condition, bool achieved) {
        heard += (achieved ? "+" : "-") + std::string(NameOf(condition));
    });
    // This first update takes in the pet that was grown before the listener was added. Later
    // updates report differences from that state.
    UnlockConditionsManager::UpdateAllConditionStates();
    EXPECT_EQ(heard, "") << "a condition that was met from the start must not be reported as changed";

    PlayerDataManager::SetAnimalLifeType(UnicornTypes::TallEmo, AnimalLifeTypes::Adult);
    // Updates just the conditions that wait for a certain pet. Basketball is reported at once,
    // while Drawing has to wait for the full update below, which must not report Basketball again.
    UnlockConditionsManager::UpdateConditionStates(UnlockConditionLockType::Animal);
    EXPECT_EQ(heard, "+Basketball");
    UnlockConditionsManager::UpdateAllConditionStates();
    EXPECT_EQ(heard, "+Basketball+Drawing");

    // Turning the pet back into an egg locks both activities again, and each is reported once with
    // a minus.
    PlayerDataManager::SetAnimalLifeType(UnicornTypes::TallEmo, AnimalLifeTypes::Egg);
    UnlockConditionsManager::UpdateAllConditionStates();
    EXPECT_EQ(heard, "+Basketball+Drawing-Basketball-Drawing");
}

TEST_F(UnlocksTest, ActivityWithAnUndefinedUnlockConditionStaysLocked) {
    // Gives the loaded data another condition, so none is left for FairyGirl. This one is
    // otherwise open even without grown pets, so the refusal below can come only from the missing
    // definition.
    Assets::Load<UnlockConditionData>("UnlockConditions/FairyGirl")->unlockCondition = UnlockCondition::Naming;
    EXPECT_FALSE(UnlockConditionsManager::IsConditionAchieved(UnlockCondition::FairyGirl));
    EXPECT_EQ(Count("Condition FairyGirl not defined in UnlockConditionsManager"), 1);
}
