// Animates the pet in a ball: it runs while the ball is rolling, is surprised in the air, and is happy or sad
// afterwards.
#pragma once

#include "game/minigames/basketball/BasketballBall.h"
#include "game/pets/figures/JumperAnimalController.h"

namespace Basketball {

class BasketballAnimalAnimationList : public Component {
public:
    Needed<BasketballBall> ball;
    Needed<JumperAnimalController> pet;
    AUTHORED(Component, ball, pet)

    // Returns `count` pets: the player's adult pets in random order, and then other pets if there are too few.
    static std::vector<UnicornTypes> ChooseTeam(size_t count);

protected:
    void OnUpdate() override;

private:
    std::optional<PetState> shown;
};

}  // namespace Basketball
