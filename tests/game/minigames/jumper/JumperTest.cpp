// Plays the jumping game with touches, in its two scenes `Jumper` and `Portal`.
#include "engine/app/App.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Template.h"
#include "engine/ui/Touches.h"
#include "game/core/popups/PopupsManager.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/ToyGift.h"
#include "game/minigames/jumper/JumperControllerV2.h"
#include "game/world/World.h"
#include "tests/sdk/core/save/SavedRuns.h"

namespace Jumper {

using Player = PlayerDataManager;

// Plays by touch and reads the tower's own data to know where to jump. Enter loads a scene and
// keeps its controller; Climb asks SafeSide for the side to take, taps there and waits for the
// landing. ClimbToTheGift repeats this up to the top and Fall looks for gaps, both until the state
// is no longer GAMEPLAY. `game` turns empty when its scene is replaced, so Enter must be called
// again to play in a new one.
class JumperTest : public SavedRuns {
protected:
    void Enter(Scenes scene = Scenes::Jumper) {
        TempDataManager::Data().LastRoom = Scenes::Room;
        Scene::Load(scene);
        Advance(0.6);
        game = JumperControllerV2::JumperControllerInstance();
        ASSERT_TRUE(game);
    }
    const JumperTower& Tower() const { return game->Tower(); }
    Vector3 PetPlace() const { return game->animalController->Position(); }
    // This is the column of the safe platform in the next row minus the pet's column: negative
    // means left, positive means right.
    int SafeSide() const { return Tower().SafeColumn(Tower().AnimalY() + 1) - Tower().AnimalX(); }

    static void Tap(Vector2 pixel) {
        Touches::Press(0, pixel);
        Touches::Lift(0, pixel);
        Advance(2 / 60.0);
    }
    static void Press(const std::string& path) { Tap(Scene::FindByPath("Game/" + path)->Position()); }
    // The point lies one unit above and `side` units beside the pet, converted to a pixel because
    // touches use pixels.
    void TapBesidePet(int side) { Tap(game->gameCamera->ToScreen(PetPlace() + Vector3(side, 1, 0))); }
    void Land() {
        // Each Advance(0) is one frame. The limit of 1000 keeps a jump that never ends from
        // hanging the test.
        for (int i = 0; i < 1000 && game->IsJumping(); i++) Advance(0);
    }
    // Jumps once and waits until the pet has landed.
    void Climb() {
        TapBesidePet(SafeSide());
        Land();
    }
    void ClimbToTheGift() {
        while (game->State() == JumperState::GAMEPLAY) {
            Climb();
            // A failed ASSERT inside the helper would end only the helper, so this macro also
            // leaves the loop.
            ASSERT_NO_FATAL_FAILURE(ExpectPetOnItsPlatform());
        }
    }
    void Fall() {
        while (game->State() == JumperState::GAMEPLAY) {
            // Jumps right if the next row has a platform on the left, otherwise left into the gap.
            // If both sides have a platform, the pet climbs a row and the loop tries again.
            game->GoInADirection(Tower().At(Tower().AnimalY() + 1, Tower().AnimalX() - 1) ? 1 : -1);
            if (!game->IsJumping()) game->GoInADirection(-1);
            Land();
        }
    }
    void ExpectPetOnItsPlatform() {
        const JumperPlatformV2* platform = game->PlatformAt(Tower().AnimalY(), Tower().AnimalX());
        ASSERT_TRUE(platform);
        ASSERT_LT(glm::distance(Vector2(platform->Object()->Position()), Vector2(PetPlace())), 0.01f);
        ASSERT_LT(std::abs(game->gameCamera->Object()->Position().y - PetPlace().y), game->gameCamera->halfHeight);
    }
    static bool Shows(Popups popup) { return PopupsManager::GetPopup(popup)->Object()->IsShown(); }
    static void PressBackKey() {
        App::PressBack();
        Advance(0);
    }

