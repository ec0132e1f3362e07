/*
 * Checks images from file to screen: reading and writing PNG, refusing damaged input, placing SVG
 * pictures and showing changed pixels. The tests that draw give a texture or artwork to a mesh or
 * sprite and read single pixels back through `ColorAt`. Expected positions follow from 100 image
 * pixels per world unit and a window of 10 pixels per unit.
 */
#include "engine/draw/Texture.h"

#include "engine/draw/Artwork.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/SvgSize.h"
#include "tests/engine/draw/PictureRun.h"

using TextureTest = PictureRun;

TEST_F(TextureTest, PngKeepsAllPixels) {
    Texture texture(3, 2);
    texture.SetPixel(0, 0, RED);
    texture.SetPixel(2, 1, Color::FromBytes(10, 200, 30, 40));
    texture.SetPixel(3, 1, WHITE);  // outside the texture, so nothing changes
    const auto read = Texture::FromPng(texture.ToPng());
    ASSERT_TRUE(read);
    // This also compares the pixels that were never set.
    EXPECT_EQ(read->GetPixels(), texture.GetPixels());
    EXPECT_EQ(read->GetPixel(0, 0), RED);
}

TEST_F(TextureTest, BrokenAndHugeFilesAreRefused) {
    const std::string good = Texture(4, 4).ToPng();
    std::string huge = good;
    // The width is stored in bytes 16 to 19, highest byte first, so 4 becomes 65,540.
    huge[17] = 1;  // adds 65,536 pixels to the width in the file's header
    // The first 30 bytes of the good file end within its header chunk, before any pixel data. Each
    // refusal is a null result, not an exception.
    for (const std::string& bytes : {std::string(), std::string("no picture"), good.substr(0, 30), huge})
        EXPECT_EQ(Texture::FromPng(bytes), nullptr);
}

TEST_F(TextureTest, ErrorForADamagedSvgNamesTheFaultyXmlTag) {
    // An empty message means that the text is accepted. The last case has a declaration, a tag
    // inside a comment, and `>` and `/` inside quotes, none of which may count as tags.
    const struct {
        const char *svg, *message;
    } CASES[] = {
        {"<svg><g><path/></svg>", "a.svg: <g> is closed by </svg>"},
        {"<svg><g id=\"b\"></g>", "a.svg: <svg> is not closed"},
        {"<svg><path d=\"M0 0", "a.svg: <path> is cut off"},
        {"<svg></svg></g>", "a.svg: </g> closes nothing"},
        {"<?xml?><svg><!-- <g> --><g id='a > b/'></g></svg>", ""},
    };
    for (const auto& [svg, message] : CASES) {
        // It is declared inside the loop, so a message from the previous case can't carry over.
        std::string found;
        try {
            CheckSvgTags(svg, "a.svg");
        } catch (const ContentError& error) {
            found = error.what();
        }
        EXPECT_EQ(found, message);
    }
}

TEST_F(TextureTest, AllImageFilesCanBeRead) {
    // The names come from the folders, so new image files are tested without a change here.
    for (const std::string& path : Assets::Names(Artwork::FOLDER)) EXPECT_TRUE(Assets::Load<Artwork>(path)) << path;
    for (const std::string& path : Assets::Names(Texture::FOLDER)) EXPECT_TRUE(Assets::Load<Texture>(path)) << path;
}

TEST_F(TextureTest, ChangedPixelsAreShown) {
    // Ten pixels across 10 units make each pixel one unit wide, and point filtering keeps
    // neighbours from mixing.
    auto texture = std::make_shared<Texture>(10, 10, TextureFormat::Color, TextureFilter::Point);
    texture->Fill(BLUE);
    Show(R"({"name": "Thing", "scale": [10, 10, 1], "Mesh": {}})");
    Scene::Find<Mesh>()->SetTexture(texture);
    // This reading shows the texture once before it changes, so the later ones prove that changes
    // reach the screen.
    EXPECT_EQ(ColorAt(-4.5, 4.5), BLUE);
    texture->SetColumn(0, std::vector<Pixel>(10, Pixel::From(GREEN)));
    texture->SetPixel(9, 0, RED);
    EXPECT_EQ(ColorAt(-4.5, 4.5), GREEN);
    // Column 0 covers x from -5 to -4, so this point in column 1 must stay blue.
    EXPECT_EQ(ColorAt(-3.5, 4.5), BLUE);
    EXPECT_EQ(ColorAt(4.5, -4.5), RED);
}

