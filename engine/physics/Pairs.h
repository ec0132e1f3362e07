// Who touches whom. Both worlds report every touching pair of a step; the book knows which are new, which go on and
// which have ended, and tells the handlers when the step is over.
#pragma once

#include <unordered_map>
#include <vector>

#include "engine/physics/Contact.h"

class MovingBody;

// A shape in a world, with the body that carries it in this step.
struct Party {
    Collider* collider = nullptr;
    MovingBody* holder = nullptr;
};

// Solids meet where at least one of them is moved by the world. With a trigger a kinematic body is enough, as waiting
// pets are kinematic; the many shapes that stand by themselves are silent against each other.
bool MayMeet(const Party& one, const Party& other);

struct Meeting {
    Collider* first = nullptr;
    Collider* second = nullptr;
    Vector3 point{0};
    Vector3 normal{0};  // towards the first
    float speed = 0;
};

class PairBook {
public:
    void Report(const Meeting& meeting) { reported.push_back(meeting); }
    // Tells of everything that was reported since the last call, in the order in which the pairs began.
    void Tell();

private:
    enum class Stage { Begins, Stays, Ended };
    struct Pair {
        Ref<Collider> first, second;
        bool trigger;
        Stage stage;
        Vector3 point, normal;
        float speed;
    };
    struct Key {
        int64_t first, second;
        bool trigger;
        auto operator<=>(const Key&) const = default;
    };
    struct Hash {
        size_t operator()(const Key& key) const {
            return key.first * 0x9E3779B97F4A7C15u ^ key.second * 2 ^ key.trigger;
        }
    };

    static Key KeyOf(const Meeting& meeting);
    void Enter(const Meeting& meeting, const Key& key);
    static void TellOne(const Pair& pair, const Ref<Collider>& own, const Ref<Collider>& other, Vector3 normal);
    void ForgetEnded();

    std::vector<Meeting> reported;
    std::vector<Pair> pairs;  // in the order in which they began
    std::unordered_map<Key, size_t, Hash> places;
};
