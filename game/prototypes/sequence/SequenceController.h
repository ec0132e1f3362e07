// The sequence game: pets in a row jump one after another, and the player taps them in the same order. Each repetition
// pays coins and leads to the next level; a wrong one ends the game, and so does the level at which a toy is won.
#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/text/Label.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "game/core/flow/Singleton.h"
#include "game/prototypes/sequence/SequenceAnimal.h"
#include "sdk/core/save/SavedKey.h"

namespace SequenceGame {

enum class SequenceState { PlayingSequence, WaitingForInput, NewAnimal, GameOver };

struct SequenceLevel {
    int animalCount = 3, jumpCount = 2;
    int coins = 0;
    RECORD(animalCount, jumpCount, coins)
};

// No pet jumps twice in a row, nor at the same place as in the last sequence.
std::vector<int> GenerateSequence(const SequenceLevel& level, const std::vector<int>& lastSequence);

class SequenceController : public Singleton<SequenceController> {
public:
    static constexpr SavedKey<int> SEQUENCE_LEVEL{"SequenceLevel"};

    Needed<Camera> gameCamera;
    Needed<SceneObject> transformSky;  // one unit wide and high
    std::vector<SequenceLevel> levels;
    int levelIndex = 0;
    std::vector<int> giftLevels;                  // to be reached for each toy; the last one only ends the list
    std::vector<Needed<SequenceAnimal>> animals;  // four, the last one hidden
    float newAnimalY = 8.5f;                      // from where it falls in
    Needed<SceneObject> newButton, tapToStart, backButton, canvas, gameOverPrefab;
    Needed<Rectangle> rectProgress, rectAnimal;
    Needed<Image> imgProgress;
    Needed<Label> textScore;
    AUTHORED(Singleton, gameCamera, transformSky, levels, levelIndex, giftLevels, animals, newAnimalY, newButton,
             tapToStart, backButton, canvas, gameOverPrefab, rectProgress, rectAnimal, imgProgress, textScore)

    void Back();  // to the main room
    OPERATIONS(Back)

    SequenceState State() const { return state; }
    const std::vector<int>& CurrentSequence() const { return sequence; }
    int PressedIndex() const { return inputSequence.empty() ? -1 : inputSequence.back(); }
    int Score() const { return score; }
    int CoinsCollected() const { return coinsCollected; }
    bool GiftCollected() const { return giftCollected; }

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    void StartGame();
    void PlaySequence() { Start(Showing()); }
    Sequence Showing();
    void TakeTap();
    void Judge();
    Sequence AddAnimal();
    void MakeRoom(float share);
    void GameOver();
    void MoveGiftBar();

    SequenceState state = SequenceState::PlayingSequence;
    std::vector<int> sequence, inputSequence;
    std::optional<int> giftAt;  // the level; none when all toys are won
    int score = 0, coinsCollected = 0;
    bool started = false, goBack = false, giftCollected = false;
};

}  // namespace SequenceGame
