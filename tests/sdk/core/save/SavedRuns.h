// The game started again and again on the same machine, with the entry object in its first scene.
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

    // One frame from now. Nothing of the game's own end happens; what had reached the disk is all there is.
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
    // For everyday values, which may wait for it.
    void KillAfterAutosave() {
        Advance(1.1);
        Kill();
    }

    // Up to where the first scene is built.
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

    // What the outside service has heard in this run.
    static std::vector<std::string> Recoveries() {
        std::vector<std::string> causes;
        for (const auto& event : dynamic_cast<LocalAnalyticsClient&>(AnalyticsClient::Current()).Events())
            if (event.name == "saved_data_recovered")
                causes.push_back(std::get<std::string>(event.parameters[0].second));
        return causes;
    }
    // Lines of the log with this text in them.
    int Count(std::string_view text) {
        Log::TellListeners();
        return int(std::ranges::count_if(lines, [&](const auto& line) { return line.find(text) != line.npos; }));
    }

    Path home = Files::NewTemporaryFolder();
    std::string version = "1.2.3";
    std::vector<std::string> lines;
};
