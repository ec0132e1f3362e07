// Makes a cotton candy with a random flavour, which the pet then eats.
#pragma once

#include "game/world/arcade/toys/ArcadeToy.h"
#include "game/world/figures/ArcadeAnimations.h"

// The order matters: InFlavour adds a flavour's distance from Blueberry to the number of a clip,
// and StartShow draws from Blueberry up to Strawberry.
enum class CottonCandy { None, Blueberry, Orange, Pear, Strawberry };

class CottonCandyMachine : public ArcadeMachine {
public:
    Needed<CottonCandyMachineAnimations> animController;
    std::shared_ptr<SoundClip> makingSfx, eatingSfx;
    AUTHORED(ArcadeMachine, animController, makingSfx, eatingSfx)

    void BeginRemove() override { ReleaseInPlace(); }
    void EndRemove() override { ReleaseInPlace(); }
    void SetLocked() override;
    void Unlock(bool animate) override;

protected:
    void PlayIdle() override;
    void StartShow() override;

private:
    void StartEatingCandy();

    // Drawn anew by each StartShow, and read again when the eating clip begins.
    CottonCandy candyType = CottonCandy::None;
};
