// The pet in the naming scene. It is happy about each choice that the player makes for it, and dances at the end.
#pragma once

#include "engine/audio/Audio.h"
#include "game/pets/figures/JumperAnimalController.h"

namespace PetNaming {

enum class NamingAnimalState { None, Idle, LookAround, Happy, CompletedNaming };

struct ZumbleAnimWithSfx {
    ZumbleAnimation anim = ZumbleAnimation::Dab;
    std::shared_ptr<SoundClip> sfx;
    RECORD(anim, sfx)
};

class NamingAnimalController : public JumperAnimalController {
public:
    std::vector<ZumbleAnimWithSfx> finalAnims{{}};  // a random one of these is played
    AUTHORED(JumperAnimalController, finalAnims)

    NamingAnimalState State() const { return currentState; }
    void SetAnimalState(NamingAnimalState state);
    void Land();  // called when the pet has landed after its jump into the scene

protected:
    void OnUpdate() override;

private:
    void BeIdle();
    void LookAround();
    void BeHappy();
    void Celebrate();

    void Play(ZumbleAnimation anim, AnimationTrack track, bool loop);
    void PlayThen(ZumbleAnimation anim, AnimationTrack track, NamingAnimalState next);
    void RestFace() { Play(ZumbleAnimation::FaceEmpty, AnimationTrack::Face, false); }
    void AwaitBlink();
    void MoveWings(bool beating);

    NamingAnimalState currentState = NamingAnimalState::None;
    float blinkTimer = 0;
    bool isWingIdle = false;
    Voice audioSource;
};

}  // namespace PetNaming
