// The booth in the arcade room that leads to the naming scene. It appears when naming is unlocked, and its door opens
// when the player holds a pet over it. A pet that is dropped on it jumps in, and walks out again after the naming
// scene.
#pragma once

#include "engine/audio/Audio.h"
#include "game/core/touch/InputManager.h"
#include "game/pets/IPetHolder.h"
#include "game/world/RoomEntrance.h"
#include "game/world/figures/AnimationTable.h"

namespace PetNaming {

enum class NamingEntranceAnim { Idle, DoorIdle, DoorOpen, DoorOpenIdle, DoorClose };

class NamingEntranceAnimations : public AnimationTable<NamingEntranceAnim> {
public:
    std::string idle, doorIdle, doorOpen, doorOpenIdle, doorClose;
    AUTHORED(AnimationTable, idle, doorIdle, doorOpen, doorOpenIdle, doorClose)

    TrackClip GetAnimation(NamingEntranceAnim name, int = -1) override {
        return Pick(name, {idle, doorIdle, doorOpen, doorOpenIdle, doorClose});
    }
};

class NamingEntrance : public RoomEntrance, public IPetHolder, public IScrollsRoom {
public:
    Needed<NamingEntranceAnimations> animations;
    Needed<SceneObject> targetPos;         // position of the pet inside the booth
    Needed<SceneObject> visibilityObject;  // contains everything that the player can see and touch
    std::shared_ptr<SoundClip> openSfx;
    HoverFeedbackTarget hoverTarget = HoverFeedbackTarget::Animal;
    AUTHORED(RoomEntrance, animations, targetPos, visibilityObject, openSfx, hoverTarget)

    // Lets the selected pet walk out. Returns false if the booth isn't shown, or if the pet isn't in the room.
    bool TryExitNaming();

    void BeginTransition(BaseAnimalBehaviour& pet) override;
    void FinishTransition() override;
    bool OnReturnFrom(Scenes scene) override;
    void LetGo(BaseAnimalBehaviour& pet) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    enum class Passage { Nobody, JumpingIn, Inside, WalkingOut };

    void SetHovering(bool hovering);
    void CloseDoor();
    Sequence WalkingOut(Ref<BaseAnimalBehaviour> pet);

    Passage passage = Passage::Nobody;
    bool isHovering = false;
};

}  // namespace PetNaming
