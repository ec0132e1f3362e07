// Measures saving the data of an advanced player: the time it takes within the frame and in the background and, for
// comparison, the time for only copying the saved text. A frame lasts 16.7 ms, and saving may use a tenth of it.
#include <benchmark/benchmark.h>

#include <cstring>

#include "engine/system/Background.h"
#include "engine/system/MainThread.h"
#include "engine/system/PerRun.h"
#include "sdk/core/save/SavedData.h"
#include "sdk/core/save/SavedDataFile.h"

namespace {
constexpr int KEYS = 5000, CHANGES = 40;  // number of saved values, and of those that change before each save

void FillStore() {
    PerRunBase::ResetAll();
    SavedData::Init();
    for (int i = 0; i < KEYS; i++)
        SavedData::SetString("SmallBlue_room_" + std::to_string(i), "-12.34 and " + std::to_string(i));
    SavedData::Save();
    Background::WaitForAll();
    MainThread::RunPosted();
}

void SaveOnTheMainThread(benchmark::State& state) {
    FillStore();
    int round = 0;
    for (auto _ : state) {
        round++;
        for (int i = 0; i < CHANGES; i++) SavedData::SetInt("SmallBlue_room_" + std::to_string(i * 100), round);
        SavedData::Save();

        state.PauseTiming();
        Background::WaitForAll();
        MainThread::RunPosted();
        state.ResumeTiming();
    }
    PerRunBase::ResetAll();
}
BENCHMARK(SaveOnTheMainThread)->Unit(benchmark::kMicrosecond)->Iterations(100);

void SaveInTheBackground(benchmark::State& state) {
    FillStore();
    const std::string text = SavedDataFile::GetSavedData().Text();
    for (auto _ : state) SavedDataFile::SaveToFile(text).Wait();
    PerRunBase::ResetAll();
}
BENCHMARK(SaveInTheBackground)->Unit(benchmark::kMicrosecond)->UseRealTime()->Iterations(50);

void CopyTheSameText(benchmark::State& state) {
    FillStore();
    const std::string text = SavedDataFile::GetSavedData().Text();
    std::string copy(text.size(), ' ');
    for (auto _ : state) {
        std::memcpy(copy.data(), text.data(), text.size());
        benchmark::ClobberMemory();
    }
    state.counters["bytes"] = double(text.size());
    PerRunBase::ResetAll();
}
BENCHMARK(CopyTheSameText)->Unit(benchmark::kMicrosecond);
}  // namespace
