// The special behaviour of toys such as the treadmill, the Ferris wheel and the piano. AllRidesTest.cpp checks what all
// toys have in common.
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/world/arcade/toys/LavaLampToy.h"
#include "game/world/toys/ToyBathtub.h"
#include "game/world/toys/ToyDrums.h"
#include "game/world/toys/ToyFerrisWheel.h"
#include "game/world/toys/ToyJumpRope.h"
#include "game/world/toys/ToyPiano.h"
#include "game/world/toys/ToyTreadmill.h"
#include "game/world/toys/TreeToy.h"
#include "sdk/core/save/Indicators.h"
#include "tests/game/world/toys/ToyRoom.h"

// Rides toys one at a time and checks the show that each test is about: animations, sounds,
// effects, hops and the way the pet leaves. The constructor places the music controller before it
// enters the room, because some tests compare music volumes. Ride brings the pet onto a toy and
// returns when the toy is Equipped; taps then steer the show, and CountHops or Within follows it
// to its end. FerrisWheelTest builds on this with two pets already seated, so that one more fills
// the wheel.
class ShowToysTest : public ToyRoom {
protected:
    ShowToysTest() {
        Template::Find("Services/MusicController")->Copy();
        EnterToPlay();
    }

    // The argument isn't passed to the toy: Force only puts the pet into GetBackUp before it gets
    // on. This must come after Bring, which sets the state to Walking. A failure is recorded, but
    // the toy is returned all the same.
    template <class T>
    T* Ride(EquipType how = EquipType::Auto) {
        T* toy = Scene::Find<T>();
        Bring(*pet, *toy);
        if (how == EquipType::Force) pet->SetState(AnimalState::GetBackUp);
        EXPECT_TRUE(toy->EquipToy(pet) && Within(3, [&] { return toy->State() == ToyState::Equipped; }));
        return toy;
    }
    // The position is read again for each tap, so the taps follow a thing that moves.
    static void TapOn(const Component* thing, Vector3 offset, int times = 1) {
        for (; times > 0; times--) Tap(thing->Object()->Position() + offset);
    }
    // Counts how often the pet leaves the toy's surface until the ride ends.
    int CountHops(const ToyBase* toy) {
        int hops = 0;
        bool wasUp = false;
        EXPECT_TRUE(Within(30, [&] {
            // A hop counts once, when the pet first gets more than 1 above the snap position.
            // Heights of 0.5, 1.2, 1.6, 0.4 and 1.3 above it make two hops, at 1.2 and at 1.3.
            const bool isUp = pet->Position().y > toy->toySnapPosition->Position().y + 1;
            hops += isUp && !wasUp;
            wasUp = isUp;
            return toy->State() != ToyState::Equipped;
        }));
        return hops;
    }
    static std::string Playing(FigureAnimator* animator) { return animator->Skeleton()->Tracks().Current(0)->Name(); }

    // Offset from the treadmill's position of the spot where a tap makes the belt faster.
    static constexpr Vector3 BUNNY{1.4, 1.8, 0};
};

// --- The treadmill

