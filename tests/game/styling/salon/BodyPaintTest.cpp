/*
 * Plays the body paint salon with touches on the jars, pattern bubbles, spray gun and shower, and
 * checks the bucket, the dial and the pet. Colour and pattern take separate ways: pouring changes
 * the mix, a bubble dropped on the slot sets the pattern, and spraying long enough puts both on
 * the pet and empties the slot. Most tests hold a tool slightly longer or shorter than it needs,
 * so their times depend on the salon's own durations. Enter has to come first, because the helpers
 * look up the running controller on each call.
 */
#include "engine/scene/Maths.h"
#include "game/styling/salon/paint/BodyPaintController.h"
#include "tests/game/styling/salon/SalonRun.h"

class BodyPaintTest : public SalonRun {
protected:
    static void Enter(UnicornTypes type = UnicornTypes::SmallBlue) { SalonRun::Enter(Scenes::BodyPaint, type); }
    static BodyPaintController& Studio() { return *BaseActivityController::Running<BodyPaintController>(); }
    static BodyPaintUnicorn& Pet() { return *Studio().CurrentUnicorn(); }
    static Color Mix() { return Studio().colorContainer->GetCurrentColor(); }
    static BodyPatterns InSlot() { return Studio().patternContainer->CurrentPattern(); }
    static Color Jar(const std::string& name) {
        return Aim::Find("Jars/" + name + "/Paint")->Get<Sprite>()->GetColor();
    }
    static bool IsHintSeen() { return Studio().patternContainer->hint->Object()->LocalScale().x > 0; }
    // Leaves out alpha; black and white are about 1.73 apart.
    static float Distance(Color a, Color b) { return glm::length(Vector3(a.r - b.r, a.g - b.g, a.b - b.b)); }

    // The jar needs 0.3 seconds to tip before paint flows, so that time is added and the argument
    // counts only the flow. Three seconds replace the whole mix, and 1.5 bring it halfway to the
    // new colour.
    void Pour(const std::string& jar, double seconds) {
        constexpr double TIPPING = 0.3;
        Press("Jars/" + jar);
        MoveTo(PlaceOf("Bucket") + Vector3(0.6f, 1.8f, 0), TIPPING + seconds);
        Lift();
    }
    void Drop(const std::string& pattern, Vector3 place) {
        Press("Patterns/" + pattern);
        MoveTo(place, 0.1);
        Lift();
    }
    void Choose(const std::string& pattern) { Drop(pattern, PlaceOf("Slot")); }
    // 3.1 seconds are just enough to paint. The pause afterwards lets the pet show its new
    // pattern, during which the gun cannot be dragged.
    void Spray() {
        Hold("Gun", 3.1);
        Advance(3.5);
    }
};

TEST_F(BodyPaintTest, PouringLongerAddsMoreOfAColour) {
    Enter();
    Pour("Red", 3.1);
    EXPECT_LT(Distance(Mix(), Jar("Red")), 0.001f);
    Pour("Blue", 1.5);
    EXPECT_LT(Distance(Mix(), Maths::Lerp(Jar("Red"), Jar("Blue"), 0.5f)), 0.03f);

    Press("Jars/Blue");
    // The jar is over the bucket for only 0.1 seconds, less than it needs to tip, and then spends
    // two seconds beside it, where it must stand upright.
    MoveTo(PlaceOf("Bucket"), 0.1);
    MoveTo({2, 0, 0}, 2);
    EXPECT_LT(Distance(Mix(), Maths::Lerp(Jar("Red"), Jar("Blue"), 0.5f)), 0.03f)
        << "paint must not flow while the jar is beside the bucket";
    EXPECT_NEAR(Aim::Find("Jars/Blue")->Up().y, 1, 0.001);
    Lift();
    // The 1.5 seconds from before and these 1.6 make 3.1, which completes the change to blue.
    Pour("Blue", 1.6);
    EXPECT_LT(Distance(Mix(), Jar("Blue")), 0.001f) << "pouring again must continue the mixing that was interrupted";
}

TEST_F(BodyPaintTest, SprayGunUsesOnePatternAtATime) {
    Enter();
    const Vector3 home = PlaceOf("Patterns/Hearts");
    Drop("Hearts", {3, 0, 0});
    EXPECT_EQ(InSlot(), BodyPatterns::Default);
    EXPECT_EQ(PlaceOf("Patterns/Hearts"), home);
    Choose("Hearts");
    // The slot holds one bubble, so the second sends the first back to its place.
    Choose("Stars");
    EXPECT_EQ(InSlot(), BodyPatterns::Stars);
    EXPECT_EQ(PlaceOf("Patterns/Hearts"), home);
    // Stars is taken out of the slot here, and dropping it elsewhere empties the dial.
    Drop("Stars", {3, 0, 0});
    EXPECT_EQ(InSlot(), BodyPatterns::Default);

    Choose("Hearts");
    Spray();
    EXPECT_EQ(InSlot(), BodyPatterns::Default);
    EXPECT_EQ(PlaceOf("Patterns/Hearts"), home);
    Choose("Cow");
    Drop("Hearts", {3, 0, 0});
    EXPECT_EQ(InSlot(), BodyPatterns::Cow) << "dropping an unused bubble must not empty the dial";
}

