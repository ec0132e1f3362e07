// What is saved when the player leaves the colouring room: the picture's file, the painting on the main room's wall,
// and a music note that was hidden in the picture.
#include <future>

#include "engine/app/App.h"
#include "game/core/services/DeepLinkManager.h"
#include "game/world/World.h"
#include "game/world/scenery/Paintings.h"
#include "tests/game/styling/colouring/EaselRun.h"

// Pictures are told apart by width: a kept one is 16 pixels wide unless a test asks for another
// size, while a page saved from the easel is 1600 wide.
class KeepingTest : public EaselRun {
protected:
    // Writes a plain SKY picture directly, without the easel, so that a test can begin with a
    // finished painting. A width other than 16 makes IsStillTheKeptOne useless for that picture.
    static void Keep(int index, int width = 16, int height = 12) {
        Texture picture(width, height);
        picture.Fill(SKY.ToColor());
        SavedPictures::Write(index, picture.ToPng());
    }
    // Looks at picture 0 only, and uses the loaded texture unchecked, so a readable file has to
    // exist by then.
    static bool IsStillTheKeptOne() { return SavedPictures::Load(0)->Width() == 16; }
    static bool ComesHome() {
        return Within(2, [] { return Scene::ActiveName() == "Room"; });
    }
    // The frame after the wait lets the game take up what the background jobs have produced.
    static void LetOtherCoresFinish() {
        Background::WaitForAll();
        Advance(0);
    }
    // Gives null for a painting that does not hang, so tests can use the pointer itself as the
    // answer.
    static SceneObject* OnWall(int index) {
        return Scene::FindByName("Paintings")->Child("Painting" + std::to_string(index) + "/Painting");
    }
    // The indices come out in ascending order, and the list is empty if no button shows a tune.
    static std::vector<int> WithTune() {
        std::vector<int> indices;
        for (int i = 0; i < std::ssize(Easel().pictureButtons); i++)
            if (Easel().pictureButtons[i]->tune->IsShown()) indices.push_back(i);
        return indices;
    }
};

// The player comes from the arcade room but must still end up in the main room, where the new
// painting hangs.
TEST_F(KeepingTest, FinishedPictureIsRevealedInTheMainRoom) {
    Own(UnicornTypes::SmallBlue);
    EnterStudio(Scenes::ArcadeRoom);
    Open(8);
    Finish(8);
    ASSERT_TRUE(ComesHome());
    // A tenth of a second after arrival the camera already shows the place, but the painting is
    // still hidden; half a second later it must be there. NewPainting is back at -1 by then, so
    // the same painting is not revealed twice.
    Advance(0.1);
    EXPECT_FALSE(OnWall(8)->IsShown());
    EXPECT_TRUE(World::ObjectIsInCameraView(*OnWall(8)));
    EXPECT_EQ(TempDataManager::Data().NewPainting, -1);
    Advance(0.5);
    EXPECT_TRUE(OnWall(8)->IsShown());

    // After a restart the painting comes from the disk and must be visible without a second
    // reveal. Picture 0 was never saved, so nothing hangs in its place.
    Kill();
    Enter();
    EXPECT_TRUE(OnWall(8)->IsShown());
    EXPECT_FALSE(OnWall(0));
}

TEST_F(KeepingTest, OldPictureStaysUntilANewOneIsFinished) {
    Keep(0);
    Begin();
    Tap("Done");
    ASSERT_TRUE(ComesHome());
    EXPECT_TRUE(IsStillTheKeptOne());

    // Done is called right after Back has been tapped, as if both were hit before the scene
    // changed. Back must win: the stroke on FACE is stored as unfinished and the old picture
    // stays.
    Begin();
    Rub({FACE});
    Tap("Easel/Tools/Back");
    Easel().Done();
    ASSERT_TRUE(ComesHome());
    EXPECT_TRUE(IsStillTheKeptOne());

    // This visit paints only AIR. FACE is pink in the result because the unfinished page of the
    // visit before is continued.
    Begin();
    Rub({AIR});
    const Saved finished = Finish();
    EXPECT_EQ(finished.At(FACE), PINK);
    EXPECT_EQ(finished.At(AIR), PINK);

    Begin();
    Rub({AIR});
    EXPECT_EQ(Finish().At(FACE), PAPER) << "a finished picture must start white again";
}

