// Images look the same whether they are prepared on another thread, released and loaded again, or drawn immediately.
#include <GLES3/gl3.h>
#include <gmock/gmock.h>

#include <thread>

#include "engine/draw/Graphics.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/gpu/PictureCache.h"
#include "engine/draw/gpu/SecondContext.h"
#include "engine/system/Background.h"
#include "tests/engine/draw/PictureRun.h"

// Gives the tests plain one-colour images, a way to step through frames by hand, and access to the
// picture cache. A test typically changes to a scene, asks for images through sprites or directly,
// and then either reads pixels back or asks the cache whether an image could be drawn without
// waiting.
class PreparingTest : public PictureRun {
protected:
    static constexpr int ATLAS_FRAME = 20;  // the frame after which another thread allocates the texture atlas

    // The rectangle has the same size as the image, so no pixel is left transparent and a test may
    // look at any point of it.
    static std::string PlainSvg(int side, const std::string& color) {
        const std::string size = R"(width=")" + std::to_string(side) + R"(" height=")" + std::to_string(side) + '"';
        return "<svg " + size + "><rect " + size + " fill=\"" + color + "\"/></svg>";
    }
    // The sprite is not moved, so several of them cover one another around the origin. Tests rely
    // on the one made last being in front.
    static Sprite* Plain(int side, const std::string& color) {
        auto* sprite = SceneObject::Make("Plain")->Add<Sprite>();
        sprite->SetPicture(Artwork::FromSvg(PlainSvg(side, color)));
        return sprite;
    }
    // Changes to a scene with these images, and draws its first frame.
    static void ShowImages(const std::string& scene, const std::vector<std::shared_ptr<Artwork>>& images) {
        Show("", scene);
        for (const auto& image : images) SceneObject::Make("Plain")->Add<Sprite>()->SetPicture(image);
        // The images have to be drawn once in this scene, or they would not count as its images
        // when the scene changes again.
        DrawFrames(1);
    }
    // The caller's pointers keep the images alive after their scene is gone, so a test can still
    // ask whether they are loaded.
    static std::vector<std::shared_ptr<Artwork>> MakeImages(int count, int side) {
        std::vector<std::shared_ptr<Artwork>> images(count);
        for (auto& image : images) image = Artwork::FromSvg(PlainSvg(side, "#00FF00"));
        return images;
    }
    // Returns how many of these images could be drawn without waiting for any.
    int CountReady(const std::vector<std::shared_ptr<Artwork>>& images) {
        cache.BeginFrame();
        // Without patience, a missing image gives an empty result at once. Otherwise the question
        // itself would load the image, and each one would seem ready.
        cache.SetPatience(0);
        // The low scale avoids asking for a larger picture than the scene has drawn. The false
        // permits an empty answer, while true would wait for the image.
        const auto isReady = [](const auto& image) { return image->OnGpu(0.1f, false).has_value(); };
        const auto count = std::ranges::count_if(images, isReady);
        // The cache is used by the drawing too, so a patience of 0 left behind would make later
        // frames leave out images.
        cache.SetPatience(std::nullopt);
        return int(count);
    }
    // No game time passes, so just the number of frames counts. Preparing ahead comes last, after
    // the frame has asked for the images that it needs itself.
    static void DrawFrames(int count) {
        for (int i = 0; i < count; i++) {
            Advance(0);
            Drawing::DrawScreen();
            Drawing::PrepareAhead();
        }
    }

    PictureCache& cache = PictureCache::Current();
};

