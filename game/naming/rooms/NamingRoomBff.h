// The room in which the pet's best friend sits at the tea table and talks. A new friend appears in a puff of smoke and
// drops onto the seat.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/naming/rooms/ItemEffects.h"
#include "game/naming/rooms/NamingRoom.h"
#include "game/pets/figures/JumperAnimalController.h"

namespace PetNaming {

class NamingRoomBff : public NamingRoom {
public:
    // The pet's best friend, who sits at the tea table. Must have its final position and scale in the scene file.
    Needed<JumperAnimalController> guest;
    Needed<Particles> poofParticles;
    std::vector<Ref<ClatterEffect>> teacups;
    AUTHORED(NamingRoom, guest, poofParticles, teacups)

    NamingArea Type() const override { return NamingArea::BFF; }
    void Init(const NamingData& record) override;

protected:
    void OnCreate() override;
    Sequence Changing(NamingData record) override;
    // Starts the friend's glitter again, which ends while the scenery is hidden.
    void OnComingIntoView() override { Sit(Animations::Talk); }

private:
    void Sit(Animations face);

    Vector3 seat{0}, friendScale{1};
};

}  // namespace PetNaming
