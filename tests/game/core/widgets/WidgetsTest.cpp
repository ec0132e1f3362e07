// Small animated components: pulsing, blinking, filling.
#include "game/core/motion/IdleAnimations.h"
#include "game/core/motion/LerpAnimations.h"
#include "game/core/widgets/HintHand.h"
#include "game/core/widgets/Markers.h"
#include "game/core/widgets/ProgressBars.h"
#include "tests/TestRun.h"

namespace {

class WidgetsTest : public TestRun {
protected:
    template <class T>
    static T* Build(const std::string& components) {
        // The components are pasted in after the name, so the text must consist of JSON members
        // and has to include the component T that is looked up next.
        Scene::Build(R"({"name": "Thing", )" + components + "}");
        return Scene::Find<T>();
    }
    static float Scale() { return Scene::FindByName("Thing")->LocalScale().x; }
};

TEST_F(WidgetsTest, ColourBlinksAndReturnsToTheOriginal) {
    auto* lerp = Build<LerpColor>(R"("Sprite": {}, "LerpColor": {"sprite": "."})");
    const auto* sprite = Scene::Find<Sprite>();
    lerp->StartLerp();
    // By now the sprite has almost reached the blink colour, which has next to no green. After
    // 0.45 seconds in all it has to be exactly white again.
    Advance(0.2);
    EXPECT_LT(sprite->GetColor().g, 0.1);
    Advance(0.25);
    EXPECT_EQ(sprite->GetColor(), WHITE);
    EXPECT_EQ(lerp->lerpState, LerpState::Neutral);

    // A count of 0 means that the blinking has no end of its own: it still runs after 7.4 seconds.
    // EndLerp must stop it and restore the colour at once, whatever colour the sprite has at that
    // moment.
    lerp->lerpCount = 0;
    lerp->StartLerp();
    Advance(7.4);
    EXPECT_EQ(lerp->lerpState, LerpState::Lerp);
    lerp->EndLerp();
    EXPECT_EQ(sprite->GetColor(), WHITE);
}

TEST_F(WidgetsTest, ObjectGrowsOrShrinksToAGivenSize) {
    for (const float end : {0.f, 0.5f, 3.f}) {
        auto* lerp = Build<LerpScale>(R"("LerpScale": {"customSpeed": 0.2})");
        // The last argument is a delay. After 0.4 of the 0.5 seconds the size must still be
        // exactly 1.
        lerp->StartCustomlerp(Vector3(1), Vector3(end), 0.5f);
        Advance(0.4);
        EXPECT_EQ(Scale(), 1);
        Advance(4);
        EXPECT_NEAR(Scale(), end, 1e-4);
        EXPECT_EQ(lerp->lerpState, LerpState::Neutral) << end;
    }
}

TEST_F(WidgetsTest, ScaleAnimationCallsItsCompletionHandlerOnlyOnce) {
    // The state in the scene starts the animation without a call. The handler can still be added
    // after building, because the delay of 0.5 seconds has only begun.
    auto* lerp = Build<LerpScale>(
        R"("LerpScale": {"lerpState": "ScaleToCurve", "animationCurvePrefab": "@AnimationCurves", "delayTime": 0.5})");
    int completed = 0;
    lerp->onComplete.Add([&] { completed++; });
    Advance(0.4);
    EXPECT_EQ(Scale(), 0);
    Advance(2);
    EXPECT_NEAR(Scale(), 1, 1e-3);
    EXPECT_EQ(completed, 1);
    // Switching the component off after the end must neither reset the object nor leave a small
    // rest: the size has to be exactly 1.
    lerp->SetOn(false);
    EXPECT_EQ(Scale(), 1);
}

TEST_F(WidgetsTest, BarMovesSmoothlyToItsValue) {
    auto* bar = Build<GenericProgressBar>(
        R"("GenericProgressBar": {"mask": "Mask", "maskTargetLocalX": 4}, "children": [{"name": "Mask", "at": [1, 2]}])");
    const auto* mask = Scene::FindByName("Mask");
    // The mask starts at x = 1, which stands for an empty bar, and 4 stands for a full one. A
    // value of 0.5 gives 1 + 0.5 * 3 = 2.5, while 1.5 and -1 are cut to 1 and 0 and give the two
    // ends.
    for (const auto& [target, x] : {std::pair(0.5f, 2.5f), {1.5f, 4.f}, {-1.f, 1.f}}) {
        bar->SetFraction(target);
        Advance(2);
        EXPECT_NEAR(mask->LocalPosition().x, x, 1e-3);
    }
}

TEST_F(WidgetsTest, ParticlesPlayAtTheTipOfAFillingBar) {
    auto* bar = Build<ProgressBarWithParticles>(
        R"("ProgressBarWithParticles": {"targetPs": "Spray", "lerpFrom": "From", "lerpTo": "To"}, "children": [
            {"name": "Spray", "Particles": {"loop": true, "startLife": 0.1, "playWhenShown": false}},
            {"name": "From"}, {"name": "To", "at": [10, 0]}])");
    const auto* spray = Scene::Find<Particles>();
    // The tip lies between From and To in proportion to the value: 0.5 of the way from 0 to 10 is
    // 5.
    bar->SetValue(0.5f);
    Advance(0.4);
    EXPECT_TRUE(spray->IsPlaying());
    EXPECT_EQ(spray->Object()->LocalPosition().x, 5);
    Advance(0.4);
    // The particles loop, so they would not end by themselves. The bar has to stop them when it
    // arrives at its value.
    EXPECT_FALSE(spray->IsPlaying());
    bar->SetValue(0.8f);
    Advance(0.1);
    EXPECT_TRUE(spray->IsPlaying());
    // Emptying the bar must stop the particles soon, even though they were playing for the change
    // to 0.8 just before.
    bar->SetValue(0);
    Advance(0.2);
    EXPECT_FALSE(spray->IsPlaying());
}

