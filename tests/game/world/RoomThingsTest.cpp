// How the room treats its "things" (toys, doors and machines), and how these release the pets that they hold.
#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/system/Log.h"
#include "game/pets/MachinePod.h"
#include "game/world/World.h"
#include "game/world/toys/ToyBase.h"
#include "tests/game/FurnishedRoom.h"

// Records the calls that it receives from the room.
class Witness : public Component, public IRoomThing {
public:
    ThingKind kind = ThingKind::Other;
    bool takes = false, holdsCamera = false;
    // While this is empty, the object makes no demand on the width of the room.
    std::optional<Vector2> reach;
    // Shared by all witnesses, so that one text shows the order in which they were asked.
    static inline PerRun<std::string> asked{""};

    ThingKind Kind() const override { return kind; }
    std::optional<Vector2> Reach() const override { return reach; }
    bool HoldsCamera() const override { return holdsCamera; }
    // Reacts only to the shape named "Spot". The kind is recorded before the answer is given, so
    // refusals show up in the text too.
    bool TakeDropped(BaseAnimalBehaviour&, SceneObject& hit) override {
        if (hit.Name() != "Spot") return false;
        *asked += std::string(NameOf(kind)) + " ";
        return takes;
    }
};

// Both pets are in the room. Most tests act on `pet`; the other one serves to cover the bed.
class RoomThingsTest : public FurnishedRoom {
protected:
    RoomThingsTest() {
        Own(UnicornTypes::SmallBlue);
        Own(UnicornTypes::TallEmo);
        EnterWithToys();
        pet = AnimalController::FindAnimalByType(UnicornTypes::SmallBlue);
    }
    static Witness& Add(ThingKind kind) {
        auto* thing = SceneObject::Make("Thing")->Add<Witness>();
        thing->kind = kind;
        return *thing;
    }
    // Overwrites the touch position with a place in the world, so no camera conversion is
    // involved. The pet itself isn't moved.
    void DropAt(Vector3 place) {
        auto touch = std::make_shared<VemraTouch>(Vector2(0), Camera::Main());
        touch->pos = place;
        BaseRoomController::TryInteractWithReleasedAnimal(pet, touch);
    }
    // The object serves as its own `podSnap`, so moving the pod moves the point to which the pet
    // is attached.
    static MachinePod& MakePod() {
        SceneObject* object = SceneObject::Make("Pod");
        object->SetPosition({0, 3, 3});
        auto* pod = object->Add<MachinePod>();
        pod->boxCol = object->Add<TouchBox>();
        pod->podSnap = object;
        return *pod;
    }

    Ref<BaseAnimalBehaviour> pet;
};

TEST_F(RoomThingsTest, DroppedPetIsOfferedToRoomObjectsInAFixedOrder) {
    SceneObject* spot = SceneObject::Make("Spot");
    spot->SetPosition({0, 30, 0});
    spot->Add<TouchBox>();
    // The witnesses are added in a different order from the expected one. The door accepts the
    // pet, so the fairy is never asked, and the hidden portal is passed over.
    Add(ThingKind::Fairy);
    Add(ThingKind::Door).takes = true;
    Add(ThingKind::Portal).Object()->Hide();
    Add(ThingKind::MatchingMachine);
    DropAt(spot->Position());
    EXPECT_EQ(*Witness::asked, "MatchingMachine Door ");
}

TEST_F(RoomThingsTest, LogExplainsWhyNoObjectTookADroppedPet) {
    App::Start("", true);
    SceneObject* spot = SceneObject::Make("Spot");
    spot->SetPosition({0, 30, 0});
    spot->Add<TouchBox>();
    Add(ThingKind::Door).Object()->SetName("Witness");
    std::string logged;
    // The listener writes to a local string, so it has to be removed before the test ends.
    const int listener = Log::Listen([&](const LogLine& line) { logged += line.text + "\n"; });
    // The first drop hits the spot but finds no taker. The second is 10 units higher and hits
    // nothing, which gives the other message.
    DropAt({0, 30, 0});
    DropAt({0, 40, 0});
    Advance(0.1);
    Log::StopListening(listener);
    EXPECT_THAT(logged, testing::ContainsRegex(
                            "Touch shapes at this position: Spot. Objects that could have taken it: .*Witness"));
    EXPECT_THAT(logged, testing::HasSubstr("There is no touch shape at this position."));
}

