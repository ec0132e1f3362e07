// Helpers for physics tests: they create simple objects with solid (3D) or flat (2D) bodies.
#pragma once

#include <map>

#include "engine/physics/Physics.h"
#include "engine/system/Clock.h"
#include "tests/TestRun.h"

// Records the contacts of its object as "begin Ball" or "leave Basket", and counts them.
class Listener : public Component, public IContactHandler {
public:
    AUTHORED(Component)

    int Heard(const std::string& what) const { return heard.contains(what) ? heard.at(what) : 0; }
    int HeardAnything() const {
        int sum = 0;
        for (const auto& [what, times] : heard) sum += times;
        return sum;
    }

    void OnContactBegin(const Contact& contact) override { Hear("begin", contact); }
    void OnContactStay(const Contact& contact) override { Hear("stay", contact); }
    void OnContactEnd(const Contact& contact) override { Hear("end", contact); }
    void OnTriggerEnter(const Contact& contact) override { Hear("enter", contact); }
    void OnTriggerStay(const Contact& contact) override { Hear("stay inside", contact); }
    void OnTriggerLeave(const Contact& contact) override { Hear("leave", contact); }

    std::function<void(const Contact&)> then;  // called when a contact begins
    std::vector<float> speeds;
    Vector3 normal{0};

private:
    void Hear(const std::string& what, const Contact& contact) {
        heard[what + " " + contact.other.Object()->Name()]++;
        speeds.push_back(contact.speed);
        normal = contact.normal;
        if (then && (what == "begin" || what == "enter")) then(contact);
    }

    std::map<std::string, int> heard;
};

enum class Moving { Static, Kinematic, Dynamic };

class PhysicsTest : public TestRun {
protected:
    static void Steps(int count) {
        while (count-- > 0) Frame::Run(Clock::FIXED_STEP);
    }

    // A weightless ball with a diameter of 1, with a flat (2D) or a solid (3D) body.
    static SceneObject* MakeBall(std::string name, bool isFlat, Moving moving, bool isTrigger, Vector3 position) {
        SceneObject* ball = SceneObject::Make(std::move(name));
        ball->SetPosition(position);
        if (moving != Moving::Static) {
            MovingBody* body = isFlat ? static_cast<MovingBody*>(ball->Add<FlatBody>()) : ball->Add<Body>();
            body->gravity = false;
            body->SetKinematic(moving == Moving::Kinematic);
        }
        Collider* collider = isFlat ? static_cast<Collider*>(ball->Add<TouchCircle>()) : ball->Add<BodySphere>();
        collider->trigger = isTrigger;
        ball->Add<Listener>();
        return ball;
    }

    static Listener& Ear(SceneObject* object) { return *object->Get<Listener>(); }

    // The floor's surface is at height 0.
    static SceneObject* MakeFloor(float tiltDegrees = 0) {
        SceneObject* floor = SceneObject::Make("Floor");
        floor->SetAngles({tiltDegrees, 0, 0});
        floor->SetPosition(floor->Up() * -0.5f);
        floor->Add<BodyBox>()->size = {40, 1, 40};
        return floor;
    }
};
