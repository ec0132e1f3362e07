// What a finger paints on a picture, checked in the saved file.
#include "tests/game/styling/colouring/EaselRun.h"

using PaintingTest = EaselRun;

// Slide moves one point per frame, so the game has to fill the long gaps between points itself
// while keeping to the part under the first point.
TEST_F(PaintingTest, StrokeStaysInThePartWhereItBegan) {
    Begin();
    Rub({FACE, {300, 590}});
    Easel().ChoosePaletteItem(Coloring::PaletteType::Color, 6);
    Rub({{20, 240}, {790, 240}});  // the finger crosses the unicorn within one frame

    const Saved saved = Finish();
    ASSERT_TRUE(saved.picture);
    EXPECT_EQ(Vector2(saved.picture->Width(), saved.picture->Height()), Vector2(1600, 1200));
    EXPECT_EQ(saved.At({300, 310}), PINK);
    EXPECT_EQ(saved.At({300, 380}), PINK);
    // This point is 18 units beside the middle of the stroke.
    EXPECT_EQ(saved.At({318, 310}), PAPER) << "the small brush has painted too wide a stroke";
    EXPECT_EQ(saved.At({300, 590}), PAPER) << "the stroke has also painted the meadow";
    // Checks every 5 units, so a stroke made of separate dots would fail. The point at x = 700
    // belongs to the same part beyond the unicorn, which the stroke must reach again.
    for (float x = 20; x < 170; x += 5) EXPECT_EQ(saved.At({x, 240}), SKY) << x;
    EXPECT_EQ(saved.At({700, 240}), SKY);
    EXPECT_EQ(saved.At({310, 240}), PAPER) << "the stroke has also painted the forehead";
}

TEST_F(PaintingTest, PatternedStrokeIsAsWideAsTheBrush) {
    Begin();
    Tap("Large");
    Tap("EffectsTab");
    Tap("Effect6");
    EXPECT_EQ(Easel().paletteMark->Parent()->Name(), "Effect6");
    Rub({{700, 270}, {720, 270}});
    const Saved saved = Finish();
    // The stroke runs along y = 270. Points 58 units above and below it are painted and the one 70
    // below is not, so half its width lies between these.
    for (const float y : {212.f, 270.f, 328.f}) EXPECT_NE(saved.At({710, y}), PAPER) << y;
    // Two different colours inside one stroke prove that a pattern was painted, not a plain
    // colour.
    EXPECT_NE(saved.At({710, 240}), saved.At({710, 290}));
    EXPECT_EQ(saved.At({710, 340}), PAPER);
}

TEST_F(PaintingTest, SecondFingerPaintsNoStrayLine) {
    Begin();
    // A finger that goes down on the palette belongs to it, even after sliding onto the page.
    Slide({Aim::At(*Aim::Find("Color0")).value(), OnScreen({60, 240}), OnScreen({120, 240})});
    EXPECT_FALSE(Easel().paintbrush->HasPainted());

    Touches::Press(1, OnScreen({60, 200}));
    Advance(0);
    // The second finger lands 100 units below the first while that one is still down. Both leave a
    // dot, but the point halfway between, at y = 250, must stay white when the first is lifted.
    Touches::Press(2, OnScreen({60, 300}));
    Advance(0);
    Touches::Lift(1, OnScreen({60, 200}));
    Advance(0.05);
    Touches::Lift(2, OnScreen({60, 300}));
    Advance(0.05);
    const Saved saved = Finish();
    EXPECT_EQ(saved.At({60, 200}), PINK);
    EXPECT_EQ(saved.At({60, 250}), PAPER);
    EXPECT_EQ(saved.At({60, 300}), PINK);
}