TEST_F(RoomThingsTest, PlayerCanDropAPetOnABedHiddenByAnotherPet) {
    const Vector3 bed = Scene::Find<BedBehaviour>()->Object()->Position() + Vector3(0, 1, 0);
    // The other pet stands at depth 0 at the bed's x, with its feet one unit below the drop point.
    AnimalController::FindAnimalByType(UnicornTypes::TallEmo)->SetPosition({bed.x, bed.y - 1, 0});
    DropAt(bed);
    EXPECT_EQ(pet->State(), AnimalState::InBed);
}

TEST_F(RoomThingsTest, RoomObjectCanWidenTheRoomAndLockTheCamera) {
    Witness& thing = Add(ThingKind::Portal);
    thing.reach = Vector2(58, 60);
    World::Instance()->ExtendRoom();
    // The room ends 6 units beyond the far end of the reach: 60 + 6 = 66.
    EXPECT_EQ(World::RoomWidthRight(), 66);

    // The lock is tried first, while the camera hasn't yet been to x 40. Once it is lifted, the
    // same request has to succeed.
    for (const bool holds : {true, false}) {
        thing.holdsCamera = holds;
        World::Instance()->SetCameraX(40, true);
        Advance(0.1);
        EXPECT_EQ(Camera::Main()->Object()->Position().x > 39, !holds);
    }
}

TEST_F(RoomThingsTest, PetThatLeavesAMachineWalksAgain) {
    // Four ways to end the stay: two start from the pet and two from the machine, which is hidden
    // or destroyed.
    const std::function<void(MachinePod&)> endings[] = {
        [&](MachinePod&) { pet->RemoveFromPod(); },
        [&](MachinePod&) { pet->Free(); },
        [](MachinePod& pod) { pod.Object()->Hide(); },
        [](MachinePod& pod) { pod.Object()->Destroy(); },
    };
    for (const auto& end : endings) {
        SCOPED_TRACE(testing::Message() << "ending at index " << &end - endings);
        // A Ref and not a plain pointer, because the last ending destroys the pod and the check at
        // the end of the loop has to notice that.
        const Ref<MachinePod> pod = &MakePod();
        // Collider, size and angle are put out of order on purpose here and below. Each ending has
        // to restore them.
        pod->boxCol->SetOn(false);
        pet->PutInsidePod(pod);
        pet->Object()->SetLocalScale(0.3f);
        pet->Object()->SetAngles({0, 0, 90});
        pet->touchableCollider->SetOn(false);
        pod->Object()->SetPosition({1, 3, 0});
        Advance(0.2);
        // The pod was moved after the pet went in, so this shows that the pet follows it.
        EXPECT_EQ(pet->Position(), Vector3(1, 3, 0));

        end(*pod);
        EXPECT_TRUE(Within(5, [&] { return IsWalkingOnFloor(*pet); }));
        EXPECT_FALSE(pet->Holder());
        EXPECT_TRUE(pet->touchableCollider->IsOn());
        EXPECT_NEAR(pet->Object()->Scale().y, AnimalController::SceneScaleMultiplier(), 0.01f);
        EXPECT_NEAR(pet->Object()->Angles().z, 0, 0.01f);
        // A destroyed pod has no collider left to check.
        EXPECT_TRUE(!pod || pod->boxCol->IsOn());
    }
}

TEST_F(RoomThingsTest, PetNeededElsewhereIsReleasedFromBedsAndToys) {
    auto* bed = Scene::Find<BedBehaviour>();
    ASSERT_TRUE(bed->TakeIn(pet, true));
    Advance(3);
    // No time passes before the checks, so the seat has to be free and the pet awake and on the
    // floor at once.
    pet->Free();
    EXPECT_TRUE(bed->IsSeatEmpty(0));
    EXPECT_FALSE(pet->IsSleeping());
    EXPECT_TRUE(IsWalkingOnFloor(*pet));

    auto* toy = Scene::Find<ToyBase>();
    ASSERT_TRUE(toy->EquipToy(pet));
    Advance(0.3);
    // Taking control has to empty the toy as well, and it keeps the pet from wandering into
    // another one.
    pet->TakeManualControl();
    EXPECT_EQ(toy->State(), ToyState::Empty);
    EXPECT_FALSE(pet->CanWanderIn());
}

TEST_F(RoomThingsTest, MissingRequiredReferenceIsReported) {
    try {
        // "boxCol" refers to the object itself, while "podSnap" is left out. The error has to name
        // the path to the component and the missing field.
        Scene::Build(R"({"name": "Seat", "TouchBox": {}, "MachinePod": {"boxCol": "."}})");
        ADD_FAILURE();
    } catch (const ContentError& error) {
        EXPECT_STREQ(error.what(), "scene > Seat > MachinePod: \"podSnap\" must be set");
    }
}
