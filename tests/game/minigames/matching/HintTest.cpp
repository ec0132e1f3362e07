// The thought bubble over the matching machine: which missing pet it suggests, how long it stays, and what a tap on it
// does.
#include "game/minigames/matching/MatchingScheme.h"
#include "game/world/toys/ToySwing.h"
#include "tests/game/minigames/matching/MachineRoom.h"

using MatchingHintTest = MachineRoom;

TEST_F(MatchingHintTest, HintPrefersANewPetWhoseParentsThePlayerAlreadyHas) {
    using enum AnimalLifeTypes;
    // `EnterWith` adds SmallBlue to each family. In the fourth case the parents of TallPurple are
    // present too, but SmallPinky is still an egg while SmallFiery has hatched, so TallFiery wins
    // despite its later place in the recipes. Once all three are adults, the order of the recipes
    // decides and the mood changes to idle.
    const struct {
        std::vector<Owned> family;
        UnicornTypes child;
        bool isOptional;
        std::string mood;
    } cases[] = {
        {{}, SmallMint, true, "wondering"},
        {{{SmallChonky, Egg}}, SmallMint, false, "wondering"},
        // The bubble suggests TallFiery, since the player has both of its parents, even if only as eggs. Of SmallMint's
        // parents, the player has only one.
        {{{TallEmo, Egg}, {SmallFiery, Egg}}, TallFiery, false, "wondering"},
        {{{TallEmo}, {SmallFiery, Newborn}, {SmallPinky, Egg}}, TallFiery, false, "wondering"},
        // The player could get TallPurple or TallFiery. The bubble suggests TallPurple, which is first in
        // data/Recipes.json.
        {{{TallEmo}, {SmallFiery}, {SmallPinky}}, TallPurple, false, "idle"},
        {{{TallEmo}, {SmallFiery}, {SmallPinky}, {TallPurple, Egg}}, TallFiery, false, "idle"},
        {{{SmallChonky}, {SmallMint, Egg}}, SmallRosy, true, "idle"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::Message() << "case at index " << &each - cases);
        // The player must lose the pets of the previous case first, because they would change
        // which child is suggested.
        BecomeSomebodyElse();
        EnterWith(each.family);
        EXPECT_EQ(Hinted(), each.child);
        EXPECT_EQ(hint->Type() == PopupType::OptionalHint, each.isOptional);
        EXPECT_EQ(Mood(), each.mood);
    }

    // Once the player owns the child of every recipe, there is nothing left to suggest, and even a
    // press on the start button opens no bubble.
    for (const MatchingData& recipe : machine->hintData->hintData) Own(recipe.result->unicornType);
    PressStart();
    Advance(1);
    EXPECT_EQ(hint->State(), PopupState::Inactive);
}

TEST_F(MatchingHintTest, HintThatWasNotRequestedClosesAutomatically) {
    EnterWith({});
    // The unrequested hint is still open after 8.5 s and gone after 10 s.
    Advance(8.5);
    EXPECT_EQ(Hinted(), SmallMint);
    Advance(1.5);
    EXPECT_EQ(Hinted(), None);

    Own(SmallChonky);
    // Pressing start without two seated pets requests the hint. It then outlasts the 10 s after
    // which an unrequested one is gone, and stays until the player closes it.
    PressStart();
    Advance(12);
    EXPECT_EQ(Hinted(), SmallMint);
    Tap(PlaceOf("Hint/Close"));
    // Leaves time for the bubble to shrink to nothing.
    Advance(0.6);
    EXPECT_EQ(hint->Object()->LocalScale(), Vector3(0));
}

// The hint scrolls with the room, so its close button must be below the back button on the screen.
TEST_F(MatchingHintTest, BackButtonNeverCoversTheHintsCloseButton) {
    EnterWith({{SmallChonky}});
    Advance(1);
    // Screen y grows upwards here: the top edge of the close button, `close.y + close.height`, may
    // not be higher than the bottom edge of the back button. Only y is compared, so the other
    // coordinates can be zero.
    const Rect back = Scene::FindByName("Interface")->Child("Back")->Get<Rectangle>()->Bounds();
    const Rect close = machine->Object()->Child("Hint/Close/Picture")->Get<Sprite>()->Bounds();
    EXPECT_LE(Camera::Main()->ToScreen({0, close.y + close.height, 0}).y, back.y);
}

