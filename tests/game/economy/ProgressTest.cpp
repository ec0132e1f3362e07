// Checks that the content files let every player reach everything in the game.
#include <set>

#include "engine/scene/Template.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/dance/battle/levels/CreatedLevels.h"
#include "game/dance/moves/MoveItemData.h"
#include "game/economy/MatchingHintData.h"
#include "game/economy/PortalData.h"
#include "game/economy/UnlockConditionsManager.h"
#include "game/economy/daily/DailyBonusController.h"
#include "game/economy/shop/UnicornShopTab.h"
#include "game/minigames/basketball/BasketballGameController.h"
#include "game/minigames/basketball/trophies/BasketBallRewardsController.h"
#include "game/minigames/jumper/JumperLevel.h"
#include "game/minigames/jumper/JumperPreset.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/colouring/DrawingSelectButton.h"
#include "game/world/arcade/ArcadeRoomEntrance.h"
#include "game/world/portal/CollectableTunesController.h"
#include "tests/game/FurnishedRoom.h"

using ProgressTest = FurnishedRoom;

// Returns a reference into the loaded template, not a copy, so callers see the list that the
// trophy shelf itself uses.
static const auto& TrophyRewards() {
    return Template::Find<Basketball::BasketBallRewardsController>("Basketball/Shelf")->rewards;
}

// Looks for a neighbouring pair whose left number is greater than or equal to the right one. Equal
// neighbours therefore fail, too: {1, 3, 3} doesn't rise. An empty list and a single number pass.
static bool Rises(const std::vector<int>& numbers) {
    return std::ranges::adjacent_find(numbers, std::greater_equal()) == numbers.end();
}

TEST_F(ProgressTest, PetTypesFileListsEachPetOnce) {
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto isThisType = [&](const auto& pet) { return pet->unicornType == UnicornTypes(i); };
        // The expected count is a comparison used as a number: 0 for None, which must not have an
        // entry, and 1 for the other types.
        EXPECT_EQ(std::ranges::count_if(UnicornSpawnData::All(), isThisType), UnicornTypes(i) != UnicornTypes::None)
            << NameOf(UnicornTypes(i));
    }
    EXPECT_EQ(NameOf(UnicornTypes(UNICORN_TYPE_COUNT)), "")
        << "UNICORN_TYPE_COUNT is too low: this pet won't be loaded";
    for (const auto& pet : UnicornSpawnData::All()) {
        // The flag and the price must agree in both directions: a pet for sale costs something,
        // and a pet that isn't for sale has no price.
        EXPECT_EQ(pet->canPurchase, pet->price > 0) << pet->Name();
        // A pet for sale must not also have a special way of unlocking, or the player could get it
        // in two ways.
        EXPECT_FALSE(pet->canPurchase && pet->unlockType != UnicornUnlockType::Default) << pet->Name();
    }
}

TEST_F(ProgressTest, ErrorMessageTellsWhichFieldIsMissingInWhichFile) {
    // Remembered because problemOf() points the assets to the test's own folder and must point
    // them back, whether reading succeeds or throws. Otherwise, later reads would find the empty
    // files written below.
    const std::string content = Assets::Folder();
    for (const char* file : {"data/PetTypes.json", "data/PortalData.json"}) Files::Write(home / file, "{}");
    const auto problemOf = [&](const auto& read) -> std::string {
        Assets::SetFolder(home);
        try {
            read();
        } catch (const ContentError& error) {
            Assets::SetFolder(content);
            return error.what();
        }
        Assets::SetFolder(content);
        // Reached if nothing was thrown. This text matches neither expected message, so a file
        // that loads in spite of its missing field fails the test.
        return "none";
    };
    EXPECT_EQ(problemOf(UnicornSpawnData::All), "data/PetTypes.json: \"pets\" must be set");
    EXPECT_EQ(problemOf([] { PortalData::FromFile("data/PortalData"); }),
              "data/PortalData.json: \"unlockAfterAnimal1\" must be set");
}

TEST_F(ProgressTest, NoTwoPetsShareAnEggImageOrAGrownUpImage) {
    // One set serves both kinds of pictures, so an egg that looks like the grown-up image of
    // another pet is found as well.
    std::set<std::string> pictures;
    for (const auto& pet : UnicornSpawnData::All())
        for (const auto& picture : {pet->Egg(), pet->GrownUp()}) {
            ASSERT_TRUE(picture) << pet->Name();
            EXPECT_TRUE(pictures.insert(picture->Svg()).second) << pet->Name();
            const auto drawn = Texture::FromSvg(picture->Svg());
            // An opaque middle and a transparent corner show that something is drawn and that it
            // doesn't fill the whole rectangle. A blank picture would fail the first check, one
            // with a solid background the second.
            EXPECT_EQ(drawn->GetPixel(drawn->Width() / 2, drawn->Height() / 2).a, 1) << pet->Name();
            EXPECT_EQ(drawn->GetPixel(0, 0).a, 0) << pet->Name();
        }
}

