// A player who comes back on days of a test's choosing.
#pragma once

#include "engine/app/Aim.h"
#include "tests/game/FurnishedRoom.h"

class DailyRoom : public FurnishedRoom {
protected:
    // A day of June 2024, by the player's own clock.
    static void SetDay(int day, int hour = 10, int minute = 0) {
        Clock::SetNow(*DateTime::Of(2024, 6, day, hour, minute, 0, DateTime::Zone::Local));
        Screen::SetSize(1280, 720);
    }
    void ComeBackOn(int day, int hour = 10, int minute = 0) {
        StartAgain();
        SetDay(day, hour, minute);
    }

    static bool IsSeen(std::string_view path) {
        const SceneObject* object = Aim::Find(path);
        return object && object->IsShown() && object->Scale().x > 0.01f;
    }
    static void Tap(std::string_view path) {
        ASSERT_TRUE(IsSeen(path)) << path;
        const Vector2 pixel = *Aim::At(*Aim::Find(path));
        Touches::Press(1, pixel);
        Advance(0);
        Touches::Lift(1, pixel);
        Advance(0.03);
    }
};
