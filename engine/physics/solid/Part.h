// Represents a solid shape in the Bullet physics library: as a static object of its own, or as a part of the moving
// body that carries it.
#pragma once

#include "engine/physics/Body.h"
#include "engine/physics/solid/Space.h"

namespace Solid {

class Part {
public:
    Part(BodyShape& shape, Space& space) : shape(&shape), space(space) {}
    Part(const Part&) = delete;
    ~Part() { TakeAway(); }

    BodyShape* Shape() const { return shape; }  // null after the shape was destroyed
    Party AsParty() const { return {shape, manner.holder}; }

    // Updates the physics world if the shape has changed since the last step.
    void Follow();

    // --- Results of `Follow`
    MovingBody* Carrier() const { return carrier; }
    const SolidForm& Form() const { return form; }
    bool MayHaveNewForm() const { return mayHaveNewForm; }
    bool HasNewManner() const { return hasNewManner; }

private:
    // Everything that determines the shape's geometry.
    struct Measures {
        uint32_t placeVersion = ~0u;
        Vector3 center{0}, size{0};

        bool operator==(const Measures&) const = default;
    };
    // Everything that determines what the shape collides with, and how.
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

    // --- Used while no moved body carries the shape
    std::unique_ptr<btCollisionObject> alone;
    std::unique_ptr<btConvexShape> solid;
    SolidForm standing;  // the geometry last passed to the physics library
    Occupant occupant{{this}};
};

}  // namespace Solid
