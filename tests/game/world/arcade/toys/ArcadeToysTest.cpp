// The special behaviour of the arcade room's toys. toys/AllRidesTest.cpp checks what all toys have in common.
#include <set>

#include "game/core/save/TempDataManager.h"
#include "game/core/sound/MusicController.h"
#include "game/world/arcade/toys/AirHockey.h"
#include "game/world/arcade/toys/ArcadeRoomLights.h"
#include "game/world/arcade/toys/CottonCandyMachine.h"
#include "game/world/arcade/toys/HammerToy.h"
#include "game/world/arcade/toys/ToyKaraoke.h"
#include "tests/game/world/toys/ToyRoom.h"

class ArcadeToysTest : public ToyRoom {
protected:
    // The music controller is made first, so that the room finds it on loading; the karaoke tests
    // read its volume. Members of derived fixtures that search the scene are initialised after
    // this, when the toys exist.
    ArcadeToysTest() {
        Template::Find("Services/MusicController")->Copy();
        EnterToPlay({}, Scenes::ArcadeRoom);
    }

    static EntryRef Playing(FigureAnimator* animator, int track = 0) {
        return animator->Skeleton()->Tracks().Current(track);
    }
    static bool IsOverWithin(double seconds, const ToyBase* toy) {
        return Within(seconds, [toy] { return toy->State() != ToyState::Equipped; });
    }
};

TEST_F(ArcadeToysTest, PetEatsTheCottonCandyAfterItWasMade) {
    auto* machine = Scene::Find<CottonCandyMachine>();
    std::set<std::string> flavours;
    // The flavour changes from ride to ride, so rides repeat until four were seen. If they are
    // equally likely, 40 rides miss one about 4 times in 100,000.
    for (int ride = 0; ride < 40 && flavours.size() < 4; ride++) {
        ASSERT_TRUE(Seat(*pet, *machine));
        const EntryRef making = Playing(machine->animController);
        // Cuts off the 7 characters of "making " and keeps a copy of the rest, because the next
        // clip must carry the same flavour.
        const std::string flavour = making->Name().substr(std::string("making ").size());
        flavours.insert(flavour);
        EXPECT_EQ(Playing(pet->animController)->Length(), making->Length());
        Advance(making->Length() + 0.1);
        EXPECT_EQ(Playing(machine->animController)->Name(), "eating " + flavour);
        EXPECT_EQ(Playing(pet->animController)->Name(), "candy eats");
        ASSERT_TRUE(IsOverWithin(Playing(machine->animController)->Length(), machine));
        EXPECT_EQ(machine->State(), ToyState::Empty)
            << "the toy must be free immediately, because its rider does not jump back";
        EXPECT_LT(glm::distance(pet->Position(), machine->toySnapPosition->Position()), 0.3);
    }
    EXPECT_EQ(flavours.size(), 4u);
}

TEST_F(ArcadeToysTest, FirstHammerBlowAlwaysRingsTheBell) {
    auto* hammer = Scene::Find<HammerToy>();
    // Seats the pet, reads the outcome from the clip that starts at once, and ends the ride so
    // that the toy is free for the next one. The checks inside are EXPECT, as ASSERT does not
    // compile in a lambda that returns a value.
    const auto wins = [&] {
        EXPECT_TRUE(Seat(*pet, *hammer));
        const bool hasWon = Playing(hammer->animController)->Name() == "win";
        EXPECT_EQ(Playing(pet->animController)->Name(), hasWon ? "hammer wins" : "hammer loses");
        hammer->BeginRemove();
        return hasWon;
    };
    int firstWins = 0, laterWins = 0;
    for (int run = 0; run < 20; run++) {
        // Set again for each run. The first ride must use it up, else the second one would win 20
        // times out of 20 as well.
        TempDataManager::Data().FirstTimeUsingHammerToy = true;
        firstWins += wins();
        laterWins += wins();
    }
    EXPECT_EQ(firstWins, 20);
    // Accepts 3 to 17 wins. With even chances, 20 rides fall outside this range about 4 times in
    // 10,000.
    EXPECT_NEAR(laterWins, 10, 7);
}

// --- Karaoke

class KaraokeTest : public ArcadeToysTest {
protected:
    static float RoomMusic() { return MusicController::Instance()->arcadeMusic->roomMusic.sources.front()->volume; }