TEST_F(PaintingTest, RestingThumbDoesNotBlockTheOtherHand) {
    Begin();
    const Vector2 palette = Aim::At(*Aim::Find("Color0")).value();
    const Vector2 table = OnScreen({400, 640}), frame = OnScreen(FRAME);
    float y = 30;
    // Each resting place of the thumb gets its own row, at y = 30, 65 and 100, with a dot at x =
    // 500 and a line from 540 to 580.
    for (const Vector2 thumb : {palette, table, frame}) {
        Touches::Press(2, thumb);
        Advance(0.1);
        Rub({{500, y}});
        // A small move of the resting thumb between two strokes must neither take over the
        // painting nor join the strokes.
        Touches::Move(2, thumb + Vector2(2, 0));
        Advance(0.1);
        Rub({{540, y}, {580, y}});
        y += 35;
        // The thumb on the frame stays down, because the steps after the loop go on with it.
        if (thumb != frame) Touches::Lift(2, thumb);
        Advance(0.1);
    }
    Touches::Move(2, OnScreen({400, 598}));  // the thumb slips onto the page and paints a dot
    Advance(0.1);
    Tap("Zoom");
    Advance(1.1);
    const float left = Camera::Main()->Sight().x;
    // After a tap on the zoom button a finger moves the page instead of painting. Dragging to the
    // right brings the left side into view, so the left edge of the sight gets smaller.
    Slide({{600, 400}, {650, 400}});
    EXPECT_LT(Camera::Main()->Sight().x, left) << "the zoomed page hasn't followed the finger";
    // Choosing a colour lets the finger paint again while the page stays zoomed.
    Tap("Color6");
    Rub({FACE});
    Touches::Lift(2, frame);
    Advance(0.1);
    Touches::Press(2, palette);  // now the palette covers a part of the page
    Advance(0.1);
    Rub({FACE + Vector2(0, 40)});
    Touches::Lift(2, palette);
    Advance(0.1);

    const Saved saved = Finish();
    for (y = 30; y <= 100; y += 35) {
        EXPECT_EQ(saved.At({500, y}), PINK) << y;
        // x = 520 lies between the dot and the line of the same row.
        EXPECT_EQ(saved.At({520, y}), PAPER) << "a line leads from one stroke to the next, at " << y;
        EXPECT_EQ(saved.At({560, y}), PINK) << y;
    }
    for (const float below : {0.f, 40.f}) EXPECT_EQ(saved.At(FACE + Vector2(0, below)), SKY) << "on the zoomed page";
}

TEST_F(PaintingTest, StrokesCrossThePagesEdgeWhileTheOtherHandTouchesTheScreen) {
    Begin();
    Rub({AIR});  // a stroke that begins beside the page paints the part that was painted last
    Touches::Press(2, OnScreen(FRAME));
    Advance(0.1);
    // Only the last point is on the page. The check at x = 2 shows that the stroke is drawn from
    // the page's edge, not from the first point inside it.
    Rub({{-30, 200}, {-20, 200}, {60, 200}});

    const auto tap = [](Vector2 pixel) {
        Touches::Press(3, pixel);
        Advance(0.05);
        Touches::Lift(3, pixel);
        Advance(0.05);
    };
    const auto move = [](int finger, Vector2 point) {
        Touches::Move(finger, OnScreen(point));
        Advance(0);
    };
    // The other hand taps the palette and the page while the painting finger is beside the page.
    Touches::Press(1, OnScreen({-20, 240}));
    Advance(0);
    tap(Aim::At(*Aim::Find("Color0")).value());
    move(1, {60, 240});
    move(1, {-20, 240});
    tap(OnScreen(AIR));
    move(1, {60, 280});

    // Finger 1 is still painting, so the thumb must leave no trace, either where it arrives or
    // along the 40 units it moves afterwards.
    move(2, MEADOW);  // the thumb slips onto the page
    move(1, {60, 320});
    Touches::Lift(1, OnScreen({60, 320}));
    Advance(0.1);
    move(2, MEADOW + Vector2(40, 0));
    Rub({FACE});
    Touches::Lift(2, OnScreen(MEADOW));
    Advance(0.1);

    const Saved saved = Finish();
    for (const Vector2 point : {Vector2(2, 200), {60, 240}, {60, 280}, {60, 320}, FACE})
        EXPECT_EQ(saved.At(point), PINK) << point.x << ", " << point.y;
    for (const float x : {0.f, 20.f, 40.f})
        EXPECT_EQ(saved.At(MEADOW + Vector2(x, 0)), PAPER) << "the thumb has painted";
}

