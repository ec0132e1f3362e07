// The scenery around the room: background images, parallax layers, distant ships and spotlights.
#include "engine/draw/Camera.h"
#include "game/world/scenery/BackgroundLoader.h"
#include "game/world/scenery/MainRoomLights.h"
#include "game/world/scenery/ShipMover.h"
#include "tests/TestRun.h"

// Builds small scenes from JSON, lets the scenery components run for a while and reads the results
// back from sprites, positions and angles. The fixture holds no state of its own: everything lives
// in the scene, so `Build` has to run before an object is looked up by name.
class SceneryTest : public TestRun {
protected:
    // The camera's entry ends with a comma, so `objects` must contain at least one JSON object and
    // no trailing comma.
    static void Build(const std::string& objects) {
        Scene::Build(R"({"objects": [{"name": "Camera", "tags": ["MainCamera"], "at": [0, 0, -20], "Camera": {}}, )" +
                     objects + "]}");
    }
    // Nothing is checked here: the named object must exist and have a sprite, or the test crashes.
    static Sprite& SpriteOf(const char* name) { return *Scene::FindByName(name)->Get<Sprite>(); }
};

TEST_F(SceneryTest, WideningTheRoomLoadsAdditionalBackgroundImages) {
    Build(
        R"({"name": "Near", "Sprite": {"picture": "Room/Coin"}}, {"name": "Far", "Sprite": {}}, {"name": "Right", "Sprite": {}},
        {"name": "Hill", "Sprite": {}}, {"name": "Loader", "BackgroundLoader": {
            "leftSideBackgrounds": [{"spriteRenderer": "Near", "spriteName": "Bedroom", "forceReload": true},
                                    {"spriteRenderer": "Far", "spriteName": "Wood", "leftWidth": -12}],
            "rightSideBackgrounds": [{"spriteRenderer": "Right", "spriteName": "Pier", "rightWidth": 15}],
            "otherBackgrounds": [{"type": "Main", "renderers": ["Hill"]}, {"type": "Clouds"}]}})");
    auto* loader = Scene::Find<BackgroundLoader>();
    // These edges equal the limits of "Far" (-12) and "Right" (15), and that is not yet enough to
    // load them. "Near" has no limit and is loaded at once, replacing its coin because of
    // `forceReload`.
    loader->CheckForLoad(-12, 15);
    EXPECT_EQ(SpriteOf("Near").Picture()->Width(), 1200);
    EXPECT_FALSE(SpriteOf("Far").Picture() || SpriteOf("Right").Picture());

    const auto coin = Assets::Load<Artwork>("Room/Coin");
    // The coin is put back to show that the second call, which passes both limits, doesn't load
    // "Near" again.
    SpriteOf("Near").SetPicture(coin);
    loader->CheckForLoad(-20, 16);
    EXPECT_EQ(SpriteOf("Near").Picture(), coin);
    EXPECT_TRUE(SpriteOf("Far").Picture() && SpriteOf("Right").Picture());

    // Left and right backgrounds count as `Main` too: two left, one right and "Hill" make 4.
    EXPECT_EQ(loader->TryGetSpriteRenderers(BackgroundType::Main)->size(), 4u);
    // A listed type without renderers still gives a result, while a type that isn't listed gives
    // none.
    EXPECT_TRUE(loader->TryGetSpriteRenderers(BackgroundType::Clouds));
    EXPECT_FALSE(loader->TryGetSpriteRenderers(BackgroundType::Sky));

    // A weak pointer doesn't keep the picture alive, so it expires only if unloading has dropped
    // the last reference.
    const std::weak_ptr<Artwork> wood = SpriteOf("Far").Picture();
    loader->UnloadAllBackgrounds();
    EXPECT_TRUE(wood.expired() && loader->AssetsUnloaded());
    loader->CheckForLoad(-20, 0);
    // The second unloading must leave the reloaded picture in place.
    loader->UnloadAllBackgrounds();
    EXPECT_TRUE(SpriteOf("Far").Picture());
}

TEST_F(SceneryTest, EverySeasonHasAllTiles) {
    const auto names = [](const std::string& theme) {
        std::vector<std::string> tiles = Assets::Names(Artwork::FOLDER, theme + "/Backgrounds");
        // Without the theme's name at the front, the two lists can be compared directly.
        for (std::string& tile : tiles) tile.erase(0, theme.size());
        return tiles;
    };
    const std::vector<std::string> winter = names("Christmas");
    // Two empty lists would be equal, and the test would pass without comparing a single tile.
    EXPECT_FALSE(winter.empty());
    EXPECT_EQ(winter, names("Default"));
}

