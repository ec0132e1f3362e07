#include "game/naming/rooms/RoomCarousel.h"

#include "engine/draw/Camera.h"
#include "engine/ui/Touches.h"
#include "game/core/sound/SoundController.h"
#include "game/naming/NamingController.h"

namespace PetNaming {

static constexpr float ROOM_WIDTH = NamingRoom::WIDTH;
static constexpr float SHORTEST_SWIPE = 3, SHORTEST_ROTATION_TIME = 0.2f;

void RoomCarousel::OnCreate() {
    for (size_t i = 0; i < rooms.size(); i++) {
        rooms[i]->TargetX = i + 1 < rooms.size() ? float(i) * ROOM_WIDTH : -ROOM_WIDTH;
        rooms[i]->ChangePosition(rooms[i]->TargetX);
    }
}

void RoomCarousel::LoadRoomData(const NamingData& record) {
    for (NamingRoom* room : rooms) room->Init(record);
}

bool RoomCarousel::IsMoving() const {
    return isTouching || std::ranges::any_of(rooms, &NamingRoom::IsTweening);
}

void RoomCarousel::OnLateUpdate() {
    const float reach = (ROOM_WIDTH + Camera::Main()->Sight().width) / 2;
    for (NamingRoom* room : rooms) room->SetInView(std::abs(room->X()) < reach);
}

// --- Turning

bool RoomCarousel::MaySwitch() {
    return NamingController::NamingInstance()->CanSwitchRooms();
}

void RoomCarousel::RememberState() {
    const NamingSceneState state = NamingController::NamingInstance()->State();
    if (state != NamingSceneState::SwitchingRoom) CurrentRoom().PrevState = state;
}

void RoomCarousel::RotateTo(NamingArea area) {
    const size_t index = std::ranges::find(rooms, area, &NamingRoom::Type) - rooms.begin();
    if (index == rooms.size()) return;
    if (index == rooms.size() - 1) return Rotate(1);
    for (size_t i = 0; i < index; i++) Rotate(-1);
}

void RoomCarousel::Rotate(int direction, float time) {
    if (!MaySwitch()) return;
    RememberState();
    std::ranges::rotate(rooms, direction < 0 ? rooms.begin() + 1 : rooms.end() - 1);
    NamingController::NamingInstance()->SetState(NamingSceneState::SwitchingRoom);
    OnSwitchedRoom(CurrentArea());
    Rumble(time);
    BringNeighbours();
    // Rounding the position prevents small errors from adding up over many turns.
    for (NamingRoom* room : rooms)
        room->MoveTo((std::round(room->TargetX / ROOM_WIDTH) + float(direction)) * ROOM_WIDTH, time);
}

// Makes sure that there is a room on both sides of the current one. The rooms are in a row, so those at its ends are
// moved to the other end while they aren't visible.
void RoomCarousel::BringNeighbours() {
    const NamingRoom& current = CurrentRoom();
    const auto bring = [&](NamingRoom& neighbour, float side) {
        if ((neighbour.TargetX - current.TargetX) * side > 0) return;
        neighbour.ChangePosition(current.X() + side * ROOM_WIDTH);
        neighbour.TargetX = current.TargetX + side * ROOM_WIDTH;
    };
    bring(*rooms[1], 1);
    bring(*rooms.back(), -1);
}

void RoomCarousel::Rumble(float time) {
    if (!audioSource) audioSource = SoundController::PlayLoopSound(rotateSfx);
    silencing.Stop();
    silencing = CallLater(time, [this] { SoundController::StopLoopSound(audioSource); });
}

// --- Swiping

void RoomCarousel::OnPointerDown(const PointerEvent& finger) {
    if (!MaySwitch()) return;
    RememberState();
    NamingController::NamingInstance()->SetState(NamingSceneState::SwitchingRoom);
    isTouching = true;
    pressX = finger.worldPosition.x;
    touchOffsets.clear();
    for (NamingRoom* room : rooms) {
        room->ChangePosition(room->X());
        touchOffsets.push_back(pressX - room->X());
    }
}

void RoomCarousel::OnUpdate() {
    if (!isTouching || Touches::All().empty()) return;
    const float fingerX = Camera::Main()->ToWorld(Vector3(Touches::All().front().position, 0)).x;
    for (size_t i = 0; i < rooms.size(); i++) rooms[i]->ChangePosition(fingerX - touchOffsets[i]);
}

// Recognises a swipe by how far the finger has moved, not by how far the rooms have: they may have been turning already
// when they were touched.
void RoomCarousel::OnPointerUp(const PointerEvent& finger) {
    if (!std::exchange(isTouching, false)) return;
    const float way = finger.worldPosition.x - pressX;
    if (std::abs(way) >= SHORTEST_SWIPE) {
        const float wayLeft = std::max(0.f, 1 - std::abs(way) / (ROOM_WIDTH / 2));
        return Rotate(way > 0 ? 1 : -1, SHORTEST_ROTATION_TIME + DEFAULT_ROTATION_TIME * wayLeft);
    }
    if (std::abs(CurrentRoom().X()) < 0.001f) return;
    // Move the rooms to their places. The swipe was too short to change the room, or the touch has stopped the rooms in
    // the middle of a turn.
    for (NamingRoom* room : rooms) room->MoveTo(room->TargetX, DEFAULT_ROTATION_TIME);
}

}  // namespace PetNaming
