/*
 * Runs the game through coroutines and per-frame checks that share the state field. The first
 * press starts Showing, which lets the pets jump and then sets WaitingForInput; only in that state
 * does OnUpdate take taps, and once there are as many taps as jumps it calls Judge. Judge pays
 * coins, raises the level and starts Showing again, by way of AddAnimal when a pet joins, or it
 * ends in GameOver. Back stops the per-frame game logic and leaves the scene.
 */
#include "game/prototypes/sequence/SequenceController.h"

#include "engine/app/App.h"
#include "engine/physics/TouchShape.h"
#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/ui/Touches.h"
#include "game/core/flow/FadeController.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/economy/CoinsBar.h"
#include "game/minigames/ToyGift.h"

namespace SequenceGame {

// Good players skip the first levels: if the saved index is above 8, the game starts with `levels[2]`; above 16, with
// `levels[5]`.
constexpr std::pair<int, int> CHECKPOINTS[] = {{8, 2}, {16, 5}};
// The index of the pet that joins in higher levels, and so also the number of pets in a row
// without it.
constexpr int FOURTH = 3;

std::vector<int> GenerateSequence(const SequenceLevel& level, const std::vector<int>& lastSequence) {
    std::vector<int> sequence;
    for (size_t place = 0; int(place) < level.jumpCount; place++) {
        std::vector<int> pets;
        // At least two pets take part, since a single one could not follow itself and would leave
        // nothing to pick for the second jump.
        for (int pet = 0; pet < std::max(level.animalCount, 2); pet++)
            if (sequence.empty() || pet != sequence.back()) pets.push_back(pet);
        // With three pets, a last sequence {0, 1} and 2 already picked, the candidates {0, 1} lose
        // 1, so 0 follows. With two pets only one candidate is left after the first place, and it
        // is kept even if it repeats the last sequence.
        if (place < lastSequence.size() && pets.size() > 1) std::erase(pets, lastSequence[place]);
        sequence.push_back(RandomHelper::GetRandom(pets));
    }
    return sequence;
}

void SequenceController::OnStart() {
    // A later match overwrites an earlier one, so the checkpoints must be in rising order: a saved
    // index of 17 passes both and starts at 5.
    for (const auto& [beyond, level] : CHECKPOINTS)
        if (SEQUENCE_LEVEL() > beyond) levelIndex = level;
    score = levelIndex;
    textScore->SetText(std::to_string(score));
    if (levels[levelIndex].animalCount > FOURTH) {
        MakeRoom(1);
        animals[FOURTH]->Object()->Show();
        newButton->Show();
    }

    const int giftLevel = std::max(0, PlayerDataManager::MinigameLevel());
    // With three numbers in giftLevels, a MinigameLevel of 0 or 1 gives a goal and 2 gives none.
    // The cast to int makes the limit -1 for an empty list, where an unsigned size would wrap
    // around.
    if (giftLevel < int(giftLevels.size()) - 1 && ToyGift::IsPlaceLeft()) giftAt = giftLevels[giftLevel];
    rectProgress->Object()->SetShown(giftAt.has_value());

    FadeController::FadeOut();
    MusicController::PlaySoundtrack(Track::None);  // the player must hear the pets' notes
}

void SequenceController::OnUpdate() {
    if (App::BackPressed()) Back();
    if (goBack) return;
    if (!started) {
        if (Touches::PointerPressed()) StartGame();
        return;
    }
    MoveGiftBar();
    if (state != SequenceState::WaitingForInput) return;
    if (inputSequence.size() == sequence.size()) return Judge();
    if (Touches::PointerPressed()) TakeTap();
}

void SequenceController::OnLateUpdate() {
    transformSky->SetLocalScale(Vector3(gameCamera->Sight().Size(), 1));
}

void SequenceController::StartGame() {
    started = true;
    tapToStart->Hide();
    SoundController::PlaySound(Sounds::ButtonClick);
    PlaySequence();
}

Sequence SequenceController::Showing() {
    state = SequenceState::PlayingSequence;
    // The old sequence is read as an argument before the result replaces it.
    sequence = GenerateSequence(levels[levelIndex], sequence);
    inputSequence.clear();
    co_await 1;
    for (const int pet : sequence) {
        animals[pet]->Jump();
        while (animals[pet]->IsInTheAir()) co_await NextFrame();
    }
    state = SequenceState::WaitingForInput;
}

void SequenceController::TakeTap() {
    const TouchShape* shape = TouchShape::FindAt(gameCamera->ToWorld(Vector3(Touches::PointerPosition(), 0))).Front();
    const SequenceButton* button = shape ? shape->Get<SequenceButton>() : nullptr;
    // No pet jumps twice in a row, so a repeated tap on the last pet is dropped instead of being
    // counted as a mistake.
    if (!button || button->index == PressedIndex()) return;
    animals[button->index]->Jump();
    inputSequence.push_back(button->index);
}

void SequenceController::Judge() {
    if (inputSequence != sequence) {
        SoundController::PlaySound(Sounds::MachineNegative);
        return GameOver();
    }
    // Taken before levelIndex rises, so that the pet counts of the old and the new level can be
    // compared at the end.
    const SequenceLevel& won = levels[levelIndex];
    CoinsBar::AddCoins(won.coins, animals[sequence.back()]->Object()->Position());
    SoundController::PlaySound(Sounds::MachineApprove);
    coinsCollected += won.coins;
    textScore->SetText(std::to_string(++score));
    // The last level repeats with new sequences: the score and the coins go on rising, but the
    // saved level stays as it is.
    if (levelIndex + 1 == int(levels.size())) return PlaySequence();

    if (++levelIndex > SEQUENCE_LEVEL()) SEQUENCE_LEVEL.Set(levelIndex);
    SavedData::SaveSoon();
    // A game that starts at a checkpoint can already be past the goal, so a test for equality
    // would miss it.
    if (giftAt && levelIndex >= *giftAt) {
        giftCollected = true;
        ToyGift::Give();
        SoundController::PlaySound(Sounds::JumperWin);
        return GameOver();
    }
    Start(levels[levelIndex].animalCount > won.animalCount ? AddAnimal() : Showing());
}

// Adds a fourth pet: it falls to the right end of the row, while the two pets beside it make room.
Sequence SequenceController::AddAnimal() {
    state = SequenceState::NewAnimal;
    animals[FOURTH]->Object()->Show();
    animals[FOURTH]->DropFrom(newAnimalY);
    newButton->Show();
    // In the same second, pet 1 moves by 4/3 units and pet 2 by 8/3, so the second walk animation
    // plays twice as fast.
    animals[1]->Walk(1);
    animals[2]->Walk(2);
    for (float share = 0; share < 1;) {
        co_await NextFrame();
        MakeRoom(share += Clock::DeltaTime());
    }
    animals[1]->Idle();
    animals[2]->Idle();
    while (animals[FOURTH]->IsInTheAir()) co_await NextFrame();
    co_await Showing();
}

void SequenceController::MakeRoom(float share) {
    animals[1]->Object()->SetX(Maths::Lerp(0.f, -4 / 3.f, share));
    animals[2]->Object()->SetX(Maths::Lerp(4.f, 4 / 3.f, share));
}

void SequenceController::GameOver() {
    state = SequenceState::GameOver;
    gameOverPrefab->Copy(canvas);
    backButton->Destroy();
}

void SequenceController::MoveGiftBar() {
    if (!giftAt) return;
    const float ratio = std::min(float(levelIndex) / float(*giftAt), 1.f);
    const Vector2 marker = rectAnimal->AnchoredPosition();
    rectAnimal->SetAnchoredPosition(
        Maths::MoveTowards(marker, Vector2(marker.x, ratio * rectProgress->Height()), 100 * Clock::DeltaTime()));
    // At level 3 with the goal at 12, the bar aims at 0.25 and needs 2.5 seconds to fill from
    // zero.
    imgProgress->SetFill(Maths::MoveTowards(imgProgress->Fill(), ratio, 0.1f * Clock::DeltaTime()));
}

void SequenceController::Back() {
    // The back key, the button and the popup can all call this; only the first call starts the
    // fade and the loading.
    if (std::exchange(goBack, true)) return;
    MusicController::PlaySoundtrack(Track::MainRoom);
    FadeController::FadeIn([] { Scene::Load(Scenes::Room); }, 1);
}

}  // namespace SequenceGame