TEST_F(PreparingTest, SpriteReturningToTheScreenReloadsItsUnloadedTexture) {
    // side in pixels: the small image goes into the atlas, the large one gets its own texture
    for (const int side : {500, 1100}) {
        Show("");
        SceneObject* first = Plain(side, "#FF0000")->Object();
        DrawFrames(1);
        first->SetPosition({100, 0, 0});
        // The red image is out of view for long enough that the cache unloads it.
        DrawFrames(340);
        // The new images can take the space that the red one had. If the red sprite still used its
        // old place, it would show blue below.
        for (int i = 0; i < 6; i++) Plain(side, "#0000FF");
        DrawFrames(1);
        EXPECT_EQ(ColorAt(0, 0), BLUE);

        // At z = -1 the red sprite is in front of the blue ones at z = 0.
        first->SetPosition({0, 0, -1});
        EXPECT_EQ(ColorAt(0, 0), RED) << side;
    }
}

TEST_F(PreparingTest, ImagesOfThePreviousSceneAreReadyWhenThePlayerReturns) {
    for (const int side : {100, 1100}) {
        SCOPED_TRACE(side);
        const auto room = MakeImages(3, side), activity = MakeImages(3, side);
        ShowImages("Room", room);
        ShowImages("Activity", activity);
        // Images of the previous scene must survive these frames, although none of them is drawn.
        DrawFrames(300);
        EXPECT_EQ(CountReady(room), 3);
        ShowImages("Room", room);
        ShowImages("Activity", activity);
        // Room is now two scenes back and has to be released, whereas Activity is the previous
        // scene and has to stay.
        ShowImages("Other activity", {});
        EXPECT_EQ(CountReady(room), 0) << "images of an earlier scene still use memory";
        EXPECT_EQ(CountReady(activity), 3);
    }
}

TEST_F(PreparingTest, FullTextureAtlasReleasesNoMoreImagesThanNecessary) {
    constexpr int MANY = 150;  // more than half of the images of this size that fit into the atlas
    // Both scenes together have 300 images, too many for the atlas, so some of the room's images
    // must make way for the activity's.
    const auto room = MakeImages(MANY, 500), activity = MakeImages(MANY, 500);
    ShowImages("Room", room);
    ShowImages("Activity", activity);
    // A null texture means that the image lies in the shared atlas. The current scene must get a
    // place there for all of its images, at the expense of the previous one.
    for (const auto& image : activity)
        EXPECT_EQ(image->OnGpu(0.1f, false)->texture, nullptr) << "it isn't in the atlas";
    const int kept = CountReady(room);
    EXPECT_GT(kept, 0);
    EXPECT_LT(kept, MANY) << "the atlas was not full, so this test proves nothing";
}

TEST_F(PreparingTest, ImageThatGrewWhileTheAtlasWasFullIsReleasedWithItsScene) {
    constexpr int MANY = 230;
    const auto room = MakeImages(MANY, 400), activity = MakeImages(MANY, 400);
    ShowImages("Room", room);
    ShowImages("Activity", activity);
    ASSERT_LT(CountReady(room), MANY) << "the atlas was not full, so this test proves nothing";
    // The atlas has no room to spare at this point, so the larger version can't simply be placed
    // next to the old one.
    activity[0]->OnGpu(0.45f, false);  // larger than before, so it is rasterised again
    // The larger picture is rasterised in the background, and the frame after it lets the main
    // thread take over the result.
    Background::WaitForAll();
    DrawFrames(1);
    // Two changes are needed, because the images of the previous scene are kept on purpose.
    ShowImages("Other activity", {});
    ShowImages("Third activity", {});
    EXPECT_EQ(CountReady(activity), 0);
}

TEST_F(PreparingTest, LargeImageIsUploadedByAnotherThread) {
    Show("");
    DrawFrames(1);
    // The drawing is used without an Artwork or a sprite, so nothing on the main thread can upload
    // it in the meantime.
    const auto drawing =
        std::make_shared<SvgDrawing>(std::make_shared<std::string>(PlainSvg(600, "#FF0000")), 1, false);
    SvgDrawing::Queue(drawing);
    Background::WaitForAll();
    EXPECT_THAT(drawing->Finish().levels, testing::IsEmpty())
        << "the background thread has not uploaded the image, so the main thread would have to";
    EXPECT_THAT(drawing->TakeTexture()->Read(), testing::Each(Pixel::From(RED)));
}