// With straight alpha, filtering would mix the black of transparent pixels into the edge.
TEST_F(TextureTest, TransparentEdgesAreNotDark) {
    // The second pixel stays transparent. At a scale of 400, the two pixels are 2 * 0.01 * 400 = 8
    // units wide.
    auto texture = std::make_shared<Texture>(2, 1);
    texture->SetPixel(0, 0, WHITE);
    Show(Square("Wall", WHITE, 0, 5, R"(, "scale": [5, 5, 1])") + R"({"name": "Thing", "Sprite": {}})");
    auto* sprite = Scene::Find<Sprite>();
    sprite->SetPicture(std::make_shared<Artwork>(texture));
    sprite->Object()->SetLocalScale(400);
    // Halfway between the pixels, straight alpha would give 0.5 * 0.5 + 0.5 = 0.75 over the white
    // wall, a grey edge.
    for (float x = -4; x < 4; x += 0.5f) EXPECT_EQ(ColorAt(x, 0), WHITE) << x;
}

TEST_F(TextureTest, ImageIsPlacedByItsPivot) {
    const auto picture = Artwork::FromSvg(
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 100" data-pivot="0 1">)"
        R"(<rect width="200" height="100" fill="#00FF00"/><rect width="100" height="50" fill="#FF0000"/></svg>)");
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->Size(), Vector2(200, 100));
    // The pivot {0, 1} is the top left corner, so the image reaches 2 units to the right and 1
    // unit down from it.
    EXPECT_EQ(picture->Extents(), (Rect{0, -1, 2, 1}));
    Show(R"({"name": "Thing", "scale": [0.5, 0.5, 1], "Sprite": {}})");
    Scene::Find<Sprite>()->SetPicture(picture);
    EXPECT_EQ(ColorAt(-0.06, -0.1), BLACK);
    // At a scale of 0.5 the image covers x from 0 to 1 and y from -0.5 to 0, and its red part ends
    // at x = 0.5 and y = -0.25.
    EXPECT_EQ(ColorAt(0.06, -0.06), RED);
    EXPECT_EQ(ColorAt(0.94, -0.06), GREEN);  // just inside the image's right edge
    EXPECT_EQ(ColorAt(0.94, -0.44), GREEN);
    EXPECT_EQ(ColorAt(1.06, -0.1), BLACK);
    EXPECT_EQ(Artwork::FromSvg("<p>no picture</p>"), nullptr);
}

// Uploading new images must not damage earlier ones.
TEST_F(TextureTest, ManyLargeImagesAreShownCorrectly) {
    const char* COLORS[] = {"#FF0000", "#00FF00", "#0000FF", "#FFFF00", "#FF00FF",
                            "#00FFFF", "#FFFFFF", "#808080", "#FF8000"};
    std::vector<std::shared_ptr<Artwork>> pictures;
    Show(R"({"name": "Thing", "scale": [0.1, 0.1, 1], "Sprite": {}})");
    auto* sprite = Scene::Find<Sprite>();
    // One sprite shows all the pictures in turn, and reading the pixel makes each of them be
    // drawn.
    const auto colorOf = [&](const std::shared_ptr<Artwork>& picture) {
        sprite->SetPicture(picture);
        return Pixel::From(ColorAt(0, 0));
    };
    std::vector<Pixel> first, again;
    for (const char* color : COLORS) {
        pictures.push_back(
            Artwork::FromSvg(R"(<svg width="1000" height="1000"><rect width="1000" height="1000" fill=")" +
                             std::string(color) + R"("/></svg>)"));
        first.push_back(colorOf(pictures.back()));
    }
    // By now all nine pictures have been shown. An earlier one that was overwritten by a later one
    // would give a different colour here.
    for (const auto& picture : pictures) again.push_back(colorOf(picture));
    // Two known colours are checked as well, since both lists would also be equal if every picture
    // came out wrong in the same way.
    EXPECT_EQ(first[3], (Pixel{255, 255, 0, 255}));
    EXPECT_EQ(first[8], (Pixel{255, 128, 0, 255}));
    EXPECT_EQ(first, again);
}
