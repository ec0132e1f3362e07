/*
 * Creates, lists, loads, deletes and resets saved games; the storage type of a request decides
 * between the local functions here and their online counterparts. Loading first fills a workplace
 * with the snapshot's files and checks them while the scene still runs. The exchange itself waits
 * for the scene change: the files are moved in, then what was remembered of the old game is
 * forgotten or read again, and finally `OnGameExchanged` is raised. The id in `waitingExchange`
 * lets a later request displace one that is still waiting.
 */
#include "sdk/debug/snapshots/GameSnapshotController.h"

#include "engine/scene/Scene.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/save/Indicators.h"
#include "sdk/core/save/PerGame.h"
#include "sdk/core/save/SavedData.h"
#include "sdk/core/save/SnapshotFiles.h"

namespace Harbleck::SavedDataManager {

using enum GameSnapshotController::Message::Type;

static constexpr const char* RESET_MESSAGE = "Saved data resetted";
// id of the event handler that loads a snapshot as soon as the current scene has ended
static PerRun<int> waitingExchange{0};

PerRun<Event<const GameSnapshotController::Message&>> GameSnapshotController::MessageEvent;
PerRun<Event<const GameSnapshotController::Message&>> GameSnapshotController::NotAuthenticatedActionEvent;
PerRun<Event<const GameSnapshot&>> GameSnapshotController::OnSnapshotDeletedEvent;
PerRun<Event<>> GameSnapshotController::FailedCommunicatingWithServerEvent;
PerRun<std::function<std::string()>> GameSnapshotController::sceneAfterExchange;
PerRun<Event<>> GameSnapshotController::OnGameExchanged;

Color GameSnapshotController::Message::GetTextColor() const {
    constexpr Color GREEN{0, 1, 0, 1}, YELLOW{1, 0.92156863f, 0.015686275f, 1}, RED{1, 0, 0, 1};
    // Info has no colour of its own and ends in the last branch, white.
    return type == Success ? GREEN : type == Warning ? YELLOW : type == Error ? RED : WHITE;
}

// --- Local and online snapshots

bool GameSnapshotController::AcceptsName(const std::string& name) {
    if (Files::CanBeName(name)) return true;
    // Only an empty name is also logged. The message below goes out for every refused name, so the
    // caller can stop without telling anything itself.
    if (name.empty())
        VemraLogger::LogWarning("GameSnapshotController::CreateSnapshotLocal Empty game snapshot name provided");
    Tell(Warning, "'" + name + "' cannot be the name of a snapshot");
    return false;
}

void GameSnapshotController::CreateSnapshot(const std::string& name, SnapshotStorageType type) {
    if (!AcceptsName(name)) return;
    const bool isLocal = type == SnapshotStorageType::Local;
    // Exceptions from storing or zipping become a log entry and a message here, so the two
    // functions called don't catch them.
    try {
        isLocal ? CreateSnapshotLocal(name) : CreateSnapshotOnline(name);
    } catch (const std::exception& failure) {
        VemraLogger::LogError(std::string("Failed creating ") + (isLocal ? "local" : "online") + " snapshot '" + name +
                              "'. Message: " + failure.what());
        Tell(Error, "Failed creating snapshot. Check console for details.");
    }
}

void GameSnapshotController::GetSnapshots(SnapshotStorageType type, std::function<void(const Snapshots&)> answer) {
    type == SnapshotStorageType::Local ? answer(GetLocalSnapshots()) : GetOnlineSnapshots(std::move(answer));
}

void GameSnapshotController::Load(const GameSnapshot& snapshot) {
    snapshot.storage_type == SnapshotStorageType::Local ? LoadLocal(snapshot) : LoadOnline(snapshot);
}

void GameSnapshotController::RemoveSnapshot(const GameSnapshot& snapshot) {
    snapshot.storage_type == SnapshotStorageType::Local ? RemoveSnapshotLocal(snapshot)
                                                        : RemoveSnapshotOnline(snapshot);
}

// --- Replacing the saved game

void GameSnapshotController::Exchange(const std::function<void()>& exchange) {
    // The order matters: values forgotten before the exchange could be read again from the old
    // game. What follows also runs after a failed exchange, because the functions passed in catch
    // `std::exception` themselves.
    exchange();
    PerGameBase::ForgetAll();
    IndicatorManager::ReadAgain();
    (*OnGameExchanged)();
}

// Calls `exchange` when the current scene has ended, before the next one starts. If this function is called twice in
// one frame, only the second `exchange` is called.
void GameSnapshotController::BetweenScenes(std::function<void()> exchange) {
    Event<>& sceneIsGone = *Scene::OnActiveSceneChanged;
    sceneIsGone.Remove(*waitingExchange);
    waitingExchange = sceneIsGone.Add([&sceneIsGone, exchange = std::move(exchange)] {
        // Removed first, so that it runs for one scene change only; otherwise each later change
        // would exchange the game again.
        sceneIsGone.Remove(*waitingExchange);
        Exchange(exchange);
    });
    *sceneAfterExchange ? Scene::Load((*sceneAfterExchange)()) : Scene::Reload();
}

void GameSnapshotController::Erase() {
    try {
        SavedData::Clear();
        SnapshotFiles::ClearCachedFiles();
        Tell(Success, RESET_MESSAGE);
    } catch (const std::exception& failure) {
        VemraLogger::LogException(failure);
        Tell(Error, "Failed resetting saved data. Check console for details.");
    }
}

void GameSnapshotController::ResetSavedData() {
    BetweenScenes(Erase);
}

void GameSnapshotController::ResetSavedDataAtOnce() {
    Exchange(Erase);
}

void GameSnapshotController::LoadPrepared(std::shared_ptr<Workplace> prepared, std::string success,
                                          std::string failure) {
    // Throws if the files fail the check, and does so before the scene is left. The callers catch
    // it and report it, and the current scene goes on.
    SnapshotFiles::CheckGame(prepared->Fresh());
    // The copied `shared_ptr` keeps the workplace, and so its folder, until the exchange has run
    // or been displaced.
    BetweenScenes([=] {
        try {
            SnapshotFiles::MoveIn(*prepared);
        } catch (const std::exception& reason) {
            VemraLogger::LogException(reason);
            return Tell(Error, failure);
        }
        // Has to follow the move, since the files are only now in place. The variables are reset
        // after this function has returned to `Exchange`.
        SavedData::Init(true);
        Tell(Success, RESET_MESSAGE);
        // Sent last, so a label that shows one message at a time ends up with this one.
        Tell(Success, success);
    });
}

// --- Local snapshots

void GameSnapshotController::CreateSnapshotLocal(const std::string& name) {
    SnapshotFiles::Store(name);
}

std::optional<GameSnapshot> GameSnapshotController::GetLocalSnapshot(const std::string& name) {
    // A refused name, a missing folder and an unreadable one all give an empty result, so callers
    // can't tell them apart.
    try {
        const Path folder = SnapshotFiles::FolderOf(name);
        if (!std::filesystem::is_directory(folder)) return {};
        return GameSnapshot{SnapshotStorageType::Local, Files::CreationTime(folder), name, folder};
    } catch (const std::exception&) {
        return {};
    }
}

GameSnapshotController::Snapshots GameSnapshotController::GetLocalSnapshots() {
    Snapshots snapshots;
    try {
        // Plain files are skipped, since `GetLocalSnapshot` only accepts folders. The order is
        // that of the file system. If the iteration throws, for example because the folder doesn't
        // exist, what was collected so far is dropped and the list is empty.
        for (const auto& entry : std::filesystem::directory_iterator(SnapshotFiles::SnapshotsFolder()))
            if (const auto snapshot = GetLocalSnapshot(entry.path().filename())) snapshots.push_back(*snapshot);
    } catch (const std::exception&) {
        return {};
    }
    return snapshots;
}

// Finds the snapshot's folder by its name. `snapshot.path` isn't used, because it could lead to any folder.
void GameSnapshotController::LoadLocal(const GameSnapshot& snapshot) {
    const auto found = GetLocalSnapshot(snapshot.name);
    if (!found) {
        const std::string text = "Failed loading '" + snapshot.name + "' snapshot. Path doesn't exist.";
        VemraLogger::LogWarning(text);
        return Tell(Warning, text);
    }
    const std::string failure = "Failed to load '" + snapshot.name + "'";
    try {
        const auto prepared = std::make_shared<Workplace>();
        // Copied, because `MoveIn` takes the files out of the workplace, and the snapshot has to
        // stay complete for the next time.
        SnapshotFiles::CopyGame(found->path, prepared->Fresh());
        LoadPrepared(prepared, "Loaded '" + snapshot.name + "'", failure);
    } catch (const std::exception& reason) {
        // Reached when copying or checking fails. A failure in moving the files comes later and is
        // handled in `LoadPrepared`.
        VemraLogger::LogException(reason);
        Tell(Error, failure);
    }
}

void GameSnapshotController::RemoveSnapshotLocal(const GameSnapshot& snapshot) {
    try {
        // Only the name decides what is deleted, as in `LoadLocal`. The event below is also raised
        // for the temporary snapshot made for an upload, so listeners have to expect one that they
        // never listed.
        Files::Delete(SnapshotFiles::FolderOf(snapshot.name));
    } catch (const std::exception& failure) {
        VemraLogger::LogError(
            std::string("GameSnapshotController:RemoveSnapshot, Failed removing snapshot directory. Reason: ") +
            failure.what());
        return Tell(Error, "Failed removing snapshot directory. Check console for details.");
    }
    (*OnSnapshotDeletedEvent)(snapshot);
}

}  // namespace Harbleck::SavedDataManager
