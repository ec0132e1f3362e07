// Snapshots of the whole saved game, for testers: on this machine, or on the makers' service after logging in
// (`--set snapshot-host=https://…`). Everything tells how it went through the events.
//
// Whatever fails on the way costs neither the game nor a snapshot. Loading and resetting take effect at the end of the
// frame, between two scenes: by then the old scene has saved for the last time, and the new one finds the new game.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/system/DateTime.h"
#include "engine/system/PerRun.h"
#include "engine/system/Values.h"
#include "sdk/debug/snapshots/Responses.h"

namespace Harbleck::SavedDataManager {

class Workplace;

enum class SnapshotStorageType { Local, Online };

struct GameSnapshot {
    SnapshotStorageType storage_type = SnapshotStorageType::Local;
    DateTime creation_date;
    std::string name;
    std::string path;  // its folder, or where it is downloaded
};

class GameSnapshotController {
public:
    struct Message {
        enum class Type { Info, Success, Warning, Error };
        std::string text;
        Type type = Type::Info;

        Color GetTextColor() const;
    };
    using Snapshots = std::vector<GameSnapshot>;

    static PerRun<Event<const Message&>> MessageEvent, NotAuthenticatedActionEvent;
    static PerRun<Event<const GameSnapshot&>> OnSnapshotDeletedEvent;
    static PerRun<Event<>> FailedCommunicatingWithServerEvent;

    // --- For the game
    // Where it goes on after a load or a reset; without this, the active scene begins anew.
    static PerRun<std::function<std::string()>> sceneAfterExchange;
    // Another saved game is there, and no scene. What is kept in a PerGame has been forgotten already.
    static PerRun<Event<>> OnGameExchanged;

    // --- Either store. A snapshot takes the place of one with the same name.
    static void CreateSnapshot(const std::string& name, SnapshotStorageType type);
    // Always answers, if need be with none; for the local store inside the call.
    static void GetSnapshots(SnapshotStorageType type, std::function<void(const Snapshots&)> answer);
    static void Load(const GameSnapshot& snapshot);
    static void RemoveSnapshot(const GameSnapshot& snapshot);
    static void ResetSavedData();
    // Inside the call, where no room is open that would write itself back.
    static void ResetSavedDataAtOnce();

    static Snapshots GetLocalSnapshots();
    static std::optional<GameSnapshot> GetLocalSnapshot(const std::string& name);

    // --- Logging in. Each reply of the service replaces the token, which is kept for this run only.
    static void Authenticate(const std::string& login_username, const std::string& login_password,
                             std::function<void(const std::optional<Data::LoginResponse>&)> answer);
    static bool HasSessionToken();

private:
    static void Tell(Message::Type type, std::string text) { (*MessageEvent)({std::move(text), type}); }
    static bool AcceptsName(const std::string& name);
    static void LoadPrepared(std::shared_ptr<Workplace> prepared, std::string success, std::string failure);
    static void BetweenScenes(std::function<void()> exchange);
    static void Exchange(const std::function<void()>& exchange);
    static void Erase();

    static void CreateSnapshotLocal(const std::string& name);
    static void LoadLocal(const GameSnapshot& snapshot);
    static void RemoveSnapshotLocal(const GameSnapshot& snapshot);

    // --- OnlineSnapshots.cpp
    static void CreateSnapshotOnline(const std::string& name);
    static std::optional<std::string> ZipPresentGame();
    static void GetOnlineSnapshots(std::function<void(const Snapshots&)> answer);
    static void LoadOnline(const GameSnapshot& snapshot);
    static void LoadArchive(const std::string& name, const std::string& bytes);
    static void RemoveSnapshotOnline(const GameSnapshot& snapshot);
};

}  // namespace Harbleck::SavedDataManager