TEST_F(BodyPaintTest, HintShowsWhereToDropAPattern) {
    Enter();
    Press("Patterns/Cow");
    Advance(5);
    EXPECT_TRUE(IsHintSeen());
    // The hint stays away for 6.8 seconds after the release and is back by 7.3. Three seconds
    // later it has gone again.
    Lift(6.8);
    EXPECT_FALSE(IsHintSeen());
    Advance(0.5);
    EXPECT_TRUE(IsHintSeen());
    Advance(3);
    EXPECT_FALSE(IsHintSeen());
}

TEST_F(BodyPaintTest, PlayerWhoSpraysWithoutABodyPatternSeesAHint) {
    Enter();
    // With an empty dial the gun brings the hint within half a second, and the pet must not react
    // however long the gun is held.
    Press("Gun");
    Advance(0.5);
    EXPECT_TRUE(IsHintSeen());
    Advance(3);
    EXPECT_EQ(Pet().unicornAnimator->CurrentState(), BodyPaintCharacterState::Idle);
    EXPECT_FALSE(Pet().applyEffects->IsPlaying());
    Lift(4);
    EXPECT_TRUE(IsHintSeen());
    Choose("Cow");
    // Eight seconds are longer than the pause after which the hint would return if the dial were
    // empty.
    Advance(8);
    EXPECT_FALSE(IsHintSeen()) << "the dial asks for a pattern although it holds one";
    Spray();
    EXPECT_EQ(Pet().CurrentPattern(), BodyPatterns::Cow);
}

TEST_F(BodyPaintTest, EachPetKeepsItsPatternColour) {
    const std::pair<UnicornTypes, std::string> PETS[] = {{UnicornTypes::SmallBlue, "Red"},
                                                         {UnicornTypes::TallEmo, "Yellow"},
                                                         {UnicornTypes::PegasieAngel, "Green"},
                                                         {UnicornTypes::SmallMint, "Purple"}};
    for (const auto& [type, jar] : PETS) {
        Enter(type);
        Choose("Tiger");
        Spray();
        Pour(jar, 3.1);
        Spray();  // no pattern is selected now, so spraying changes only the colour
    }
    // After the restart, pattern and colour can only come from the save.
    Kill();
    for (const auto& [type, jar] : PETS) {
        SCOPED_TRACE(jar);
        Enter(type);
        EXPECT_TRUE(ShowsSkin(Pet(), "pattern", "dressUp/Pattern_Tiger"));
        EXPECT_LT(Distance(Pet().CurrentPatternColor(), Jar(jar)), 0.01f);
    }

    // The pet is now the last of the list, SmallMint. 2.3 seconds of water are too short to remove
    // the pattern, and 2.6 are enough. The finger is not lifted the second time, so the shower has
    // to end the drag itself.
    Hold("Shower", 2.3);
    EXPECT_EQ(Pet().CurrentPattern(), BodyPatterns::Tiger);
    Press("Shower");
    Advance(2.6);
    EXPECT_FALSE(Studio().shower->IsDragging());
    EXPECT_FALSE(Shown(Pet(), "pattern"));
    EXPECT_EQ(UnicornClothesSave::LoadSkinItems(UnicornTypes::SmallMint).patternInfo.pattern, BodyPatterns::Default);
    EXPECT_EQ(Errors(), 0);
}

TEST_F(BodyPaintTest, SprayStoppedTooEarlyPaintsNothing) {
    // Without a chosen unicorn the salon shows TallEmo.
    Enter(UnicornTypes::None);
    EXPECT_EQ(Pet().unicornSkin->CurrentUnicornType(), UnicornTypes::TallEmo);
    Choose("Peony");
    Hold("Gun", 2.9);
    // The gun is held for four seconds in all, but focus is lost after two, so the spraying must
    // not be completed. The unused pattern stays in the dial.
    Press("Gun");
    Advance(2);
    App::SetFocused(false);
    Advance(2);
    App::SetFocused(true);
    Lift();
    EXPECT_EQ(Pet().CurrentPattern(), BodyPatterns::Default);
    EXPECT_EQ(InSlot(), BodyPatterns::Peony);

    Choose("Cow");
    Hold("Gun", 3.1);
    EXPECT_EQ(Pet().CurrentPattern(), BodyPatterns::Cow);
    Press("Gun");
    EXPECT_FALSE(Studio().sprayHandle->IsDragging())
        << "the spray gun must not move while the pet shows its new pattern";
}

TEST_F(BodyPaintTest, ShowerHeadCannotBePulledTooFarAway) {
    Enter();
    const ShowerHoseV2& shower = *Studio().shower;
    const Vector3 home = shower.Object()->Position();
    Press("Shower");
    MoveTo({-5, -4, 0}, 4);
    EXPECT_TRUE(shower.IsDragging());
    // The finger goes far beyond the limits, and the head stops half the horizontal range to the
    // left and maxYDrag below its home.
    EXPECT_EQ(shower.Object()->Position(), home - Vector3(shower.horizontalDragRange / 2, shower.maxYDrag, 0));
    EXPECT_FLOAT_EQ(shower.steamParticleSettings.steamParticles->startSize.high,
                    shower.steamParticleSettings.targetMaxSize);
    // The head can be pulled down but never above its home.
    MoveTo({home.x, 4.9f, 0}, 0.1);
    EXPECT_EQ(shower.Object()->Position().y, home.y);
}
