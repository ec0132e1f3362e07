// A solid shape in the library's world. It stands there by itself, unless a moved body carries it.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/solid/Space.h"

namespace Solid {

class Part {
public:
    Part(BodyShape& shape, Space& space) : shape(&shape), space(space) {}
    Part(const Part&) = delete;
    ~Part() { TakeAway(); }

    BodyShape* Shape() const { return shape; }  // none once it is gone
    Party AsParty() const { return {shape, manner.holder}; }

    // Looks what has become of the shape. What is as before costs a comparison, and its contacts go on.
    void Follow();

    // --- What that found
    MovingBody* Carrier() const { return carrier; }
    const SolidForm& Form() const { return form; }
    bool MayHaveNewForm() const { return mayHaveNewForm; }
    bool HasNewManner() const { return hasNewManner; }

private:
    // All that its form is made from.
    struct Measures {
        uint32_t placeVersion = ~0u;
        Vector3 center{0}, size{0};

        bool operator==(const Measures&) const = default;
    };
    // All that decides whom it meets, and how.
    struct Manner {
        MovingBody* holder = nullptr;
        bool isHolderMoved = false, trigger = false;
        int layer = 0;
        Surface surface;

        bool operator==(const Manner&) const = default;
    };

    void Look(MovingBody* holder);
    void StandAlone();
    void TakeAway();

    Ref<BodyShape> shape;
    Space& space;
    MovingBody* carrier = nullptr;
    Measures measures;
    Manner manner;
    bool mayHaveNewForm = false, hasNewManner = false;
    SolidForm form;

    // --- While it stands by itself
    std::unique_ptr<btCollisionObject> alone;
    std::unique_ptr<btConvexShape> solid;
    SolidForm standing;  // as the library knows it
    Occupant occupant{{this}};
};

}  // namespace Solid