    ToyKaraoke* stage = Scene::Find<ToyKaraoke>();
};

TEST_F(KaraokeTest, SongLastsTwoRoundsOfItsAnimation) {
    Advance(3);
    const float loudness = RoomMusic();
    // Indexed with the digit at the end of the clip's name: '2' - '1' is 1, which gives song2.
    const SoundClips songs = {stage->song1, stage->song2, stage->song3};
    std::set<char> sung;
    for (int ride = 0; ride < 30 && sung.size() < 3; ride++) {
        ASSERT_TRUE(Seat(*pet, *stage));
        const float round = Playing(stage->animController)->Length();
        const char number = Playing(stage->animController)->Name().back();
        sung.insert(number);
        EXPECT_EQ(Playing(pet->animController)->Name(), std::string("sing ") + number);
        EXPECT_NEAR(Playing(pet->animController)->Length(), round, 0.01);
        EXPECT_NEAR(songs[number - '1']->Length(), 2 * round, 0.35);
        // Together with the 0.6 seconds below, this pins the end to within 0.3 seconds of two
        // rounds: for rounds of 10 seconds, between 19.7 and 20.3.
        EXPECT_FALSE(IsOverWithin(2 * round - 0.3, stage));
        // The room music is lowered by 0.7, but not below zero: 0.9 becomes 0.2, and 0.5 becomes
        // 0.
        EXPECT_NEAR(RoomMusic(), std::max(0.f, loudness - 0.7f), 0.001);
        ASSERT_TRUE(IsOverWithin(0.6, stage));
        EXPECT_EQ(RoomMusic(), loudness);
        ASSERT_TRUE(Within(3, [&] { return stage->State() == ToyState::Empty; }));
        EXPECT_NEAR(pet->Position().z, stage->toySnapPosition->Position().z - 3, 0.2);
    }
    EXPECT_EQ(sung.size(), 3u);
}

TEST_F(KaraokeTest, SingersMouthMovesInTimeWithTheSong) {
    ASSERT_TRUE(Seat(*pet, *stage));
    // Moves the camera away for four seconds and then back. If just one of the two animations
    // paused meanwhile, their times would differ by more than 0.15.
    CameraMovement::SetPosition(15, false);
    Advance(4);
    CameraMovement::SetPosition(stage->Object()->Position().x, false);
    Advance(0.2);
    EXPECT_NEAR(Playing(pet->animController)->Time(), Playing(stage->animController)->Time(), 0.15);
}

TEST_F(KaraokeTest, RoomMusicReturnsIfThePlayerLeavesDuringAKaraokeSong) {
    Advance(3);
    const float loudness = RoomMusic();
    for (const Scenes next : {Scenes::Drawing, Scenes::ArcadeRoom}) {  // the colouring scene keeps the room's music
        EnterToPlay({}, Scenes::ArcadeRoom);
        // The scene was loaded again, so `stage` belongs to an earlier scene and the toy has to be
        // searched anew.
        ASSERT_TRUE(Seat(*pet, *Scene::Find<ToyKaraoke>()));
        ASSERT_LT(RoomMusic(), loudness);
        Scene::Load(next);
        Advance(4);
        EXPECT_EQ(RoomMusic(), loudness) << NameOf(next);
    }
}

// --- Air hockey

class AirHockeyTest : public ArcadeToysTest {
protected:
    // The pet sits left and the rival right, which the checks of clips and faces rely on. A failed
    // ASSERT leaves just this helper, so callers wrap it in ASSERT_NO_FATAL_FAILURE.
    void SeatBoth() { ASSERT_TRUE(Seat(*pet, *table->leftSeat) && Seat(*rival, *table->rightSeat)); }
    static std::string Score(int left, int right) {
        return "<mspace=mspace=5em>" + std::to_string(left) + " : " + std::to_string(right) + "</mspace>";
    }
    // Either side may win, so two states are accepted. Pass the same state twice to wait for a
    // single one.
    bool ComesTo(AirHockeyState one, AirHockeyState other) {
        return Within(8, [&] { return table->State() == one || table->State() == other; });
    }

    using enum AirHockeyState;
    AirHockey* table = Scene::Find<AirHockey>();
    BaseAnimalBehaviour* rival = Spawn(UnicornTypes::PegasieAngel);
};

