// Boomboxes in a room, from the button that offers them to the end of their song.
#include "engine/audio/AudioSource.h"
#include "engine/scene/Template.h"
#include "game/core/sound/MusicController.h"
#include "game/dance/floor/room/ItemBoombox.h"
#include "game/economy/CoinsBar.h"
#include "game/world/BedBehaviour.h"
#include "game/world/RoomUIManager.h"
#include "tests/game/dance/floor/room/DancingRoom.h"

// Each test first calls EnterWith, which parks the pets at x = 12, away from the place where
// boomboxes are dropped. Play then puts the first pet just left of the camera and drops the
// boombox on it, using up one from the player's list.
class BoomboxTest : public DancingRoom {
protected:
    using enum BoomboxType;

    static void EnterWith(std::vector<BoomboxType> boomboxes, int pets) {
        // A test may enter the room several times, so the controller is added only when there is
        // none yet.
        if (!MusicController::Instance()) Template::Find("Services/MusicController")->Copy();
        PlayerDataManager::Boomboxes.Set(std::move(boomboxes));
        OwnPets(pets);
        Enter();
        for (BaseAnimalBehaviour* pet : Pets()) Stand(*pet, 12);
    }
    static ItemBoombox& Item() { return *Scene::Find<ItemBoombox>(true); }
    static void DropOn(const IRoomCharacter& character) {
        Carry(Item().Object()->Position(), OnScreen(character), 0.03);
    }
    static void Play() {
        Stand(*Pets()[0], Camera::Main()->Object()->Position().x - 2);
        DropOn(*Pets()[0]);
        ASSERT_TRUE(Boombox::ActiveBoomboxInWorld());
    }
    static float RoomMusic() { return MusicController::Instance()->mainMusic->roomMusic.sources[0]->volume; }
};

TEST_F(BoomboxTest, PetsDanceToTheMostRecentlyWonBoomboxFirst) {
    // The list is in the order of winning: Unicorn, the last entry, is offered first, and Flower
    // remains after it has been used.
    EnterWith({Flower, Unicorn}, 2);
    Advance(1);
    const float loud = RoomMusic();
    EXPECT_EQ(Surroundings::BoomboxAtHand(), Item().unicornBoombox);
    Carry(Item().Object()->Position(), {300, 500}, 0.03);
    Advance(1.1);
    EXPECT_EQ(PlayerDataManager::Boomboxes().size(), 2u)
        << "a boombox that was dropped beside the pets must not be used up";

    const int coins = CoinsBar::GetCoinsCount();
    Play();
    EXPECT_TRUE(Pets()[0]->IsDancing());
    EXPECT_LT(RoomMusic(), loud);
    EXPECT_THAT(PlayerDataManager::Boomboxes(), testing::ElementsAre(Flower));
    EXPECT_EQ(Item().img->Picture(), Item().flowerBoombox);
    EXPECT_FALSE(Surroundings::BoomboxAtHand());
    // While one boombox plays, dropping the item on another pet must not start a second one.
    Stand(*Pets()[1], 2);
    DropOn(*Pets()[1]);
    EXPECT_EQ(Scene::FindAll<Boombox>().size(), 1u);

    // Together with the wait below, this places the end of the song about 30 seconds after its
    // start.
    Advance(29.5);
    EXPECT_TRUE(Boombox::ActiveBoomboxInWorld());
    ASSERT_TRUE(Within(1, [] { return !Scene::Find<Boombox>(); }));
    EXPECT_EQ(Dancing(), 0);
    // The volume must return to exactly the value it had before, not merely close to it.
    EXPECT_EQ(RoomMusic(), loud);
    Play();
    // That was the last boombox, so the item disappears from the room.
    EXPECT_FALSE(Item().IsVisible() || Item().Object()->IsShown());
    // The comparison uses the number of coins from before the first Play, so the coins of both
    // plays count.
    EXPECT_TRUE(Within(3, [&] { return CoinsBar::GetCoinsCount() == coins + 1; }));
}