TEST_F(MatchingHintTest, HintIsUpdatedWhenAPetArrivesOrGrowsUp) {
    const auto chonky = UnicornSpawnData::Find(SmallChonky);
    EnterWith({});
    // The hint shows a pet that the player doesn't have. Such a hint closes when a new pet arrives, unless the new pet
    // changes the hint.
    AnimalController::SpawnAnimal(TallCandy_IAP, false);
    Advance(0.05);
    EXPECT_EQ(Hinted(), None);
    // After the hint has closed, these two notifications about pets must bring it back within a
    // second.
    BaseRoomController::PetHasGrownUp(Pet(SmallBlue));
    AnimalController::OnNewAnimalAdded();
    Advance(1);
    EXPECT_EQ(Hinted(), SmallMint);

    // SmallChonky is a parent of the suggested SmallMint, so its arrival updates the open bubble
    // instead of closing it. It arrives as an egg, and the second picture shows that egg.
    AnimalController::SpawnAnimal(SmallChonky, false);
    Advance(1);
    EXPECT_EQ(Hinted(), SmallMint);
    EXPECT_EQ(hint->hintObject->animal2->Picture(), chonky->Egg());
    // Growing up must replace the picture at once, without `Advance` and without closing the
    // bubble. With both parents adult, the machine also stops wondering.
    BaseRoomController::PetHasGrownUp(*Spawn(SmallChonky));
    EXPECT_EQ(hint->State(), PopupState::Active);
    EXPECT_EQ(hint->hintObject->animal2->Picture(), chonky->GrownUp());
    EXPECT_EQ(Mood(), "idle");
}

TEST_F(MatchingHintTest, NextHintAppearsTenSecondsAfterTheMachineHasMadeAnEgg) {
    EnterWith({{SmallChonky}, {SmallPinky}});
    SeatBoth(SmallBlue, SmallChonky);
    PressStart();
    // Matching takes 2 s and the pause 10 s, so the next hint is due at about 12 s. At 11.5 s the
    // bubble still has no size, and at 12.7 s it is open.
    Advance(2 + 9.5);
    EXPECT_EQ(hint->Object()->LocalScale(), Vector3(0));
    Advance(1.2);
    EXPECT_EQ(Hinted(), SmallRosy);
}

TEST_F(MatchingHintTest, TappingAPetInTheHintCallsItIntoTheMachine) {
    SavedData::SetInt("SortedItemUnlocked0", 1);
    EnterWith({{SmallChonky}});
    ToyBase* swing = Scene::Find<ToySwing>();
    ASSERT_TRUE(Seat(Pet(SmallBlue), *swing));
    // so that the back button doesn't cover the hint
    CameraMovement::SetPosition(machine->Object()->Position().x, true);
    // SmallChonky takes the seat that the hint gives to SmallBlue, so the tap on the first pet
    // finds it occupied.
    machine->TryPutAnimalInPod(Pet(SmallChonky), Pod::First);
    Tap(PlaceOf("Hint/First"));
    EXPECT_TRUE(Pet(SmallBlue).IsInToy());  // still on the swing, since its seat in the machine is occupied

    // SmallChonky moves from the first seat to its own, which frees the first one for SmallBlue.
    Tap(PlaceOf("Hint/Second"));
    EXPECT_EQ(machine->pod2->Animal(), &Pet(SmallChonky));
    // This point is on the empty seat itself, not on the bubble. Tapping the seat calls the
    // suggested pet as well.
    const Vector3 pod = PlaceOf("Picture/pod1_snap") + Vector3(0, 1, 0);
    // The same tap is made twice, so that only the disabled input can explain why the first one
    // does nothing.
    InputManager::DisableInput();
    Tap(pod);
    InputManager::EnableInput();
    EXPECT_FALSE(machine->pod1->Animal());
    Tap(pod);
    EXPECT_EQ(machine->pod1->Animal(), &Pet(SmallBlue));
    EXPECT_EQ(swing->State(), ToyState::Empty);
    EXPECT_EQ(machine->Result(), MachineResults::Correct);
}

