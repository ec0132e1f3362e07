// Notifications about contacts, for solid (3D) and for flat (2D) bodies.
#include <gmock/gmock.h>

#include "tests/engine/physics/PhysicsTest.h"

namespace {

// Places two balls or more against each other and counts the notifications that reach the Listener
// on each object. The tests run once with flat and once with solid bodies, chosen by the parameter
// behind IsFlat. ShouldMeet holds the rule for which pairs notify each other, and AllCases
// supplies the combinations to test it with. The expected counts build on one pattern: a contact
// gives one begin or enter in its first step, one stay in each later step, and one end or leave,
// so five steps of touching give 1 + 4 = 5 notifications.
struct Case {
    Moving one;
    bool isOneTrigger;
    Moving other;
    bool isOtherTrigger;
};

// A trigger needs one partner with a body, and a kinematic one is enough. Two solid shapes need a
// dynamic body, because otherwise neither could be pushed.
bool ShouldMeet(const Case& c) {
    if (c.isOneTrigger || c.isOtherTrigger) return c.one != Moving::Static || c.other != Moving::Static;
    return c.one == Moving::Dynamic || c.other == Moving::Dynamic;
}

// Three kinds of body and two trigger states on either side give 3 * 3 * 2 * 2 = 36 cases. Both
// orders of an unequal pair are included, so the result must not depend on which object was
// created first.
std::vector<Case> AllCases() {
    std::vector<Case> cases;
    for (Moving one : {Moving::Static, Moving::Kinematic, Moving::Dynamic})
        for (Moving other : {Moving::Static, Moving::Kinematic, Moving::Dynamic})
            for (bool isOneTrigger : {false, true})
                for (bool isOtherTrigger : {false, true}) cases.push_back({one, isOneTrigger, other, isOtherTrigger});
    return cases;
}

}  // namespace

class Contacts : public PhysicsTest, public testing::WithParamInterface<bool> {
protected:
    bool IsFlat() const { return GetParam(); }
};

INSTANTIATE_TEST_SUITE_P(InBothWorlds, Contacts, testing::Bool(),
                         [](const auto& info) { return info.param ? "Flat" : "Solid"; });

TEST_P(Contacts, TouchingObjectsAreBothNotifiedWhenContactBeginsAndEnds) {
    for (const Case& c : AllCases())
        for (const char* parting : {"moved away", "switched off", "destroyed"}) {
            SCOPED_TRACE(testing::Message()
                         << "body of kind " << int(c.one) << ", trigger " << c.isOneTrigger << ", meets kind "
                         << int(c.other) << ", trigger " << c.isOtherTrigger << "; then " << parting);
            SceneObject* one = MakeBall("One", IsFlat(), c.one, c.isOneTrigger, {0, 0, 0});
            // The balls overlap by only 0.002. That is enough to touch in the first step, and too
            // little for dynamic bodies to be pushed out of contact during the five steps.
            SceneObject* other = MakeBall("Other", IsFlat(), c.other, c.isOtherTrigger, {0.998f, 0, 0});
            const bool isTrigger = c.isOneTrigger || c.isOtherTrigger;
            // Kept as 0 or 1 so that the expected counts can be multiplied by it. Pairs that
            // should not meet must then hear nothing.
            const int meets = ShouldMeet(c);
            Steps(5);
            EXPECT_EQ(Ear(one).Heard(isTrigger ? "enter Other" : "begin Other"), meets);
            EXPECT_EQ(Ear(other).Heard(isTrigger ? "enter One" : "begin One"), meets);
            EXPECT_EQ(Ear(one).Heard(isTrigger ? "stay inside Other" : "stay Other"), 4 * meets);
            EXPECT_EQ(Ear(one).HeardAnything(), 5 * meets);
            if (meets) {
                // The normal points from the other object towards the listener's own: the other
                // ball is on the right, so x is -1.
                EXPECT_NEAR(Ear(one).normal.x, -1, 0.01);
            }

            const bool isDestroyed = parting == std::string("destroyed");
            if (isDestroyed) other->Destroy();
            if (parting == std::string("switched off")) other->Get<Collider>()->SetOn(false);
            if (parting == std::string("moved away")) other->SetPosition({9, 0, 0});
            Steps(3);
            // The survivor gets no end or leave from an object that was destroyed, so its total
            // stays at 5. After the other two ways of parting it is 6.
            EXPECT_EQ(Ear(one).Heard(isTrigger ? "leave Other" : "end Other"), isDestroyed ? 0 : meets);
            EXPECT_EQ(Ear(one).HeardAnything(), (isDestroyed ? 5 : 6) * meets);
            one->DestroyNow();
            // The other object is gone in this case, so its pointer must not be used below.
            if (isDestroyed) continue;
            EXPECT_EQ(Ear(other).HeardAnything(), 6 * meets);
            other->DestroyNow();
        }
}