TEST_F(ShowToysTest, TreadmillThrowsThePetOffWhenTappedAtTopSpeed) {
    for (const EquipType how : {EquipType::Force, EquipType::Auto}) {
        SCOPED_TRACE(NameOf(how));
        auto* toy = Ride<ToyTreadmill>(how);
        // After a normal start the belt stands still until the first tap. After a forced start it
        // already runs at speed 1.
        if (how == EquipType::Auto) {
            EXPECT_EQ(Playing(toy->animList), "idle");
            TapOn(toy, BUNNY);
        }
        for (int speed = 1; speed <= 6; speed++) {
            EXPECT_EQ(Playing(toy->animList), "run " + std::to_string(speed));
            EXPECT_EQ(toy->Object()->Child("Smoke") != nullptr, speed == 6);
            // The waits add up to 5 * 0.6 + 4 = 7 seconds, while a ride without taps has five
            // rounds of 1.2 seconds, which is 6.
            Advance(speed == 3 ? 4 : 0.6);  // without the taps, the ride would end before this loop does
            TapOn(toy, BUNNY);
        }
        // The sixth tap of the loop came at speed 6, and it throws the pet off instead of making
        // the belt faster.
        EXPECT_EQ(toy->State(), ToyState::Empty);
        Advance(0.7);
        EXPECT_EQ(pet->State(), AnimalState::Dizzy);
        ASSERT_TRUE(Within(2, [&] { return IsOnFloor(*pet); }));
        EXPECT_EQ(pet->State(), AnimalState::Dizzy);
        EXPECT_NEAR(pet->Position().x, toy->Object()->Position().x - 5.5, 1.5)
            << "the pet must land far from the treadmill, but within the camera's view";
        ASSERT_TRUE(Within(6, [&] { return IsWalkingOnFloor(*pet); }));
        EXPECT_FALSE(toy->Object()->Child("Smoke"));
    }
}

TEST_F(ShowToysTest, PetThrownOffTheTreadmillDoesNotDisturbTheNextPet) {
    BaseAnimalBehaviour* next = Spawn(UnicornTypes::SmallRosy);
    for (const bool isCalledAway : {false, true}) {
        auto* toy = Ride<ToyTreadmill>(EquipType::Force);
        // A forced ride starts at speed 1, so five taps lead to speed 6 and the sixth throws the
        // pet off.
        TapOn(toy, BUNNY, 6);
        // Bring does this for other riders, but this pet gets on without it while the first one is
        // still being thrown.
        next->coolDownTimer->Reset();
        ASSERT_TRUE(toy->EquipToy(next));
        if (isCalledAway) pet->Free();
        Advance(0.7);
        // Free cancels the throw, so a pet that was called away must not become dizzy later.
        EXPECT_EQ(pet->State() == AnimalState::Dizzy, !isCalledAway);
        EXPECT_EQ(toy->Rider(), next);
        EXPECT_TRUE(next->IsInToy());
        ASSERT_TRUE(Within(10, [&] { return IsWalkingOnFloor(*pet) && IsWalkingOnFloor(*next); }));
    }
}

TEST_F(ShowToysTest, TreadmillRideEndsOnlyWhenTheBeltAnimationHasFinished) {
    auto* toy = Ride<ToyTreadmill>(EquipType::Force);
    CameraMovement::SetPosition(0, false);
    // The fifth round lasts from 4.8 to 6 seconds. The ride is checked in the middle of it, and
    // the wait below then covers its end.
    Advance(5.5);
    EXPECT_EQ(toy->State(), ToyState::Equipped)
        << "the ride has ended before its fifth round of 1.2 seconds was complete";
    EXPECT_TRUE(Within(1, [&] { return toy->State() == ToyState::Empty; }));
}

TEST_F(ShowToysTest, TreadmillStopsSmokingWhenItsPetIsCalledAway) {
    auto* toy = Ride<ToyTreadmill>(EquipType::Force);
    // Five taps lead from speed 1 to 6, where the smoke starts. One more would throw the pet off.
    TapOn(toy, BUNNY, 5);
    ASSERT_TRUE(toy->Object()->Child("Smoke"));
    pet->Free();
    Advance(1.1);
    EXPECT_FALSE(toy->Object()->Child("Smoke"));
    EXPECT_EQ(Playing(toy->animList), "idle");
}

// --- The Ferris wheel

class FerrisWheelTest : public ShowToysTest {
protected:
    // Leaves the third seat free, so each test decides whether and when the wheel is full.
    FerrisWheelTest() {
        EXPECT_TRUE(Seat(*pet, *wheel->seats[0]));
        EXPECT_TRUE(Seat(*Spawn(UnicornTypes::SmallRosy), *wheel->seats[1]));
    }
    void Fill() { EXPECT_TRUE(Seat(*Spawn(UnicornTypes::TallPinky), *wheel->seats[2])); }
    int Seated() const {
        return int(std::ranges::count_if(wheel->seats, [](auto& seat) { return seat->HasAnimal(); }));
    }
    static float BeachVolume() { return MusicController::Instance()->mainMusic->beachMusic.sources.front()->volume; }

