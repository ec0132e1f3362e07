// The carousel of rooms behind the pet. One of them fills the screen. The player turns the carousel with arrows,
// swipes, or the buttons of the board above the pet. It has no end on either side. A turn may start before the previous
// one has finished.
#pragma once

#include "engine/audio/Audio.h"
#include "engine/ui/PointerEvents.h"
#include "game/naming/rooms/NamingRoom.h"

namespace PetNaming {

class RoomCarousel : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    std::vector<Ref<NamingRoom>> rooms;  // from left to right, starting with the visible room
    std::shared_ptr<SoundClip> rotateSfx;
    AUTHORED(Component, rooms, rotateSfx)

    static constexpr float DEFAULT_ROTATION_TIME = 0.7f;

    Event<NamingArea> OnSwitchedRoom;  // raised for each room that the carousel passes or reaches

    NamingRoom& CurrentRoom() const { return *rooms.front(); }
    NamingArea CurrentArea() const { return CurrentRoom().Type(); }
    NamingSceneState PrevRoomState() const { return CurrentRoom().PrevState; }
    bool IsMoving() const;  // true while the carousel is turning or the player is dragging it

    void LoadRoomData(const NamingData& record);

    // --- Turning; ignored while `NamingController::CanSwitchRooms` returns false
    void ClickLeft() { Rotate(1); }
    void ClickRight() { Rotate(-1); }
    void RotateTo(NamingArea area);
    // 1 moves the rooms to the right, so that the left neighbour appears; -1 moves them to the left.
    void Rotate(int direction, float time = DEFAULT_ROTATION_TIME);

    void OnPointerDown(const PointerEvent& finger) override;
    void OnPointerUp(const PointerEvent& finger) override;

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
    float pressX = 0;                 // where the finger was pressed
    std::vector<float> touchOffsets;  // x distance from each room to the finger
    Voice audioSource;
    SequenceHandle silencing;
};

}  // namespace PetNaming