TEST_P(Contacts, ChangingAShapeUpdatesItsContacts) {
    SceneObject* pet = MakeBall("Pet", IsFlat(), Moving::Dynamic, false, {0, 0, 0});
    SceneObject* friendly = MakeBall("Friend", IsFlat(), Moving::Dynamic, false, {0.998f, 0, 0});
    const Listener& ear = Ear(pet);
    Steps(2);
    // The friend is still dynamic, so the contact has to go on. It ends only when the friend
    // becomes kinematic too.
    pet->Get<MovingBody>()->SetKinematic(true);
    Steps(1);
    EXPECT_EQ(ear.Heard("end Friend"), 0) << "the contact has ended, though one of the two bodies can still be pushed";
    friendly->Get<MovingBody>()->SetKinematic(true);
    Steps(2);
    EXPECT_EQ(ear.Heard("end Friend"), 1) << "the contact has not ended, though both bodies are kinematic";

    pet->Get<Collider>()->trigger = true;
    Steps(2);
    EXPECT_EQ(ear.Heard("enter Friend"), 1);
    friendly->Get<Collider>()->SetOn(false);
    Steps(2);
    EXPECT_EQ(ear.Heard("leave Friend"), 1);
    friendly->Get<Collider>()->SetOn(true);
    // The friend must be dynamic again before the trigger is switched back to solid, since two
    // kinematic bodies would give no begin at the end of this test.
    friendly->Get<MovingBody>()->SetKinematic(false);
    Steps(2);
    EXPECT_EQ(ear.Heard("enter Friend"), 2) << "a shape that was switched on inside a trigger was not reported";
    // A single step has to report both the leave of the trigger and the begin of the solid
    // contact.
    pet->Get<Collider>()->trigger = false;
    Steps(1);
    EXPECT_EQ(ear.Heard("leave Friend"), 2);
    EXPECT_EQ(ear.Heard("begin Friend"), 2);
}

TEST_P(Contacts, SmallChangesOfAShapeDoNotRestartItsContact) {
    SceneObject* pet = MakeBall("Pet", IsFlat(), Moving::Dynamic, false, {0, 0, 0});
    SceneObject* toy = MakeBall("Toy", IsFlat(), Moving::Static, false, {0.998f, 0, 0});
    Collider* shape = pet->Get<Collider>();
    for (int i = 0; i < 100; i++) {
        const float scale = 1 + 0.002f * float(i % 10);
        pet->SetLocalScale(scale);
        // Keeps the pet's right edge at 0.498, exactly where the toy begins, whatever the scale.
        // At scale 1.01 the center is at -0.007 and the edge at -0.007 + 0.505 = 0.498.
        pet->SetPosition({0.998f - 0.5f - 0.5f * scale, 0, 0});
        pet->Get<MovingBody>()->frozenTurn = ALL_AXES;
        shape->surface = {.friction = 0.2f};
        shape->SetOn(false);
        // The query runs while the shape is off. Even so, the contact must survive, because the
        // shape is on again before the next step.
        TouchShape::FindInBox({0, 0}, {1, 1});
        shape->SetOn(true);
        Steps(1);
    }
    EXPECT_EQ(Ear(pet).Heard("begin Toy"), 1);
    EXPECT_EQ(Ear(pet).Heard("stay Toy"), 99);
    EXPECT_EQ(Ear(toy).Heard("end Pet"), 0);
}

TEST_P(Contacts, ContactOfAChildIsNotReportedToItsParent) {
    SceneObject* pet = MakeBall("Pet", IsFlat(), Moving::Kinematic, false, {0, 0, 0});
    SceneObject* magnet = MakeBall("Magnet", IsFlat(), Moving::Static, true, {0, 0, 0});
    magnet->SetParent(pet);
    // The magnet's radius becomes 5, so it reaches the coin at 3 while the pet's own shape does
    // not. The magnet has no body of its own and meets the coin through the pet's kinematic one.
    magnet->SetLocalScale(10);
    SceneObject* coin = MakeBall("Coin", IsFlat(), Moving::Static, true, {3, 0, 0});
    Steps(2);
    EXPECT_EQ(Ear(magnet).Heard("enter Coin"), 1);
    EXPECT_EQ(Ear(coin).Heard("enter Magnet"), 1);
    EXPECT_EQ(Ear(pet).HeardAnything(), 0) << "the pet was notified of its magnet's contacts";
}

