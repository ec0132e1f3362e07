// The progress bar of the basketball game. A small pet moves one step along the bar for each basket, towards the prize
// at the end.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"

namespace Basketball {

// In the scene file, `animalImage`, `trophyImage` and `step` must be at the left end of the bar. This class moves them
// to the right.
class BasketballProgress : public Component {
public:
    Needed<SceneObject> stepPlaceholder, step;
    Needed<Image> animalImage, trophyImage;
    std::shared_ptr<Artwork> tune;
    AUTHORED(Component, stepPlaceholder, step, animalImage, trophyImage, tune)

    // --- Set the goal of the game and the number of levels that it needs. Call one of these functions once.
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
