// The bar at the top: a little pet goes one step along it for each basket, towards the trophy or the tune at its end.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"

namespace Basketball {

// Both icons and the template of the marks are authored at the left end of the bar.
class BasketballProgress : public Component {
public:
    Needed<SceneObject> stepPlaceholder, step;
    Needed<Image> animalImage, trophyImage;
    std::shared_ptr<Artwork> tune;
    AUTHORED(Component, stepPlaceholder, step, animalImage, trophyImage, tune)

    // --- One of these, once: what the game is played for, and after how many levels it is won
    void SetTrophy(std::shared_ptr<Artwork> trophy, int levels);
    void SetTuneTrophy(int levels);
    void SetNoGoal() { Object()->Hide(); }

    bool IsActive() const { return stepCount > 0; }
    void MoveToNewPos();

private:
    void SetGoal(std::shared_ptr<Artwork> picture, float way, int levels);

    int stepCount = 0;
};

}  // namespace Basketball