TEST_F(ProgressTest, EachUnlockConditionIsDefinedOnceAndCanBeMet) {
    const auto conditions = Assets::LoadAll<UnlockConditionData>("UnlockConditions");
    // The loop ends at the first number without a name, so a new condition is included as soon as
    // it has one. The numbers must follow each other without a gap, or the conditions behind the
    // gap would be skipped.
    for (int i = 0; !NameOf(UnlockCondition(i)).empty(); i++) {
        const auto isThisOne = [&](const auto& data) { return data->unlockCondition == UnlockCondition(i); };
        EXPECT_EQ(std::ranges::count_if(conditions, isThisOne), 1) << NameOf(UnlockCondition(i));
    }
    for (const auto& data : conditions) {
        // A pet must be set exactly when the condition waits for a certain pet: a missing pet and
        // a superfluous one both fail.
        EXPECT_EQ(data->defaultLock == UnlockConditionLockType::Animal, data->unicornData != nullptr);
        // A condition that asks for more pets than the game has could never be met.
        EXPECT_LE(data->unicornCount, std::ssize(UnicornSpawnData::All()));
    }
    EXPECT_EQ(UnlockConditionsManager::TryGetCondition(UnlockCondition::HairColoring)->unicornData->keyType,
              KeyType::HairColoring);
}

TEST_F(ProgressTest, PetDataTellsWhichPetsUnlockThePortalAndArcade) {
    const auto portal = Assets::Load<PortalData>("PortalData");
    for (const auto& pet : UnicornSpawnData::All()) {
        // The portal's file names its two key pets, and each pet's own entry tells what it is a
        // key for. The checks below compare the two sources for each pet, so changing one file
        // alone fails.
        const bool isKey = pet == portal->unlockAfterAnimal1 || pet == portal->unlockAfterAnimal2;
        EXPECT_EQ(pet->keyType == KeyType::Portal, isKey) << pet->Name();
        EXPECT_EQ(pet->keyType == KeyType::ArcadeRoom, pet->unicornType == portal->spawnEgg) << pet->Name();
    }
    Enter();
    // The scene holds the type of the portal's egg in two further places, which must change
    // together with the portal's file.
    EXPECT_EQ(Scene::Find<CollectableTunesController>(true)->lockedEggPrefab->Type(), portal->spawnEgg);
    EXPECT_EQ(Scene::Find<ArcadeRoomEntrance>(true)->unicornData->unicornType, portal->spawnEgg);
}

TEST_F(ProgressTest, EachPetCanBeObtainedInExactlyOneWay) {
    using enum UnicornTypes;
    // A multiset keeps duplicates, so the count at the end can tell a pet with two sources (2)
    // from one that can't be had (0). The first pet is there from the start.
    std::multiset<UnicornTypes> got{SmallBlue};
    for (const auto& pet : UnicornSpawnData::All())
        if (pet->canPurchase) got.insert(pet->unicornType);
    std::set<std::set<UnicornTypes>> pairs;
    for (const MatchingData& recipe : Assets::Load<MatchingHintData>("Recipes")->hintData) {
        // As a set, the parents have no order, so A with B and B with A are the same pair and
        // can't have two recipes. A pair of two equal pets shrinks to one element and fails the
        // size check.
        const std::set parents{recipe.unicorn1->unicornType, recipe.unicorn2->unicornType};
        EXPECT_TRUE(parents.size() == 2 && pairs.insert(parents).second) << recipe.result->Name();
        // Parents must already be in the collection, so the order of the recipes matters: a pet's
        // own recipe has to come before those that use it as a parent. Pets from the portal, the
        // arcade room or the trophies are added after this loop and thus can't be parents. Both
        // containers are sorted, as std::ranges::includes requires.
        EXPECT_TRUE(std::ranges::includes(got, parents)) << recipe.result->Name();
        got.insert(recipe.result->unicornType);
    }
    got.insert({PegasieBee, Assets::Load<PortalData>("PortalData")->spawnEgg});
    got.insert(PegasieGinger);  // the player gets this pet in the arcade room's tutorial
    // PetOf() gives no value for a reward without a pet, and such rewards are skipped here.
    for (const auto reward : TrophyRewards())
        if (const auto pet = Basketball::PetOf(reward)) got.insert(*pet);
    for (const auto& pet : UnicornSpawnData::All()) EXPECT_EQ(got.count(pet->unicornType), 1u) << pet->Name();
}

static bool IsMet(UnlockCondition condition) {
    // The file is found by the name of the condition, so the file and the enumerator must be
    // spelled alike. The data is asked directly, without UnlockConditionsManager.
    return Assets::Load<UnlockConditionData>("UnlockConditions/" + std::string(NameOf(condition)))->IsMetNow();
}

