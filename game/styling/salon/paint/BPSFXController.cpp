/*
 * Finds a clip by its name and plays it once or as a loop, keeping the voice of each loop so that
 * it can be stopped by name.
 */
#include "game/styling/salon/paint/BPSFXController.h"

void BPSFXController::PlaySound(BodyPaintSFX sfx, bool loop) {
    BPSFXController* self = Instance();
    if (!self) return;
    const auto sound = std::ranges::find(self->sounds, sfx, &BodyPaintAudios::name);
    if (sound == self->sounds.end() || !sound->clip) return;
    if (!loop)
        SoundController::PlaySound(sound->clip);
    else if (!self->loops.contains(sfx))
        self->loops[sfx] = SoundController::PlayLoopSound(sound->clip);
}

void BPSFXController::StopSound(BodyPaintSFX sfx) {
    // `extract` also removes the entry, so that the same loop can start again later.
    if (!Instance()) return;
    if (const auto loop = Instance()->loops.extract(sfx)) SoundController::StopLoopSound(loop.mapped());
}