    // Set after the base constructor has loaded the room and before this class's constructor body,
    // which already needs the seats.
    ToyFerrisWheel* wheel = Scene::Find<ToyFerrisWheel>();
};

TEST_F(FerrisWheelTest, WheelTurnsOnlyWhenAllSeatsAreTaken) {
    Advance(8);
    EXPECT_EQ(Playing(wheel->animList), "idle");
    const float top = pet->Position().y, loudness = BeachVolume();
    Fill();
    // The music is already lowered when the last pet has sat down.
    EXPECT_NEAR(BeachVolume(), 0.3, 0.001);
    EXPECT_FALSE(wheel->seats[0]->OnRiderSwiped());
    // One turn takes about 15 seconds, so the first pet is near the bottom after half of it. The
    // riders must still sit after 14.7 seconds and be gone after 15.2.
    Advance(7.5);
    EXPECT_LT(pet->Position().y, top - 3);
    EXPECT_EQ(pet->Position(), wheel->seats[0]->toySnapPosition->Position());
    Advance(7.2);
    EXPECT_EQ(Seated(), 3);
    Advance(0.5);
    EXPECT_EQ(Seated(), 0);
    EXPECT_EQ(BeachVolume(), loudness);
}

TEST_F(FerrisWheelTest, TapOnARiderDoesNotTurnTheWheel) {
    Advance(1);
    TapOn(pet, {0, 0.5f, 0});
    Advance(1);
    EXPECT_EQ(Playing(wheel->animList), "idle");
}

TEST_F(FerrisWheelTest, TapTurnsAWheelWithFreeSeatsAtOnce) {
    CameraMovement::SetPosition(wheel->Object()->Position().x, true);
    Advance(1);
    TapOn(wheel, {2.2, 4.8, 0});
    Advance(0.1);
    EXPECT_EQ(Playing(wheel->animList), "turn");
}

TEST_F(FerrisWheelTest, TappingTheFerrisWheelAddsAtMostOneExtraRound) {
    Fill();
    TapOn(wheel, {2.2, 4.8, 0}, 2);
    // With turns of about 15 seconds, this is halfway through the second one. Both turns are over
    // after 30.5 seconds, whereas a third would last until about 45, so the second tap must have
    // added nothing.
    Advance(22);
    EXPECT_EQ(Seated(), 3);
    EXPECT_LT(pet->Position().y, 2) << "the pet must be at the bottom after its second turn";
    Advance(8.5);
    EXPECT_EQ(Seated(), 0);
}

TEST_F(FerrisWheelTest, RoomMusicReturnsIfThePlayerLeavesDuringAFerrisWheelRide) {
    const float loudness = BeachVolume();
    Fill();
    Own(UnicornTypes::TallPinky, AnimalLifeTypes::Null);  // two pets are too few to start the wheel again
    // The room is left in mid-turn, so the volume can't be restored by the normal end of the ride.
    Scene::Load(Scenes::Room);
    Advance(2);
    EXPECT_EQ(BeachVolume(), loudness);
}

// --- Other toys

