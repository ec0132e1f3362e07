// A small scene must look the same at 30 and at 144 frames per second: a door turns, a coin flies out and a sign
// pulses.
#include "engine/scene/SceneEvent.h"
#include "engine/scene/Tween.h"
#include "tests/engine/draw/PictureRun.h"

class SwingingDoor : public Component {
public:
    SceneEvent OnAjar;
    AUTHORED(Component, OnAjar)

protected:
    void OnStart() override { Start(Swinging()); }

private:
    // The turn runs on while the sequence waits, so the coin is sent off 0.2 seconds into the
    // swing.
    Sequence Swinging() {
        Tween::TurnBy(Object(), 75, 1.6f, {.ease = Ease::InOutSine, .thereAndBack = true}, {0, 1, 0});
        co_await 0.2;
        OnAjar();
    }
};

class FlyingCoin : public Component {
public:
    Ref<SceneObject> purse;
    AUTHORED(Component, purse)

    void Fly() {
        // Both ends are read once, at the start of the flight. The middle point is raised by 2:
        // from (-2, -2, -5) to (3, -3, 0) the path passes (0.5, -0.5, -2.5).
        const Vector3 from = Object()->Position(), to = purse->Position();
        Tween::MoveAlong(Object(), {from, (from + to) / 2.f + Vector3(0, 2, 0), to}, 1.2f, {.ease = Ease::InOutSine});
    }
    OPERATIONS(Fly)
};

class PulsingSign : public Component {
public:
    AUTHORED(Component)

protected:
    void OnStart() override {
        Tween::Scale(Object(), 1.6f, 0.35f, {.ease = Ease::InOutQuad, .rounds = -1, .thereAndBack = true});
    }
};

constexpr auto BUSY_STREET = R"({"objects": [
    {"name": "Camera", "at": [0, 0, -10], "Camera": {}},
    {"name": "Door", "at": [-4, -4], "SwingingDoor": {"OnAjar": [{"target": "Coin", "call": "Fly"}]},
     "Mesh": {"points": [[0, 0], [3, 0], [0, 5], [3, 5]], "color": "#8A5A3C"}},
    {"name": "Coin", "at": [-2, -2, -5], "FlyingCoin": {"purse": "Purse"}, "Mesh": {"color": "#FFD166"}},
    {"name": "Purse", "at": [3, -3]},
    {"name": "Sign", "at": [2.5, 3], "scale": 1.2, "PulsingSign": {}, "Mesh": {"color": "#EF476F"}}
]})";

class FrameRateTest : public PictureRun {
protected:
    // The handle and the corner are points away from the centre of their objects, because turning
    // or scaling an object does not move its own position.
    struct Moment {
        Vector3 doorHandle, coin, signCorner;
        std::vector<Pixel> picture;
    };

    static Moment Look() {
        return {Scene::FindByName("Door")->ToWorld({3, 2, 0}), Scene::FindByName("Coin")->Position(),
                Scene::FindByName("Sign")->ToWorld({0.5f, 0.5f, 0}), Drawing::TakePicture()->GetPixels()};
    }

    // Records what is visible after half a second and after two seconds.
    static std::array<Moment, 2> Watch(int framesPerSecond) {
        // Each frame rate starts from a freshly built scene, so both runs begin in the same state.
        Scene::Build(BUSY_STREET);
        const auto pass = [&](double seconds) {
            // Rounding protects the frame count from a product slightly beside a whole number.
            // Half a second is 15 frames at 30 per second and 72 at 144.
            for (int i = 0; i < std::lround(seconds * framesPerSecond); i++) Frame::Run(1.f / float(framesPerSecond));
        };
        pass(0.5);
        // At half a second the coin is in flight. It leaves at about 0.2 and needs 1.2 seconds, so
        // it has landed well before the second look.
        const Moment early = Look();
        pass(1.5);
        return {early, Look()};
    }

    // Walks through the pixels of `a` by index, so both pictures must have the same size.
    static int CountDifferent(const Moment& a, const Moment& b) {
        int count = 0;
        for (size_t i = 0; i < a.picture.size(); i++) count += a.picture[i] != b.picture[i];
        return count;
    }
};

TEST_F(FrameRateTest, SceneLooksTheSameAtAnyFrameRate) {
    const auto slow = Watch(30), fast = Watch(144);
    // In flight, the coin's position may differ by one frame between the two frame rates. After it has landed, its
    // position must be the same.
    const float COIN_MAY_DIFFER[] = {0.2f, 1e-4f};
    // The waiting time of 0.2 seconds is 28.8 frames at 144 per second, so the coin cannot leave
    // at exactly the same moment in both runs. The early picture may differ by a few pixels for
    // this reason; the late one must match exactly.
    const int PIXELS_MAY_DIFFER[] = {60, 0};
    for (const int i : {0, 1}) {
        EXPECT_LT(glm::distance(slow[i].doorHandle, fast[i].doorHandle), 1e-3) << i;
        EXPECT_LT(glm::distance(slow[i].signCorner, fast[i].signCorner), 1e-3) << i;
        EXPECT_LT(glm::distance(slow[i].coin, fast[i].coin), COIN_MAY_DIFFER[i]) << i;
        EXPECT_LE(CountDifferent(slow[i], fast[i]), PIXELS_MAY_DIFFER[i]) << i;
    }
    // From here on, the test makes sure that there was something to compare. A scene in which
    // nothing moves would pass all the checks above.
    EXPECT_GT(glm::distance(slow[0].doorHandle, slow[1].doorHandle), 0.5)
        << "the door has not swung between the two pictures";
    EXPECT_GT(glm::distance(slow[0].coin, slow[1].coin), 2) << "the coin has not flown between the two pictures";
    EXPECT_GT(glm::distance(slow[0].signCorner, slow[1].signCorner), 0.02)
        << "the sign has not pulsed between the two pictures";
    EXPECT_GT(CountDifferent(slow[0], slow[1]), 500);
}
