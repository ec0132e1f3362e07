/*
 * Plays the hair salon with touches and checks the hair, the labels of the cans, the coins and the
 * camera. Each test first puts locks, uses and coins into the save, since the salon reads them on
 * entering; it then holds a can or the shower and compares the screen with the save. Many tests
 * kill the game and enter again, so that only what was really stored can pass. The last test also
 * covers the body paint salon, which must give multi-touch back in the same way.
 */
#include <set>

#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/economy/CoinsBar.h"
#include "game/styling/salon/ShowerHose.h"
#include "game/styling/salon/hair/HairColoringController.h"
#include "tests/game/styling/salon/SalonRun.h"

class HairColoringTest : public SalonRun {
protected:
    using Saved = PlayerDataManager;

    static void Enter(UnicornTypes type = UnicornTypes::SmallBlue) { SalonRun::Enter(Scenes::HairColoring, type); }
    static HairColoringController& Salon() { return *BaseActivityController::Running<HairColoringController>(); }
    static HairColor Hair(UnicornTypes type = UnicornTypes::SmallBlue) {
        return Saved::GetCurrentHairColorUnicorn(type);
    }
    // Clears the first-visit flag so that entering the salon does not draw new locks over these
    // values. It has to be called before Enter.
    static void Give(HairColor color, LockType lock, int count) {
        Saved::SetIsHairColoringOpenedForFirstTime(false);
        Saved::LockHairColorSpray(color, lock);
        Saved::SetColorSprayCount(color, count);
    }
    // The label of each spray can: the number of uses left, "$" for a price, or "-" for nothing.
    static std::string Labels() {
        // Builds one string in the order of the cans, leaving out the shower head: "-3---" means
        // that only the second can shows a number, 3. The first character of the count's text is
        // cut off, so a shown text must not be empty. A can that wrongly shows both price and
        // count adds both to the string.
        std::string all;
        for (const HairColoringSprayCan* can : Salon().sprays) {
            if (can->IsShowerHead()) continue;
            if (can->coinLock->LocalScale().x > 0) all += '$';
            if (can->countText->Object()->IsShown()) all += can->countText->Text().substr(1);
            if (can->coinLock->LocalScale().x == 0 && !can->countText->Object()->IsShown()) all += '-';
        }
        return all;
    }
};

TEST_F(HairColoringTest, NewPlayerPaysForOnlyOneOfFiveHairColours) {
    std::set<std::string> drawn;
    // The draw is random, so new players are tried until all five results have been seen, but no
    // more than 30.
    for (int player = 0; player < 30 && drawn.size() < 5; player++) {
        // Wipes the locks and counts of the player before, then sets the flag again, so that the
        // labels come from the draw alone. The loop relies on Yellow being the last colour.
        for (int color = 0; color <= int(HairColor::Yellow); color++) Give(HairColor(color), LockType::None, 0);
        Saved::SetIsHairColoringOpenedForFirstTime(true);
        Enter();
        drawn.insert(Labels());
    }
    // In each result one can is without a label, one has a price and three have a single use. The
    // priced can stands right after the one without a label, or before it if that is the last.
    EXPECT_EQ(drawn, (std::set<std::string>{"-$111", "1-$11", "11-$1", "111-$", "111$-"}));
    const std::string first = Labels();
    // The draw must be made once and saved, not repeated on the next visit.
    Kill();
    Enter();
    EXPECT_EQ(Labels(), first);
}

