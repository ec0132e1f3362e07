// The catching game: pets walk past, and the player gives each pet the treat that it wants. After five correct treats
// in a row, a floor catches the treats for a while, and mistakes don't matter. The game has no score and no end.
#pragma once

#include <deque>

#include "engine/ui/Rectangle.h"
#include "game/minigames/BaseMinigameController.h"
#include "game/prototypes/catch/Catcher.h"

namespace CatchTheFigure {

enum class CatchTheFigureGameState { Intro, Game, Win, Lose };
enum class CatchTheFigureBoost { None, GroundCollider, FastSpawn };

struct FigureSpawnerSettings {
    Vector3 position{0};
    std::vector<FigureType> figures;
    RECORD(position, figures)
};

struct CatchTheFigureLevelData : DataFile<CatchTheFigureLevelData> {
    std::vector<FigureSpawnerSettings> figureSpawners;
    int catcherCount = 1;  // number of pets, at most 9
    CatcherMovement movement = CatcherMovement::Normal;
    RECORD(figureSpawners, catcherCount, movement)
};

// The bar that grows when the player gives a pet the treat that it wants. It pulsates while it is full.
class BoostFiller : public Component {
public:
    Needed<Rectangle> progressBar;
    AUTHORED(Component, progressBar)

    Event<> OnFilled;

    void IncreaseFill(float share);
    void SetFill(float share);
    float Fill() const { return fillPercentage; }

protected:
    void OnStart() override { UpdateFill(); }

private:
    void UpdateFill();

    float fillPercentage = 0;
    bool isFilled = false;
};

class CatchTheFigureController : public BaseMinigameController {
public:
    Needed<FigurePool> figurePool;
    Needed<FigureSpawner> spawnerPrefab;
    Needed<Catcher> smallCatcher, tallCatcher, flyingCatcher;
    Needed<SceneObject> startPoint, endPoint, ground;
    Needed<BoostFiller> boostFiller;
    float boostTime = 10, timeIntervalBetweenCatchers = 5;
    std::shared_ptr<CatchTheFigureLevelData> levelData;
    AUTHORED(BaseMinigameController, figurePool, spawnerPrefab, smallCatcher, tallCatcher, flyingCatcher, startPoint,
             endPoint, ground, boostFiller, boostTime, timeIntervalBetweenCatchers, levelData)

    static CatchTheFigureController* CatchTheFigureInstance() { return Running<CatchTheFigureController>(); }
    int GetLevel() const override { return 0; }

protected:
    void OnEnable() override { boostFiller->OnFilled.Add(this, &CatchTheFigureController::GiveRandomBoost); }
    void OnDisable() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void InitLevel(const CatchTheFigureLevelData& level);
    void AddCatcher(UnicornTypes type, CatcherMovement movement);
    void GameStart() { state = CatchTheFigureGameState::Game; }
    void SendCatchers();
    FigureType GetRandomAvailableFigure() const;
    void Right(Catcher& catcher);
    void Wrong(Catcher& catcher);
    void GiveRandomBoost();
    void ApplyBoost(CatchTheFigureBoost boost);
    void EndBoost();
    void LayGround(bool isLaid);

    CatchTheFigureGameState state = CatchTheFigureGameState::Intro;
    // A treat that two dispensers offer is in this list twice, so pets want it more often.
    std::vector<FigureType> availableFigures;
    std::deque<Ref<Catcher>> catchers;
    CatchTheFigureBoost boost = CatchTheFigureBoost::None;
    float catcherReleaseTimer = 0, boostTimer = 0;
};

}  // namespace CatchTheFigure
