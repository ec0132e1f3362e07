// The fight game: the player's character must defeat an evil plant with a few shots. To aim, the player stops a
// swinging arrow, which gets faster in each level.
#pragma once

#include "engine/draw/text/Label.h"
#include "game/core/widgets/AnimatableButton.h"
#include "game/prototypes/fight/S_Enemy.h"
#include "game/prototypes/fight/S_Glimpet.h"
#include "game/prototypes/fight/S_Indicator.h"

namespace Fight {

struct LevelSettings {
    float rotationTime = 1;  // seconds that the arrow needs from one side to the other
    RECORD(rotationTime)
};

class S_Level : public Component {
public:
    Needed<Label> text;
    std::vector<LevelSettings> levels;
    AUTHORED(Component, text, levels)

    void UpdateText() { text->SetText("Level  " + std::to_string(currentLevel + 1)); }
    void CompleteLevel();
    void ResetLevel();
    int CurrentLevel() const { return currentLevel; }  // starts at 0
    bool IsLastLevel() const { return currentLevel + 1 == int(levels.size()); }
    float GetRotationTime() const { return levels[currentLevel].rotationTime; }

private:
    int currentLevel = 0;
};

class S_AmmoController : public Component {
public:
    std::vector<Needed<SceneObject>> ammoList;  // an image for each shot
    AUTHORED(Component, ammoList)

    void Initialize();
    void ConsumeAmmo();
    bool IsOutOfAmmo() const { return ammoIndex <= 0; }

private:
    int ammoIndex = 0;  // number of shots left
};

class S_FightController : public Component {
public:
    Needed<S_Glimpet> animal;
    Needed<S_Indicator> indicator1, indicator2;
    Needed<S_Enemy> enemy;
    Needed<S_Projectile> projectilePrefab;
    Needed<S_Level> levelController;
    Needed<S_AmmoController> ammoController;
    Needed<SceneObject> levelInfoParent, projectilePivot, target;
    Needed<Particles> levelWin;
    float perfectForce = 10;  // initial speed of a perfectly aimed shot
    Needed<AnimatableButton> shootBtn, restartBtn, continueBtn, changeIndicatorBtn;
    AUTHORED(Component, animal, indicator1, indicator2, enemy, projectilePrefab, levelController, ammoController,
             levelInfoParent, projectilePivot, target, levelWin, perfectForce, shootBtn, restartBtn, continueBtn,
             changeIndicatorBtn)

    S_Indicator& Indicator() const { return *(indicatorIndex % 2 ? indicator2 : indicator1); }

protected:
    void OnStart() override;

private:
    void ShowIndicator();
    void Begin();
    void Aim();
    void Shoot();
    void ContinueShoot();
    float Damage() const;
    void ShootCallback(bool hitSuccess);
    void WinLevel();
    void LoseLevel() { animal->ChangeState(GlimpetState::ReactingToMiss); }
    void NextLevel();
    void Restart();
    void ChangeIndicator();
    void ResetIndicator();
    void HideIndicators();

    int indicatorIndex = 0;  // even: the player aims with `indicator1`; odd: with `indicator2`
    Ref<S_Projectile> projectile;
};

}  // namespace Fight
