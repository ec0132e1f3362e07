// The room in which a golden mannequin wears the pet's outfit. When the outfit changes, particles are played.
#pragma once

#include "game/core/motion/ParticleEffects.h"
#include "game/naming/NamingDatabase.h"
#include "game/naming/rooms/NamingRoom.h"
#include "game/styling/Mannequin.h"

namespace PetNaming {

class NamingRoomDressUp : public NamingRoom {
public:
    Needed<MannequinSkinController> mannequinController;
    Needed<ParticleEffects> particles;
    AUTHORED(NamingRoom, mannequinController, particles)

    NamingArea Type() const override { return NamingArea::DressUp; }

    void Init(const NamingData& record) override {
        if (const DressUpData* outfit = NamingDatabase::GetDressUpData(record.dressUp))
            mannequinController->SetMannequinSkin(*outfit);
    }

protected:
    Sequence Changing(NamingData record) override {
        particles->PlayStartEffects();
        co_await 0.05;
        Init(record);
    }
};

}  // namespace PetNaming
