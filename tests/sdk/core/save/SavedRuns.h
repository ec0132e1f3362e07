// Base class for tests that start the game several times with the same saved files.
#pragma once

#include <gmock/gmock.h>

#include "engine/system/Device.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "sdk/core/analytics/AnalyticsClient.h"
#include "sdk/core/save/SavedData.h"
#include "sdk/core/save/SavedDataFile.h"
#include "tests/TestRun.h"

class SavedRuns : public TestRun {
protected:
    SavedRuns() { Begin(); }
    ~SavedRuns() override { Files::Delete(home); }

    void StartAgain() {
        Frame::EndRun();
        Begin();
    }

    // Restarts the game as if it was killed after the next frame: whatever it would save while quitting is lost.
    void Kill() {
        Advance(0);
        const Path disk = Files::NewTemporaryFolder();
        SavedDataFile::WaitForWrites();
        std::filesystem::copy(home, disk, std::filesystem::copy_options::recursive);
        Frame::EndRun();
        Files::Delete(home);
        std::filesystem::rename(disk, home);
        Begin();
    }
    // Kills the game after its autosave, which writes changes once a second.
    void KillAfterAutosave() {
        Advance(1.1);
        Kill();
    }

    // Starts a run, up to the moment before its first scene is built.
    void BeginWithoutScene() {
        Frame::BeginRun();
        Files::SetHome(home);
        Device::This().version = version;
        Log::Listen([this](const LogLine& line) { lines.push_back(line.text); });
    }
    void Begin() {
        BeginWithoutScene();
        BuildScene();
    }
    static void BuildScene() {
        Scene::Build(
            R"({"objects": [{"name": "SDK", "Harbleck::Harbleck": {}, "children": [{"name": "AdOverlay"}]}]})");
    }

    Path File(const char* name) const { return home / "data" / name; }
    bool Exists(const char* name) const { return std::filesystem::exists(File(name)); }

    // The causes of all recoveries of saved data that were reported to the analytics service in this run.
    static std::vector<std::string> Recoveries() {
        std::vector<std::string> causes;
        for (const auto& event : dynamic_cast<LocalAnalyticsClient&>(AnalyticsClient::Current()).Events())
            if (event.name == "saved_data_recovered")
                causes.push_back(std::get<std::string>(event.parameters[0].second));
        return causes;
    }
    // The number of log lines that contain this text.
    int Count(std::string_view text) {
        Log::TellListeners();
        return int(std::ranges::count_if(lines, [&](const auto& line) { return line.find(text) != line.npos; }));
    }

    Path home = Files::NewTemporaryFolder();
    std::string version = "1.2.3";
    std::vector<std::string> lines;
};
