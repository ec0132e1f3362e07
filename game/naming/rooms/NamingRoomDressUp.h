// The room where a golden mannequin shows the pet's outfit. It changes in a shower of sparks.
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
