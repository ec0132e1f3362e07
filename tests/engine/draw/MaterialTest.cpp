/*
 * Puts materials and masks on a white or red square and judges them by the colours of single
 * pixels. The scene is built first, and the mesh gets its material or mask afterwards. Each
 * reading takes a new picture, so a change shows without another call of `Advance`.
 */
#include "engine/draw/Material.h"

#include "engine/draw/Sprite.h"
#include "tests/engine/draw/PictureRun.h"

using MaterialTest = PictureRun;

// `set` fills a new material of this kind before the mesh receives it.
struct MaterialCase {
    MaterialKind kind;
    std::function<void(Material&)> set;
    Color above, below;  // expected colours in the upper and lower half of a white square over blue
};

// The texture has one colour throughout, so the result depends neither on texture coordinates nor
// on filtering.
static std::shared_ptr<Texture> Plain(Color color) {
    auto texture = std::make_shared<Texture>(4, 4);
    texture->Fill(color);
    return texture;
}

TEST_F(MaterialTest, MeshShowsTheColoursAndTexturesOfItsMaterial) {
    // The first case sets a property that its material doesn't know, which must leave the square
    // white.
    const MaterialCase CASES[] = {
        {MaterialKind::Plain, [](Material& m) { m.SetNumber("_Unknown", 3); }, WHITE, WHITE},
        {MaterialKind::TwoColors, [](Material& m) { m.SetColor("_TopColor", RED), m.SetColor("_BottomColor", RED); },
         RED, RED},
        {MaterialKind::ThreeColors,
         [](Material& m) {
             m.SetColor("_ColorTop", RED), m.SetColor("_ColorMid", RED), m.SetColor("_ColorBot", GREEN);
         },
         {1, 0.6f, 0.6f, 1},
         {0.8f, 0.8f, 0.6f, 1}},
        {MaterialKind::Painted, [](Material& m) { m.SetTexture("_ColorTex", Plain(GREEN)); }, GREEN, GREEN},
        {MaterialKind::Tiled, [](Material& m) { m.SetTexture("_TiledTex", Plain(GREEN)); }, GREEN, GREEN},
        {MaterialKind::Plain, [](Material& m) { m.SetTexture("_MainTex", Plain(RED)); }, RED, RED},
        {MaterialKind::Shine,
         [](Material& m) {
             m.SetTexture("_ScrollTex", Plain(WHITE)), m.SetTextureOffset("_ScrollTex", {0, -0.5f});
         },
         WHITE,
         {0.2f, 0.2f, 0.2f, 1}},
    };
    for (const MaterialCase& one : CASES) {
        Show(Square("Wall", BLUE, 0, 5) + Square("Thing", WHITE, 0, 1));
        auto* mesh = Scene::FindByName("Thing")->Get<Mesh>();
        // A white texture could not be told apart from a white square. On this dark one, the upper
        // half turns white and the lower half keeps the mesh's colour.
        if (one.kind == MaterialKind::Shine) mesh->SetColor({0.2f, 0.2f, 0.2f, 1});
        const auto material = std::make_shared<Material>(one.kind);
        one.set(*material);
        mesh->SetMaterial(material);
        const Color above = ColorAt(0, 0.55f), below = ColorAt(0, -0.55f);
        const auto isNear = [](Color a, Color b) {
            // The differences of the channels are added up: 0.05 in each gives 0.15 and passes,
            // 0.1 in each gives 0.3 and fails.
            return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) < 0.2f;
        };
        EXPECT_TRUE(isNear(above, one.above)) << NameOf(one.kind) << ": wrong colour in the upper half";
        EXPECT_TRUE(isNear(below, one.below)) << NameOf(one.kind) << ": wrong colour in the lower half";
    }
}

TEST_F(MaterialTest, ChangingOneObjectsMaterialLeavesOthersUnchanged) {
    Show(Square("A", WHITE, 0, 0) + Square("B", WHITE, 0, 0));
    const auto shared = std::make_shared<Material>(MaterialKind::TwoColors);
    auto *a = Scene::FindByName("A")->Get<Mesh>(), *b = Scene::FindByName("B")->Get<Mesh>();
    a->SetMaterial(shared);
    b->SetMaterial(shared);
    // `OwnMaterial` separates `b` from the shared material. The second call must return the same
    // material as the first, or one of the two colours would be lost.
    b->OwnMaterial().SetColor("_TopColor", RED);
    b->OwnMaterial().SetColor("_BottomColor", RED);
    EXPECT_EQ(ColorAt(0, 0), RED);
    b->SetOn(false);
    // `a` still uses the shared material, which must not have turned red.
    EXPECT_EQ(ColorAt(0, 0), WHITE);
}

TEST_F(MaterialTest, MasksAffectOnlyRenderersThatUseThem) {
    Show(R"({"name": "Mask", "at": [1, 0, 0], "SpriteMask": {}}, )" + Square("Thing", RED, 0, 1));
    auto* thing = Scene::Find<Mesh>();
    auto* mask = Scene::Find<SpriteMask>();
    mask->SetPicture(std::make_shared<Artwork>(Plain(WHITE)));
    mask->Object()->SetLocalScale(50);  // the image is 0.04 units wide, so the mask becomes 2 units wide
    // The mask covers x from 0 to 2, the square x from -1 to 1. Until the square asks for masking,
    // it is drawn outside the mask too.
    EXPECT_EQ(ColorAt(-0.5f, 0), RED);
    thing->SetMask(MaskMode::InsideMasks);
    EXPECT_EQ(ColorAt(-0.5f, 0), BLACK);
    EXPECT_EQ(ColorAt(0.5f, 0), RED);
    // This point is inside the mask but beside the square, so it shows that the mask itself paints
    // nothing.
    EXPECT_EQ(ColorAt(1.5f, 0), BLACK);
    mask->SetOn(false);
    // With no active mask, no point counts as inside one, so the whole square disappears.
    EXPECT_EQ(ColorAt(0.5f, 0), BLACK);
    thing->SetMask(MaskMode::Always);
    EXPECT_EQ(ColorAt(0.5f, 0), RED);
}