TEST_F(WidgetsTest, ExclamationMarkAppearsPulsesAndDisappears) {
    auto* mark = Build<ExclamationMark>(R"("ExclamationMark": {"autoShow": true})");
    EXPECT_EQ(Scale(), 0);
    // The mark first grows from nothing and then pulses, so the size depends on the moment: about
    // 0.8 after one second and about 1 half a second later.
    Advance(1);
    EXPECT_NEAR(Scale(), 0.8, 0.05);
    Advance(0.5);
    EXPECT_NEAR(Scale(), 1, 0.05);
    // The mark must not vanish right away: after 0.9 seconds it is still larger than half, and
    // after 1.6 it is gone.
    mark->Hide(1);
    Advance(0.9);
    EXPECT_GT(Scale(), 0.5);
    Advance(0.7);
    EXPECT_EQ(Scale(), 0);
}

TEST_F(WidgetsTest, RemovedHighlightNeverReturns) {
    const auto show = [] { return Build<OneTimeHighlight>(R"("OneTimeHighlight": {"key": "DoorHighlight"})"); };
    show();
    Advance(0.1);
    ASSERT_TRUE(Scene::FindByName("Thing"));
    Scene::Find<OneTimeHighlight>()->RemoveHighlight();
    Advance(0.1);
    EXPECT_FALSE(Scene::FindByName("Thing"));
    // The object is built again with the same key, under which the removal was remembered. It has
    // to be gone without any time passing, so that the player doesn't see it flash up.
    show();
    EXPECT_FALSE(Scene::FindByName("Thing"));
}

TEST_F(WidgetsTest, HintHandTapsTheGivenNumberOfTimes) {
    Scene::Build(R"({"name": "Canvas", "Canvas": {}, "children": [
        {"name": "Play", "at": [300, 100], "Rectangle": {"size": [200, 200]}, "Image": {"picture": "Interface/Play"}},
        {"template": "Interface/HintHand"}]})");
    auto* hand = Scene::Find<HintHand>();
    int played = 0;
    // The handler is called once after the two taps, between 1.5 and 1.7 seconds, and not once for
    // each tap.
    hand->ShowHintTapping(Scene::FindByName("Play"), 2, [&] { played++; });
    Advance(1.5);
    EXPECT_EQ(hand->skeletonGraphics->Tracks().Current(0)->Name(), "handTap");
    EXPECT_EQ(played, 0);
    Advance(0.2);
    EXPECT_EQ(played, 1);
    hand->Disappear(0.2f);
    Advance(0.3);
    EXPECT_EQ(hand->Object()->LocalScale().x, 0);
}

TEST_F(WidgetsTest, ObjectsShakeOneAtATime) {
    Build<RandomItemShake>(R"("RandomItemShake": {"minTime": 0.1, "maxTime": 0.2, "amount": 5, "speed": 30,
        "objList": ["a", "b", "c"]}, "children": [{"name": "a", "at": [-9, 1], "Rectangle": {}},
        {"name": "b", "at": [9, 1], "Rectangle": {}}, {"name": "c", "at": [20, 1], "Rectangle": {}}])");
    for (int i = 0; i < 20; i++) {
        Advance(0.1);
        int resting = 0;
        for (const auto& [name, x] : {std::pair("a", -9.f), {"b", 9.f}, {"c", 20.f}})
            resting += Scene::FindByName(name)->LocalPosition().x == x;
        // Two objects must be at exactly their starting x at each of the 20 looks, so one is
        // always shaking. An object that did not return exactly to its place after its turn would
        // be missing from the count from then on.
        EXPECT_EQ(resting, 2);
    }
}

}  // namespace