TEST_F(HairColoringTest, CansAreBoughtAndUsedUp) {
    enum Deed { Tap, Spray, LetGoEarly };
    // A can costs 30 coins and holds three uses. In the second row 70 - 30 = 40 coins are left, as
    // the second tap finds a can that already has uses. In the third the coins fall to 0, and one
    // of the three uses is spent, which leaves 2. Where pink has been sprayed, the price ends up
    // on the first can, red.
    const struct {
        const char* story;
        LockType lock;
        int count, coins;
        std::vector<Deed> deeds;  // the player's actions with the pink spray
        const char* labels;
        int coinsLeft;
        bool isPink;
    } CASES[] = {
        {"the player has too few coins", LockType::CoinsLock, 0, 29, {Tap, Spray}, "-$---", 29, false},
        {"two taps buy the can only once", LockType::CoinsLock, 0, 70, {Tap, Tap}, "-3---", 40, false},
        {"the can is bought and used", LockType::CoinsLock, 0, 30, {Tap, Spray}, "$2---", 0, true},
        {"the can is used until it is empty", LockType::Free, 2, 0, {Spray, Spray}, "$----", 0, true},
        {"the player stops spraying too early", LockType::Free, 1, 0, {LetGoEarly, LetGoEarly}, "-1---", 0, false},
        {"a gift has unlocked the can", LockType::CoinsLock, 1, 30, {Tap}, "-1---", 30, false},
        {"an old save has locked the can with an advert", LockType::Adlock, 0, 0, {Spray, Spray}, "$----", 0, true},
    };
    for (const auto& [story, lock, count, coins, deeds, labels, coinsLeft, isPink] : CASES) {
        SCOPED_TRACE(story);
        // Every row starts from the same state: red without a lock, undyed hair, and exactly the
        // coins given, since the difference added may also be negative.
        Give(HairColor::Red, LockType::None, 0);
        Give(HairColor::Pink, lock, count);
        Saved::SaveHairColorUnicorn(UnicornTypes::SmallBlue, HairColor::Default);
        CoinsBar::AddCoins(coins - CoinsBar::GetCoinsCount());
        Enter();
        // 1.6 seconds are enough to dye the hair, 1.3 are not, and 0 is a mere tap.
        for (const Deed deed : deeds) Hold("Cans/Pink", deed == Spray ? 1.6 : deed == Tap ? 0 : 1.3);
        EXPECT_EQ(Labels(), labels);
        // The same labels must appear after a restart, which shows that they were saved and not
        // just displayed.
        Kill();
        Enter();
        EXPECT_EQ(Labels(), labels);
        EXPECT_EQ(CoinsBar::GetCoinsCount(), coinsLeft);
        EXPECT_EQ(Hair() == HairColor::Pink, isPink);
    }
}

TEST_F(HairColoringTest, BoughtSprayIsNotLostWhenTheGameIsKilled) {
    Give(HairColor::Pink, LockType::CoinsLock, 0);
    CoinsBar::AddCoins(30);
    Enter();
    Press("Cans/Pink");
    // The game is killed with no time after the tap, so the payment and the three uses must both
    // be stored at once. If only one were, the player would lose either coins or paint.
    Lift(0);
    Kill();
    Enter();
    EXPECT_EQ(Labels(), "-3---");
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 0);
}

TEST_F(HairColoringTest, PlayerIsNotChargedWhenASprayCanBecomesEmpty) {
    Give(HairColor::Red, LockType::Free, 1);
    CoinsBar::AddCoins(30);
    Enter();
    Press("Cans/Red");
    // The finger stays down after the last use is spent, when the can already shows a price.
    // Lifting it over the can must not count as a tap that buys, though the 30 coins would be
    // enough.
    Advance(4);
    MoveTo(PlaceOf("Cans/Red"), 0.1);
    Lift();
    EXPECT_EQ(Labels(), "$----");
    EXPECT_EQ(CoinsBar::GetCoinsCount(), 30);
}

