// Base class for tests of the colouring scene, played with touches. Points on a picture are given as in its SVG file:
// 800 × 600, with y downwards.
#pragma once

#include "engine/app/Aim.h"
#include "engine/system/Background.h"
#include "game/core/save/SavedPictures.h"
#include "game/core/save/TempDataManager.h"
#include "game/styling/colouring/ColoringController.h"
#include "tests/game/FurnishedRoom.h"

class EaselRun : public FurnishedRoom {
protected:
    // PAPER is the colour of an unpainted picture; PINK and SKY are those of the palette's buttons Color0 and Color6.
    static constexpr Pixel PAPER{255, 255, 255}, PINK{0xFF, 0x9A, 0xCB}, SKY{0xA8, 0xE8, 0xFF};
    // Points on the first picture, and on the frame below it.
    static constexpr Vector2 FACE{300, 280}, AIR{520, 40}, MEADOW{400, 580}, FRAME{400, 612};

    static Coloring::ColoringController& Easel() { return *Coloring::ColoringController::Instance(); }
    static Coloring::Picture& Sheet() { return *Scene::Find<Coloring::Picture>(); }

    static void EnterStudio(Scenes from = Scenes::Room) {
        TempDataManager::Data().LastRoom = from;
        Scene::Load(Scenes::Drawing);
        Advance(0.6);
    }
    static void Open(int index) {
        Tap(*Easel().pictureButtons[index]->Object());
        Advance(0.6);
    }
    static void Begin() {
        EnterStudio();
        Open(0);
    }
    static void Resize(int width, int height) {
        Screen::SetSize(width, height);
        Advance(0.05);
    }

    static Vector2 OnScreen(Vector2 point) {
        const Vector3 local((point - Vector2(400, 300)) * Vector2(0.02f, -0.02f), 0);
        return Vector2(Camera::Main()->ToScreen(Sheet().Object()->ToWorld(local)));
    }
    // Moves a finger along these points of the screen, one point in each frame.
    static void Slide(const std::vector<Vector2>& pixels) {
        Touches::Press(1, pixels.front());
        for (const Vector2 pixel : pixels) {
            Touches::Move(1, pixel);
            Advance(0);
        }
        Touches::Lift(1, pixels.back());
        Advance(0);
    }
    static void Rub(std::vector<Vector2> points) {
        for (Vector2& point : points) point = OnScreen(point);
        Slide(points);
    }
    static void Tap(const SceneObject& object) { Slide({Aim::At(object).value()}); }
    static void Tap(std::string_view name) { Tap(*Aim::Find(name)); }

    struct Saved {
        std::shared_ptr<Texture> picture;
        Pixel At(Vector2 point) const { return Pixel::From(picture->GetPixel(2 * point.x, 1200 - 2 * point.y)); }
    };
    static Saved Finish(int index = 0) {
        Tap("Done");
        Background::WaitForAll();
        return {SavedPictures::Load(index)};
    }
};