TEST_F(MatchingHintTest, TappingAHintCallsAPetThatIsNotInTheRoom) {
    EnterWith({{SmallChonky}});
    // Both pets are still owned, but no longer have an object in the room. A tap must therefore
    // bring them in before it can seat them.
    Pet(SmallBlue).Object()->Destroy();
    Pet(SmallChonky).Object()->Destroy();
    PlayerDataManager::AddSleepingZumble(SmallChonky, DateTime::Last());
    Advance(0.05);
    Tap(PlaceOf("Hint/First"));
    Tap(PlaceOf("Hint/Second"));
    EXPECT_EQ(machine->pod1->Animal(), &Pet(SmallBlue));
    EXPECT_EQ(AnimalController::TotalAnimalCount(), 1) << "a pet that sleeps in another room has come";

    // As soon as SmallChonky no longer counts as asleep elsewhere, the same tap brings it.
    PlayerDataManager::RemoveSleepingZumble(SmallChonky);
    Tap(PlaceOf("Hint/Second"));
    EXPECT_EQ(machine->Result(), MachineResults::Correct);
}

TEST_F(MatchingHintTest, TappingAHintCallsNoSleepingOrBusyPetIntoTheMachine) {
    EnterWith({{SmallChonky}});
    ASSERT_TRUE(Scene::Find<BedBehaviour>()->TakeIn(&Pet(SmallBlue), true));
    // This pod doesn't belong to the room's machine. Sitting in it makes SmallChonky busy, while
    // the machine's own seats stay free.
    SceneObject* elsewhere = SceneObject::Make("Pod");
    auto* pod = elsewhere->Add<MachinePod>();
    pod->boxCol = elsewhere->Add<TouchBox>();
    pod->podSnap = elsewhere;
    Pet(SmallChonky).PutInsidePod(pod);
    // `TakeIn` only puts the pet to bed. The taps have to wait until it is really asleep.
    ASSERT_TRUE(Within(4, [] { return Pet(SmallBlue).IsSleeping(); }));
    Tap(PlaceOf("Hint/First"));
    Tap(PlaceOf("Hint/Second"));
    EXPECT_FALSE(machine->pod1->Animal() || machine->pod2->Animal());
}

TEST_F(MatchingHintTest, SceneCanDefineWhichParentsProduceWhichPet) {
    auto* scheme = SceneObject::Make("Scheme")->Add<MatchingScheme>();
    // After the label come the child and its two parents. `TryMatch` accepts the parents in either
    // order and gives `None` for an unknown pair, while the lookup by name takes the name of the
    // child's type, not the label, and gives two empty strings for an unknown child.
    scheme->combinations = {{"mint", SmallMint, SmallBlue, SmallChonky}};
    EXPECT_EQ(MatchingScheme::Instance()->TryMatch(SmallChonky, SmallBlue), SmallMint);
    EXPECT_EQ(scheme->TryMatch(SmallBlue, TallEmo), None);
    EXPECT_EQ(scheme->GetMatchingTypes(SmallMint), std::pair(SmallBlue, SmallChonky));
    EXPECT_THAT(scheme->ExtractAnimalsFromResult("SmallMint"), testing::ElementsAre("SmallBlue", "SmallChonky"));
    EXPECT_THAT(scheme->ExtractAnimalsFromResult("TallEmo"), testing::ElementsAre("", ""));
}

TEST_F(MatchingHintTest, RecipeForANewPetShowsMissingParentsSemiTransparent) {
    Scene::Build(R"({"name": "Row", "DisplayMatchingSchemeListItem": {"figure1": "A", "figure2": "B",
        "resultFigure": "C", "type1": "SmallBlue", "type2": "SmallChonky", "result": "SmallMint"}, "children": [
        {"name": "A", "Figure": {"skeleton": "SmallPet"}}, {"name": "B", "Figure": {"skeleton": "SmallPet"}},
        {"name": "C", "Figure": {"skeleton": "SmallPet"}}]})");
    // This test never enters the room, so it has to supply the controller and the template for
    // small pets itself before it can spawn one.
    SceneObject::Make("Pets")->Add<AnimalController>()->smallPet = Template::Find<BaseAnimalBehaviour>("Pets/Small");
    Spawn(SmallBlue);
    auto* row = Scene::Find<DisplayMatchingSchemeListItem>();
    // `Init` follows `Spawn`, so the row finds SmallBlue present and SmallChonky missing: the
    // first figure is opaque, the second has an alpha of 0.5.
    row->Init();
    EXPECT_EQ(row->resultFigure->Pose().CurrentSkin()->Name(), "smallSkins/smallMint");
    EXPECT_EQ(row->figure1->GetColor().a, 1);
    EXPECT_EQ(row->figure2->GetColor().a, 0.5f);
}