TEST_F(PaintingTest, StrokesStayInPlaceAfterZoomingAndResizing) {
    Begin();
    Rub({AIR});
    Tap("Zoom");
    Advance(1.1);
    EXPECT_FLOAT_EQ(Camera::Main()->halfHeight, 6.9f / 2.5f);
    // The drag goes far past the limit, so the view has to stop at its left and lower bounds. The
    // lower one, -6.9, is the bottom of the unzoomed view.
    Slide({{600, 400}, {9000, 9000}});
    EXPECT_NEAR(Camera::Main()->Sight().x, -10.2f, 0.001f);
    EXPECT_NEAR(Camera::Main()->Sight().y, -6.9f, 0.001f);

    // The size changes while zoomed: the full half height becomes 9.2, and the zoom factor of 2.5
    // must be kept, which gives 3.68.
    Resize(1024, 768);
    EXPECT_FLOAT_EQ(Camera::Main()->halfHeight, 9.2f / 2.5f);
    Tap("Color6");
    Rub({FACE + Vector2(20, 0)});
    Tap("Zoom");
    Advance(1.1);
    Rub({MEADOW});
    const Saved saved = Finish();
    EXPECT_EQ(saved.At(AIR), PINK);
    EXPECT_EQ(saved.At(FACE + Vector2(20, 0)), SKY);
    EXPECT_EQ(saved.At(MEADOW), SKY);
    EXPECT_EQ(saved.At(FACE + Vector2(0, 30)), PAPER) << "moving the zoomed picture has painted on it";
}

TEST_F(PaintingTest, PaintingAfterACancelledZoomDoesNotMoveTheCamera) {
    Begin();
    Tap("Zoom");
    // The second tap comes half a second into the zoom. The view must be back after 0.45 seconds,
    // sooner than the 1.1 that other tests allow for a whole zoom.
    Advance(0.5);
    Tap("Zoom");
    Advance(0.45);
    EXPECT_FLOAT_EQ(Camera::Main()->halfHeight, 6.9f);
    Advance(1);
    // A stroke on the unzoomed page must paint and leave the camera in the middle; a zoom that was
    // not ended properly would let the finger drag it.
    Rub({AIR, FACE});
    EXPECT_EQ(Camera::Main()->Object()->Position(), Vector3(0, 0, -20));
}

TEST_F(PaintingTest, AllPartsOfEveryPictureCanBeTouched) {
    for (int index = 0; index < 10; index++) {
        EnterStudio();
        Open(index);
        SCOPED_TRACE(Easel().names[index]);
        std::map<const Coloring::ColoringPart*, int> hits;
        // The page is 16 × 12 units, since 800 × 0.02 = 16. The grid has a point every 0.2 units,
        // about 4800 in all, each counted for the part that it hits.
        for (float x = -7.9f; x < 8; x += 0.2f)
            for (float y = -5.9f; y < 6; y += 0.2f)
                hits[Coloring::ColoringPart::At(Vector2(Sheet().Object()->ToWorld({x, y, 0})))]++;
        // Null stands for points that hit no part, so the parts together must leave no gap.
        EXPECT_FALSE(hits.contains(nullptr));
        // Six hits mean about 0.24 square units, enough for a finger. Parts with their touch shape
        // switched off are excused.
        for (const auto* part : Sheet().Object()->GetAllInChildren<Coloring::ColoringPart>())
            EXPECT_TRUE(hits[part] >= 6 || !part->Get<TouchShape>()->IsOn()) << part->Object()->Name();
    }
    // At a height of 720 these widths give the shapes 4:3, 16:9 and 7:3; in each the page must
    // stay clear of both panels.
    for (const int width : {960, 1280, 1680}) {
        Resize(width, 720);
        const Rect paper = Rect::Between(OnScreen({0, 0}), OnScreen({800, 600}));
        EXPECT_FALSE(paper.Overlaps(Easel().colorPanel->Bounds()) || paper.Overlaps(Easel().buttonPanel->Bounds()));
        EXPECT_TRUE(paper.y > 0 && paper.Max().y < 720) << width;
    }
}
