// The sounds of the body paint salon. If the scene has no instance, or `sounds` has no clip for a name, no sound is
// played.
#pragma once

#include <map>

#include "game/core/sound/SoundController.h"

enum class BodyPaintSFX { ApplyPattern, BucketFillBack, ItemPickUp, PlacePattern, ColorPour, Showering };

struct BodyPaintAudios {
    BodyPaintSFX name = BodyPaintSFX::ApplyPattern;
    std::shared_ptr<SoundClip> clip;
    RECORD(name, clip)
};

class BPSFXController : public Singleton<BPSFXController> {
public:
    std::vector<BodyPaintAudios> sounds;
    AUTHORED(Singleton, sounds)

    // With `loop`, does nothing if the loop is already playing.
    static void PlaySound(BodyPaintSFX sfx, bool loop);
    static void StopSound(BodyPaintSFX sfx);

private:
    std::map<BodyPaintSFX, Voice> loops;
};