// Runs eight rounds: four ways of leaving, each with and without an older painting on the wall.
TEST_F(KeepingTest, UnfinishedPictureCanBeContinuedHoweverThePlayerLeft) {
    enum class End { Arrow, Link, GameClosed, KilledWhileMinimised };
    for (const End end : {End::Arrow, End::Link, End::GameClosed, End::KilledWhileMinimised})
        for (const bool hangs : {false, true}) {
            SCOPED_TRACE(std::string(NameOf(end)) + (hangs ? ", an older painting exists" : ""));
            BecomeSomebodyElse();
            if (hangs) Keep(0);
            Begin();
            Rub({FACE});
            App::PressBack();
            Advance(1);
            ASSERT_TRUE(Easel().uiGame->IsShown()) << "the back key must not close an unfinished picture";
            if (end == End::GameClosed) {
                StartAgain();
            } else if (end == End::KilledWhileMinimised) {
                // The order matters: the killed game gets no later chance to save, so the page
                // must be on the disk once the game is minimised and its background work has
                // ended.
                App::SetMinimised(true);
                Background::WaitForAll();
                Kill();
            } else if (end == End::Link) {
                SceneObject::Make("Links")->Add<DeepLinkManager>()->ProcessDeepLinkActivation("zumbles://open?Intro");
                Advance(0);
                ASSERT_EQ(Scene::ActiveName(), "Intro");
            } else {
                Tap("Easel/Tools/Back");
                ASSERT_TRUE(ComesHome());
            }
            ASSERT_TRUE(SavedPictures::Exists(0));
            // An unfinished page must not replace an older painting, so picture 0 is still 16
            // pixels wide if one hangs. Otherwise the unfinished page is picture 0 itself, and its
            // stroke can be read there.
            EXPECT_EQ(IsStillTheKeptOne(), hangs);
            EXPECT_TRUE(hangs || Saved{SavedPictures::Load(0)}.At(FACE) == PINK);
            Begin();
            EXPECT_EQ(Finish().At(FACE), PINK);
        }
}

TEST_F(KeepingTest, UnfinishedPictureCanBeContinuedUntilItIsFinished) {
    Begin();
    // An untouched page, finished by another player, serves as the reference for the drawn lines.
    const std::vector<Pixel> blank = Finish().picture->GetPixels();
    BecomeSomebodyElse();
    Begin();
    Rub({FACE});
    // The page is saved and loaded again four times, and AIR is painted on the same spot each
    // time. Any harm that one round trip does to the lines would add up.
    for (const bool isQuit : {false, true, false, false}) {
        if (isQuit) {
            StartAgain();
        } else {
            Tap("Easel/Tools/Back");
            ASSERT_TRUE(ComesHome());
        }
        Begin();
        Rub({AIR});
    }
    const Saved continued = Finish();
    EXPECT_EQ(continued.At(FACE), PINK);
    EXPECT_EQ(continued.At(AIR), PINK);
    constexpr int PAINTED = 4000;  // a little more than the number of pixels under the two dots
    const std::vector<Pixel> pixels = continued.picture->GetPixels();
    int changed = 0;
    // Compares green only: white has 255 and PINK 154, so a painted pixel differs by 101 and is
    // counted, while differences of up to 25 are ignored.
    for (size_t i = 0; i < pixels.size(); i++) changed += std::abs(pixels[i].g - blank[i].g) > 25;
    EXPECT_LT(changed, PAINTED) << "the lines have changed";

    Begin();
    Rub({AIR});
    EXPECT_EQ(Finish().At(FACE), PAPER);
}

TEST_F(KeepingTest, PictureCanBeContinuedIfItsLastSaveFailed) {
    Begin();
    Rub({FACE});
    Tap("Easel/Tools/Back");
    ASSERT_TRUE(ComesHome());
    Begin();
    // The first visit has saved the stroke, and only then do PNG files begin to fail. Done
    // therefore cannot store the page, and the next visit has to find the copy from before.
    Files::SetFaults([](std::string_view step, const Path& file) {
        if (step == "flush" && file.extension() == ".png") throw FileError("the disk is full");
    });
    Tap("Done");
    ASSERT_TRUE(ComesHome());
    Kill();
    Begin();
    EXPECT_EQ(Finish().At(FACE), PINK);
}

