// The ring of rooms behind the pet, of which one fills the screen. Arrows, the board's buttons and swipes turn it,
// round and round; a turn may begin while the last one is still going on.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/ui/PointerEvents.h"
#include "game/naming/rooms/NamingRoom.h"

namespace PetNaming {

class RoomCarousel : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    std::vector<Ref<NamingRoom>> rooms;  // from left to right; the first is always the one in view
    std::shared_ptr<SoundClip> rotateSfx;
    AUTHORED(Component, rooms, rotateSfx)

    static constexpr float DEFAULT_ROTATION_TIME = 0.7f;

    Event<NamingArea> OnSwitchedRoom;  // for every room that a turn passes

    NamingRoom& CurrentRoom() const { return *rooms.front(); }
    NamingArea CurrentArea() const { return CurrentRoom().Type(); }
    NamingSceneState PrevRoomState() const { return CurrentRoom().PrevState; }
    bool IsMoving() const;  // by itself, or under a finger

    void LoadRoomData(const NamingData& record);

    // --- These do nothing while the scene forbids it
    void ClickLeft() { Rotate(1); }
    void ClickRight() { Rotate(-1); }
    void RotateTo(NamingArea area);
    // The rooms move that way along x: 1 brings the left neighbour into view, -1 the right one.
    void Rotate(int direction, float time = DEFAULT_ROTATION_TIME);

    void OnPointerDown(const PointerEvent& finger) override;
    void OnPointerUp(const PointerEvent&) override;

protected:
    void OnCreate() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    static bool MaySwitch();
    void RememberState();
    void BringNeighbours();
    void Rumble(float time);

    bool isTouching = false;
    std::vector<float> touchOffsets;  // from each room to the finger
    Voice audioSource;
    SequenceHandle silencing;
};

}  // namespace PetNaming
