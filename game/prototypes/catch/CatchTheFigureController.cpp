/*
 * Sends pets across the screen one after another and rewards correct treats with a boost.
 * `InitLevel` creates the dispensers and the pets, and once the fade is over, `OnUpdate` sends the
 * pets and runs down the boost. The pets report through `Right` and `Wrong`, which fill or empty
 * the `BoostFiller`. A full bar raises `OnFilled`, which starts the boost, and the end of the
 * boost empties the bar again.
 */
#include "game/prototypes/catch/CatchTheFigureController.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/flow/FadeController.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/core/utility/RandomHelper.h"
#include "game/pets/AnimalData.h"

namespace CatchTheFigure {

constexpr float FILL_OF_A_CATCH = 0.2f, THROB_SECONDS = 0.4f;

void BoostFiller::IncreaseFill(float share) {
    // A full bar takes no more, so `OnFilled` is raised once until `SetFill` lowers the bar.
    if (isFilled) return;
    fillPercentage = std::min(fillPercentage + share, 1.f);
    // The comparison with 1 is exact because `min` cuts off anything above. Steps of 0.2 fill the
    // bar with the fifth catch.
    if (fillPercentage == 1) {
        OnFilled();
        isFilled = true;
        Tween::Cancel(Object());
        // The pulsing has no last round, so it goes on until `SetFill` cancels it.
        Tween::Scale(Object(), 1.2f, 2 * THROB_SECONDS, {.rounds = -1, .thereAndBack = true});
    }
    UpdateFill();
}

void BoostFiller::SetFill(float share) {
    fillPercentage = share;
    // Any share below 1 ends the pulsing, returns the bar to its normal size and lets it be filled
    // again.
    if (share < 1) {
        isFilled = false;
        Tween::Cancel(Object());
        Tween::Scale(Object(), 1, THROB_SECONDS);
    }
    UpdateFill();
}

void BoostFiller::UpdateFill() {
    // The bar is moved left by its empty part. If it is 200 wide, a fill of 0.2 puts it at -160,
    // and a full bar is at 0.
    progressBar->SetAnchoredPosition({progressBar->Width() * (fillPercentage - 1), 1});
}

void CatchTheFigureController::OnDisable() {
    // `OnEnable` adds the listener each time, so it must be removed here, else a second `OnEnable`
    // would add it twice.
    if (boostFiller) boostFiller->OnFilled.Remove(this);
}

void CatchTheFigureController::OnStart() {
    BaseMinigameController::OnStart();
    InitLevel(*levelData);
    MusicController::PlaySoundtrack(Track::Naming);
    // Until the fade has ended, the state is `Intro` and `OnUpdate` sends no pets.
    FadeController::FadeOut([this] { GameStart(); });
}

void CatchTheFigureController::InitLevel(const CatchTheFigureLevelData& level) {
    for (const auto& [position, figures] : level.figureSpawners) {
        CopyAt(spawnerPrefab, position, Object())->Init(figures);
        availableFigures.insert(availableFigures.end(), figures.begin(), figures.end());
    }
    using enum UnicornTypes;
    const std::vector unicornSkins{TallPurple,   TallOrange,      TallFluffy,      SmallMint,       SmallPear,
                                   SmallRainbow, PegasieAmethyst, PegasieSapphire, PegasieButterfly};
    // There must be at least one pet, because `SendCatchers` takes the first one without a check.
    for (const UnicornTypes type : RandomHelper::GetReorderedList(unicornSkins, std::max(level.catcherCount, 1)))
        AddCatcher(type, level.movement);
}

void CatchTheFigureController::AddCatcher(UnicornTypes type, CatcherMovement movement) {
    const UnicornCategory category = AnimalData::GetUnicornCategoryFromUnicornType(type);
    Catcher* catcher = Copy(category == UnicornCategory::Tall     ? tallCatcher
                            : category == UnicornCategory::Flying ? flyingCatcher
                                                                  : smallCatcher);
    // This must come before `SetState`, which puts the pet at the start point that is stored here.
    catcher->InitUnicorn(type, startPoint->Position(), endPoint->Position());
    catcher->SetState(CatcherState::Start);
    catcher->SetMovement(movement);
    catcher->OnCorrect.Add(this, &CatchTheFigureController::Right);
    catcher->OnIncorrect.Add(this, &CatchTheFigureController::Wrong);
    catchers.push_back(catcher);
}

void CatchTheFigureController::OnUpdate() {
    BaseMinigameController::OnUpdate();
    if (state != CatchTheFigureGameState::Game) return;
    SendCatchers();
    // The timer only runs while there is a boost, since the first test fails otherwise.
    if (boost != CatchTheFigureBoost::None && (boostTimer -= Clock::DeltaTime()) <= 0) EndBoost();
}

// Lets another pet start walking every `timeIntervalBetweenCatchers` seconds.
void CatchTheFigureController::SendCatchers() {
    // Only the pet at the front is looked at in a frame. One that has arrived goes back to the
    // start, and in the next frame it gets a wish and sets off.
    Catcher& first = *catchers.front();
    if (first.State() == CatcherState::End) {
        first.SetState(CatcherState::Start);
    } else if (first.State() == CatcherState::Start) {
        first.SetTargetFigure(GetRandomAvailableFigure());
        first.SetState(CatcherState::Moving);
        catcherReleaseTimer = 0;
    } else if ((catcherReleaseTimer += Clock::DeltaTime()) >= timeIntervalBetweenCatchers) {
        // The front pet moves to the back when its time is up. The timer isn't reset here, so if
        // the next pet is still walking, it is passed over in the next frame, until one is found
        // that can set off.
        std::ranges::rotate(catchers, catchers.begin() + 1);
    }
}

FigureType CatchTheFigureController::GetRandomAvailableFigure() const {
    // A level without dispensed treats still needs a wish, so any figure may be chosen then.
    return availableFigures.empty() ? Figure::GetRandomFigure() : RandomHelper::GetRandom(availableFigures);
}

void CatchTheFigureController::Right(Catcher& catcher) {
    // Without a wish, the pet ignores further treats on this walk, so one walk can't fill the bar
    // twice.
    catcher.SetTargetFigure(FigureType::None);
    boostFiller->IncreaseFill(FILL_OF_A_CATCH);
}

void CatchTheFigureController::Wrong(Catcher&) {
    // One mistake empties the bar, so the catches must come in a row. During the ground boost, the
    // pets don't report mistakes and the bar stays full.
    boostFiller->SetFill(0);
    SoundController::PlaySound(Sounds::NotEnough);
}

void CatchTheFigureController::GiveRandomBoost() {
    if (boost == CatchTheFigureBoost::None) ApplyBoost(CatchTheFigureBoost::GroundCollider);
}

void CatchTheFigureController::ApplyBoost(CatchTheFigureBoost boost) {
    // The parameter hides the member of the same name, hence `this->`.
    this->boost = boost;
    boostTimer = boostTime;
    SoundController::PlaySound(Sounds::Sparkles);
    if (boost == CatchTheFigureBoost::GroundCollider) LayGround(true);
}

void CatchTheFigureController::EndBoost() {
    // The bar must be emptied here, because a full one ignores further catches and no other boost
    // could follow.
    boostFiller->SetFill(0);
    // `exchange` clears the boost and returns the one that has just ended, so the floor is only
    // removed if that boost had laid it.
    if (std::exchange(boost, CatchTheFigureBoost::None) == CatchTheFigureBoost::GroundCollider) LayGround(false);
}

void CatchTheFigureController::LayGround(bool isLaid) {
    ground->SetShown(isLaid);
    for (const auto& catcher : catchers) catcher->ignoreIncorrect = isLaid;
}

}  // namespace CatchTheFigure