TEST_F(BoomboxTest, AllPetsInTheRoomDanceWhenTheBoomboxPlays) {
    EnterWith({Fluffy}, 8);
    Scene::Find<BedBehaviour>()->Object()->Hide();  // so that no pet goes to bed
    // The position grows before it is used, so the eight pets stand from x = -6.5 to x = 4 in
    // steps of 1.5.
    for (float x = -8; BaseAnimalBehaviour * pet : Pets()) Stand(*pet, x += 1.5f, 0);
    Fairy().GoToRandomDestination();
    Play();
    size_t mostOnTheirWay = 0;
    EXPECT_TRUE(Within(20, [&] {
        // The largest number is collected on each poll, since the pets on their way change all the
        // time. A maximum of five with eight pets means that the others set out later.
        mostOnTheirWay = std::max(mostOnTheirWay, Scene::Find<Boombox>()->FutureDancerCount());
        return Dancing() == 8 && Fairy().IsDancing();
    })) << Dancing();
    EXPECT_EQ(mostOnTheirWay, 5u);
    // A pet that has dropped out of the dance must join it again by itself.
    Pets()[1]->SetState(AnimalState::Waiting);
    EXPECT_TRUE(Within(6, [] { return Dancing() == 8; }));
}

TEST_F(BoomboxTest, PetsDanceToTheBeatOfTheSong) {
    constexpr float BEAT = 0.5f;
    EnterWith({Flower}, 1);
    Play();
    Figure& figure = *Pets()[0]->animController->Skeleton();
    EntryRef dance;
    int dances = 0;
    for (int frame = 0; frame < 10 * 60; frame++) {
        Advance(0);
        const EntryRef current = figure.Tracks().Current(int(AnimationTrack::Body));
        // The track's time advances at the speed of the clip. Dividing by the speed gives real
        // seconds since the dance began: 2.5 at speed 1.25 is 2 seconds.
        const float seconds = current->Time() / current->speed;
        if (std::exchange(dance, current) != current) {
            dances++;
            EXPECT_LT(seconds, 0.1) << "the dance has skipped its beginning";
        }
        // The time of a finished clip says nothing about the beat any more.
        if (current->IsComplete()) continue;
        // The dance and the song may have started at different moments, but only whole beats
        // apart. With 1.2 seconds of dance at 4.7 seconds of song the difference is -3.5, seven
        // beats, and the remainder is 0.
        EXPECT_NEAR(std::remainder(seconds - Boombox::SongTime(), BEAT), 0, 0.04) << current->Name();
    }
    EXPECT_GT(dances, 2);
}

TEST_F(BoomboxTest, FairyGirlLandsBeforeSheDances) {
    for (const bool isCarriedOff : {false, true}) {
        EnterWith({Flower}, 2);
        Fairy().ChangeState(FairyGirlState::IdleInAir);
        Fairy().SetPosition({Camera::Main()->Object()->Position().x - 2, 3, -1});
        DropOn(Fairy());
        ASSERT_TRUE(Boombox::ActiveBoomboxInWorld());
        EXPECT_FALSE(Fairy().IsDancing());
        if (isCarriedOff) Touches::Press(0, OnScreen(Fairy()));
        // The two values must differ: the fairy dances within four seconds if she is left alone,
        // and does not if the player is holding her.
        EXPECT_NE(Within(4, [] { return Fairy().IsDancing(); }), isCarriedOff);
    }
}

TEST_F(BoomboxTest, NewBoomboxAppearsThreeSecondsAfterThePlayerEntersTheRoom) {
    // The flag has to be set before the room is entered, since it is what delays the button.
    TempDataManager::Data().NewBoombox = true;
    EnterWith({Flower}, 2);
    EXPECT_FALSE(Item().img->IsOn());
    Advance(3.1);
    EXPECT_TRUE(Item().img->IsOn());
    Play();
    PlayerDataManager::AddBoombox(Fluffy);
    // This call shows the new boombox at once, without the wait of three seconds, and with the
    // picture of the latest one.
    RoomUIManager::Instance()->TryShowBoombox(true);
    Advance(0.05);
    EXPECT_TRUE(Item().img->IsOn() && Item().img->Picture() == Item().fluffyBoombox);
}

TEST_F(BoomboxTest, LeavingTheRoomEndsTheBoomboxDance) {
    EnterWith({Flower, Flower, Flower}, 4);
    Advance(1);
    const float loud = RoomMusic();
    // The player leaves at the start, in the middle and just before the end of the song, when the
    // music may already be changing back. Each round uses up one of the three boomboxes.
    for (const double seconds : {0.0, 3.0, 29.2}) {
        Play();
        Advance(seconds);
        BaseRoomController::ChangeScene(Scenes::DressUp);  // this scene continues the room's music at full volume
        Within(1, [] { return Scene::ActiveName() != "Room"; });
        EXPECT_FALSE(Boombox::ActiveBoomboxInWorld());
        EXPECT_EQ(RoomMusic(), loud);
        Enter();
        EXPECT_EQ(Dancing(), 0);
        for (BaseAnimalBehaviour* pet : Pets()) Stand(*pet, 12);
    }
}