TEST_F(ShowToysTest, PianoPlaysTheTouchedKeysInOrder) {
    auto* toy = Ride<ToyPiano>();
    // The piano ignores the last tap, because its queue of keys is already full.
    for (const int key : {3, 0, 5, 1, 4, 2, 3}) TapOn(toy->notes[key], {0, -0.4, 0});
    std::vector<int> played;
    ASSERT_TRUE(Within(15, [&] {
        for (int key = 0; key < 6; key++) {
            const InstrumentNote* note = toy->notes[key];
            // A key counts as played while the pet stands at its snap point and its sprite is
            // shown. This holds for many steps in a row, so a key equal to the last one is
            // skipped. The taps above therefore never repeat a key directly.
            const bool isOn = std::abs(pet->Position().x - note->snapPoint->Position().x) < 0.01f;
            if (isOn && note->keySprite->IsShown() && (played.empty() || played.back() != key)) played.push_back(key);
        }
        return toy->State() == ToyState::Empty;
    }));
    EXPECT_EQ(played, (std::vector{3, 0, 5, 1, 4, 2}));
    Advance(0.5);
    for (const auto& note : toy->notes) EXPECT_FALSE(note->keySprite->IsShown());
}

TEST_F(ShowToysTest, PetStaysOnThePianoWhenThePlayerMissesTheKeys) {
    auto* toy = Ride<ToyPiano>();
    Advance(4);
    TapOn(toy, {2, 2, 0});
    Advance(4);
    ASSERT_EQ(toy->State(), ToyState::Equipped);
    // These keys are still waiting when the pet is taken away. The next ride must not play them,
    // so it has no hops.
    TapOn(toy->notes[4], {0, -0.4, 0}, 3);
    pet->Free();
    EXPECT_EQ(CountHops(Ride<ToyPiano>()), 0);
}

TEST_F(ShowToysTest, MusicIsQuietWhereAPetPlaysThePiano) {
    const MainGameMusic& music = *MusicController::Instance()->mainMusic;
    // The two sources show that only the music around the piano gets quieter: the garden's drops
    // below 30 percent, and the room's keeps exactly its volume.
    const Ref<AudioSource>&nearPiano = music.gardenMusic.sources.front(), &farAway = music.roomMusic.sources.front();
    const float loudness = nearPiano->volume, loudnessFarAway = farAway->volume;
    auto* toy = Ride<ToyPiano>();
    EXPECT_LT(nearPiano->volume, loudness * 0.3f);
    EXPECT_EQ(farAway->volume, loudnessFarAway);
    ASSERT_TRUE(Within(15, [&] { return toy->State() == ToyState::Empty; }));
    EXPECT_EQ(nearPiano->volume, loudness);
}

TEST_F(ShowToysTest, EachTapOnTheDrumsAddsAJumpUpToTheLimit) {
    auto* toy = Scene::Find<ToyDrums>();
    toy->minJumps = 2;
    toy->maxJumps = 3;
    EXPECT_EQ(CountHops(Ride<ToyDrums>()), 2);
    ASSERT_TRUE(Within(3, [&] { return IsWalkingOnFloor(*pet); }));
    // Three taps on top of the minimum of 2 would make 5 jumps, but the maximum allows 3. The taps
    // take only a moment, so CountHops still sees the first hop.
    TapOn(Ride<ToyDrums>(), {0, 1.8, 0}, 3);
    EXPECT_EQ(CountHops(toy), 3);
}

TEST_F(ShowToysTest, BathShowsFoamBeforeWater) {
    auto* toy = Ride<ToyBathtub>();
    const auto isPouring = [](const SceneObject* pivot) {
        // No effect has been created under the pivot before its turn comes, or it has been removed
        // again; both count as not pouring.
        const auto* effect = pivot->GetInChildren<Particles>();
        return effect && effect->IsPlaying();
    };
    // Foam is checked at 2 seconds and water at 5.8. The pet still bathes at 6.8 and must be out
    // by 8.8.
    Advance(2);
    EXPECT_TRUE(isPouring(toy->shampooPivot) && !isPouring(toy->waterPivot));
    Advance(3.8);
    EXPECT_TRUE(!isPouring(toy->shampooPivot) && isPouring(toy->waterPivot));
    Advance(1);
    EXPECT_EQ(toy->State(), ToyState::Equipped);
    ASSERT_TRUE(Within(2, [&] { return toy->State() == ToyState::Empty; }));
    Advance(0.05);
    EXPECT_TRUE(toy->shampooPivot->Children().empty() && toy->waterPivot->Children().empty());
}

