/*
 * Sends pets through the clothes machine of the winter room and compares what they wear
 * afterwards. Dress does a complete run: it seats the pet, waits until the machine is empty and
 * returns the clothes in sorted order. Some tests replace the machine's outfits and hats first, so
 * that the result is known exactly.
 */
#include "tests/game/world/winter/WinterRoom.h"

class ClothesMachineTest : public WinterRoom {
protected:
    using enum UnicornDressUpItem;
    using Items = std::vector<UnicornDressUpItem>;

    ClothesMachineTest() {
        EnterWinter();
        machine = EnvironmentEffectController::ClothesMachine();
    }
    // Puts the pet into the machine, and returns the clothes that the pet wears afterwards.
    Items Dress(BaseAnimalBehaviour& guest) {
        EXPECT_TRUE(Seat(guest, *machine));
        EXPECT_TRUE(Within(10, [&] { return machine->State() == ToyState::Empty; }));
        Items worn = guest.skinController->GetDressUpItems();
        // Sorted, so that the result doesn't depend on the order in which the clothes were put on.
        std::ranges::sort(worn);
        return worn;
    }

    ChristmasClothesMachine* machine = nullptr;
};

TEST_F(ClothesMachineTest, PetKeepsTheOutfitFromTheMachine) {
    // The room must reach at least 6 beyond the machine: with the machine at x = -20, its left
    // width must be 26 or more.
    EXPECT_GE(BaseRoomController::RoomWidthLeft(), 6 - machine->Object()->Position().x);
    const Items worn = Dress(*pet);
    EXPECT_GE(worn.size(), 3u);
    EXPECT_NEAR(pet->Position().x, machine->jumpOutPos->Position().x, 0.3);
    EXPECT_TRUE(IsWalkingOnFloor(*pet));

    ComeBackAfter(1);
    EnterWinter();
    EXPECT_TRUE(std::ranges::is_permutation(pet->skinController->GetDressUpItems(), worn));
    // Putting the saved clothes on again at the next visit must not count as a use.
    EXPECT_EQ(SavedData::GetInt("CMTimesUsed"), 1);
}

TEST_F(ClothesMachineTest, ClothesMachineGivesThePetADifferentOutfitOnEachUse) {
    machine->clothesCombos = {{{Shirt_Christmas_01}}, {{Skirt_Christmas_01}}};
    // The saved outfit is number 1, the last one, so the first use wraps round to 0. The five uses
    // give 0, 1, 0, 1, 0.
    SavedData::SetInt("SmallBlue_savedCombo", 1);
    for (int use = 0; use < 5; use++) EXPECT_EQ(Dress(*pet), machine->clothesCombos[use % 2].items) << use;
    machine->clothesCombos.pop_back();
    // With a single outfit left there is no other to change to, so the pet gets the same one
    // again.
    EXPECT_EQ(Dress(*pet), Items{Shirt_Christmas_01});
}

TEST_F(ClothesMachineTest, ClothesMachineNeverGivesAPetAnUnsuitableHat) {
    // Each case has the pet, the hat in the outfit, the possible replacements and the expected
    // clothes. The first hat is replaced, the second suits its pet and stays, and the third is
    // left out because there is no replacement.
    const std::tuple<UnicornTypes, UnicornDressUpItem, Items, Items> cases[] = {
        {UnicornTypes::SmallSnowy, Hat_Christmas_02, {Horns_Christmas}, {Horns_Christmas}},
        {UnicornTypes::SmallRainbow, TopHat_Christmas_01, {Horns_Christmas}, {TopHat_Christmas_01}},
        {UnicornTypes::SmallMint, TopHat_Christmas_01, {}, {}},
    };
    for (const auto& [type, hat, replacements, worn] : cases) {
        machine->clothesCombos = {{{hat}}};
        machine->hatsReplacement = replacements;
        EXPECT_EQ(Dress(*Spawn(type)), worn) << NameOf(type);
    }
}

TEST_F(ClothesMachineTest, PetTakenOutOfTheClothesMachineEarlyGetsNoNewClothes) {
    ASSERT_TRUE(Seat(*pet, *machine));
    EXPECT_TRUE(pet->IsTooBusyToCome());
    Advance(4);
    pet->Free();
    Advance(0.6);
    EXPECT_TRUE(pet->skinController->GetDressUpItems().empty());
    // The pet must have its normal height again, even though it was taken out halfway.
    EXPECT_EQ(pet->Object()->LocalScale().y, AnimalController::SceneScaleMultiplier());
    EXPECT_TRUE(IsWalkingOnFloor(*pet));
    EXPECT_FALSE(Dress(*pet).empty());
}
