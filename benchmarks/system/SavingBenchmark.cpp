// Measures how long saving the preferences blocks a frame, without the writing to the disk, which happens in the
// background. Also measures converting a list of records to JSON and back.
#include <benchmark/benchmark.h>

#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "engine/system/JsonText.h"
#include "engine/system/MainThread.h"
#include "engine/system/PerRun.h"
#include "engine/system/Preferences.h"

namespace {
// The game copies every saved value to the preferences. An advanced player has about 3000 of them.
void WriteAndFlush3000Preferences(benchmark::State& state) {
    PerRunBase::ResetAll();
    std::vector<std::string> keys;
    for (int i = 0; i < 3000; i++) keys.push_back("SmallBlue_room_" + std::to_string(i));
    int round = 0;
    for (auto _ : state) {
        round++;
        for (const std::string& key : keys) Preferences::SetInt(key, round);
        Preferences::Flush();

        state.PauseTiming();
        Background::WaitForAll();
        MainThread::RunPosted();
        state.ResumeTiming();
    }
    PerRunBase::ResetAll();
}
BENCHMARK(WriteAndFlush3000Preferences)->Unit(benchmark::kMillisecond);

struct Gift {
    float x = -7, z = -4.25f;
    int type = 3, coins = 10;
    RECORD(x, z, type, coins)
};

void WriteAndReadAListOf100Records(benchmark::State& state) {
    const std::vector<Gift> gifts(100);
    for (auto _ : state) benchmark::DoNotOptimize(FromJson<std::vector<Gift>>(ToJson(gifts)));
}
BENCHMARK(WriteAndReadAListOf100Records)->Unit(benchmark::kMillisecond);
}  // namespace
