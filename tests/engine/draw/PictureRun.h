// Base class for drawing tests: a small window that shows 10 × 10 units around the origin, and functions that create
// coloured squares.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Mesh.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SortingGroup.h"
#include "tests/TestRun.h"

inline constexpr Color RED{1, 0, 0, 1}, GREEN{0, 1, 0, 1}, BLUE{0, 0, 1, 1}, BLACK{0, 0, 0, 1};

class PictureRun : public TestRun {
protected:
    PictureRun() { Screen::SetSize(100, 100); }

    static std::string Text(double number) { return std::to_string(number); }

    static std::string List(std::string objects) {
        objects.resize(objects.find_last_of('}') + 1);  // JSON allows no comma after the last element
        return objects;
    }

    // The JSON of a square of 2 × 2 units in one colour.
    static std::string Square(std::string name, Color color, int order, double z, std::string more = "") {
        return R"({"name": ")" + name + R"(", "at": [0, 0, )" + Text(z) + "]" + more +
               R"(, "Mesh": {"points": [[-1, -1], [1, -1], [-1, 1], [1, 1]], "order": )" + std::to_string(order) +
               R"(, "color": [)" + Text(color.r) + "," + Text(color.g) + "," + Text(color.b) + "," + Text(color.a) +
               "]}},";
    }
    static std::string Group(int order, double z, const std::string& children) {
        return R"({"name": "Group", "at": [0, 0, )" + Text(z) + R"(], "SortingGroup": {"order": )" +
               std::to_string(order) + R"(}, "children": [)" + List(children) + "]},";
    }

    // Builds a scene of these objects and a camera, and runs one frame.
    static void Show(const std::string& objects, std::string scene = "test") {
        Scene::Build(
            R"({"objects": [)" + List(R"({"name": "Camera", "at": [0, 0, -10], "Camera": {}}, )" + objects) + "]}",
            std::move(scene));
        Advance(0);
    }

    // The colour on the screen at a position in the world.
    static Color ColorAt(float x, float y) {
        const auto picture = Drawing::TakePicture();
        const Vector3 at = Camera::Main()->ToScreen({x, y, 0});
        return picture->GetPixel(int(at.x), int(at.y));
    }
};