TEST_F(PreparingTest, UploadingThreadLeavesNoTextureBound) {
    Show("");
    // Closing the graphics discards the existing atlas, so the background thread has to allocate
    // one again during the frames below.
    Graphics::Close();
    DrawFrames(ATLAS_FRAME);
    Plain(1100, "#FF0000")->Prepare(1);
    Background::WaitForAll();
    // OpenGL reports 0 if no texture is bound. Starting from -1 makes the test fail if the query
    // never runs.
    GLint picture = -1, atlas = -1;
    const auto look = [&] {
        glGetIntegerv(GL_TEXTURE_BINDING_2D, &picture);
        glGetIntegerv(GL_TEXTURE_BINDING_2D_ARRAY, &atlas);
    };
    // Bindings belong to a context, so they must be read inside the second one. Waiting also keeps
    // the captured variables alive until the job has written them.
    Background::Run("look", [&] { SecondContext::Use(look); }).Wait();
    EXPECT_EQ(picture, 0);
    EXPECT_EQ(atlas, 0) << "the uploading thread keeps the atlas bound, so its memory can't be freed";
}

TEST_F(PreparingTest, SpritesAreDrawnCorrectlyAfterTheOpenGlContextIsRecreated) {
    Show("");
    DrawFrames(ATLAS_FRAME);
    Plain(1100, "#FF0000")->Prepare(1);
    // The images of 100 pixels cover half a unit on each side of the origin, and the red one 5.5
    // units. So blue is expected at (0, 0) and red at (3, 3).
    for (int i = 0; i < 30; i++) Plain(100, "#0000FF")->Prepare(1);
    Background::WaitForAll();
    // The images are prepared but not yet drawn, so what was uploaded for them is lost with the
    // old context and has to be made again.
    Graphics::Close();
    Advance(0);
    EXPECT_EQ(ColorAt(0, 0), BLUE);
    EXPECT_EQ(ColorAt(3, 3), RED);
    EXPECT_EQ(Plain(100, "#0000FF")->Picture()->OnGpu(1, true)->texture, nullptr)
        << "the image is not stored in the new atlas";
}

TEST_F(PreparingTest, TextureOfADiscardedImageIsDeletedOnTheMainThread) {
    Show("");
    DrawFrames(1);
    auto drawing = std::make_shared<SvgDrawing>(std::make_shared<std::string>(PlainSvg(600, "#FF0000")), 1, false);
    // The weak pointer shows when the drawing is destroyed without keeping it alive.
    const std::weak_ptr watched = drawing;
    const auto giveUpWhileItWaitsAtTheDoor = [&] {
        // The loop below waits until the background job shares the drawing. Giving up the test's
        // own pointer earlier could destroy the drawing before the job gets hold of it.
        SvgDrawing::Queue(drawing);
        while (drawing.use_count() == 1) std::this_thread::yield();
        drawing.reset();
    };
    // This job occupies the second context while it runs the function, so the upload can't finish
    // before the test has dropped its pointer.
    Background::Run("in the way", [&] { SecondContext::Use(giveUpWhileItWaitsAtTheDoor); });
    Background::WaitForAll();
    EXPECT_FALSE(watched.expired()) << "the image's texture was deleted on another thread";
    // The next frame on the main thread releases the drawing, and its texture with it.
    Advance(0);
    EXPECT_TRUE(watched.expired());
}

TEST_F(PreparingTest, WithoutASecondContextTheMainThreadUploadsImages) {
    Show("");
    Graphics::Close();
    Graphics::Ready();
    // The graphics must be ready before this, so that the main context exists and just the second
    // one is missing.
    SecondContext::Close();
    DrawFrames(ATLAS_FRAME);
    Plain(1100, "#FF0000")->Prepare(1);
    for (int i = 0; i < 30; i++) Plain(100, "#0000FF")->Prepare(1);
    Background::WaitForAll();
    // The background jobs have only rasterised the images, so this frame has to upload them before
    // the colours are checked.
    DrawFrames(1);
    EXPECT_EQ(ColorAt(0, 0), BLUE);
    EXPECT_EQ(ColorAt(3, 3), RED);
    // Later tests must not inherit graphics that lack a second context.
    Graphics::Close();
}

