// The sounds that only the body painter's has. Without one in the scene, and for a name without a clip, all is silent.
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

    // A loop that is running already goes on alone.
    static void PlaySound(BodyPaintSFX sfx, bool loop);
    static void StopSound(BodyPaintSFX sfx);

private:
    std::map<BodyPaintSFX, Voice> loops;
};
