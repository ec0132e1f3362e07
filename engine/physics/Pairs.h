// Keeps track of touching shapes. The physics only reports which shapes touch in each step. `PairBook` finds out which
// contacts are new, continue or have ended, and notifies the handlers after the step.
#pragma once

#include <unordered_map>
#include <vector>

#include "engine/physics/Contact.h"

class MovingBody;

// A shape and the body to which it belongs, if any.
struct Party {
    Collider* collider = nullptr;
    MovingBody* holder = nullptr;
};

// Whether a contact between these shapes is reported. It isn't if both shapes are fixed, if they belong to the same
// body, or if they ignore each other.
bool MayMeet(const Party& one, const Party& other);

struct Meeting {
    Collider* first = nullptr;
    Collider* second = nullptr;
    Vector3 point{0};
    Vector3 normal{0};  // points towards `first`
    float speed = 0;
};

class PairBook {
public:
    void Report(const Meeting& meeting) { reported.push_back(meeting); }
    // Notifies the handlers of all changes since the last call, in the order in which the contacts began.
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
    static void NotifyOne(const Pair& pair, const Ref<Collider>& own, const Ref<Collider>& other, Vector3 normal);
    void ForgetEnded();

    std::vector<Meeting> reported;
    std::vector<Pair> pairs;  // in the order in which the contacts began
    std::unordered_map<Key, size_t, Hash> places;
};
