// The egg that the player wins in the portal's first game. It stays locked until the player pays with collected music
// notes, called tunes.
#pragma once

#include "engine/draw/text/Label.h"
#include "engine/skeleton/Figure.h"
#include "game/core/save/PetTypes.h"
#include "game/core/touch/ITappable.h"
#include "game/pets/MindBubble.h"
#include "game/world/portal/LockedWithTunes.h"

class LockedEggController : public LockedWithTunes, public ITappable {
public:
    UnicornTypes animalType = UnicornTypes::TallRetro;
    Needed<Label> tunesLabel;
    Needed<MindBubble> mindBubble;
    Needed<SceneObject> appearFx, spawnTunesFx;  // hidden at first
    Needed<Figure> skeletonAnimation;
    AUTHORED(LockedWithTunes, animalType, tunesLabel, mindBubble, appearFx, spawnTunesFx, skeletonAnimation)

    Event<> OnTouched;

    UnicornTypes Type() const { return animalType; }
    void SetStars(int price) { tunesLabel->SetText(std::to_string(price)); }
    void ShowAppearEffects();
    void ShowSpawnStarsEffects() { spawnTunesFx->Show(); }

protected:
    void OnCreate() override;
    void OnTap() override;

private:
    Sequence ShowingBubbles();
    void ShowBubble();

    SequenceHandle hideTimer;
};
