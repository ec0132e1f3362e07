// Tests a camera that paints into a texture and never clears it, so that the paint stays.
#include "tests/engine/draw/PictureRun.h"

class TargetTest : public PictureRun {
protected:
    // Shows the texture `colors`, into which a second camera paints the objects of layer 5.
    TargetTest() {
        Show(R"({"name": "Canvas", "Mesh": {"points": [[-4, -4], [4, -4], [-4, 4], [4, 4]]}},
                {"name": "Stamps", "at": [0, 0, -10], "Camera": {"halfHeight": 4, "clear": "Never", "layers": [5]}})");
        Camera::Main()->layers = {0};
        colors->Fill(WHITE);
        stampCamera = Scene::FindByName("Stamps")->Get<Camera>();
        stampCamera->target = colors;
        auto material = std::make_shared<Material>(MaterialKind::Painted);
        material->SetTexture("_ColorTex", colors);
        Scene::FindByName("Canvas")->Get<Mesh>()->SetMaterial(material);
    }

    static void Stamp(Vector2 place, Color color) {
        SceneObject* stamp = SceneObject::Make("Stamp");
        stamp->SetLayer(5);
        stamp->SetPosition({place, 0});
        stamp->Add<Mesh>()->SetColor(color);
        stamp->DestroyAfter(0.1);
    }

    std::shared_ptr<Texture> colors = Texture::Target(80, 80);
    Camera* stampCamera = nullptr;
};

TEST_F(TargetTest, RenderTextureKeepsTheImageOfADestroyedObject) {
    const Color pink = Color::FromBytes(255, 154, 203);
    Stamp({-2, 2}, pink);
    Advance(100 / 60.0);
    EXPECT_EQ(Scene::FindByName("Stamp"), nullptr);
    EXPECT_EQ(ColorAt(-2, 2), pink);
    EXPECT_EQ(ColorAt(2, -2), WHITE);

    const auto saved = Texture::FromPng(colors->ToPng());
    EXPECT_EQ(saved->GetPixel(20, 60), pink);  // rows are counted from the bottom
    EXPECT_EQ(saved->GetPixel(60, 20), WHITE);
}

TEST_F(TargetTest, ObjectsPaintedIntoATextureAreNotDrawnOnTheScreen) {
    stampCamera->SetOn(false);
    Stamp({0, 0}, BLACK);
    Advance(0);
    EXPECT_EQ(ColorAt(0, 0), WHITE);
}

TEST_F(TargetTest, ManualCameraDrawsOnlyWhenDrawIsCalled) {
    int told = 0;
    stampCamera->onRequest = true;
    stampCamera->OnDrawn.Add([&](Camera& camera) {
        told++;
        camera.Draw();  // drawing again inside the handler must not raise `OnDrawn` again
    });
    Stamp({0, 0}, RED);
    Advance(0);
    EXPECT_EQ(colors->GetPixel(40, 40), WHITE);
    stampCamera->Draw();
    EXPECT_EQ(colors->GetPixel(40, 40), RED);
    EXPECT_EQ(told, 1);
}
