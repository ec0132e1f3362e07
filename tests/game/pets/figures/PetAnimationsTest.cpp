// Playing the pets' animations by name and from lists, with the game's own skeletons.
#include <gmock/gmock.h>

#include <map>
#include <set>

#include "engine/scene/Template.h"
#include "game/pets/AnimalData.h"
#include "game/styling/UnicornSkinController.h"
#include "tests/TestRun.h"

using testing::IsEmpty;

namespace {

const char* const KINDS[] = {"Small", "Tall", "Flying"};

// Most tests here work on a bare figure from Make, so nothing but the test itself requests
// animations.
class PetAnimationsTest : public TestRun {
protected:
    // The camera decides whether a figure is visible, and figures out of its view stop being
    // animated.
    PetAnimationsTest() { Scene::Build(R"({"objects": [{"name": "Camera", "tags": ["MainCamera"], "Camera": {}}]})"); }
    // Creates a pet's figure without the pet's behaviour.
    static UnicornAnimations* Make(const char* kind) {
        const SceneObject* pet = Template::Find(std::string("Pets/") + kind);
        // Only the Figure child is copied, below a new object named after the kind. Whoever
        // removes a pet has to destroy that parent too.
        return pet->Child("Figure")->Copy(SceneObject::Make(kind))->Get<UnicornAnimations>();
    }
    static std::string Playing(UnicornAnimations* pet, AnimationTrack track) {
        const EntryRef entry = pet->Skeleton()->Tracks().Current(int(track));
        // An unused track has no entry and gives an empty string, so checks need no null test.
        return entry ? entry->Name() : "";
    }
};

// Collects the animation lists among an object's fields.
struct ListSearch final : FieldVisitor {
    std::vector<std::pair<std::string, const WeightedAnimations*>> lists;
    void Field(std::string_view name, void* field, const FieldType& type) override {
        // Field types are told apart by the address of their descriptor. The cast from void* is
        // valid only after this comparison has matched.
        if (&type == &FIELD_TYPE<WeightedAnimations>)
            lists.emplace_back(name, static_cast<const WeightedAnimations*>(field));
    }
};

TEST_F(PetAnimationsTest, PetSkeletonsContainEveryAnimationThatPetsPlay) {
    // Problems are gathered and compared once at the end, so a single run lists every missing
    // clip.
    std::vector<std::string> missing;
    const auto check = [&](ListSearch& search, const SkeletonData& data) {
        for (const auto& [name, list] : search.lists) {
            if (list->anims.empty()) missing.push_back(name + " is empty");
            // Wing lists are required only of the WingedPet skeleton. For other skeletons their
            // clips are skipped, though the list still may not be empty.
            const bool isForIt = list->trackIndex != AnimationTrack::Wings || data.name == "WingedPet";
            for (const WeightedAni& ani : list->anims)
                if (isForIt && !data.FindClip(ani.name)) missing.push_back(data.name + ": " + name + ": " + ani.name);
        }
    };
    for (const char* kind : KINDS) {
        UnicornAnimations* pet = Make(kind);
        ListSearch search;
        // VisitFields is not const, but ListSearch only reads the fields, so the pet's moves stay
        // unchanged.
        const_cast<PetMoves&>(pet->Moves()).VisitFields(search);
        // Guards against an empty search: with no lists found, nothing could be missing and the
        // test would pass without checking anything.
        EXPECT_GT(search.lists.size(), 70u);
        check(search, pet->Skeleton()->Data());
    }
    ListSearch babies;
    Assets::Load<BabyMoves>("BabyMoves")->VisitFields(babies);
    check(babies, *Assets::Load<SkeletonData>("Egg"));
    EXPECT_THAT(missing, IsEmpty());
}

TEST_F(PetAnimationsTest, PetPlaysARandomVariantOfTheRequestedAnimation) {
    struct Case {
        Animations wish;
        Direction direction;
        AnimationTrack track;
        std::vector<std::string> clips;
    };
    // Requests land on different tracks, for instance ClickEmotions on Face and EatCookieStar on
    // Eat, so each case names the track to look at.
    const Case cases[] = {
        {Animations::WalkDirectionalRandom, Direction::Right, AnimationTrack::Body, {"walk 1", "walk 2", "walk 3"}},
        {Animations::ClickEmotions,
         Direction::Neutral,
         AnimationTrack::Face,
         {"surprise", "happy 1", "happy 2", "happy 3"}},
        {Animations::DirectionResponse,
         Direction::Left,
         AnimationTrack::Body,
         {"shake", "nod", "idle 1", "idle 2", "idle 3"}},
        {Animations::EatCookieStar, Direction::Neutral, AnimationTrack::Eat, {"eat star cookie"}},
        {Animations::KaraokeSong02, Direction::Neutral, AnimationTrack::Body, {"sing 2"}},
        {Animations::TunnelWalk, Direction::Neutral, AnimationTrack::Body, {"idle 1", "idle 2", "idle 3"}},
    };
    UnicornAnimations* pet = Make("Small");
    for (const Case& each : cases) {
        std::set<std::string> played;
        // The variant is random, so many requests are needed for the rarer ones to turn up.
        for (int i = 0; i < 200; i++) {
            pet->PlayAnimation(each.wish, true, each.direction);
            played.insert(Playing(pet, each.track));
        }
        // Both sides are sorted sets, so this fails for an expected clip that never played as well
        // as for an unexpected one that did.
        EXPECT_THAT(played, testing::ElementsAreArray(std::set<std::string>(each.clips.begin(), each.clips.end())))
            << NameOf(each.wish);
        // No mirroring is expected for a neutral request, and the pose may still have the scale of
        // an earlier case.
        if (each.direction == Direction::Neutral) continue;
        // The pets are drawn facing left; facing right is done by mirroring, with an x scale of
        // -1.
        EXPECT_EQ(pet->Skeleton()->Pose().scale.x, each.direction == Direction::Right ? -1 : 1);
    }
}

TEST_F(PetAnimationsTest, EachAnimationNameHasItsClip) {
    UnicornAnimations* pet = Make("Tall");
    // The clip cannot be derived from the enumerator: FaceTalk03 is "talk 2" and DanceStatic05 is
    // "dance spot 5".
    const std::pair<ZumbleAnimation, const char*> cases[] = {
        {ZumbleAnimation::DanceMove01, "dance walk 1"},   {ZumbleAnimation::DanceJump03, "dance jump 3"},
        {ZumbleAnimation::DanceStatic05, "dance spot 5"}, {ZumbleAnimation::BodyWalk02, "walk 2"},
        {ZumbleAnimation::FaceTalk03, "talk 2"},          {ZumbleAnimation::HairColorDefault, "hair red"}};
    for (const auto& [name, clip] : cases) EXPECT_EQ(pet->GetAnimation(name).name, clip) << NameOf(name);
}

TEST_F(PetAnimationsTest, SlowWalkIsPlayedAtHalfSpeed) {
    UnicornAnimations* pet = Make("Small");
    // A speed set earlier on the track must not carry over: the next walk gets 0.5 for "walk 3"
    // and 1 for the other clips.
    pet->SetTrackSpeed(AnimationTrack::Body, 3);
    // Walk picks its clip at random, so it is repeated to meet the slow one too.
    for (int i = 0; i < 50; i++) {
        const EntryRef entry = pet->PlayAnimation(Animations::Walk, true);
        EXPECT_EQ(entry->speed, entry->Name() == "walk 3" ? 0.5f : 1.f);
    }
}

TEST_F(PetAnimationsTest, WingsFollowTheBodysAnimation) {
    UnicornAnimations* pet = Make("Flying");
    pet->PlayAnimation(Animations::Pickup, true);
    EXPECT_EQ(Playing(pet, AnimationTrack::Wings), "wingUp");
    EXPECT_EQ(Playing(pet, AnimationTrack::Body), "pickup");
    pet->PlayAnimation(Animations::Run, true);
    EXPECT_EQ(Playing(pet, AnimationTrack::Wings), "wingIdleRun");
    // The wings must leave the running clip even though talking is not a body movement like those
    // before.
    pet->PlayAnimation(Animations::Talk, true);
    EXPECT_EQ(Playing(pet, AnimationTrack::Wings), "wingIdle");
}

TEST_F(PetAnimationsTest, ResettingAPetsAnimationsKeepsItsHairColour) {
    UnicornAnimations* pet = Make("Small");
    const int mane = pet->Skeleton()->Data().Slot("mane");
    // The hair colour has a track of its own, which is why it can outlive a reset of the main
    // tracks.
    pet->PlayAnimation(ZumbleAnimation::HairColorBlue, false, int(AnimationTrack::HairColor));
    Advance(0.5);
    // Shows that the colour has been applied. Without this, comparing the colour before and after
    // the reset would prove nothing.
    ASSERT_EQ(pet->Skeleton()->Pose().Drawing(mane), "paint");
    const Color blue = pet->Skeleton()->Pose().SlotColor(mane);
    int resets = 0;
    pet->OnResetTrack.Add([&] { resets++; });
    pet->ResetAllMainTracks();
    // One call of ResetAllMainTracks raises the event three times.
    EXPECT_EQ(resets, 3);
    EXPECT_EQ(pet->Skeleton()->Pose().Drawing(mane), "paint");
    EXPECT_EQ(pet->Skeleton()->Pose().SlotColor(mane), blue);
}

TEST_F(PetAnimationsTest, CallbackIsCalledEvenIfTheClipIsMissing) {
    UnicornAnimations* pet = Make("Small");
    int calls = 0;
    // A missing clip gives an entry that is already complete, not null, so the result can be used
    // without a check.
    EXPECT_TRUE(pet->PlayAnimation("somersault", true, 0)->IsComplete());
    pet->PlayAnimationCallback("somersault", [&] { calls++; });
    // The callback is never run inside the call that registers it; it follows within the next two
    // frames.
    EXPECT_EQ(calls, 0);
    Advance(1 / 60.0);
    Advance(1 / 60.0);
    EXPECT_EQ(calls, 1);
}

TEST_F(PetAnimationsTest, CallbackOfAPetsAnimationRunsEvenIfAnotherAnimationStarts) {
    // Both objects are used through the base class, so the same calls show the difference: a pet's
    // callback survives the start of another animation, a plain animator's is dropped.
    FigureAnimator* pet = Make("Small");
    FigureAnimator* thing = SceneObject::Make("thing")->Add<FigureAnimator>();
    std::vector<FigureAnimator*> called;
    for (FigureAnimator* each : {pet, thing}) {
        // The loop variable is captured by value because the callback runs after the loop has
        // ended.
        each->PlayAnimationCallback("somersault", [&, each] { called.push_back(each); });
        each->PlayAnimation("blink", false, 1);
    }
    Advance(0.1);
    EXPECT_EQ(called, std::vector{pet});
}

TEST_F(PetAnimationsTest, EndOfAnAnimationIsReportedEvenWhileThePetIsInvisible) {
    UnicornAnimations* pet = Make("Small");
    Advance(0.1);
    const EntryRef walk = pet->PlayAnimation("walk 1", true, 0);
    bool isOver = false;
    pet->PlayAnimationCallback(
        "happy 1", [&] { isOver = true; }, int(AnimationTrack::Face));
    Advance(0.5);
    EXPECT_NEAR(walk->Time(), 0.5, 0.05);
    // Far to the side of the camera's view. The short advance that follows lets the figure notice
    // this before its time is read.
    pet->Object()->SetPosition({100, 0, 0});
    Advance(0.1);
    const float stopped = walk->Time();
    Advance(1.2);
    // The walk is frozen while out of view, yet the end of "happy 1" is still reported, so code
    // waiting for it does not hang.
    EXPECT_EQ(walk->Time(), stopped);
    EXPECT_TRUE(isOver);
    pet->updateWhenInvisible = true;
    Advance(0.5);
    // The walk goes on from where it stopped; the hidden time is not made up.
    EXPECT_NEAR(walk->Time(), stopped + 0.5, 0.05);
}

TEST_F(PetAnimationsTest, PetIsAnimatedAtTheRequestedFrameRate) {
    UnicornAnimations* pet = Make("Small");
    pet->SetTargetFPS(30);
    // Lets the first poses pass before counting begins.
    Advance(0.1);
    int steps = 0;
    pet->Skeleton()->OnPosed.Add([&] { steps++; });
    Advance(1);
    EXPECT_NEAR(steps, 30, 1);
    pet->SetTargetFPS(-5);
    Advance(0.5);
    // The counter is not reset, so still being near 30 means that a negative rate stopped the
    // posing altogether.
    EXPECT_NEAR(steps, 30, 1);
}

TEST_F(PetAnimationsTest, PetsOfEveryTypeShowTheSkinForThatType) {
    const std::map<UnicornCategory, const char*> kinds = {
        {UnicornCategory::Small, "Small"}, {UnicornCategory::Tall, "Tall"}, {UnicornCategory::Flying, "Flying"}};
    for (int i = 0; i < UNICORN_TYPE_COUNT; i++) {
        const auto type = UnicornTypes(i);
        // None stands for no pet and has no body or skin to compare.
        if (type == UnicornTypes::None) continue;
        UnicornAnimations* pet = Make(kinds.at(AnimalData::GetUnicornCategoryFromUnicornType(type)));
        pet->Get<UnicornSkinController>()->SetSkin(type);
        Figure& figure = *pet->Skeleton();
        const int head = figure.Data().Slot("head");
        const auto skin = figure.Data().FindSkin(AnimalData::GetUnicornSkinNameByType(type));
        // An assertion, since the next check dereferences the skin.
        ASSERT_TRUE(skin) << NameOf(type);
        // Compares the drawing itself with the one in the type's skin, so a similar head from
        // another skin does not pass.
        EXPECT_EQ(figure.Pose().Shown(head), skin->Get(head, "head").get()) << NameOf(type);
        // No frame passes in this loop, so each pet is destroyed at once together with the parent
        // from Make.
        pet->Object()->Parent()->DestroyNow();
    }
}

// --- Choosing an animation by weight

TEST(WeightedAnimationsTest, HeavierAnimationsAreChosenMoreOften) {
    struct Case {
        std::vector<int> weights;
        std::vector<double> shares;
    };
    // The shares match a whole number drawn from 0 up to and including the total weight, taking
    // the first animation whose running sum reaches it. For {3, 1} the draws 0 to 3 give the first
    // and 4 the second, hence 0.8 and 0.2. For {0, 5} the draw 0 still picks the first, hence 1/6.
    const Case cases[] = {{{3, 1}, {0.8, 0.2}}, {{0, 5}, {1 / 6.0, 5 / 6.0}}, {{7}, {1}}, {{0, 0, 0}, {1, 0, 0}}};
    for (const Case& each : cases) {
        WeightedAnimations list;
        for (size_t i = 0; i < each.weights.size(); i++) list.anims.push_back({std::to_string(i), each.weights[i]});
        std::map<std::string, int> counts;
        // With 20000 draws the standard deviation of a share is below 0.004, so the margin of 0.02
        // is wide.
        for (int i = 0; i < 20000; i++) counts[list.GetRandom().name]++;
        for (size_t i = 0; i < each.shares.size(); i++)
            EXPECT_NEAR(counts[std::to_string(i)] / 20000.0, each.shares[i], 0.02);
    }
}

TEST(WeightedAnimationsTest, PetOnAToyPlaysOnlyAnimationsMarkedForToys) {
    WeightedAnimations list;
    // The third value marks whether an animation suits a toy; only "roll" is set to false.
    list.anims = {{"roll", 1, false}, {"a", 1}, {"b", 1}, {"c", 1}};
    std::map<std::string, int> counts;
    for (int i = 0; i < 20000; i++) counts[list.RandomInToyOnlyAnim().name]++;
    EXPECT_EQ(counts["roll"], 0);
    // The middle one of the three suitable animations is expected in half of the draws, not in a
    // third, so this choice is not uniform despite equal weights.
    EXPECT_NEAR(counts["b"] / 20000.0, 0.5, 0.02);
    list.anims.resize(1);
    // If none of the animations is suitable for a toy, an unsuitable one is played.
    EXPECT_EQ(list.RandomInToyOnlyAnim().name, "roll");
}

// --- Sparkles

TEST_F(PetAnimationsTest, EffectsRunDuringTheirAnimations) {
    Scene::Build(R"({"objects": [
        {"name": "glitter", "at": [50, 0, 0], "Particles": {"playWhenShown": false, "rate": 10},
         "UnicornParticleSystem": {"particles": "."}},
        {"name": "pet", "UnicornParticlesController": {"particles": [{"unicornType": "SmallStary", "animParticles": [
            {"psPrefab": "glitter", "particlesParent": "used", "particlesPos": [0, 2, 0], "anims": ["Dance"],
             "zumbleAnims": ["DanceMove01"], "transitionalAnims": ["BodySquat"]}]}], "gosToRemove": ["used", "unused"]},
         "children": [{"name": "used"}, {"name": "unused"}]}]})");
    auto* controller = Scene::Find<UnicornParticlesController>();
    // Init puts a copy of the glitter below "used" at the given offset. Of the objects listed in
    // gosToRemove, only the one without an effect goes away.
    controller->Init(UnicornTypes::SmallStary);
    const auto* effect = controller->Object()->GetInChildren<UnicornParticleSystem>();
    ASSERT_TRUE(effect);
    EXPECT_EQ(effect->Object()->LocalPosition(), Vector3(0, 2, 0));
    EXPECT_EQ(controller->Object()->Children().size(), 1u) << "the unused child object was not removed";

    const int body = int(AnimationTrack::Body), face = int(AnimationTrack::Face);
    // The parameter is generic because both Animations and ZumbleAnimation are passed. Each call
    // builds on the state left by the one before, so the order of the checks matters.
    const auto play = [&](auto animation, int track) {
        controller->PlayParticles(animation, true, Direction::Left, track);
        return effect->IsPlaying();
    };
    EXPECT_FALSE(play(Animations::Walk, body));
    EXPECT_TRUE(play(Animations::Dance, body));
    // Talk is not in the effect's lists, but it plays on the face track and so does not stop what
    // the body started.
    EXPECT_TRUE(play(Animations::Talk, face));
    EXPECT_FALSE(play(Animations::Walk, body));
    EXPECT_TRUE(play(ZumbleAnimation::DanceMove01, body));
    // BodySquat is listed as transitional, so the effect started by the dance move goes on through
    // it. BodyIdle01 is in none of the lists and ends it.
    EXPECT_TRUE(play(ZumbleAnimation::BodySquat, body));
    EXPECT_FALSE(play(ZumbleAnimation::BodyIdle01, body));
}

