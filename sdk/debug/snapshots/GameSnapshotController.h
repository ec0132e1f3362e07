// Snapshots of the whole saved game, for testers. They are stored on this machine or, after logging in, on a server
// (`--set snapshot-host=https://…`). The events report how an operation went.
//
// A failure never damages the current game or a snapshot. A snapshot is loaded after the current scene has ended, so
// that this scene can't save its own data over it.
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
    std::string path;  // the snapshot's folder, or its URL if it is online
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
    // Returns the scene that is opened after loading a snapshot or resetting the game. If it isn't set, the active
    // scene starts again.
    static PerRun<std::function<std::string()>> sceneAfterExchange;
    // Raised when the saved game has been replaced or reset, before the next scene starts. All `PerGame` variables are
    // already reset.
    static PerRun<Event<>> OnGameExchanged;

    // --- Local and online snapshots. A new snapshot replaces one with the same name.
    static void CreateSnapshot(const std::string& name, SnapshotStorageType type);
    // Always calls `answer`; after a failure, the list is empty. For local snapshots, `answer` is called before this
    // function returns.
    static void GetSnapshots(SnapshotStorageType type, std::function<void(const Snapshots&)> answer);
    static void Load(const GameSnapshot& snapshot);
    static void RemoveSnapshot(const GameSnapshot& snapshot);
    static void ResetSavedData();
    // Resets the saved game immediately instead of between two scenes. Must not be called in a room, since the room
    // would save its state again.
    static void ResetSavedDataAtOnce();

    static Snapshots GetLocalSnapshots();
    static std::optional<GameSnapshot> GetLocalSnapshot(const std::string& name);

    // --- Logging in. Each login replaces the session token, which is kept only until the game ends.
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

    // --- Implemented in OnlineSnapshots.cpp
    static void CreateSnapshotOnline(const std::string& name);
    static std::optional<std::string> ZipPresentGame();
    static void GetOnlineSnapshots(std::function<void(const Snapshots&)> answer);
    static void LoadOnline(const GameSnapshot& snapshot);
    static void LoadArchive(const std::string& name, const std::string& bytes);
    static void RemoveSnapshotOnline(const GameSnapshot& snapshot);
};

}  // namespace Harbleck::SavedDataManager