// Gives the player this grown pet and all pets from which it descends.
static void Raise(UnicornTypes type) {
    PlayerDataManager::SetAnimalLifeType(type, AnimalLifeTypes::Adult);
    // The recursion ends at pets without a recipe. It can't run in a circle as long as the recipes
    // keep the order that EachPetCanBeObtainedInExactlyOneWay demands.
    if (const auto parents = Assets::Load<MatchingHintData>("Recipes")->GetMatchingTypes(type))
        for (const UnicornTypes parent : {parents->first, parents->second}) Raise(parent);
}

TEST_F(ProgressTest, PortalOpensOnlyAfterItsGamesAreUnlocked) {
    const auto portal = Assets::Load<PortalData>("PortalData");
    // Raises just the two key pets and their ancestors, the smallest family with which the portal
    // can open. If the minigames are unlocked for this family, a larger one isn't needed.
    Raise(portal->unlockAfterAnimal1->unicornType);
    Raise(portal->unlockAfterAnimal2->unicornType);
    // The player needs music notes to buy the portal's egg. Hints for finding these notes open the following minigames
    // without checking that they are unlocked.
    for (const auto game : {UnlockCondition::Jumper, UnlockCondition::Drawing, UnlockCondition::Basketball})
        EXPECT_TRUE(IsMet(game)) << NameOf(game);
    // The tutorial of the arcade room needs these pets.
    for (const auto pet : {UnicornTypes::SmallBlue, UnicornTypes::SmallChonky, UnicornTypes::TallEmo})
        EXPECT_TRUE(PlayerDataManager::AnimalExists(pet)) << NameOf(pet);
}

TEST_F(ProgressTest, PlayerWithOnlyTheFirstPetCanUnlockAllPetsAndActivities) {
    const auto portal = Assets::Load<PortalData>("PortalData");
    const auto recipes = Assets::Load<MatchingHintData>("Recipes");
    const auto has = [](UnicornTypes type) { return PlayerDataManager::AnimalExists(type); };
    // Tells whether the pets owned so far are enough to get this one. Prices are left out: a pet
    // for sale counts as obtainable. A pet with a recipe is decided by its parents alone, before
    // the other ways are looked at.
    const auto canBeGot = [&](const UnicornSpawnData& pet) {
        if (const auto parents = recipes->GetMatchingTypes(pet.unicornType))
            return has(parents->first) && has(parents->second);
        if (pet.unicornType == portal->spawnEgg)
            return has(portal->unlockAfterAnimal1->unicornType) && has(portal->unlockAfterAnimal2->unicornType);
        if (pet.unlockType == UnicornUnlockType::Basketball) return IsMet(UnlockCondition::Basketball);
        if (pet.unlockType == UnicornUnlockType::ArcadeRoom) return has(portal->spawnEgg);
        return pet.canPurchase || pet.unicornType == UnicornTypes::PegasieBee;
    };
    Raise(UnicornTypes::SmallBlue);
    const auto& pets = UnicornSpawnData::All();
    // A round that still finds something adds at least one pet, so as many rounds as there are
    // pets are enough, even if the list has them in the worst order. Later rounds change nothing.
    for (size_t round = 0; round < pets.size(); round++)
        for (const auto& pet : pets)
            if (!has(pet->unicornType) && canBeGot(*pet)) Raise(pet->unicornType);
    for (const auto& pet : pets) EXPECT_TRUE(has(pet->unicornType)) << pet->Name();
    for (const auto& data : Assets::LoadAll<UnlockConditionData>("UnlockConditions"))
        EXPECT_TRUE(data->IsMetNow()) << NameOf(data->unlockCondition);
}

TEST_F(ProgressTest, ShopsInBothRoomsOfferAllPets) {
    for (const Scenes room : {Scenes::Room, Scenes::ArcadeRoom}) {
        SCOPED_TRACE(NameOf(room));
        Scene::Load(room);
        Advance(0.1);
        // Compares the whole lists, so a missing pet and a different order both fail.
        EXPECT_EQ(Scene::Find<UnicornShopGrid>(true)->unicornsData, UnicornSpawnData::All());
        EXPECT_GE(Scene::Find<AnimalController>()->eggPositions.size(), 30u) << "the portal's egg needs the 30th place";
    }
}

TEST_F(ProgressTest, EveryHiddenTuneIsNeededForTheEgg) {
    Enter();
    const auto& hunt = *Scene::Find<CollectableTunesController>(true);
    // With more hiding places than the price of the egg, the player could buy it and leave some
    // tunes unfound.
    EXPECT_LE(std::ssize(hunt.tunesSpots), hunt.portalData->tunesPrice);
    const auto cards = Template::Find("Colouring/Selection")->GetAllInChildren<Coloring::DrawingSelectButton>(true);
    EXPECT_TRUE(std::ranges::any_of(cards, &Coloring::DrawingSelectButton::IsLockedByDefault));
}

