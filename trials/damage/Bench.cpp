/*
 * Plays each run on its own copy of a player's folder, and judges it by its end, its log and the
 * files it leaves behind. The constructor plays a first run to find out which scenes are open.
 * `Run` appends cases to a queue and `EndOldest` takes them out in the same order, so a slow case
 * at the front delays the judgement of later ones. The runs share one seed and one date, so that
 * their results can be compared.
 */
#include "trials/damage/Bench.h"

#include <sys/resource.h>
#include <unistd.h>

#include <iostream>

#include "engine/system/Text.h"

namespace Damage {
namespace {

// Limit for the processor time of a run, which normally takes a few seconds. A run that waits for ever is ended by a
// separate limit in real time.
constexpr rlimit WORKING_SECONDS{60, 60};
constexpr unsigned WAITING_SECONDS = 600;
constexpr const char* OUTPUT = "output.txt";

// A time soon after the last visit, when sleeping pets are still in bed and no random gift is due.
DateTime SoonAfter(const Values& saved) {
    const auto text = saved.find("LastTime");
    if (text == saved.end()) throw TrialFailure("this player has never been in the room");
    const auto exact = DateTime::FromRoundTrip(text->second);
    return (exact ? *exact : DateTime::FromGeneral(text->second).value()) + 5;
}

// Waits until the run has ended. If it has failed, throws an exception with the error message from the game's output.
void CheckEnd(Sitting& sitting, const Path& copy) {
    // A run that was killed on purpose is a good end too.
    if (sitting.WaitForEnd() != Sitting::End::Failed) return;
    const std::string output = Files::Read(copy / OUTPUT).value_or("");
    // `Sitting` begins its report with the data folder, which is this copy. A process that was
    // ended by a signal has written no such report.
    const size_t report = output.rfind(copy.string() + ", after");
    if (report == output.npos) throw TrialFailure("the game crashed or hung");
    throw TrialFailure(std::string(Text::Split(std::string_view(output).substr(report, 400), '\n').front()));
}

}  // namespace

Values Bench::Peek(const Path& player) {
    if (!exists(Save::MainFile(player))) throw TrialFailure("there is no saved game in " + player.string());
    const Path copy = Files::NewTemporaryFolder();
    std::filesystem::copy(player, copy, std::filesystem::copy_options::recursive);
    const Values values = Save::Read(copy).All();
    Files::Delete(copy);
    return values;
}

// `saved` is read through the member `player`, since the parameter has been moved from by then. So
// `player` must stay declared before `saved`.
Bench::Bench(Path player, size_t jobs, uint64_t seed)
    : player(std::move(player)), jobs(jobs), saved(Peek(this->player)) {
    folder = Files::NewTemporaryFolder();
    const Path copy = NewCopy();
    options.seed = seed;
    options.date = SoonAfter(saved);

    // This function runs in the game's process, where a change of `openScenes` would be lost to
    // the caller. So it leaves an empty file for each open scene, and the caller looks for these
    // files afterwards.
    Sit(copy, [&](Child& child) {
        Tour::Enter(child);
        for (const Scenes scene : Tour::Everywhere().scenes)
            if (Doors::IsOpen(scene)) Files::Write(copy / "open" / NameOf(scene), "");
    });
    for (const Scenes scene : Tour::Everywhere().scenes)
        if (std::filesystem::exists(copy / "open" / NameOf(scene))) openScenes.push_back(scene);
    Files::Delete(copy);
}

Bench::~Bench() {
    for (Running& each : running) each.sitting.WaitForEnd();
    std::error_code holdsFailures;
    // `remove` only deletes an empty folder. If it still contains the copies of failed cases, it
    // stays and the error is ignored.
    std::filesystem::remove(folder, holdsFailures);
}

Tour Bench::WithinReach(Tour tour) const {
    std::erase_if(tour.scenes, [this](Scenes scene) { return !std::ranges::count(openScenes, scene); });
    return tour;
}

// Plays the tour once and remembers the result. The returned reference stays valid when more tours
// are added, since a `std::map` doesn't move its elements. The `judge` functions of waiting cases
// rely on this.
const Values& Bench::Undamaged(const Tour& tour) {
    if (const auto known = undamaged.find(tour); known != undamaged.end()) return known->second;
    while (running.size() >= jobs) EndOldest();
    const Path copy = NewCopy(tour.NeedsPicture());
    Sit(copy, [&](Child& child) { tour.Play(child); });
    undamaged[tour] = Save::Read(copy).All();
    Files::Delete(copy);
    return undamaged[tour];
}

void Bench::Run(Case next) {
    while (running.size() >= jobs) EndOldest();
    const Path copy = NewCopy(next.needsPicture);
    if (next.prepare) next.prepare(copy);
    const Sitting sitting = Begin(copy, next);
    running.push_back({std::move(next), copy, sitting});
}

int Bench::Finish() {
    while (!running.empty()) EndOldest();
    return failures;
}

void Bench::Sit(const Path& copy, const std::function<void(Child&)>& play) const {
    Sitting sitting = Begin(copy, {.play = play});
    CheckEnd(sitting, copy);
}

// Copies the player's folder. Loading all painted pictures would take half of a run's time, so the copy contains one at
// most.
Path Bench::NewCopy(bool withPicture) {
    const Path copy = folder / std::to_string(++copies);
    std::filesystem::copy(player, copy, std::filesystem::copy_options::recursive);
    // `exchange` returns the flag and clears it, so only the first picture can stay. If
    // `withPicture` is true and there are three pictures, two are deleted.
    for (const Path& file : Files::List(copy))
        if (file.extension() == ".png" && !std::exchange(withPicture, false)) Files::Delete(file);
    return copy;
}

Sitting Bench::Begin(const Path& copy, const Case& what) const {
    Sitting::Plan plan;
    plan.options = options;
    plan.play = what.play;
    plan.options.data = copy;
    // The captured references stay valid, since the new process plays the whole run inside the
    // constructor of `Sitting`. `stderr` is redirected only in that process, so each report lands
    // in its own copy, where `CheckEnd` finds it.
    plan.before = [&] {
        if (!std::freopen((copy / OUTPUT).c_str(), "w", stderr)) throw TrialFailure("the log file can't be created");
        setrlimit(RLIMIT_CPU, &WORKING_SECONDS);
        alarm(WAITING_SECONDS);
        if (what.begin) what.begin(copy);
    };
    return Sitting(plan);
}

void Bench::EndOldest() {
    Running oldest = std::move(running.front());
    running.pop_front();
    std::string problem;
    try {
        CheckEnd(oldest.sitting, oldest.copy);
        if (oldest.what.judge) oldest.what.judge(oldest.copy);
    } catch (const std::exception& failure) {
        problem = failure.what();
    }
    const std::string& expected = oldest.what.mustFailWith;
    // A normal case passes if there is no problem. A case with `mustFailWith` passes only if the
    // problem contains that text: "hung", for example, is found in "the game crashed or hung".
    if (expected.empty() ? problem.empty() : problem.find(expected) != problem.npos) return Files::Delete(oldest.copy);
    failures++;
    std::cout << player.filename().string() << ", " << oldest.what.name << ": "
              << (problem.empty() ? "the damage was not detected" : problem) << " (" << oldest.copy.string() << ")"
              << std::endl;
}

}  // namespace Damage
