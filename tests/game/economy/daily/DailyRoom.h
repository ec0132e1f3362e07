// Base class for tests of daily bonuses and gifts: the player comes back on the days that the test chooses.
#pragma once

#include "engine/app/Aim.h"
#include "tests/game/FurnishedRoom.h"

class DailyRoom : public FurnishedRoom {
protected:
    // Sets the clock to a day of June 2024, in the player's time zone.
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