TEST_P(Contacts, HandlerSeesWhatAnEarlierHandlerHasChanged) {
    SceneObject* pet = MakeBall("Pet", IsFlat(), Moving::Dynamic, false, {0, 0, 0});
    SceneObject* swing = MakeBall("Swing", IsFlat(), Moving::Static, true, {0.9f, 0, 0});
    SceneObject* slide = MakeBall("Slide", IsFlat(), Moving::Static, true, {-0.9f, 0, 0});
    int seated = 0, refused = 0;
    // Both toys touch the pet in the same step. The first call seats the pet and switches its
    // shape off; the second is still delivered, but must already see the kinematic body and
    // refuse.
    const auto seat = [&](const Contact& contact) {
        MovingBody* body = contact.other.Holder();
        if (body->IsKinematic()) return void(refused++);
        seated++;
        body->SetKinematic(true);
        contact.other.SetOn(false);
        contact.other.Object()->SetParent(contact.own.Object());
    };
    Ear(swing).then = Ear(slide).then = seat;
    Steps(5);
    EXPECT_EQ(seated, 1);
    EXPECT_EQ(refused, 1);
    EXPECT_EQ(pet->Parent(), swing) << "the pet must join the toy that was created first";
}

TEST_P(Contacts, PetIsNotifiedWhenHitByABallThatDestroysItself) {
    SceneObject* ball = MakeBall("Ball", IsFlat(), Moving::Dynamic, false, {0, 0, 0});
    SceneObject* pet = MakeBall("Pet", IsFlat(), Moving::Kinematic, true, {0.9f, 0, 0});
    SceneObject* floor = MakeBall("Floor", IsFlat(), Moving::Static, true, {-0.9f, 0, 0});
    Listener& heardByBall = Ear(ball);
    int ends = 0;
    // The ball overlaps two triggers at once and asks to be destroyed at the first. It must hear
    // of no second contact, yet both of the others must still be told about the ball.
    heardByBall.then = [&](const Contact& contact) {
        ends++;
        contact.own.Object()->Destroy();
    };
    Steps(1);
    EXPECT_EQ(ends, 1) << "a destroyed ball was notified of another contact";
    Steps(3);
    EXPECT_EQ(Ear(pet).Heard("enter Ball"), 1);
    EXPECT_EQ(Ear(floor).Heard("enter Ball"), 1);
    EXPECT_EQ(Ear(floor).HeardAnything(), 1);
}

TEST_P(Contacts, ShapesThatIgnoreEachOtherPassThrough) {
    SceneObject* pet = MakeBall("Pet", IsFlat(), Moving::Dynamic, false, {0, 0, 0});
    SceneObject* wall = MakeBall("Wall", IsFlat(), Moving::Static, false, {1.5f, 0, 0});
    pet->Get<Collider>()->Ignore(pet->Get<Collider>());  // ignoring itself has no effect
    pet->Get<Collider>()->Ignore(wall->Get<Collider>());
    // The ignored pair has to be remembered while the shape is off and on again.
    wall->Get<Collider>()->SetOn(false);
    wall->Get<Collider>()->SetOn(true);
    pet->Get<MovingBody>()->SetVelocity({2, 0, 0});
    Steps(50);
    // The pet travels 2 units in 50 steps and stops inside the wall's space, so the contact can
    // begin as soon as the wall is no longer ignored.
    EXPECT_NEAR(pet->Position().x, 2, 0.1);
    EXPECT_EQ(Ear(pet).HeardAnything(), 0);

    pet->Get<Collider>()->Ignore(wall->Get<Collider>(), false);
    Steps(1);
    EXPECT_EQ(Ear(pet).Heard("begin Wall"), 1);

    pet->SetLayer(3);
    wall->SetLayer(4);
    // The layers are given in the opposite order to the query below, which shows that the rule
    // applies both ways.
    Physics::IgnoreLayers(4, 3);
    Steps(1);
    EXPECT_EQ(Ear(pet).Heard("end Wall"), 1);
    Scene::Build("{}");
    EXPECT_FALSE(Physics::LayersIgnoreEachOther(3, 4))
        << "a new scene must not ignore the layers that the last scene ignored";
}

TEST_P(Contacts, ReportedContactSpeedIsTheOneBeforeTheImpact) {
    SceneObject* ball = MakeBall("Ball", IsFlat(), Moving::Dynamic, false, {0, 0, 0});
    MakeBall("Wall", IsFlat(), Moving::Static, false, {3, 0, 0});
    ball->Get<MovingBody>()->SetVelocity({6, 0, 0});
    ball->Get<MovingBody>()->angularDrag = 0;
    ball->Get<Collider>()->surface.bounce = 0.5f;
    // The gap of 2 units takes 17 steps at 0.12 per step, which leaves time to see the rebound.
    // The first entry in speeds comes from the begin, so it must hold 6 and not the 3 that remains
    // after the bounce.
    Steps(25);
    ASSERT_EQ(Ear(ball).Heard("begin Wall"), 1);
    EXPECT_NEAR(Ear(ball).speeds[0], 6, 0.01);
    EXPECT_NEAR(ball->Get<MovingBody>()->Velocity().x, -3, 0.05);
}
