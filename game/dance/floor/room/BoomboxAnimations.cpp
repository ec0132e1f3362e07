/*
 * Chooses skin and clips by the stored type, so SetBoomboxType must be called before an animation
 * is requested.
 */
#include "game/dance/floor/room/BoomboxAnimations.h"

#include "engine/system/Log.h"

void BoomboxAnimations::SetBoomboxType(BoomboxType newType) {
    type = newType;
    const std::string skin = OfBoombox(type, flowerSkin, fluffySkin, unicornSkin);
    // `None` ends here as well, because it has no skin. The new type is kept, but the skin stays
    // as it was.
    if (skin.empty()) return Log::Error("Skin for boombox " + std::string(NameOf(type)) + " not defined.");
    SetSkinName(skin);
    if (Skeleton()) Skeleton()->Pose().Reset();
}

TrackClip BoomboxAnimations::GetAnimation(BoomboxAnimation name, int) {
    const std::string clip = name == BoomboxAnimation::On ? OfBoombox(type, flowerOn, fluffyOn, unicornOn)
                                                          : OfBoombox(type, flowerOff, fluffyOff, unicornOff);
    // A missing clip is only logged, and the empty name is still returned.
    if (clip.empty())
        Log::Error("Animation " + std::string(NameOf(name)) + " for " + std::string(NameOf(type)) + " not defined.");
    return {clip};
}