TEST_F(HairColoringTest, EveryPetCanBeDyedAndWashed) {
    Give(HairColor::Red, LockType::CoinsLock, 0);
    using enum UnicornTypes;
    for (const UnicornTypes type : {SmallBlue, TallEmo, PegasieAngel, None}) {
        SCOPED_TRACE(NameOf(type));
        Enter(type);
        const Component* guest = Salon().CurrentUnicorn();
        // For None there is no unicorn in the salon, so the fairy girl is the guest, and her hair
        // colour is saved separately.
        if (!guest) guest = Salon().fairyGirl;
        const auto saved = [&] { return type == None ? Saved::GetCurrentHairColorFairyGirl() : Hair(type); };
        // The last of the five colours depends on the guest: yellow for TallEmo, orange for the
        // others. With the shower that makes six sprays.
        const HairColor last = type == TallEmo ? HairColor::Yellow : HairColor::Orange;
        ASSERT_EQ(Salon().sprays.size(), 6u);
        ASSERT_EQ(Salon().sprays.back()->initColor, last);
        const char* slot = type == None ? "hairBack" : "fringe";
        // Read before dyeing, as washing must bring back exactly this colour.
        const Color natural = SlotColor(*guest, slot);

        Hold("Cans/" + std::string(NameOf(last)), 3.1);
        EXPECT_EQ(saved(), last);
        EXPECT_NE(SlotColor(*guest, slot), natural);
        Hold("Cans/Shower", 3.1);
        EXPECT_EQ(saved(), HairColor::Default);
        EXPECT_EQ(SlotColor(*guest, slot), natural);
        Advance(3);
        EXPECT_EQ(guest->Get<HairColoringCharacterAnimatorBase>()->CurrentState(), HairColoringStates::Idle);
    }
    EXPECT_EQ(Errors(), 0);
}

TEST_F(HairColoringTest, SprayingABaldPetDoesNotUseUpThePaint) {
    Give(HairColor::Pink, LockType::Free, 1);
    Enter(UnicornTypes::SmallSnowy);
    const EmojiThoughtBubble& thought = *Salon().CurrentUnicorn()->unicornAnimator->thoughtBubble;
    // The colour is saved even though no hair shows it, but the single use is kept and the pet
    // shows a thought instead.
    Hold("Cans/Pink", 3.1);
    EXPECT_TRUE(thought.IsShown());
    EXPECT_EQ(Labels(), "-1---");
    EXPECT_EQ(Hair(UnicornTypes::SmallSnowy), HairColor::Pink);
    Hold("Cans/Pink", 0.1);
    EXPECT_FALSE(thought.IsShown());

    // With a hairstyle the same action does spend the last use, although pink was saved before.
    Salon().CurrentUnicorn()->unicornSkin->AddHairstyleToCurrentSkin(Hairstyle::Fire, true);
    Enter(UnicornTypes::SmallSnowy);
    Hold("Cans/Pink", 3.1);
    EXPECT_EQ(Labels(), "$----");
}

TEST_F(HairColoringTest, MinimisingTheGameCancelsTheHairColouring) {
    Give(HairColor::Pink, LockType::Free, 1);
    Enter();
    const float home = PlaceOf("Cans/Red").x;
    // The plus turns the lambda into a plain function pointer, so both entries of the list have
    // one type. Losing focus is the interruption, hence the negation.
    for (const auto interrupt : {App::SetMinimised, +[](bool is) { App::SetFocused(!is); }}) {
        Press("Cans/Pink");
        Advance(1);
        // During the spraying the other cans have moved away to the right.
        EXPECT_GT(PlaceOf("Cans/Red").x, Camera::Main()->Sight().Center().x + 11);
        interrupt(true);
        // A frame has to pass in between, or the game might not notice the interruption.
        Advance(0);
        interrupt(false);
        // The finger is still down, and its three seconds in all would be enough for dyeing. The
        // interrupted spraying must not go on by itself, and the use must remain for the second
        // round.
        Advance(2);
        EXPECT_EQ(Hair(), HairColor::Default);
        EXPECT_EQ(Labels(), "-1---");
        EXPECT_EQ(Salon().progressBar->Value(), 0);
        EXPECT_FLOAT_EQ(PlaceOf("Cans/Red").x, home);
        Lift();
    }
}

