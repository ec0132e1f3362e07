// The main room shows pets with their clothes.
#include "engine/draw/Drawing.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Painter.h"
#include "game/styling/DressUpDatabase.h"
#include "game/styling/UnicornSkinController.h"
#include "tests/game/FurnishedRoom.h"

using DressedAtHomeTest = FurnishedRoom;

TEST_F(DressedAtHomeTest, PetWearsTheSavedClothesAndHairColourInTheRoom) {
    Own(UnicornTypes::SmallBlue);
    // Type 9 with item 36 is Skirt_01. The clothes and the colour are saved before the room opens,
    // so the pet has to pick them up by itself.
    SavedData::SetJSON("SmallBlue_clothes_save", R"({"items":[{"itemType":9,"item":36}]})");
    PlayerDataManager::SaveHairColorUnicorn(UnicornTypes::SmallBlue, HairColor::Red);
    Enter();
    Figure& figure = *Scene::Find<BaseAnimalBehaviour>()->skinController->Animations()->Skeleton();
    const int skirt = figure.Data().Slot("dressUp_skirts"), mane = figure.Data().Slot("mane");
    // The condition describes the failure, so Within must time out: for 20 seconds the skirt may
    // not vanish and the mane may not leave its "paint" drawing, whatever the pet does meanwhile.
    EXPECT_FALSE(Within(20, [&] { return !figure.Pose().Shown(skirt) || figure.Pose().Drawing(mane) != "paint"; }));
}

TEST_F(DressedAtHomeTest, DressingPetsAddsNoDrawCalls) {
    constexpr size_t PETS = 15;
    ASSERT_TRUE(Graphics::Ready());
    Screen::SetSize(160, 90);
    for (size_t i = 0; i < PETS; i++) Own(UnicornTypes(i * 2));
    EnterWithToys();
    const auto pets = AnimalController::Animals();
    ASSERT_EQ(pets.size(), PETS);
    // Spreads the pets over x from -7 to 7.
    for (size_t i = 0; i < PETS; i++) pets[i]->Object()->SetX(float(i) - 7);
    const auto drawCalls = [] {
        Advance(0);
        Drawing::DrawScreen();  // warm-up: loads new images into the atlas before the measurement
        // Discards the count of the warm-up, so the value returned below belongs to a single
        // frame.
        Graphics::ThePainter().TakeDrawCalls();
        Drawing::DrawScreen();
        return Graphics::ThePainter().TakeDrawCalls();
    };
    const int bare = drawCalls();
    EXPECT_GT(bare, 0);

    // Keeps counting through both loops. Clothes are dealt to the pets in turn, then hairstyles
    // run from 1 to 5 and patterns from 1 to 8. With next at 10, a pet gets hairstyle 1 and, after
    // the increment, pattern 4.
    size_t next = 0;
    for (const DressUpData& thing : DressUpDatabase::Instance()->defaultDressUps)
        pets[next++ % PETS]->skinController->AddClothesToCurrentSkin(thing, false);
    for (BaseAnimalBehaviour* pet : pets) {
        pet->skinController->AddHairstyleToCurrentSkin(Hairstyle(1 + next++ % 5), false);
        pet->skinController->SetBodyPattern(pet->Type(), BodyPatterns(1 + next % 8), WHITE, false);
    }
    EXPECT_EQ(drawCalls(), bare);
}