TEST_F(KeepingTest, DamagedUnfinishedPictureStartsWhite) {
    // One file has the beginning of a PNG but no image; the other is a valid image of 16 × 12
    // pixels, which does not fit a page of 1600 × 1200.
    for (const std::string& damaged : {std::string("\x89PNG and no more"), Texture(16, 12).ToPng()}) {
        BecomeSomebodyElse();
        Begin();
        Rub({FACE});
        Tap("Easel/Tools/Back");
        ASSERT_TRUE(ComesHome());
        // No older painting exists, so the unfinished page lies in picture 0, and this overwrites
        // it.
        SavedPictures::Write(0, damaged);
        Begin();
        Rub({AIR});
        Tap("Easel/Tools/Back");
        ASSERT_TRUE(ComesHome());
        // FACE shows that nothing of the lost page is left, and AIR that a new page can be saved
        // over the damaged file.
        EXPECT_EQ(Saved{SavedPictures::Load(0)}.At(FACE), PAPER);
        EXPECT_EQ(Saved{SavedPictures::Load(0)}.At(AIR), PINK);
    }
}

TEST_F(KeepingTest, FinishedPictureIsKeptIfItsNewPaintingIsDamaged) {
    // The second image is 20 pixels wide, not 16, so the width check would also notice if it took
    // the finished picture's place.
    for (const std::string& damaged : {std::string("\x89PNG and no more"), Texture(20, 12).ToPng()}) {
        Keep(0);
        SavedPictures::WriteNew(0, damaged);
        Begin();
        Tap("Done");
        ASSERT_TRUE(ComesHome());
        EXPECT_TRUE(IsStillTheKeptOne()) << "an empty page has replaced the picture";
        Begin();
        Rub({FACE});
        EXPECT_EQ(Finish().At(FACE), PINK);
    }
}

// Leaves by the arrow, the back key and a restart. With nothing painted, the back key goes home at
// once, unlike on a page with a stroke.
TEST_F(KeepingTest, UnpaintedPictureIsNotSaved) {
    Begin();
    Tap("Easel/Tools/Back");
    ASSERT_TRUE(ComesHome());
    Begin();
    App::PressBack();
    ASSERT_TRUE(ComesHome());
    Begin();
    StartAgain();
    EXPECT_FALSE(SavedPictures::Exists(0));
}

TEST_F(KeepingTest, TouchingTheTableDoesNotPaint) {
    Keep(0);
    Begin();
    // Both points have a negative x and so lie to the left of the page.
    Rub({{-60, 300}, {-50, 320}});
    Finish();
    EXPECT_TRUE(IsStillTheKeptOne());
}

TEST_F(KeepingTest, SlowDiskDoesNotDelayTheGame) {
    Keep(0);
    Enter();
    LetOtherCoresFinish();
    const float oldWidth = OnWall(0)->Scale().x;
    Begin();
    Rub({FACE});
    std::promise<void> disk;
    // Holds each PNG at its flush until the promise is fulfilled, but for 20 seconds at most, so a
    // game that waits for the disk fails the test instead of hanging. The future is shared because
    // the function object may be copied.
    Files::SetFaults([isFree = disk.get_future().share()](std::string_view step, const Path& file) {
        if (step == "flush" && file.extension() == ".png") isFree.wait_for(std::chrono::seconds(20));
    });
    Tap("Done");
    Advance(0.1);
    EXPECT_TRUE(IsStillTheKeptOne());
    disk.set_value();
    // Nothing here waits for the background jobs, so the change to the room must itself wait until
    // the picture is written.
    Scene::Load(Scenes::Room);
    Scene::ChangeIfAsked();
    EXPECT_FALSE(IsStillTheKeptOne());
    Advance(0.1);
    LetOtherCoresFinish();
    // A painting's width on the wall grows with its pixels, so the new page of 1600 hangs wider
    // than the kept 16.
    EXPECT_GT(OnWall(0)->Scale().x, oldWidth);
}

