// The title of a level: it pops up in the middle of the screen, then flies into the bar at the top and stays there.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/core/motion/DanceUIParticle.h"

namespace DancingMinigameV2 {

class LevelName : public Component {
public:
    Needed<Label> levelNameText, levelBarText;
    Needed<Particles> effect;
    Needed<SceneObject> levelBar;
    Needed<DanceUIParticle> levelBarEffect;
    float screenTime = 1.2f, movementTime = 0.5f;
    AUTHORED(Component, levelNameText, levelBarText, effect, levelBar, levelBarEffect, screenTime, movementTime)

    void ShowLevelName(std::string name);
    void SetLevelBarText(std::string_view text) { levelBarText->SetText(text); }
    const std::string& GetLevelName() const { return levelBarText->Text(); }

private:
    Sequence Showing(std::string name);

    SequenceHandle showing;
};

}  // namespace DancingMinigameV2
