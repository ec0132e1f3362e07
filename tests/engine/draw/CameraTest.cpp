/*
 * Checks the conversion between world units and screen pixels for several window shapes, and which
 * camera counts as the main one as scenes replace each other.
 */
#include "tests/engine/draw/PictureRun.h"

using CameraTest = PictureRun;

TEST_F(CameraTest, CameraConvertsBetweenWorldAndScreenPositions) {
    Show("");
    Camera* camera = Camera::Main();
    camera->halfHeight = 6;
    camera->Object()->SetPosition({3, -2, -10});
    for (const Vector2 size : {Vector2{1024, 768}, {1280, 720}, {1680, 720}}) {
        Screen::SetSize(int(size.x), int(size.y));
        EXPECT_EQ(camera->ToScreen({3, -2, 5}), Vector3(size / 2.f, 15));
        // At 1024 × 768, half the width is 6 * 1024 / 768 = 8 units, so the bottom left corner
        // lies at x = 3 - 8 = -5.
        const Vector3 corner = camera->ToWorld({0, 0, 10});
        EXPECT_NEAR(corner.x, 3 - 6 * size.x / size.y, 1e-4);
        EXPECT_NEAR(corner.y, -8, 1e-4);
        EXPECT_NEAR(corner.z, 0, 1e-4);
        for (const Vector3 point : {Vector3{1, 1, 0}, {-20, 4, -30}, {3.5f, -7, 2}})
            EXPECT_LT(glm::distance(camera->ToWorld(camera->ToScreen(point)), point), 1e-3);
    }
    camera->Object()->SetLocalTurn(90);
    // Turned by 90 degrees, the camera's right is the world's up, so a point 3 units above its
    // centre appears to the right.
    const Vector3 above = camera->ToScreen({3, 1, 0});
    EXPECT_GT(above.x, Screen::Width() / 2);
    EXPECT_LT(glm::distance(camera->ToWorld(above), Vector3(3, 1, 0)), 1e-3);
}

TEST_F(CameraTest, MainCameraBelongsToTheCurrentScene) {
    Show("");
    EXPECT_EQ(Camera::Main()->Object()->Name(), "Camera");
    Scene::Build(R"({"objects": [{"name": "A", "Camera": {}}, {"name": "B", "tags": ["MainCamera"], "Camera": {}}]})");
    EXPECT_EQ(Camera::Main()->Object()->Name(), "B");
    Scene::Build(R"({"objects": []})");
    EXPECT_EQ(Camera::Main(), nullptr);
    // A frame without any camera must still give a picture.
    Advance(0);
    EXPECT_TRUE(Drawing::TakePicture());
}