TEST_F(PetAnimationsTest, PetGlittersAgainAfterATrick) {
    UnicornAnimations* pet = Make("Small");
    pet->InitParticles(UnicornTypes::SmallStary);
    const auto glitters = [&](ZumbleAnimation animation, bool loop) {
        pet->PlayAnimation(animation, loop);
        // Long enough for old particles to fade and new ones to appear, since the result depends
        // on living particles and not on whether the effect is playing.
        Advance(4);
        // Looked up afresh each time, because InitParticles can change which effect the pet has,
        // or leave it with none.
        const auto* effect = pet->GetInChildren<UnicornParticleSystem>();
        return effect && !effect->particles->Living().empty();
    };
    EXPECT_TRUE(glitters(ZumbleAnimation::BodyIdle01, true));
    EXPECT_FALSE(glitters(ZumbleAnimation::BodyLookAround, false));
    EXPECT_TRUE(glitters(ZumbleAnimation::BodyIdle01, true));
    pet->InitParticles(UnicornTypes::SmallBlue);
    EXPECT_FALSE(glitters(ZumbleAnimation::BodyIdle01, true)) << "the pet has kept the glitter of its former type";
}

TEST_F(PetAnimationsTest, SpawnedParticleEffectDestroysItselfAfterPlaying) {
    Scene::Build(
        R"({"objects": [{"name": "trail", "UnicornParticleSystem": {"particles": "puff", "spawnParticles": true},
        "children": [{"name": "puff", "Particles": {"playWhenShown": false, "duration": 0.2, "rate": 50, "startLife": 0.3}}]}]})");
    auto* effect = Scene::Find<UnicornParticleSystem>();
    for (int i = 0; i < 3; i++) {
        effect->Play();
        Advance(0.1);
    }
    // Each Play spawns its own copy, so there are three copies and "puff" itself. The oldest copy
    // is 0.3 seconds old and lasts 0.5: 0.2 of emitting plus 0.3 of particle life.
    EXPECT_EQ(Scene::FindAll<Particles>().size(), 4u);
    // The copies are not placed below the effect's own object, which keeps just its "puff".
    EXPECT_EQ(effect->Object()->Children().size(), 1u);
    Advance(1);
    EXPECT_EQ(Scene::FindAll<Particles>().size(), 1u);
}

TEST_F(PetAnimationsTest, StoppingAnEffectShortensTheLifeOfItsParticles) {
    Scene::Build(R"({"objects": [{"name": "glitter", "UnicornParticleSystem":
        {"particles": ".", "decreaseLifetime": true, "lifetimeDecreaseRate": 0.5},
        "Particles": {"playWhenShown": false, "loop": true, "rate": 60, "startLife": 2}}]})");
    auto* effect = Scene::Find<UnicornParticleSystem>();
    effect->Play();
    Advance(0.4);
    const float left = effect->particles->Living().front().left;
    // The oldest particle began with 2 seconds and has lived for 0.4.
    EXPECT_NEAR(left, 1.6, 0.05);
    effect->Stop();
    // With a rate of 0.5 one Stop leaves a quarter of the remaining life, not half: about 1.6
    // seconds become 0.4.
    EXPECT_FLOAT_EQ(effect->particles->Living().front().left, left / 4);
}

}  // namespace