    Ref<JumperControllerV2> game;
};

TEST_F(JumperTest, WonLevelPutsTheNextToyIntoTheRoom) {
    World::TOY_GIFT_INDEX.Set(1);
    Enter();
    ClimbToTheGift();
    // The gift is saved as soon as the pet reaches the top, before the popup opens, so a player
    // who quits in between keeps it.
    const std::vector<GiftData> gifts = GiftList::Load().list;
    ASSERT_EQ(gifts.size(), 1u);
    EXPECT_EQ(gifts[0].type, GiftboxType::ItemLevel);
    EXPECT_EQ(gifts[0].giftIndex, 1);
    EXPECT_EQ(World::TOY_GIFT_INDEX(), 2);
    EXPECT_EQ(Player::MinigameLevel(), 1);

    Advance(1.9);
    // The popup is still closed 1.9 seconds after the win and is open at 2.6.
    EXPECT_FALSE(Shows(Popups::Win));
    Advance(0.7);
    EXPECT_TRUE(Shows(Popups::Win));
    EXPECT_EQ(Player::JumperHighScore(), 6);
    EXPECT_EQ(Scene::FindByPath("Game/Popups/Win/Coins/Number")->Get<Label>()->Text(),
              std::to_string(CoinsBar::GetCoinsCount()));
    Press("Popups/Win/Home");
    Advance(0.6);
    EXPECT_EQ(Scene::ActiveName(), "Room");
}

TEST_F(JumperTest, NewHighScoreIsSavedEvenIfThePlayerLeaves) {
    Player::JumperHighScore.Set(2);
    Enter();
    Climb();
    // One climb doesn't beat the record of 2. Four climbs do, and leaving the game is enough to
    // save them.
    EXPECT_EQ(Player::JumperHighScore(), 2);
    for (int i = 0; i < 3; i++) Climb();
    PressBackKey();
    Advance(1);
    EXPECT_EQ(Scene::ActiveName(), "Room");
    EXPECT_EQ(Player::JumperHighScore(), 4);
}

TEST_F(JumperTest, EachLevelHasItsGoalAndPrize) {
    using enum PortalStates;
    using enum JumperGiftType;
    constexpr Scenes NORMAL = Scenes::Jumper, PORTAL = Scenes::Portal;
    const int allToys = JumperLevel::ToyLevels(), lastToy = allToys - 1;
    const int lastHeight = Template::Find<JumperPresetData>("Jumper/NormalPreset")->levelDistances[lastToy];
    struct Saved {
        int level, portalLevel;
        PortalStates portal;
        bool operator==(const Saved&) const = default;
    };
    // `before` is saved ahead of the game and `after` is expected at the end; `top` is the goal's
    // row, and an empty `box` means no gift box. Winning the portal's egg raises the portal level
    // from 1 to 2, giving up lowers it from 3 to 2, and level 1 stays 1. A saved 99 counts as the
    // highest level, 5, so giving up leads to 4.
    const struct {
        const char* what;
        Scenes scene;
        Saved before;
        bool hasLockedEgg, forTune, wins;
        JumperGiftType gift;
        int top;
        Saved after;
        std::optional<GiftboxType> box;
    } CASES[] = {
        // clang-format off
        {"the prize is the last toy", NORMAL, {lastToy, 0, Unavailable}, false, false, true, Gift, lastHeight, {allToys, 0, Unavailable}, GiftboxType::ItemLevel},
        {"the prize is coins, because all toys were won", NORMAL, {allToys, 0, Unavailable}, false, false, true, Gift, 120, {allToys, 0, Unavailable}, GiftboxType::Coins},
        {"the prize is a toy, while the player collects tunes", NORMAL, {9, 2, SpawnTune}, true, false, true, Gift, 10, {10, 3, SpawnTune}, GiftboxType::ItemLevel},
        {"the prize is coins, while the player collects tunes", NORMAL, {allToys, 2, SpawnTune}, true, false, true, Gift, 120, {allToys, 3, SpawnTune}, GiftboxType::Coins},
        {"the prize is a tune", NORMAL, {3, 2, SpawnTune}, true, true, true, Tune, 120, {3, 2, SpawnCoins}, {}},
        {"the prize is the portal's egg", PORTAL, {3, 1, SpawnEgg}, false, false, true, PortalEgg, 15, {3, 2, SpawnTune}, {}},
        {"the prize is coins at the portal's highest level", PORTAL, {3, 5, SpawnCoins}, true, false, true, Gift, 120, {3, 5, SpawnCoins}, GiftboxType::Coins},
        {"the player gives up", PORTAL, {3, 3, SpawnEgg}, false, false, false, PortalEgg, 21, {3, 2, SpawnEgg}, {}},
        {"the player gives up at the lowest level", PORTAL, {3, 1, SpawnTune}, true, true, false, Tune, 120, {3, 1, SpawnTune}, {}},
        {"the saved level does not exist", PORTAL, {3, 99, SpawnEgg}, false, false, false, PortalEgg, 27, {3, 4, SpawnEgg}, {}},
        // clang-format on
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.what);
        Player::MinigameLevel.Set(each.before.level);
        Player::PortalMinigameLevel.Set(each.before.portalLevel);
        Player::PortalState.Set(each.before.portal);
        Player::SpawnedPortalLockedEgg.Set(each.hasLockedEgg);
        Player::SetTunes(0);
        // Saves an empty list, so that a box counted below comes from this case.
        GiftList().Save();
        // This has to be set before Enter, which prepares the level with its gift type and height.
        TempDataManager::Data().CollectingTunesInMinigame = each.forTune;
        Enter(each.scene);
        EXPECT_EQ(game->Level().giftType, each.gift);
        EXPECT_EQ(game->Level().levelTopRow, each.top);
        if (each.wins) game->DebugEndLevel();
        PressBackKey();
        PressBackKey();

        EXPECT_EQ((Saved{Player::MinigameLevel(), Player::PortalMinigameLevel(), Player::PortalState()}), each.after);
        // The bool compares as 1 or 0: one tune if the case was won for a tune, otherwise none.
        EXPECT_EQ(Player::GetTunesCount(), each.wins && each.gift == Tune);
        EXPECT_FALSE(TempDataManager::Data().CollectingTunesInMinigame);
        const std::vector<GiftData> boxes = GiftList::Load().list;
        ASSERT_EQ(boxes.size(), each.box.has_value());
        if (!each.box) continue;
        EXPECT_EQ(boxes[0].type, each.box);
        EXPECT_EQ(boxes[0].coinAmount, each.box == GiftboxType::Coins ? 20 : 0);
    }
}

