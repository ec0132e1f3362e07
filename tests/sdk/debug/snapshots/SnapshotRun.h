// Base class for tests of snapshots, which are copies of the whole saved game.
#pragma once

#include "sdk/debug/snapshots/GameSnapshotController.h"
#include "tests/sdk/debug/console/ConsoleRun.h"

using Harbleck::SavedDataManager::GameSnapshot;
using Harbleck::SavedDataManager::SnapshotStorageType;
using Snapshots = Harbleck::SavedDataManager::GameSnapshotController;

class SnapshotRun : public ConsoleRun {
protected:
    // All three events write to `said`, so tests compare a single text whichever event fired.
    // Running out of answers has no message of its own and gets a fixed one.
    SnapshotRun() {
        Snapshots::sceneAfterExchange = [] { return "Intro"; };
        Snapshots::MessageEvent->Add([this](const auto& message) { said = message.text; });
        Snapshots::NotAuthenticatedActionEvent->Add([this](const auto& message) { said = message.text; });
        Snapshots::FailedCommunicatingWithServerEvent->Add([this] { said = "(no answer)"; });
    }

    // Saves the same text in two places, the key store and a separate file, so that a mixture of
    // two games can be noticed.
    static void Play(const std::string& state) {
        SavedData::SetString("State", state);
        Files::Write(Files::DataFolder() / "Picture0.png", state);
    }
    // Returns the state that `Play` has saved, or "torn" if it is incomplete.
    static std::string Game() {
        const std::string state = SavedData::GetString("State");
        // The key "second" beside a picture "first" gives "torn".
        return Files::Read(Files::DataFolder() / "Picture0.png").value_or("") == state ? state : "torn";
    }
    static void Store(const std::string& name) { Snapshots::CreateSnapshot(name, SnapshotStorageType::Local); }
    static void Load(const std::string& name) {
        // The path stays empty, so the name alone has to identify the snapshot.
        Snapshots::Load({SnapshotStorageType::Local, {}, name, ""});
        Advance(0);
    }
    static bool HasLeftovers() {
        return std::ranges::any_of(Files::List(Files::DataFolder()), [](const Path& path) {
            // The final underscore keeps a folder named just "game_snapshots" from counting.
            return path.filename().string().starts_with("game_snapshots_");
        });
    }

    // The latest message. It stays until another arrives, so clear it before expecting a new one.
    std::string said;
};