TEST_F(PreparingTest, ImageMayBeDestroyedWhileItIsRasterised) {
    Show("");
    for (int i = 0; i < 20; i++) {
        Sprite* sprite = Plain(i % 2 ? 150 : 600, "#00FF00");
        sprite->Prepare(1);
        // The jobs may still be running when their sprites disappear. Just the first sprite stays,
        // and its green must still reach the screen.
        if (i > 0) sprite->Object()->DestroyNow();
    }
    DrawFrames(2);
    EXPECT_EQ(ColorAt(0, 0), GREEN);
}

TEST_F(PreparingTest, ImageIsDrawnEvenIfTheTextureAtlasIsFull) {
    Show("");
    for (int i = 0; i < 400; i++) Plain(500, i < 399 ? "#0000FF" : "#FF0000");
    Graphics::Ready();
    // Taking the count also resets it, so the number read at the end covers just the pictures
    // taken here.
    Graphics::ThePainter().TakeDrawCalls();
    EXPECT_EQ(ColorAt(0, 0), RED);
    // An image of 500 pixels reaches 2.5 units from its centre, so this point is 5 pixels inside
    // the corner.
    EXPECT_EQ(ColorAt(-2.45f, 2.45f), RED) << "the corner of the image has a wrong colour";
    EXPECT_GT(Graphics::ThePainter().TakeDrawCalls(), 10) << "the atlas was not full, so this test proves nothing";
}

// The image has stripes one pixel wide, which look grey if they are rasterised at a low resolution.
TEST_F(PreparingTest, EnlargedImageIsRasterisedAtAHigherResolution) {
    std::string stripes = R"(<svg width="20" height="20"><rect width="20" height="20" fill="#000000"/>)";
    for (int x = 0; x < 20; x += 2) stripes += R"(<rect x=")" + Text(x) + R"(" width="1" height="20" fill="#FFFFFF"/>)";
    // A game without a window draws no frames between two screenshots, but a game with a window does. Test both.
    for (const int frames : {0, 3}) {
        Show("");
        auto* sprite = SceneObject::Make("Stripes")->Add<Sprite>();
        sprite->SetPicture(Artwork::FromSvg(stripes + "</svg>"));
        DrawFrames(frames);
        ColorAt(0, 0);
        sprite->Object()->SetLocalScale({10, 10, 1});
        // A frame may order a sharper picture, and waiting after each frame has it ready for the
        // next one.
        for (int i = 0; i < frames; i++, Background::WaitForAll()) DrawFrames(1);
        // The enlarged image spans -1 to 1, and each stripe is 0.1 wide. Column 10 is white from 0
        // to 0.1 and column 11 black from 0.1 to 0.2, so both points lie in the middle of a
        // stripe.
        EXPECT_GT(ColorAt(0.05f, 0).r - ColorAt(0.15f, 0).r, 0.9f) << frames;
    }
}