TEST_F(ShowToysTest, ShowerIsSilentAsSoonAsItsPetIsCalledAway) {
    Audio::Listen();
    Template::Find("Services/SoundController")->Copy();
    // With music on, the measurement below could not tell whether the shower is silent.
    IndicatorManager::GetController(IndicatorType::Music).SetValue(false);
    // Moves time on, then returns the distance between the highest and the lowest sample heard.
    // Samples from -0.02 to 0.03 give 0.05, and a constant level gives 0.
    const auto loudness = [] {
        Advance(0.2);
        return std::ranges::max(Audio::Heard()) - std::ranges::min(Audio::Heard());
    };
    Ride<ToyBathtub>();
    Advance(4.5);
    EXPECT_GT(loudness(), 0.01f);
    pet->Free();
    EXPECT_LT(loudness(), 0.001f);
}

TEST_F(ShowToysTest, PetIsInTheAirWheneverTheSkippingRopePasses) {
    auto* toy = Scene::Find<ToyJumpRope>();
    // Equal limits fix the number of jumps, so hops and rope passes can both be compared with 6.
    toy->minJumps = toy->maxJumps = 6;
    Figure* figure = toy->animList->Skeleton();
    int passes = 0;
    figure->OnReached.Add(toy, [&](TrackEntry&, const std::string& event) {
        // The rope may also pass while no pet is riding, and the figure can report other events.
        if (event != "ropeDown" || toy->State() != ToyState::Equipped) return;
        passes++;
        EXPECT_GT(pet->Position().y, toy->toySnapPosition->Position().y + 0.5f);
    });
    EXPECT_EQ(CountHops(Ride<ToyJumpRope>()), 6);
    EXPECT_EQ(passes, 6);
    // The handler refers to local variables of this test, so it must not outlive them.
    figure->OnReached.Remove(toy);
}

TEST_F(ShowToysTest, TreeDropsItsPetOntoTheFloor) {
    auto* toy = Ride<TreeToy>();
    const float seatHeight = pet->Position().y;
    ASSERT_TRUE(Within(10, [&] { return toy->State() == ToyState::Empty; }));
    EXPECT_NEAR(pet->Position().x, toy->Object()->Position().x - 1.5, 0.4);
    // The toy is already Empty when the pet lets go, so the pet is still at the height of its seat
    // here and only falls to the floor afterwards.
    EXPECT_NEAR(pet->Position().y, seatHeight, 0.2);
    EXPECT_NEAR(pet->Position().z, 1, 0.1);
    EXPECT_TRUE(Within(1, [&] { return IsWalkingOnFloor(*pet); }));
}

TEST_F(ShowToysTest, LavaLampBubblesWhenTapped) {
    EnterToPlay({}, Scenes::ArcadeRoom);
    Advance(2);
    auto* lamp = Scene::Find<LavaLampToy>();
    const Vector3 tip = lamp->Object()->Position() + Vector3(0, 2.5, 0);
    Press(tip);
    Advance(0.3);
    // Holding the finger down only enlarges the lamp; the bubbles come when it is lifted.
    EXPECT_NEAR(lamp->Object()->Scale().x, 1.05, 0.001);
    EXPECT_FALSE(lamp->particles->IsPlaying());
    Lift(tip);
    Advance(0.3);
    EXPECT_NEAR(lamp->Object()->Scale().x, 1, 0.001);
    const size_t bubbles = lamp->particles->Living().size();
    EXPECT_GT(bubbles, 0u);
    Tap(tip);
    EXPECT_GE(lamp->particles->Living().size(), bubbles + 8);
    // The second tap must start the animation on track 1 from the beginning, though the first tap
    // has already played it.
    EXPECT_LT(lamp->animations->Skeleton()->Tracks().Current(1)->Time(), 0.1f);
}
