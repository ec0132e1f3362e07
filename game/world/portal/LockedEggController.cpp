/*
 * Dresses the locked egg in a skin merged from its pet's skin and the lock, then shows a thought
 * bubble after random waits and on taps, which also reach listeners through OnTouched.
 */
#include "game/world/portal/LockedEggController.h"

#include "engine/system/Random.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/AnimalData.h"

static constexpr std::string_view LOCKED_EGG_SKIN = "eggLock";

void LockedEggController::OnCreate() {
    const SkeletonData& figure = skeletonAnimation->Data();
    auto skin = std::make_shared<Skin>("Locked egg skin");
    for (const auto& part :
         {figure.FindSkin(AnimalData::GetUnicornSkinNameByType(animalType, false)), figure.FindSkin(LOCKED_EGG_SKIN)})
        if (part) skin->Add(*part);
    skeletonAnimation->SetSkin(std::move(skin));
    skeletonAnimation->Pose().ResetSlots();
    Start(ShowingBubbles());
}

Sequence LockedEggController::ShowingBubbles() {
    while (true) {
        co_await Random::Shared().Float(4, 12);
        ShowBubble();
    }
}

void LockedEggController::ShowBubble() {
    // Stopping the old timer gives a repeated bubble its full 2 seconds. Otherwise a tap 1.5
    // seconds after a bubble would see it hidden after 0.5.
    hideTimer.Stop();
    mindBubble->Show(MindBubbleState::BabyEat);
    hideTimer = CallLater(2, [this] { mindBubble->Hide(); });
}

void LockedEggController::ShowAppearEffects() {
    appearFx->Show();
    SoundController::PlaySound(Sounds::AnimalEggAppear);
}

void LockedEggController::OnTap() {
    ShowBubble();
    OnTouched();
}
