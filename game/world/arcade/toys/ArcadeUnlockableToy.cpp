/*
 * Keeps a toy for sale, its padlock and its included toys in the same state, locked or open. While
 * the toy is locked, a tap on it, or an included toy's report that a pet was tried on it, is
 * passed on as an event with this component as argument. Nothing here takes a payment or saves a
 * purchase; Unlock and Lock only change what the player sees and the isOpen flag.
 */
#include "game/world/arcade/toys/ArcadeUnlockableToy.h"

#include "engine/scene/Tween.h"
#include "game/core/save/PlayerDataManager.h"
#include "game/world/arcade/toys/ArcadeToy.h"

// --- The padlock

void TunesLock::SetTunesCount(int count) {
    for (Label* label : {tunesLabel.Get(), tunesLabelOutline.Get()}) label->SetText(std::to_string(count));
}

void TunesLock::UnlockLock(bool animate) {
    if (!animate) return HideLock();
    SoundController::PlaySound(Sounds::BoxOpen, {.x = Object()->Position().x});
    unlockFx->CopyAt(lockIcon->Object()->Parent()->ToWorld(fxPos));
    // The tween fades only the icon, so each step copies the icon's alpha to the price and its
    // outline. The object is hidden at the very end, otherwise the fade would not be seen.
    Tween::Alpha(lockIcon, 0, fadeOutTime,
                 {.delay = fadeOutDelay,
                  .step = [this](float) { UpdateTextAlpha(lockIcon->GetColor().a); },
                  .then = [this] { HideLock(); }});
}

void TunesLock::UpdateTextAlpha(float alpha) {
    for (Label* label : {tunesLabel.Get(), tunesLabelOutline.Get()}) {
        Color color = label->GetColor();
        color.a = alpha;
        label->SetColor(color);
    }
}

// --- The toy

void ArcadeUnlockableToy::OnCreate() {
    for (ToyBase* toy : includedToyBases) toy->OnTryEquipLockedToy.Add(this, &ArcadeUnlockableToy::NotifyDraggedOver);
}

// Either isOpen or the saved purchase is enough to open the toy. After Lock, a toy whose purchase
// is saved therefore still returns false here.
bool ArcadeUnlockableToy::IsLocked() const {
    return !isOpen && !PlayerDataManager::IsArcadeToyUnlocked(type);
}

void ArcadeUnlockableToy::Unlock(bool animate) {
    LockedWithTunes::Unlock(animate);
    isOpen = true;
    tunesLock->UnlockLock(animate);
    if (animate && glowParticles) {
        SoundController::PlaySound(Sounds::Sparkles, {.volume = 0.7f, .x = Object()->Position().x});
        glowParticles->Play();
    }
    for (ToyBase* toy : includedToyBases) toy->Unlock(animate);
    if (animate && hockeyAnimations)
        hockeyAnimations->PlayAnimation(AirHockeyAnimation::Unlock01, false, ArcadeToy::LOCK_TRACK);
}

void ArcadeUnlockableToy::Lock() {
    LockedWithTunes::Lock();
    isOpen = false;
    tunesLock->SetTunesCount(tunesCount);
    for (ToyBase* toy : includedToyBases) toy->SetLocked();
    if (hockeyAnimations) hockeyAnimations->PlayAnimation(AirHockeyAnimation::Lock01, false, ArcadeToy::LOCK_TRACK);
}

void ArcadeUnlockableToy::OnTap() {
    if (IsLocked()) OnLockedToyClick(*this);
}

void ArcadeUnlockableToy::NotifyDraggedOver() {
    if (IsLocked()) OnLockedToyDraggedOver(*this);
}
