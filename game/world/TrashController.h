// The litter on the floor of the rooms. Pets drop it, and more appears while the player is away. The player gets a coin
// for each piece that is picked up. All rooms share one saved list.
#pragma once

#include "engine/draw/particles/Particles.h"
#include "game/core/flow/Singleton.h"
#include "game/core/save/WorldTypes.h"
#include "game/core/touch/VemraTouch.h"

struct TrashData {
    float x = 0, z = 0, y = 0;
    uint8_t type = 0;  // index in `trashTemplates`: the kind of litter, such as paper or a coin
    uint8_t coinAmount = 1;
    RoomType room = RoomType::Undefined;  // `Undefined`: visible in every room
    RECORD(x, z, y, type, coinAmount, room)

    Ref<SceneObject> go{};
    bool operator==(const TrashData&) const = default;
};

struct TrashList {
    std::vector<TrashData> list;
    RECORD(list)
};

// A range of x in which no litter appears.
struct RestrictedSpawnArea {
    float minX = 0, maxX = 0;
    RECORD(minX, maxX)
};

class TrashController : public PrivateSingleton<TrashController> {
public:
    std::vector<RestrictedSpawnArea> restrictedAreas;
    std::vector<Ref<SceneObject>> trashTemplates;  // the index is `TrashData::type`
    float trashSizeMultiplier = 1;
    AUTHORED(PrivateSingleton, restrictedAreas, trashTemplates, trashSizeMultiplier)

    static void CreateRandomTrash(Vector3 position);
    // True if there is enough litter, so that pets don't add more.
    static bool IsFull();
    static void CreateTrashPoop(Vector3 position);
    static void CollectAllTrash();
    // Removes this piece of litter from the room and gives the player its coins.
    static void Collect(SceneObject* piece);
    // `AddTrash` and `RemoveTrashData` change the list without saving it; `SaveTrash` saves it.
    static void AddTrash(const TrashData& trash);
    static void RemoveTrashData(const TrashData& trash);
    static void SaveTrash();
    static int Count() { return Instance() ? int(Instance()->listTrash.list.size()) : 0; }
    // Reports to the statistics how many coins the player has earned with litter since the game was started.
    static void TrackCollectedTrashCoins();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnQuit() override { TrackCollectedTrashCoins(); }

private:
    void CreateSingleTrash(bool isPoop, Vector3 position);
    Sequence TopUp();
    void ShowAll();
    void Show(TrashData& trash);
    bool IsRestricted(float x) const;
    Sequence ShowLater();

    TrashList listTrash;
    DateTime lastVisit;
};

class TrashBehaviour : public Component, public ICollectable {
public:
    AUTHORED(Component)
    void OnTouch(const TouchRef&) override { TrashController::Collect(Object()); }
};
