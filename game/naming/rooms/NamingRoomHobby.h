// The room with a television that shows the pet's hobby. When the hobby changes, the television lights up, and the new
// image is wiped over the old one.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/draw/Sprite.h"
#include "game/naming/rooms/NamingRoom.h"

namespace PetNaming {

struct OnOffColor {
    Color on, off;
    RECORD(on, off)
};

class NamingRoomHobby : public NamingRoom {
public:
    Needed<Sprite> hobbySr1;  // image of the pet's current hobby
    Needed<Sprite> hobbySr2;  // image of the newly chosen hobby, which `mask` reveals
    Needed<Sprite> displaySr;
    OnOffColor hobbyColor, displayColor;
    Needed<SceneObject> mask;  // slides down the television's screen and reveals the new image
    std::shared_ptr<SoundClip> sfx;
    AUTHORED(NamingRoom, hobbySr1, hobbySr2, displaySr, hobbyColor, displayColor, mask, sfx)

    NamingArea Type() const override { return NamingArea::Hobby; }
    void Init(const NamingData& record) override;

protected:
    void OnCreate() override;
    Sequence Changing(NamingData record) override;

private:
    void Light(bool on, float time);
    void RaiseMask();

    Vector3 initMaskPos{0};
};

}  // namespace PetNaming