TEST_F(HairColoringTest, SprayingHairMovesTheCameraCloserToThePet) {
    Give(HairColor::Pink, LockType::Free, 1);
    Enter();
    const Vector3 pet = Salon().CurrentUnicorn()->Object()->Position();
    const Rect whole = Camera::Main()->Sight();
    const auto distance = [&] { return std::abs(Camera::Main()->Sight().Center().x - pet.x); };
    const float away = distance();
    Press("Cans/Pink");
    Advance(1);
    // The view becomes 1.1 times narrower and its centre moves towards the pet. Both must be
    // undone within a second of the release.
    EXPECT_NEAR(Camera::Main()->Sight().width, whole.width / 1.1f, 0.01f);
    EXPECT_LT(distance(), away);
    Lift(1);
    EXPECT_NEAR(Camera::Main()->Sight().width, whole.width, 0.01f);
    EXPECT_NEAR(distance(), away, 0.01f);

    Press("Cans/Shower");
    Advance(1);
    EXPECT_NEAR(Camera::Main()->Sight().width, whole.width, 0.01f) << "the camera must not zoom in for the shower";
    Lift();
}

TEST_F(HairColoringTest, HoldingTheShowerWhileThePetArrivesWashesThePet) {
    Saved::SaveHairColorUnicorn(UnicornTypes::SmallBlue, HairColor::Red);
    Enter();
    // Loads the scene directly, so that the shower is pressed only 0.7 seconds after the start.
    // The finger is never lifted, and the washing must begin without a second press.
    Scene::Load(Scenes::HairColoring);
    Advance(0.7);
    Press("Cans/Shower");
    Advance(2.5);
    EXPECT_EQ(Salon().CurrentUnicorn()->unicornAnimator->CurrentState(), HairColoringStates::HairColorRemoveLoop);
    Advance(2.5);
    EXPECT_EQ(Hair(), HairColor::Default);
}

TEST_F(HairColoringTest, ToyShowerDoesNotWashOutHairDye) {
    Saved::SaveHairColorUnicorn(UnicornTypes::SmallBlue, HairColor::Blue);
    Enter();
    const ShowerHose& shower = *Scene::Find<ShowerHose>();
    const Vector3 home = shower.Object()->Position();
    Press("TubShower");
    // 3.5 seconds are longer than the salon's own shower is held to wash out dye in the other
    // tests, so the blue hair was not spared by a short hold.
    MoveTo({-2, 1, 0}, 3.5);
    EXPECT_TRUE(shower.waterParticles->IsPlaying());
    EXPECT_LT(shower.Object()->Up().x, -0.3f) << "the shower head does not point along its hose";
    // After the release the water must stop and the head must return to its place.
    Lift(2.5);
    EXPECT_FALSE(shower.waterParticles->IsPlaying());
    EXPECT_LT(glm::distance(shower.Object()->Position(), home), 0.01f);
    EXPECT_EQ(Hair(), HairColor::Blue);
}

TEST_F(HairColoringTest, MultiTouchWorksAgainAfterTheSalon) {
    for (const Scenes scene : {Scenes::HairColoring, Scenes::BodyPaint})
        for (const bool byButton : {true, false}) {
            // Intro is the room to go back to, so that leaving does not lead to another salon.
            TempDataManager::Data().LastRoom = Scenes::Intro;
            SalonRun::Enter(scene, UnicornTypes::SmallBlue);
            EXPECT_FALSE(Touches::MultiTouch());
            Press(byButton ? "Exit" : scene == Scenes::BodyPaint ? "Gun" : "Cans/Shower");
            // With the back key the finger still holds a tool while the scene changes. It is
            // lifted only afterwards, when that tool no longer exists, and this must cause no
            // error.
            byButton ? Lift(0) : App::PressBack();
            Advance(1);
            EXPECT_FALSE(Scene::Find<SalonController>());
            EXPECT_TRUE(Touches::MultiTouch());
            if (!byButton) Lift(0);
        }
    EXPECT_EQ(Errors(), 0);
}