TEST_F(JumperTest, PetIsShownAtItsPositionInTheTower) {
    Player::UnlockedJumperPlatformTypes.Set(3);
    for (int level = 1; level <= 5; level++) {
        Player::MinigameLevel.Set(11 + level);
        Player::PortalMinigameLevel.Set(level);
        for (Scenes scene : {Scenes::Jumper, Scenes::Portal}) {
            // A win at the portal changes this state, so it is set again before each scene.
            Player::PortalState.Set(PortalStates::SpawnEgg);
            Enter(scene);
            // In every second level, the guitars fly only 3 rows instead of 5, so that a guitar can carry the pet to
            // the next guitar.
            for (auto* guitar : Scene::FindAll<JumperPowerUpGuitar>())
                if (level % 2) guitar->powerupInfo.powerupSkipDistance = 3;
            ASSERT_NO_FATAL_FAILURE(ClimbToTheGift());
            EXPECT_EQ(Tower().Score(), game->Level().levelTopRow);
            EXPECT_LT(PetPlace().y, 25);
        }
    }
}

TEST_F(JumperTest, TapLateInAJumpMakesThePetJumpAgain) {
    Enter();
    Press(SafeSide() < 0 ? "Hud/Left" : "Hud/Right");
    // This tap comes two frames after the jump began, which is too early, so the score rises by 1
    // and not by 2.
    TapBesidePet(SafeSide());
    Advance(1);
    EXPECT_EQ(Tower().Score(), 1);

    TapBesidePet(SafeSide());
    // About 0.25 seconds into the jump, a second tap counts as the next jump, so the score goes
    // from 1 to 3.
    Advance(0.22);
    Tap(game->gameCamera->ToScreen({float(SafeSide() * 7), PetPlace().y, 0}));
    Advance(1);
    EXPECT_EQ(Tower().Score(), 3);

    Press("Hud/Back");
    EXPECT_EQ(Tower().Score(), 3);
    EXPECT_EQ(game->State(), JumperState::EXIT);
}