TEST_F(ProgressTest, ToyNumbersInSavedGamesAlwaysMeanTheSameToys) {
    using namespace Jumper;
    Enter();
    std::vector<std::string> toys;
    for (const auto& item : Scene::Find<ItemsDisplayBase>()->items) {
        toys.push_back(item.itemName);
        EXPECT_TRUE(Template::Find("Toys/" + item.itemName)) << item.itemName;
    }
    // ElementsAre compares the order and the length. A toy may be added at the end, together with
    // its name here, but moving or removing one would give the numbers in saved games another
    // meaning.
    EXPECT_THAT(toys, testing::ElementsAre("Swing", "Slide", "Trampoline", "Skate", "Piano", "ToyBox", "Drums",
                                           "Bathtub", "JumpRope", "Treadmill", "Seesaw", "BallPit", "Tree",
                                           "Volleyball", "Slingshot", "BubbleMachine", "BallPitSlide", "FerrisWheel"));
    const auto& normal = Template::Find<JumperPresetData>("Jumper/NormalPreset")->levelDistances;
    EXPECT_EQ(normal.size(), toys.size())
        << "levelDistances in templates/Jumper/NormalPreset.json needs as many numbers as there are toys";
    EXPECT_TRUE(Rises(normal));
    const auto& portal = Template::Find<JumperPresetData>("Jumper/PortalPreset")->levelDistances;
    // The list must be longer than the highest level, not just as long, so that this level is
    // still a valid index: level 5 would need 6 numbers.
    EXPECT_GT(std::ssize(portal), JumperLevel::HIGHEST_PORTAL_LEVEL);
}

TEST_F(ProgressTest, EveryTrophyCanBeWon) {
    Scene::Load(Scenes::Basketball);
    Advance(0.1);
    const auto& game = *Scene::Find<Basketball::BasketballGameController>();
    EXPECT_TRUE(Rises(game.trophieLevels));
    // The last number is the highest because the list rises, so checking it covers the others. A
    // trophy beyond the last shot could not be reached.
    EXPECT_LE(game.trophieLevels.back(), std::ssize(game.oneShotData));
    EXPECT_LE(game.portalData->spawnTuneInBasketballLevel, std::ssize(game.oneShotData));
    // There are two levels for each reward: 3 rewards would need 6 levels.
    EXPECT_EQ(TrophyRewards().size() * 2, game.trophieLevels.size());
    for (const auto reward : TrophyRewards()) {
        const auto pet = Basketball::PetOf(reward);
        // A reward is either a pet, whose entry must then name basketball as its way of unlocking,
        // or a positive number of coins.
        EXPECT_TRUE(pet ? UnicornSpawnData::Find(*pet)->unlockType == UnicornUnlockType::Basketball
                        : Basketball::CoinsOf(reward) > 0)
            << NameOf(reward);
    }
}

TEST_F(ProgressTest, EachDanceMoveCanBeBoughtOrWon) {
    using namespace DancingMinigameV2;
    // Holds the levels that no move has claimed yet. Each move won in the minigame takes one out.
    std::set<int> levelsLeft;
    for (const auto& level : Assets::LoadAll<LevelSettings>(CreatedLevels::PATH_TO_LEVEL_SETTINGS))
        levelsLeft.insert(level->LevelNumber);
    for (int i = 0; !NameOf(MoveItemType(i)).empty(); i++) {
        const auto item = MoveItemData::Find(MoveItemType(i));
        // Ends the test at a missing item, because the checks below dereference it.
        ASSERT_TRUE(item) << NameOf(MoveItemType(i));
        EXPECT_EQ(item->price % 2, 0) << item->Name();
        // ribbonCount is used as the number of the level that gives the move. erase() returns 1
        // for a level that is still there and 0 for one that is missing or already taken, so two
        // moves can't share a level. For moves that aren't won, the condition stops early and no
        // level is used up.
        EXPECT_TRUE(!item->isUnlockedInMinigame || levelsLeft.erase(item->ribbonCount)) << item->Name();
    }
}

TEST_F(ProgressTest, ThereAreSevenDailyBonusesAndGiftClothesHaveAPrice) {
    for (const auto gift : {UnicornDressUpItem::Glasses_02, UnicornDressUpItem::Cloaks_04}) {
        EXPECT_EQ(DressUpDatabase::Find(gift)->LockType(), DressUpLockType::Coins) << NameOf(gift);
        EXPECT_GT(DressUpDatabase::Find(gift)->Price(), 0) << NameOf(gift);
    }
    // One amount for each day on the board, which marks seven days.
    EXPECT_EQ(Template::Find<DailyBonusController>("Daily/Board")->coinsAmount.size(), 7u);
}
