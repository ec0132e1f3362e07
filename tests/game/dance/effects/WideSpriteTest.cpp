// The sprite behind the dancers, whose edges are stretched to fill the window.
#include "game/dance/effects/WideSprite.h"
#include "tests/engine/draw/PictureRun.h"

using WideSpriteTest = PictureRun;

// Draws an image with a red, a green and a blue third on a sprite 8 units wide, and reads the
// colours along its middle line.
TEST_F(WideSpriteTest, WideSpriteStretchesOnlyTheEdgesOfItsImage) {
    Show(R"({"name": "Light", "WideSprite": {"width": 8}})");
    auto* light = Scene::Find<WideSprite>();
    light->SetPicture(Artwork::FromSvg(R"(<svg width="300" height="200"><rect width="100" height="200" fill="#FF0000"/>
        <rect x="100" width="100" height="200" fill="#00FF00"/>
        <rect x="200" width="100" height="200" fill="#0000FF"/></svg>)"));
    Advance(0);
    EXPECT_EQ(light->Bounds().width, 8);
    // The sprite reaches from -4 to 4, so 4.3 is outside. Stretched evenly, the green third would
    // be 8 / 3 units wide and reach 1.33, but at 1 the blue edge must already have begun.
    for (const auto& [x, color] : {std::pair{-4.3f, BLACK},
                                   {-3.7f, RED},
                                   {-1.f, RED},
                                   {-0.2f, GREEN},
                                   {0.2f, GREEN},
                                   {1.f, BLUE},
                                   {3.7f, BLUE},
                                   {4.3f, BLACK}})
        EXPECT_EQ(ColorAt(x, 0), color) << x;
}
