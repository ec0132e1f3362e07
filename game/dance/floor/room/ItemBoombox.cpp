/*
 * Shows the last boombox in the player's list as an item, and puts it down in the room when it is
 * dropped on a character that can dance. `showState` holds back a newly won boombox until OnUpdate
 * has counted the delay. `isEnabled` is separate: it dims the item from the moment a boombox is
 * put down until that one bursts.
 */
#include "game/dance/floor/room/ItemBoombox.h"

#include "engine/draw/Camera.h"
#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/core/save/TempDataManager.h"
#include "game/core/services/AnalyticsTracker.h"
#include "game/core/sound/SoundController.h"
#include "game/pets/Surroundings.h"

// --- Showing and hiding

void ItemBoombox::TryShowBoombox() {
    if (showState == ShowState::Delay) return;
    const std::vector<BoomboxType>& boomboxes = PlayerDataManager::Boomboxes();
    if (boomboxes.empty()) return Hide();
    const auto picture = OfBoombox(boomboxes.back(), flowerBoombox, fluffyBoombox, unicornBoombox);
    if (!picture) {
        Log::Warning("Sprite for " + std::string(NameOf(boomboxes.back())) + " boombox not defined.");
        return Hide();
    }
    Object()->Show();
    img->SetPicture(picture);
    // Reading the flag also clears it, so a new boombox is delayed only once.
    if (std::exchange(TempDataManager::Data().NewBoombox, false))
        showState = ShowState::Delay;
    else
        Show();
}

void ItemBoombox::OnUpdate() {
    if (showState == ShowState::Delay && (delayTimer += Clock::DeltaTime()) >= delay) {
        // Must come first, because TryShowBoombox returns at once while the state is still
        // `Delay`.
        Show();
        TryShowBoombox();  // the player may have won another boombox during the delay
        PlayAttentionEffect();
        SoundController::PlaySound(Sounds::BoxOpen);
    }
    ItemBehaviour::OnUpdate();
}

void ItemBoombox::Show() {
    showState = ShowState::Show;
    img->SetOn(true);
    // Must follow the line that turns the image on, since SetEnabled shows the button only with a
    // visible image.
    SetEnabled(isEnabled);
}

void ItemBoombox::Hide() {
    showState = ShowState::Hide;
    img->SetOn(false);
    animatableBtn->Hide();
    Object()->Hide();
}

void ItemBoombox::SetEnabled(bool enabled) {
    isEnabled = enabled;
    img->SetAlpha(enabled ? 1 : 0.5f);
    animatableBtn->SetShown(enabled && img->IsOn());
}

// --- Dragging and dropping the item

void ItemBoombox::OnTouch(const TouchRef& touch) {
    if (!AvailableBoomboxExists()) return;
    ItemBehaviour::OnTouch(touch);
    SoundController::PlaySound(Sounds::Pop);
}

void ItemBoombox::TryConsume() {
    IRoomCharacter* character = TryGetBehaviour(tagFilter, false);
    if (!character || !character->CanDance() || PlayerDataManager::Boomboxes().empty()) return;
    PutDownBeside(*character);
    state = ItemState::None;
    // Ends a delay that may be running, else TryShowBoombox would return without updating the
    // picture.
    showState = ShowState::Hide;
    PutBack();
    TryShowBoombox();
}

void ItemBoombox::PutDownBeside(IRoomCharacter& character) {
    // The boombox appears in front of the character, but not so close to the camera that it is off the screen.
    constexpr float IN_FRONT = 1.5f, NEAREST = -4;
    // Works on a copy and stores it whole. From Flower and Unicorn, Unicorn is put down and Flower
    // is the next picture.
    std::vector<BoomboxType> boomboxes = PlayerDataManager::Boomboxes();
    const BoomboxType type = boomboxes.back();
    boomboxes.pop_back();
    PlayerDataManager::Boomboxes.Set(std::move(boomboxes));

    const float x = Camera::Main()->ToWorld(Object()->Position()).x;
    // A character at z = -1 gets the boombox at -2.5; for one at -3, the result of -4.5 is limited
    // to -4.
    const float z = std::max(character.Position().z - IN_FRONT, NEAREST);
    SetEnabled(false);
    // The item may be gone when the boombox bursts, so the callback holds it as a reference.
    CopyAt(boomboxPrefab, {x, Surroundings::FloorHeight(z), z})->InitBoombox(type, character, [self = Ref(this)] {
        if (self) self->SetEnabled(true);
    });
    AnalyticsTracker::Track("Boombox used");
}
