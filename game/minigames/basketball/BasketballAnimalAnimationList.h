// Who sits in a ball, and how it takes what happens to the ball: it runs along, squeals in the air, and is glad or
// sorry.
#pragma once

#include "game/minigames/basketball/BasketballBall.h"
#include "game/pets/figures/JumperAnimalController.h"

namespace Basketball {

class BasketballAnimalAnimationList : public Component {
public:
    Needed<BasketballBall> ball;
    Needed<JumperAnimalController> pet;
    AUTHORED(Component, ball, pet)

    // So many of the player's grown pets, by chance. Where they are too few, guests fill the team.
    static std::vector<UnicornTypes> ChooseTeam(size_t count);

protected:
    void OnUpdate() override;

private:
    std::optional<PetState> shown;
};

}  // namespace Basketball
