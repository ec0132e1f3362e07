// The real room shows pets as they were dressed.
#include "game/styling/UnicornSkinController.h"
#include "tests/game/FurnishedRoom.h"

using DressedAtHomeTest = FurnishedRoom;

TEST_F(DressedAtHomeTest, SkirtAndHairColourStayOnWhileAPetLivesItsLife) {
    Own(UnicornTypes::SmallBlue);
    SavedData::SetJSON("SmallBlue_clothes_save", R"({"items":[{"itemType":9,"item":36}]})");
    PlayerDataManager::SaveHairColorUnicorn(UnicornTypes::SmallBlue, HairColor::Red);
    Enter();
    Figure& figure = *Scene::Find<BaseAnimalBehaviour>()->skinController->Animations()->Skeleton();
    const int skirt = figure.Data().Slot("dressUp_skirts"), mane = figure.Data().Slot("mane");
    EXPECT_FALSE(Within(20, [&] { return !figure.Pose().Shown(skirt) || figure.Pose().Drawing(mane) != "paint"; }));
}