TEST_F(JumperTest, GiftBoxCanBeOpenedDespiteADamagedSave) {
    // Adding 1 to INT32_MAX would overflow, so the stored count must come back into range, at most
    // PlaceCount. That damaged count still gives a toy, while a count that equals PlaceCount gives
    // coins.
    for (const auto& [toysWon, type] :
         {std::pair{INT32_MAX, GiftboxType::ItemLevel}, {ToyGift::PlaceCount(), GiftboxType::Coins}}) {
        World::TOY_GIFT_INDEX.Set(toysWon);
        JumperLevel{JumperPresetTypes::Normal, 0}.AddGift();
        const GiftData gift = GiftList::Load().list.back();
        EXPECT_EQ(gift.type, type);
        EXPECT_LE(World::TOY_GIFT_INDEX(), ToyGift::PlaceCount());
    }
}

TEST_F(JumperTest, PlayerCanPayCoinsToContinueAfterThePetFalls) {
    Player::MinigameLevel.Set(JumperLevel::ToyLevels());
    CoinsBar::AddCoins(10);
    Enter();
    Fall();
    Advance(2.6);
    // The balance is read after the fall, because coins may have been earned during the game.
    const int coins = CoinsBar::GetCoinsCount();
    Press("Popups/Continue/GoOn");
    EXPECT_EQ(CoinsBar::GetCoinsCount(), coins - 10);
    Land();
    ExpectPetOnItsPlatform();

    Fall();
    Advance(2.6);
    // Too few coins are left for the price of 10, so the button leaves the game in FAILED.
    Press("Popups/Continue/GoOn");
    EXPECT_EQ(game->State(), JumperState::FAILED);
    Press("Popups/Continue/No");
    Advance(0.6);
    EXPECT_EQ(Player::JumperHighScore(), Tower().Score());
    Press("Popups/Lose/Again");
    // Back comes right after Again and must not replace it: the scene that loads is Jumper and not
    // Room.
    PressBackKey();
    Advance(0.7);
    EXPECT_FALSE(game);
    EXPECT_EQ(Scene::ActiveName(), "Jumper");
    EXPECT_TRUE(GiftList::Load().list.empty());
}

// Starts each test with the pet just landed on a collapsing platform. `cloud` is a reference that
// turns empty when this platform is removed.
class CrumblingTest : public JumperTest {
protected:
    CrumblingTest() {
        Player::MinigameLevel.Set(JumperLevel::ToyLevels());
        Player::UnlockedJumperPlatformTypes.Set(3);
        Enter();
        do Climb();
        while (Tower().KindOf(*Tower().UnderAnimal()) != PlatformKind::Collapsing);
        cloud = game->PlatformAt(Tower().AnimalY(), Tower().AnimalX());
    }
    Ref<JumperPlatformV2> cloud;
};

TEST_F(CrumblingTest, CrumbledCloudIsReplacedByAFirmPlatform) {
    const int score = Tower().Score();
    Advance(cloud->collapseTime / 2);
    // Halfway through, two parts are no longer kinematic, so physics can make them fall, while the
    // game still goes on.
    EXPECT_EQ(std::ranges::count_if(cloud->brokenParts, [](auto& part) { return !part->IsKinematic(); }), 2);
    EXPECT_EQ(game->State(), JumperState::GAMEPLAY);
    Advance(cloud->collapseTime / 2 + 2.6);
    ASSERT_TRUE(Shows(Popups::NoAdsToContinue));

    CoinsBar::AddCoins(10);
    Press("Popups/Continue/GoOn");
    Advance(5);
    EXPECT_FALSE(cloud);
    EXPECT_EQ(game->State(), JumperState::GAMEPLAY);
    EXPECT_EQ(Tower().Score(), score);
    ExpectPetOnItsPlatform();
}