TEST_F(AirHockeyTest, GameEndsAtTwoPoints) {
    for (int match = 0; match < 4; match++) {
        ASSERT_NO_FATAL_FAILURE(SeatBoth());
        int left = 0, right = 0;
        while (left < 2 && right < 2) {
            ASSERT_TRUE(ComesTo(LeftToWin, RightToWin));
            EXPECT_EQ(table->scoreText->Text(), Score(left, right));
            const bool leftWins = table->State() == LeftToWin;
            EXPECT_EQ(Playing(pet->animController)->Name(), leftWins ? "hockey left wins" : "hockey left loses");
            EXPECT_EQ(Playing(rival->animController)->Name(), leftWins ? "hockey right loses" : "hockey right wins");
            ASSERT_TRUE(ComesTo(LeftWon, RightWon));
            ++(leftWins ? left : right);
            EXPECT_EQ(table->scoreText->Text(), Score(left, right));
            EXPECT_EQ(Playing((leftWins ? rival : pet)->animController, int(AnimationTrack::Face))->Name(), "sad");
        }
        // NewMatch is accepted here so that a match that wrongly goes on fails at the next check,
        // not after a timeout.
        ASSERT_TRUE(ComesTo(EndGame, NewMatch));
        EXPECT_EQ(table->State(), EndGame);
        ASSERT_TRUE(Within(4, [&] { return IsWalkingOnFloor(*pet) && IsWalkingOnFloor(*rival); }));
        EXPECT_EQ(table->State(), Idle);
        EXPECT_EQ(table->scoreText->Text(), "");
    }
}

TEST_F(AirHockeyTest, PetLeavesTheTableAWhileAfterItsOpponent) {
    for (const AirHockeyState moment : {LeftToWin, LeftWon, NewMatch}) {
        SCOPED_TRACE(NameOf(moment));
        ASSERT_NO_FATAL_FAILURE(SeatBoth());
        // Pairs a left state with its right counterpart. NewMatch has none and is paired with
        // itself.
        ASSERT_TRUE(ComesTo(moment, moment == LeftToWin ? RightToWin : moment == LeftWon ? RightWon : moment));
        rival->Free();
        // The condition describes what must not happen: for five seconds the table has to stay
        // idle with the left pet in its seat.
        EXPECT_FALSE(Within(5, [&] { return table->State() != Idle || !table->leftSeat->HasAnimal(); }));
        EXPECT_EQ(table->scoreText->Text(), "");
        EXPECT_NE(Playing(pet->animController, int(AnimationTrack::Face))->Name(), "sad");
        EXPECT_TRUE(Within(table->leftSeat->timeInToy, [&] { return table->leftSeat->State() == ToyState::Empty; }));
    }
}

TEST_F(AirHockeyTest, OnlyTheLeftPetsHeadIsDrawnInFrontOfTheTable) {
    ASSERT_NO_FATAL_FAILURE(SeatBoth());
    Figure* figure = pet->animController->Skeleton();
    ASSERT_TRUE(figure->IsSplit());
    EXPECT_FALSE(rival->animController->Skeleton()->IsSplit());
    const SceneObject* head = figure->Object()->Child("Part 1");
    Advance(1);
    EXPECT_FLOAT_EQ(head->LocalPosition().z, -0.3f);
    Advance(1.6);
    EXPECT_FLOAT_EQ(head->LocalPosition().z, -0.01f);
    pet->Free();
    EXPECT_FALSE(figure->IsSplit());
}

// --- The spotlights

TEST_F(ArcadeToysTest, ToySpotlightGoesOutUnlessAllLightsAreOn) {
    const auto isLit = [](int light) {
        return ArcadeRoomLights::Instance()->toyLights[light].spotlight->sr->GetColor().a > 0;
    };
    ArcadeRoomLights::LightUpToy(ToyType::Karaoke, 0.2f, 0, 1, 0.2f);
    Advance(1);
    EXPECT_TRUE(isLit(0) && !isLit(1));
    Advance(0.6);
    EXPECT_FALSE(isLit(0));
    // The first time, the light was on after 1 second and off after 1.6. Now the room's lights go
    // on as well, and after 2 seconds the spotlight must still be lit.
    ArcadeRoomLights::LightUpToy(ToyType::Karaoke, 0.2f, 0, 1, 0.2f);
    MainRoomLights::TurnOn(0.2f, 0);
    Advance(2);
    EXPECT_TRUE(isLit(0) && isLit(1));
}