TEST_F(KeepingTest, FailedSaveOfAPictureIsRepeated) {
    Keep(0);
    Begin();
    Rub({FACE});
    Files::SetFaults([](std::string_view step, const Path& file) {
        if (step == "flush" && file.extension() == ".png") throw FileError("the disk is full");
    });
    Tap("Done");
    // Several frames pass while the disk is still full, yet the error may be reported only once.
    for (int i = 0; i < 3; i++) LetOtherCoresFinish();
    EXPECT_TRUE(IsStillTheKeptOne());
    EXPECT_EQ(Count("the disk is full"), 1);
    EXPECT_EQ(TempDataManager::Data().NewPainting, -1);
    // Running jobs end before the fault is taken away. The next frame then has to start the save
    // again, and the second wait lets it finish.
    Background::WaitForAll();
    Files::SetFaults({});
    Advance(0);
    Background::WaitForAll();
    EXPECT_EQ(Saved{SavedPictures::Load(0)}.At(FACE), PINK);
}

TEST_F(KeepingTest, PicturesIgnoreClicksAfterBackIsPressed) {
    EnterStudio();
    // No frame passes between the two calls, so the scene is still the studio when the click
    // arrives.
    Easel().Back();
    Easel().OnDrawingOpen(3);
    EXPECT_TRUE(ComesHome());
}

TEST_F(KeepingTest, WallShowsSavedPicturesOfAnySize) {
    Keep(0, 512, 384);
    Keep(9, 4000, 3);
    Files::Write(Files::DataFolder() / "Picture8.png", "\x89PNG and no more");
    // Pretends that the player has just come home with picture 8, whose file cannot be read. The
    // room must drop the reveal and hang nothing there.
    TempDataManager::Data().LastRoom = Scenes::Drawing;
    TempDataManager::Data().NewPainting = 8;
    Enter();
    LetOtherCoresFinish();
    // 512 pixels make 5.12 units, times 0.0875 is 0.448. For 4000 pixels the same sum gives 3.5,
    // which is limited to 1.4.
    EXPECT_NEAR(OnWall(0)->Scale().x, 5.12f * 0.0875f, 0.001f);
    EXPECT_NEAR(OnWall(9)->Scale().x, 1.4f, 0.001f);
    EXPECT_FALSE(OnWall(8));
    EXPECT_EQ(Scene::Find<PaintingSpawner>()->Reach(), Vector2(-13, 3));
    EXPECT_EQ(TempDataManager::Data().NewPainting, -1);

    World::Instance()->ClearData();
    Advance(0);
    for (const int index : {0, 8, 9}) EXPECT_FALSE(SavedPictures::Exists(index)) << index;
}

TEST_F(KeepingTest, MusicNoteHiddenInAPictureCanBeCollected) {
    EnterStudio();
    EXPECT_THAT(WithTune(), testing::IsEmpty());
    for (int i = 0; i < 10; i++) EXPECT_EQ(PlayerDataManager::GetPictureLock(i), i >= 2) << i;

    // Leaves picture 5 as the only locked one, and it is the one that must carry the note.
    for (int i = 2; i < 10; i++) PlayerDataManager::SetPictureLock(i, i == 5);
    TempDataManager::Data().CollectingTunesInMinigame = true;
    EnterStudio();
    ASSERT_THAT(WithTune(), testing::ElementsAre(5));
    Open(5);
    // While the note waits to be collected, strokes on the page must not paint.
    Rub({AIR});
    EXPECT_FALSE(Easel().paintbrush->HasPainted());
    Tap("Easel/TuneButton/Note");
    Advance(0.6);
    // A new screen size lays out the buttons again, which must not bring the collected note back.
    Resize(1024, 768);
    EXPECT_FALSE(Easel().tuneButton->Object()->IsShown());
    EXPECT_EQ(PlayerDataManager::GetTunesCount(), 1);
    EXPECT_FALSE(Easel().paintbrush->HasPainted()) << "the tap on the tune has also painted";
    EXPECT_FALSE(TempDataManager::Data().CollectingTunesInMinigame);
    Rub({AIR});
    EXPECT_TRUE(Easel().paintbrush->HasPainted());
}

// Old pictures count only if they exist at a player's first visit. The first player gets one after
// that visit and stays locked; the second has one before it.
TEST_F(KeepingTest, ColourPaletteCountsAsUnlockedIfOldPicturesExist) {
    EnterStudio();
    Keep(9);
    EnterStudio();
    EXPECT_FALSE(PlayerDataManager::IsPaletteUnlocked(PaletteLockType::Colors));
    BecomeSomebodyElse();
    Keep(9);
    EnterStudio();
    EXPECT_TRUE(PlayerDataManager::IsPaletteUnlocked(PaletteLockType::Colors));
}