TEST_F(CrumblingTest, PlayerCanQuitTheGameJustBeforeThePetFalls) {
    // Back is pressed 0.1 seconds before the collapse. The next 0.3 seconds run past that moment,
    // and the state must stay EXIT instead of becoming FAILED.
    Advance(cloud->collapseTime - 0.1);
    PressBackKey();
    Advance(0.3);
    EXPECT_EQ(game->State(), JumperState::EXIT);
    Advance(0.4);
    EXPECT_EQ(Scene::ActiveName(), "Room");
}

TEST_F(JumperTest, StarsAppearInTheSkyAtTheTopOfTheTower) {
    Player::MinigameLevel.Set(JumperLevel::ToyLevels());
    Enter();
    for (int i = 0; i < 3; i++) Climb();
    EXPECT_NEAR(Scene::FindByPath("Game/Camera/Meadow/Ground")->Position().y, 0, 0.001);
    ClimbToTheGift();
    EXPECT_FALSE(Scene::FindByPath("Game/Camera/Meadow/Ground")->IsShown());
    EXPECT_TRUE(std::ranges::any_of(game->chunkList, [](const auto& chunk) {
        const SceneObject* stars = chunk->Object()->Child("Stars");
        return stars && stars->IsShown() && std::abs(stars->LocalPosition().y) < 3.2f;
    }));
}

TEST_F(JumperTest, SceneryFitsAWindowThatChangesItsShape) {
    const auto view = [this] {
        const SceneObject& ground = *Scene::FindByPath("Game/Camera/Meadow/Ground/Picture");
        // Three separate numbers share a vector so that one comparison covers them: half the
        // view's height, and the height and vertical scale of the ground picture.
        return Vector3(game->gameCamera->halfHeight, ground.LocalPosition().y, ground.LocalScale().y);
    };
    const auto resize = [](int width, int height) {
        Screen::SetSize(width, height);
        Advance(0.1);
    };
    resize(1280, 720);
    Enter();
    const Vector3 wide = view();
    resize(1024, 768);
    const Vector3 narrow = view();
    EXPECT_GT(narrow.x, wide.x);
    resize(1280, 720);
    // Going back must restore exactly the same numbers, so resizing leaves no trace. Entering at
    // the narrow size must also give the same as resizing to it.
    EXPECT_EQ(view(), wide);
    resize(1024, 768);
    Enter();
    EXPECT_EQ(view(), narrow);
}

TEST_F(JumperTest, JumperPresetsHaveValidSettings) {
    // Levels count from 0, so a preset needs one number more than its highest level. ToyLevels()
    // itself is the level of a player who has won all toys.
    for (const auto& [name, levels] : {std::pair{"Jumper/NormalPreset", JumperLevel::ToyLevels() + 1},
                                       {"Jumper/PortalPreset", JumperLevel::HIGHEST_PORTAL_LEVEL + 1}}) {
        const JumperPresetData& preset = *Template::Find<JumperPresetData>(name);
        EXPECT_EQ(int(preset.levelDistances.size()), levels) << "numbers in levelDistances in templates/" << name;
        EXPECT_TRUE(std::ranges::is_sorted(preset.levelDistances));
        EXPECT_FLOAT_EQ(preset.repositionDistance, preset.gridHeight * preset.platformSpacing);
        EXPECT_GE(preset.jumperCamOffset, preset.platformSpacing);
        EXPECT_GE(preset.gridHeight, 10);
        EXPECT_LE(preset.powerupPrefab->Get<JumperPowerUp>()->powerupInfo.powerupSkipDistance,
                  JumperTower::MAX_SKIP_DISTANCE);
        using enum PlatformKind;
        // ElementsAre also checks the order of the kinds.
        EXPECT_THAT(preset.RulesFor({}).kinds, testing::ElementsAre(Ordinary, Broken, Collapsing, Fake));
    }
}

}  // namespace Jumper
