// The sequence game: pets in a row jump one after another, and the player taps them in the same order. A correct
// sequence gives coins and leads to the next level. The game ends after a mistake, or when the player has won a toy.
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

// Returns a random sequence in which no pet jumps twice in a row. Its n-th pet differs from the n-th pet of
// `lastSequence`.
std::vector<int> GenerateSequence(const SequenceLevel& level, const std::vector<int>& lastSequence);

class SequenceController : public Singleton<SequenceController> {
public:
    static constexpr SavedKey<int> SEQUENCE_LEVEL{"SequenceLevel"};

    Needed<Camera> gameCamera;
    // the sky; must be one unit wide and high, since it is scaled to the camera's view
    Needed<SceneObject> transformSky;
    std::vector<SequenceLevel> levels;
    int levelIndex = 0;
    std::vector<int> giftLevels;  // the level that wins each toy; the last number only marks the end of the list
    std::vector<Needed<SequenceAnimal>> animals;  // four pets; the last one is hidden at first
    float newAnimalY = 8.5f;                      // in higher levels, an additional pet falls from this height
    Needed<SceneObject> newButton, tapToStart, backButton, canvas, gameOverPrefab;
    Needed<Rectangle> rectProgress, rectAnimal;
    Needed<Image> imgProgress;
    Needed<Label> textScore;
    AUTHORED(Singleton, gameCamera, transformSky, levels, levelIndex, giftLevels, animals, newAnimalY, newButton,
             tapToStart, backButton, canvas, gameOverPrefab, rectProgress, rectAnimal, imgProgress, textScore)

    void Back();  // returns to the main room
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
    std::optional<int> giftAt;  // the level that wins the next toy; empty if the player has all toys
    int score = 0, coinsCollected = 0;
    bool started = false, goBack = false, giftCollected = false;
};

}  // namespace SequenceGame
