// Pictures that are drawn ahead, or leave the card for a while, look as they always do.
#include "engine/draw/Sprite.h"
#include "tests/engine/draw/PictureRun.h"

class PreparingTest : public PictureRun {
protected:
    static Sprite* Plain(int side, const std::string& color) {
        const std::string size = R"(width=")" + std::to_string(side) + R"(" height=")" + std::to_string(side) + '"';
        auto* sprite = SceneObject::Make("Plain")->Add<Sprite>();
        sprite->SetPicture(Artwork::FromSvg("<svg " + size + "><rect " + size + " fill=\"" + color + "\"/></svg>"));
        return sprite;
    }
    // Goes through update, drawing and preparation in the order of a running frame.
    static void DrawFrames(int count) {
        for (int i = 0; i < count; i++) {
            Advance(0);
            Drawing::DrawScreen();
            Drawing::PrepareAhead();
        }
    }
};

TEST_F(PreparingTest, APictureThatMadeRoomForOthersComesBack) {
    for (const int side : {1000, 1100}) {  // in the atlas, and alone
        Show("");
        SceneObject* first = Plain(side, "#FF0000")->Object();
        DrawFrames(1);
        // At x = 100 the picture is far outside the view and stays unused for 340 frames, so the
        // six new ones may take its place.
        first->SetPosition({100, 0, 0});
        DrawFrames(340);
        for (int i = 0; i < 6; i++) Plain(side, "#0000FF");
        DrawFrames(1);
        EXPECT_EQ(ColorAt(0, 0), BLUE);

        // At z = -1 it is in front of the blue sprites at 0, so any other colour than red means
        // that it did not come back.
        first->SetPosition({0, 0, -1});
        EXPECT_EQ(ColorAt(0, 0), RED) << side;
    }
}

TEST_F(PreparingTest, APictureMayGoWhileItIsBeingDrawn) {
    Show("");
    for (int i = 0; i < 20; i++) {
        Sprite* sprite = Plain(300, "#00FF00");
        sprite->Prepare();
        // The sprite goes right after its request, when its picture may still be in work. Only the
        // first one stays, to show that the others did it no harm.
        if (i > 0) sprite->Object()->DestroyNow();
    }
    DrawFrames(2);
    EXPECT_EQ(ColorAt(0, 0), GREEN);
}