TEST_F(PreparingTest, ImageFillsItsAreaAtAnyResolution) {
    // The size may come from the attributes or, without them, from the view box.
    for (const char* head : {R"(width="101" height="67")", R"(viewBox="0 0 101 67")"}) {
        const auto drawn = Texture::FromSvg(
            "<svg " + std::string(head) + R"(><rect width="101" height="67" fill="#FF0000"/></svg>)", 0.72f);
        // The size is rounded up: 101 * 0.72 = 72.72 gives 73, and 67 * 0.72 = 48.24 gives 49. The
        // drawing must be stretched to match, or the last column would be covered by only 72%.
        ASSERT_EQ(glm::ivec2(drawn->Width(), drawn->Height()), glm::ivec2(73, 49));
        EXPECT_GT(drawn->GetPixel(72, 0).a, 0.98f)
            << "the image's edge is transparent, so neighbouring tiles would show a seam";
    }
}

TEST_F(PreparingTest, FrameLeavesOutImagesThatAreNotReadyInTime) {
    Show("");
    DrawFrames(1);
    const Artwork& picture = *Plain(150, "#00FF00")->Picture();
    cache.SetPatience(0);
    EXPECT_FALSE(picture.OnGpu(1, false));
    Background::WaitForAll();
    // A rasterised image can't be drawn before it is uploaded, which happens here on the main
    // thread.
    cache.UploadPrepared(1);
    EXPECT_TRUE(picture.OnGpu(1, false));
    EXPECT_TRUE(Plain(150, "#00FF00")->Picture()->OnGpu(1, true))
        << "a screenshot that may be saved must wait for the image";

    AtlasPlace::Provide(1, 2056);
    EXPECT_TRUE(picture.OnGpu(1, false)) << "a visible image must not disappear while the atlas is recreated";
}

TEST_F(PreparingTest, SlowlyLoadedImageIsMissingFromAtMostThreeFrames) {
    Show("");
    DrawFrames(1);
    const Artwork& picture = *Plain(150, "#00FF00")->Picture();
    cache.SetPatience(0);
    // Each round is one frame in which the image is left out. The fourth request waits for it even
    // though the patience is still 0.
    for (int i = 0; i < 3; i++, cache.BeginFrame()) EXPECT_FALSE(picture.OnGpu(1, false));
    EXPECT_TRUE(picture.OnGpu(1, false));
    cache.BeginFrame();
    EXPECT_FALSE(Plain(150, "#00FF00")->Picture()->OnGpu(1, false))
        << "an image that appears later must also get a few frames to become ready";
}

TEST_F(PreparingTest, VisibleImagesAreUploadedBeforePreloadedOnes) {
    Show("");
    DrawFrames(1);
    // These are queued before the green image, so uploading in order of arrival would put the
    // green one last.
    for (int i = 0; i < 20; i++) Plain(150, "#0000FF")->Prepare(1);
    cache.BeginFrame();
    const Artwork& missed = *Plain(150, "#00FF00")->Picture();
    cache.SetPatience(0);
    // This failed request tells the cache that a frame lacks the image, which gives it precedence.
    ASSERT_FALSE(missed.OnGpu(1, false));
    Background::WaitForAll();
    // Even with a limit of 0, an image that a frame has missed must be uploaded.
    cache.UploadPrepared(0);
    EXPECT_TRUE(missed.OnGpu(1, false));
}

TEST_F(PreparingTest, LargeImageRasterisedInBandsShowsNoSeams) {
    const auto drawn = Texture::FromSvg(R"svg(<svg width="2000" height="1001" viewBox="-50 -100 1000 500.5">
        <linearGradient id="g" gradientUnits="userSpaceOnUse" x1="0" y1="-100" x2="0" y2="400.5">
            <stop offset="0" stop-color="#FF0000"/><stop offset="1" stop-color="#000000"/></linearGradient>
        <rect x="-50" y="-100" width="1000" height="500.5" fill="url(#g)"/></svg>)svg",
                                        0.9f);
    // Row 0 is the bottom, where the gradient is black, so red grows evenly with y. The picture
    // has 901 rows (1001 * 0.9, rounded up), so the tolerance of 0.015 equals about 13 rows. A
    // band shifted further than that fails, and a transparent gap fails the alpha check.
    for (int y = 0; y < drawn->Height(); y++) {
        ASSERT_NEAR(drawn->GetPixel(500, y).r, float(y) / float(drawn->Height()), 0.015f) << y;
        ASSERT_GT(drawn->GetPixel(500, y).a, 0.98f) << y;
    }
}
