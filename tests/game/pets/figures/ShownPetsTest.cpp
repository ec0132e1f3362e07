// Tests for pets that only play animations, for example in a portrait or in a minigame.
#include "game/pets/figures/MovePreview.h"
#include "game/pets/figures/UISkeletonController.h"
#include "tests/game/styling/DressingRun.h"

namespace {

class ShownPetsTest : public DressingRun {
protected:
    // The given object must be named "It", because the result is found by that path and
    // dereferenced. The camera is added for every test.
    static SceneObject& Build(const std::string& object) {
        Scene::Build(R"({"objects": [{"name": "Camera", "tags": ["MainCamera"], "Camera": {}}, )" + object + "]}");
        return *Scene::FindByPath("It");
    }
    // Creates the template `name` on a canvas, far outside the screen.
    static SceneObject& OnCanvas(const std::string& name) {
        return *Build(R"({"name": "It", "Canvas": {}, "children": [{"at": [9000, 0], "template": ")" + name + "\"}]}")
                    .Children()[0];
    }
    static std::string Playing(SceneObject& object, AnimationTrack track = AnimationTrack::Body) {
        const EntryRef entry = object.GetInChildren<Figure>()->Tracks().Current(int(track));
        return entry ? entry->Name() : "";
    }
};

TEST_F(ShownPetsTest, PetInAnActivityHasTheBodyAndSkinOfItsType) {
    SceneObject& object = Build(R"({"name": "It", "template": "Pets/Display"})");
    auto& display = *object.Get<JumperAnimalController>();
    display.Init(UnicornTypes::SmallBlue);
    // The second Init has to replace the first body. If it were only added, two figures would be
    // found below.
    display.Init(UnicornTypes::PegasieBee);
    ASSERT_EQ(object.GetAllInChildren<Figure>().size(), 1);
    display.PlayAnimation(ZumbleAnimation::BodyRun, true, Direction::Right);
    EXPECT_EQ(Playing(object), "run");
    EXPECT_EQ(Playing(object, AnimationTrack::Wings), "wingIdle");
    EXPECT_EQ(Playing(object, AnimationTrack::Custom), "own feelers");

    int ends = 0;
    display.PlayAnimation(ZumbleAnimation::BodyToyJump, [&] { ends++; });
    Advance(3);
    EXPECT_EQ(ends, 1);

    // The clothes are saved for this type, but with loadClothes off the pet must appear in the
    // plain skin of its type.
    PutOn(Dressed(UnicornTypes::TallEmo), Item::Glasses_01);
    display.loadClothes = false;
    display.Init(UnicornTypes::TallEmo);
    EXPECT_EQ(display.CurrentAnimations()->SkinName(), "tallSkins/tallEmo");

    // None removes the figure. A later request is then logged and otherwise ignored.
    display.Init(UnicornTypes::None);
    display.PlayAnimation(ZumbleAnimation::BodyRun, true);
    EXPECT_EQ(Count("Animations for Null weren't found."), 1);
    EXPECT_FALSE(object.GetInChildren<Figure>());
}

TEST_F(ShownPetsTest, PortraitShowsThePetsClothes) {
    PutOn(Dressed(UnicornTypes::PegasieAngel), Item::Skirt_01);
    SceneObject& portrait = OnCanvas("Pets/Portrait");
    IPetView& view = *portrait.Get<IPetView>();
    view.Init(UnicornTypes::SmallBlue);
    // A small pet has no wings, so nothing plays on that track until the type changes.
    EXPECT_EQ(Playing(portrait, AnimationTrack::Wings), "");
    // The pet is changed while the portrait is hidden, and the new body, clothes and wing
    // animation must be there once it is shown.
    portrait.Hide();
    view.Init(UnicornTypes::PegasieAngel);
    portrait.Show();
    Advance(0.5);
    ASSERT_EQ(portrait.GetAllInChildren<Figure>().size(), 1);
    Figure& figure = *portrait.GetInChildren<Figure>();
    EXPECT_TRUE(Wears(figure, Item::Skirt_01, UnicornCategory::Flying));
    EXPECT_EQ(Playing(portrait, AnimationTrack::Wings), "wingIdle");
    // Half a second has been played by now; a restart would put the time back to 0.
    view.Init(UnicornTypes::PegasieAngel);
    EXPECT_NEAR(figure.Tracks().Current(0)->Time(), 0.5, 0.05)
        << "showing the same pet again must not restart its animation";
    EXPECT_EQ(Errors(), 0);
}

TEST_F(ShownPetsTest, PausedPetAnimationIsNotRecalculatedInEveryFrame) {
    SceneObject& object = OnCanvas("Pets/FigureUI");
    auto& pet = *object.Get<UnicornFigureUI>();
    int steps = 0;
    pet.Skeleton()->OnPosed.Add(&pet, [&] { steps++; });
    const auto stepsInASecond = [&] {
        Advance(1);
        // Returns the count and sets it to zero, so each call measures its own second.
        return std::exchange(steps, 0);
    };
    pet.SetPause(true);
    // A paused figure is still posed once, so that it shows something. Hiding and showing it costs
    // one more pose, not one per frame.
    EXPECT_EQ(stepsInASecond(), 1);
    object.Hide();
    object.Show();
    EXPECT_EQ(stepsInASecond(), 1);
    pet.SetPause(false);
    pet.SetTargetFPS(30);
    EXPECT_EQ(stepsInASecond(), 30);
}

