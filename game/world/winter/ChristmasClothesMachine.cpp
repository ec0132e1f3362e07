/*
 * Takes a pet in, dresses it while the `Working` clip plays and lets it out when the clip ends.
 * `EndEquip` starts the clip, whose end calls `BeginRemove`; in between, `EquippedUpdate` counts
 * the time and dresses the pet once. The number of uses and the last outfit of each pet type are
 * stored under saved keys.
 */
#include "game/world/winter/ChristmasClothesMachine.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/styling/DressUpDatabase.h"
#include "game/world/RoomRestrictions.h"
#include "sdk/core/save/SavedKey.h"

static constexpr SavedKey<int> TIMES_USED_KEY{"CMTimesUsed", 0};
// The index of each pet's last outfit in `clothesCombos`.
static constexpr SavedKey<int> SAVE_COMBO_KEY{"*_savedCombo", -1};

static constexpr float RIDER_SCALE = 0.75f;    // so that even the tallest pet fits in with a hat
static constexpr float CURTAIN_DEPTH = -0.2f;  // draws the curtain in front of the pet

// Tells whether a pet type can wear an item. Only the six hats named here have exceptions:
// SmallRainbow, for example, can wear TopHat_Christmas_01 but not Hat_Christmas_01, while
// SmallMint can wear neither.
static bool Fits(UnicornDressUpItem item, UnicornTypes type) {
    using enum UnicornDressUpItem;
    if (item == Hat_Christmas_01 || item == Hat_Christmas_02 || item == Hat_Christmas_03)
        return type != UnicornTypes::SmallMint && type != UnicornTypes::SmallRainbow &&
               type != UnicornTypes::SmallSnowy;
    if (item == TopHat_Christmas_01 || item == TopHat_Christmas_02 || item == TopHat_Christmas_03)
        return type != UnicornTypes::SmallMint;
    return true;
}

// --- Entering and leaving

void ChristmasClothesMachine::OnStart() {
    ToyBase::OnStart();
    const auto& parts = animations->Skeleton()->SplitAt("curtainLeft");
    if (!parts.empty()) parts.back()->SetLocalPosition({0, 0, CURTAIN_DEPTH});
    animations->PlayAnimation(ChristmasClothesMachineAnimation::IdleReady, true, 0);
    jumpOutPos->SetZ(RoomRestrictions::GetZFromY(jumpOutPos->Position().y));
}

void ChristmasClothesMachine::BeginEquip() {
    ToyBase::BeginEquip();
    // Must be reset for each pet, or `EquippedUpdate` would take the next one for dressed and
    // leave it as it is.
    isDressed = false;
    beginPos = jumpOutPos->Position();
    Rider()->sphereCollider->SetOn(false);
    Rider()->UpdateTeleportStatus();
    ScaleRider(RIDER_SCALE);
}

void ChristmasClothesMachine::EndEquip() {
    if (hoverFeedback && hoverFeedback->Shape()) hoverFeedback->Shape()->SetOn(false);
    SetState(ToyState::Equipped);
    KeepRiderStill(toySnapPosition);
    for (const AnimationTrack track : {AnimationTrack::Body, AnimationTrack::Face, AnimationTrack::Wings})
        Rider()->animController->ResetTrack(track);
    Rider()->PlayAnimation(Animations::Idle, true, Direction::Left);
    soundSource->Play();
    // The clip plays once, and its end is what starts the pet's way out.
    animations->PlayAnimation(ChristmasClothesMachineAnimation::Working, 0, [this] { BeginRemove(); });
}

void ChristmasClothesMachine::EquippedUpdate() {
    SeatHolder();
    // Once the pet is dressed, the timer isn't advanced any more. If it starts at 0 and
    // `timeInToy` is 2, frames of 0.5 seconds dress the pet in the fourth frame.
    if (isDressed || (equipedTimer += Clock::DeltaTime()) < timeInToy) return;
    isDressed = true;
    ApplyChristmasItemsToAnimal(*Rider());
    sparkles->Play();
    Rider()->PlayAnimation(Animations::Surprise, true, Direction::Right);
}

void ChristmasClothesMachine::BeginRemove() {
    ToyBase::BeginRemove();
    ScaleRider(1);
    soundSource->Stop();
    animations->PlayAnimation(ChristmasClothesMachineAnimation::IdleReady, true, 0);
}

void ChristmasClothesMachine::EndRemove() {
    // The pet is fetched before the base class ends the ride, because it is still needed
    // afterwards.
    BaseAnimalBehaviour* pet = Rider();
    Tween::Cancel(resizing);
    ToyBase::EndRemove();
    if (pet) pet->UpdateTeleportStatus();
}

void ChristmasClothesMachine::ScaleRider(float scale) {
    // A pet can leave while it is still shrinking, and two tweens would then work on the same
    // scale. The target is relative to the scene's multiplier: with 0.8, a pet shrinks to 0.8 *
    // 0.75 = 0.6 and grows back to 0.8.
    Tween::Cancel(resizing);
    if (Rider()) resizing = Tween::Scale(Rider()->Object(), AnimalController::SceneScaleMultiplier() * scale, 0.5f);
}

// --- Dressing

// Chooses a random outfit that differs from the previous one (`last`), if there is more than one.
int ChristmasClothesMachine::DrawCombo(int last) const {
    // Needs at least one outfit. If the draw hits `last`, a neighbour replaces it: 2 becomes 1,
    // and 0 becomes 1. A `last` of -1, for a pet without an earlier outfit, never matches, so the
    // draw stands.
    const int count = int(clothesCombos.size()), drawn = Random::Shared().Int(0, count);
    if (drawn != last || count == 1) return drawn;
    return last == 0 ? 1 : last - 1;
}

void ChristmasClothesMachine::ApplyChristmasItemsToAnimal(BaseAnimalBehaviour& pet) {
    if (clothesCombos.empty()) return;
    // The range is limited before 1 is added, so a negative saved value counts as 0 and the
    // largest int can't overflow.
    const int timesUsed = std::clamp(TIMES_USED_KEY(), 0, std::numeric_limits<int>::max() - 1) + 1;
    TIMES_USED_KEY.Set(timesUsed);
    AnalyticsTracker::TrackChristmasClothesMachine(timesUsed);

    const auto lastCombo = SAVE_COMBO_KEY[pet.Type()];
    const int combo = DrawCombo(lastCombo());
    pet.skinController->ResetSkin(true, true, false, true);
    for (UnicornDressUpItem item : clothesCombos[combo].items) {
        // An item that doesn't fit is exchanged for a random replacement, or left out if there are
        // none. `item` is a copy, so the outfit in `clothesCombos` stays unchanged.
        if (!Fits(item, pet.Type())) {
            if (hatsReplacement.empty()) continue;
            item = hatsReplacement[Random::Shared().Int(0, int(hatsReplacement.size()))];
        }
        if (const DressUpData* data = DressUpDatabase::Find(item))
            pet.skinController->AddClothesToCurrentSkin(*data, true);
    }
    lastCombo.Set(combo);
    OnClothesApplied(pet.Type());
}