TEST_F(SceneryTest, ParallaxLayerMovesSlowerThanTheCamera) {
    Build(R"({"name": "Layer", "at": [2, 3], "HorizontalParallax": {"rate": 0.25}})");
    // The camera moves by -20, so the layer moves by 0.25 * -20 = -5, from x = 2 to -3. Its height
    // must not change.
    Camera::Main()->Object()->SetX(-20);
    Advance(0.1);
    EXPECT_EQ(Scene::FindByName("Layer")->Position(), Vector3(-3, 3, 0));
}

TEST_F(SceneryTest, ShipIsEquallyFastAtAnyFrameRate) {
    for (const int frames : {30, 120}) {
        Build(R"({"name": "Ship", "Sprite": {"picture": "Room/Backdrop/Sailboat"},
                  "ShipMover": {"minX": -1.2, "maxX": 3, "currentSpeed": -0.02}})");
        SceneObject* ship = Scene::FindByName("Ship");
        // Both rounds last 3 seconds, with 90 or 360 frames. The expected place fits a speed
        // counted per 1/60 second: 0.02 * 180 = 3.6 units, of which 1.2 lead to the turn at `minX`
        // and 2.4 lead back to x = 1.2.
        for (int i = 0; i < frames * 3; i++) Frame::Run(1.f / float(frames));
        EXPECT_NEAR(ship->Position().x, 1.2, 0.1);
        EXPECT_LT(ship->LocalScale().x, 0) << "the ship sails backwards";
        // The old ship has to go first, because the next round looks up a ship with the same name.
        ship->DestroyNow();
    }
}

TEST_F(SceneryTest, ShipChangesItsSpeedOnlyWhileInvisible) {
    Build(R"({"name": "Ship", "Sprite": {"picture": "Room/Backdrop/Sailboat"},
              "ShipMover": {"minX": -9, "maxX": 9, "speeds": [0.001], "switchSpeedAfterTime": [1]}})");
    Advance(0.1);
    auto* ship = Scene::Find<ShipMover>();
    // The ship has already taken 0.001 from the list. The new value shows when it chooses again:
    // not during the next 3 seconds, although the switch is due after 1, but once the camera has
    // left.
    ship->speeds = {-0.002f};
    Advance(3);
    EXPECT_EQ(ship->currentSpeed, 0.001f);
    Camera::Main()->Object()->SetX(50);
    Advance(0.1);
    EXPECT_EQ(ship->currentSpeed, -0.002f);
}

TEST_F(SceneryTest, SpotlightsFadeInAndSwing) {
    MainRoomLights::TurnOn(1, 0);  // there are no spotlights yet, so this must do nothing
    Build(R"({"name": "Lights", "MainRoomLights": {"spotlights": ["Cone", "Still"]}},
        {"name": "Cone", "turn": 20, "Sprite": {"color": "#FFFFFF80"}, "BigSpotlight": {"sr": ".", "sr2": "Glow"}},
        {"name": "Glow", "Sprite": {}},
        {"name": "Still", "Sprite": {}, "RoomSpotlight": {"sr": ".", "allowRotation": false}})");
    const auto alpha = [](const char* name) { return SpriteOf(name).GetColor().a; };
    const auto angle = [](const char* name) { return Scene::FindByName(name)->Angles().z; };
    MainRoomLights::TurnOn(1, 0.5f);
    // The fade starts after a delay of 0.5 seconds, so both sprites are still invisible at 0.4.
    Advance(0.4);
    EXPECT_EQ(alpha("Cone") + alpha("Glow"), 0);
    // After 1 second in total, half of the one-second fade is done. The cone's own alpha is about
    // 0.5, which gives 0.25. Its angle is still the initial one, since it doesn't swing yet.
    Advance(0.6);
    EXPECT_NEAR(alpha("Cone"), 0.25, 0.02);
    EXPECT_NEAR(angle("Cone"), 20, 0.01);

    MainRoomLights::TurnOff(1);
    Advance(0.1);
    // Fading out starts from the alpha reached so far: 0.5 * (1 - 0.1) = 0.45.
    EXPECT_NEAR(alpha("Glow"), 0.45, 0.03);

    MainRoomLights::TurnOn(0.2f, 0);
    Advance(1);
    EXPECT_GT(angle("Cone"), 25);
    EXPECT_EQ(alpha("Still"), 1);
    EXPECT_EQ(angle("Still"), 0);

    MainRoomLights::TurnOff(0.2f);
    // This is longer than the fade of 0.2 seconds, so the swing must have stopped by now.
    Advance(0.3);
    const float resting = angle("Cone");
    Advance(1);
    EXPECT_EQ(angle("Cone"), resting);
    EXPECT_EQ(alpha("Cone"), 0);
}