TEST_F(ShownPetsTest, PetInTheUiIdlesWhenAnAnimationIsMissing) {
    auto& pet = *OnCanvas("Pets/FigureUI").Get<UnicornFigureUI>();
    EXPECT_THAT(pet.PlayAnimation(Animations::SelectScreen, false)->Name(), testing::StartsWith("pose"));
    EXPECT_EQ(pet.PlayAnimation(Animations::SelectScreenFace, false)->Track(), int(AnimationTrack::Face));
    // This figure lacks the requested animation and falls back to an idle one. The same happens
    // for Dab below, where the lookup also logs a message.
    EXPECT_THAT(pet.PlayAnimation(Animations::HammerToyWin, false)->Name(), testing::StartsWith("idle"));
    EXPECT_THAT(pet.GetAnimation(ZumbleAnimation::Dab).name, testing::StartsWith("idle"));
    EXPECT_EQ(Count("Animation Dab on Figure not found."), 1);

    pet.SetAnimationStateComplete(ZumbleAnimation::HairColorBlue, int(AnimationTrack::HairColor));
    // No frame has passed since the request, so the final colour must have been applied at once.
    EXPECT_GT(SlotColor(pet, "mane").b, SlotColor(pet, "mane").r);
}

TEST_F(ShownPetsTest, DancePreviewPlaysTheSelectedDanceMove) {
    SceneObject& preview = OnCanvas("Pets/MovePreview");
    const WeightedAnimations& dances = Assets::Load<PetMoves>("PetMoves")->bodyDanceAnims;
    for (int move = 0; move < dances.Count(); move++) {
        // The move is an index into the dance list, so the preview and the list must agree on the
        // order.
        preview.Get<AnimatedFigureUI>()->Init(UnicornTypes::SmallPinky, move);
        EXPECT_EQ(Playing(preview), dances.GetSpecific(move).name);
    }
    auto& figure = *preview.Get<UnicornMoveAnimationsUI>();
    EXPECT_EQ(figure.SkinName(), "smallSkins/smallPinky");
    // Stopping first empties the track, so the check below shows that neither of the two following
    // requests started anything.
    figure.StopAnimation();
    // The count is one past the last valid index.
    figure.PlayAnimation(dances.Count(), true);
    figure.PlayAnimation(ZumbleAnimation::BodyWalk01, true, 0);
    EXPECT_EQ(Playing(preview), "");
    EXPECT_EQ(Count("Animation BodyWalk01 not defined."), 1);
}

TEST_F(ShownPetsTest, FigurePlaysItsNextIdleAnimationWheneverItAppears) {
    SceneObject& object = Build(R"({"name": "It", "at": [0, 0, 5], "Figure": {"skeleton": "SmallPet"},
                                    "IdleAnimations": {"idles": ["look", "nod", "sit"]}})");
    // The fourth appearance starts the list again from its first entry.
    for (const char* idle : {"look", "nod", "sit", "look"}) {
        object.SetX(0);
        Advance(0.1);
        EXPECT_EQ(Playing(object), idle);
        // Moving out of the camera's view counts as disappearing. The advance afterwards is needed
        // for this to be noticed before the figure returns.
        object.SetX(100);
        Advance(0.1);
    }
}

TEST_F(ShownPetsTest, FigurePlaysTheIdleAnimationOfTheSeason) {
    // The entry without a theme is the one used when no entry matches the current season, so "nod"
    // is expected and not "hop".
    SceneObject& object = Build(R"({"name": "It", "Figure": {"skeleton": "SmallPet"},
        "PlayAnimations": {"playableAnims": [{"name": "sad", "track": "Face", "dir": "Right"}]},
        "ThemeBasedIdleAnimations": {"skeleton": ".", "idleAnims": [{"theme": "Christmas", "anim": "hop"}, {"anim": "nod"}]}})");
    Advance(0);
    EXPECT_EQ(Playing(object), "nod");
    EXPECT_EQ(Playing(object, AnimationTrack::Face), "sad");
    // The direction Right of the face animation mirrors the whole figure.
    EXPECT_LT(object.Get<Figure>()->Pose().scale.x, 0);
}

TEST_F(ShownPetsTest, HatIsNotMirroredWithItsPet) {
    SceneObject& hat = Build(R"({"name": "It", "scale": [-1, 2, 1], "HatFlipFix": {}})");
    Advance(0);
    // Only the sign of x changes; the other axes keep their scale.
    EXPECT_EQ(hat.LocalScale(), Vector3(1, 2, 1));
    // A negative scale set after the first frame is left as it is, so the hat can still be
    // mirrored on purpose later.
    hat.SetLocalScale({-0.5f, 2, 1});
    Advance(0);
    EXPECT_EQ(hat.LocalScale().x, -0.5f);
}

}  // namespace
