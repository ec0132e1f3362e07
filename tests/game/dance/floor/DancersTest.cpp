// The dancers on the dance floor: who they are, where they stand, and how they move.
#include <set>

#include "engine/scene/Template.h"
#include "game/core/sound/MusicController.h"
#include "game/styling/UnicornSkinController.h"
#include "tests/game/dance/floor/DanceFloorRun.h"

namespace Disco {

using DancersTest = DanceFloorRun;

static constexpr float BEAT = 0.5f;  // seconds between two beats of the songs

TEST_F(DancersTest, DancersReachTheirPlacesInEveryFormation) {
    OwnAllMoves();
    Own(PETS[0]);  // this pet dances alone as long as the player has no other grown pet
    // The five slots limit the pairs: up to five pets without the fairy, and up to four with her.
    for (const auto& [pets, fairy] : std::initializer_list<std::pair<int, bool>>{
             {1, false}, {2, false}, {3, false}, {4, false}, {5, false}, {1, true}, {2, true}, {3, true}, {4, true}}) {
        const int count = pets + fairy;
        // Odd numbers of dancers are tested on a narrow 4:3 screen and even numbers on a wide 7:3
        // screen, because the space between the menus depends on the width.
        Screen::SetSize(count % 2 ? 960 : 1680, 720);
        Begin(pets, fairy);
        ASSERT_EQ(std::ssize(Dancers()), count);
        EXPECT_EQ(Scene::FindAll<FairyGirlAnimationsData>().size(), size_t(fairy));
        // The dancers must fit between the right edge of the formations menu and the left edge of
        // the moves menu.
        const float left = game->formationsScroller->Get<Rectangle>()->Bounds().Max().x;
        const float right = game->movesScroller->Get<Rectangle>()->Bounds().x;
        std::set<std::vector<float>> shapes;
        for (const FormationData& formation : game->danceFormations) {
            SCOPED_TRACE(std::string(formation.formation->Name()) + " of " + std::to_string(count));
            Pick(formation.formation->Name());
            // The positions may be compared only after the walk to the new places is over, hence
            // slightly more than MOVE_TIME.
            Advance(DanceFloorDancer::MOVE_TIME + 0.05);
            std::vector<float> shape;  // x and y of each dancer, multiplied by 10 and rounded
            for (const DanceFloorDancer* dancer : Dancers()) {
                const Vector3 feet = dancer->Object()->Position();
                // It does not matter which dancer takes which place, so a match with any place of
                // the formation is enough.
                EXPECT_TRUE(
                    std::ranges::any_of(formation.positions, [&](Vector3 place) { return IsAt(dancer, place); }));
                EXPECT_LT(feet.y, 0) << "the dancer stands beyond the floor's far edge";
                // Two opposite corners of a box around the dancer, 1.2 wide and reaching from 0.2
                // below the feet to 2 above them, are projected to the screen. If both lie inside
                // the free area, so does the box.
                const Vector3 low = Camera::Main()->ToScreen(feet - Vector3(0.6f, 0.2f, 0));
                const Vector3 high = Camera::Main()->ToScreen(feet + Vector3(0.6f, 2, 0));
                EXPECT_TRUE(low.x > left && high.x < right && low.y > 0 && high.y < 720);
                // Coordinates are scaled by 10, so a distance above 9 means that two dancers stand
                // more than about 0.9 apart. The dancer's own position is added only after this
                // loop, otherwise it would be compared with itself.
                for (size_t i = 0; i < shape.size(); i += 2)
                    EXPECT_GT(glm::distance(Vector2(feet) * 10.f, Vector2(shape[i], shape[i + 1])), 9);
                shape.insert(shape.end(), {std::round(feet.x * 10), std::round(feet.y * 10)});
            }
            shapes.insert(shape);
        }
        // A set drops equal shapes, so nine entries mean nine different formations. A single
        // dancer is exempt, since formations can hardly differ with one place in use.
        EXPECT_TRUE(count == 1 || shapes.size() == 9u)
            << "two formations look the same with this number of dancers: " << count;
    }
}

TEST_F(DancersTest, FiveDancersStandInTheOrderOfTheirSeats) {
    // Writes one character per slot: a dot for an empty slot, "f" for the fairy and "x" for a pet.
    // For example, "x.f.x" is the fairy in the middle with a pet at each end.
    const auto taken = [this] {
        std::string slots;
        for (const DanceFloorDancer* dancer : game->dancers)
            slots += !dancer->IsSpawned() ? '.' : dancer->GetInChildren<FairyGirlAnimationsData>() ? 'f' : 'x';
        return slots;
    };
    Arrive(5);
    // Seats and slots run in opposite directions: the pet of pod 0 stands in slot 4, and the pet
    // of pod 4 in slot 0.
    for (int pod = 0; pod < 5; pod++)
        EXPECT_EQ(game->dancers[4 - pod]->GetInChildren<UnicornSkinController>()->CurrentUnicornType(), PETS[pod]);
    const auto drawn = [&](int pets, bool withFairy) {
        std::set<std::string> seen;
        // The slots are drawn at random, so many rounds are needed to see each pattern. If three
        // patterns are equally likely, a given one is missed in all 24 rounds with a chance of
        // about 0.006 percent.
        for (int round = 0; round < 24; round++) {
            Arrive(pets, withFairy);
            seen.insert(taken());
        }
        return seen;
    };
    EXPECT_THAT(drawn(2, false), testing::UnorderedElementsAre(".x.x.", ".xx..", "..xx."));
    EXPECT_THAT(drawn(2, true), testing::UnorderedElementsAre("x.f.x", ".xfx."));
    EXPECT_THAT(drawn(3, true), testing::UnorderedElementsAre("xx.fx", ".xxfx", "xxfx."));

    // The player needs enough pets to fill five slots when too few are seated. The last case seats
    // the fairy alone, and the expected string has no "f", so she does not dance either.
    for (int type = 0; type < 8; type++) Own(UnicornTypes(type));
    for (const auto& [pets, fairy] : {std::pair{0, false}, {1, false}, {0, true}}) {
        Arrive(pets, fairy);
        EXPECT_EQ(taken(), "xxxxx") << "if fewer than two pets are seated, five of the player's pets must dance";
    }
}

TEST_F(DancersTest, EachMoveHasItsOwnAnimation) {
    OwnAllMoves();
    Begin(3);
    const DanceFloorDancer* winged = Dancers().back();
    EXPECT_EQ(ClipOf(winged, AnimationTrack::Wings), "wingIdle");
    std::set<std::string> clips;
    for (const MoveData& move : game->danceMoves) {
        Pick(move.move->Name());
        // All dancers must show the same clip at the same time, whatever their body type.
        for (const DanceFloorDancer* dancer : Dancers()) EXPECT_EQ(ClipOf(dancer), ClipOf(winged));
        clips.insert(ClipOf(winged));
    }
    // Two moves that shared a clip would make the set smaller than 15.
    EXPECT_EQ(clips.size(), 15u);
    EXPECT_EQ(ClipOf(winged, AnimationTrack::Wings), "wingDown");

    // Right after a new formation is chosen the clip is "hop", although a move has been selected
    // too. The dance itself shows up 0.6 seconds later.
    Tap("FormationLine");
    Tap("Jump0");
    EXPECT_EQ(ClipOf(winged), "hop");
    Advance(0.6);
    EXPECT_EQ(ClipOf(winged), "dance jump 1");

    // A second tap on a selected move cancels it and the dancers nod again. In the same way, a
    // second tap on the formation sends them back to their initial places.
    Tap("Jump0");
    EXPECT_EQ(ClipOf(winged), "nod");
    Tap("FormationLine");
    Advance(0.7);
    for (const DanceFloorDancer* dancer : Dancers()) EXPECT_TRUE(IsAt(dancer, dancer->InitPos()));
}

TEST_F(DancersTest, PetsLandOnTheBeatWheneverAJumpIsChosen) {
    // The test compares the movement with the time of the soundtrack, so the scene needs a music
    // controller.
    Template::Find("Services/MusicController")->Copy();
    OwnAllMoves();
    Begin(2);
    ASSERT_GT(MusicController::SoundtrackTime(), 1);
    Figure& pet = *Dancers().front()->GetInChildren<Figure>();
    const auto isInTheAir = [&, place = pet.Data().PlaceInPose(Keyed::Move, "body")] {
        return pet.Pose().Value(place).y > 5;
    };
    for (int jump = 0; jump < 5; jump++) {
        // This small delay shifts the moment of the choice against the beat, so that the five
        // jumps do not all begin at the same phase.
        Advance(0.13);
        const std::string name = "Jump" + std::to_string(jump);
        Pick(name);
        Advance(0.3);
        int landings = 0;
        for (int frame = 0; frame < 4 * 60; frame++) {
            const bool wasInTheAir = isInTheAir();
            Advance(0);
            // A landing is the one frame in which the body has come down although it was in the
            // air a frame before.
            if (!wasInTheAir || isInTheAir()) continue;
            landings++;
            // The remainder is the signed distance to the nearest beat. At 3.48 seconds it is
            // -0.02, which passes, whereas a plain modulo would give 0.48 for the same landing.
            EXPECT_NEAR(std::remainder(MusicController::SoundtrackTime(), BEAT), 0, 0.05) << name;
        }
        // Without a minimum, a jump that never left the ground would pass, because no landing
        // would be checked.
        EXPECT_GE(landings, 2) << name;
    }
}

TEST_F(DancersTest, WaitingPetsNodOnTheBeat) {
    Template::Find("Services/MusicController")->Copy();
    Begin(2);
    ASSERT_GT(MusicController::SoundtrackTime(), 1);
    Figure& pet = *Dancers().front()->GetInChildren<Figure>();
    ASSERT_EQ(ClipOf(Dancers().front()), "nod");
    const auto height = [&, face = pet.Data().Bone("face")] { return pet.SpotOf(face).position.y; };
    int nods = 0;
    float before = height();
    bool isSinking = false;
    for (int frame = 0; frame < 3 * 60; frame++) {
        Advance(0);
        // The lowest point of a nod is where the face stops sinking. The exchange stores the new
        // direction and returns the old one, and the height must be remembered only after the two
        // have been compared.
        const bool wasSinking = std::exchange(isSinking, height() < before);
        before = height();
        if (!wasSinking || isSinking) continue;
        nods++;
        EXPECT_NEAR(std::remainder(MusicController::SoundtrackTime(), BEAT), 0, 0.05);
    }
    // Three seconds hold about six beats, so one nod may be lost at the edges of the measurement.
    EXPECT_GE(nods, 5);
}

TEST_F(DancersTest, DanceFloorReturnsToItsNormalColoursAfterALightEffect) {
    Begin(2);
    // The grid is a reference and follows the effect, while the two colours are copies taken
    // before the first effect starts.
    const Sprite& grid = *game->effects->blueGrid;
    const Color blue = grid.GetColor(), pink = game->effects->pinkGrid->GetColor();
    for (int round = 0; round < 6; round++) {
        Tap(round % 2 ? "Walk0" : "Jump0");
        Advance(0.3);
        EXPECT_TRUE(grid.GetColor() != blue || game->effects->pinkGrid->GetColor() != pink);
        // Stay0 is chosen while the effect of the first move is still running. It must neither
        // restart the effect nor leave a tinted grid behind.
        Tap("Stay0");
        Advance(1.5);
        EXPECT_FALSE(game->effects->IsPlaying()) << "the second move has started the light effect again";
        EXPECT_EQ(grid.GetColor(), blue);
    }
}

TEST_F(DancersTest, SpectatorIsTheSilhouetteOfAPet) {
    Scene::Build(R"({"objects": [{"template": "DanceFloor/Fan", "Figure": {"skeleton": "SmallPet"},
                                  "Disco::BobbingUnicornSpectator": {"skeletonAnimation": "."}}]})");
    const Figure& fan = *Scene::Find<Figure>();
    EXPECT_EQ(fan.GetColor(), Color(0, 0, 0, 1));
    Advance(0.1);
    EXPECT_GT(fan.Object()->Position().y, 0.01f);
    // After a long time the height must still be close to zero, so the bobbing may not add up to a
    // drift.
    Advance(40);
    EXPECT_NEAR(fan.Object()->Position().y, 0, 0.1);
}

}  // namespace Disco
