#include "trials/toddler/Round.h"

#include <unistd.h>

#include <iostream>
#include <numeric>

#include "engine/app/Program.h"
#include "engine/app/Script.h"
#include "engine/draw/Drawing.h"
#include "engine/scene/Assets.h"
#include "engine/system/Background.h"
#include "engine/system/Clock.h"
#include "engine/system/Preferences.h"
#include "engine/system/Text.h"
#include "game/core/utility/RandomHelper.h"
#include "trials/Doors.h"
#include "trials/Sitting.h"
#include "trials/Ways.h"
#include "trials/toddler/Home.h"
#include "trials/toddler/Romp.h"

namespace Toddler {
namespace {

constexpr double SHORT_ROUND = 30, LONG_ROUND = 240;
// The random input ends when the simulated player has been outside the tested scene for `STRAYING` seconds. If the
// player has left a tested room for an activity, the limit is `OUTING` seconds.
constexpr double STRAYING = 8, OUTING = 40;
// Seconds until the first frame is drawn, and between two drawn frames. Most frames aren't drawn, since drawing one
// takes as long as simulating many seconds.
constexpr double FIRST_DRAWING = 3, BETWEEN_DRAWINGS = 10;
constexpr unsigned PATIENCE = 900;  // in seconds of real time; a run that takes longer counts as hanging
constexpr const char* OUTPUT = "output.txt";

const std::string FRESH = "", FULL = "everything";
const std::vector<std::string> PLAYERS = {FRESH,         FRESH, "one-pet", "first-week", "at-the-portal",
                                          "at-the-lift", FULL,  FULL,      FULL};
const std::vector<int> PACES = {60, 60, 30, 30, 20};

class Visit {
public:
    Visit(const Round& round, Diary& diary, int number, bool isWatched)
        : round(round), diary(diary), number(number), isWatched(isWatched), chance(round.seed + uint64_t(number)) {}

    Sitting::Plan Plan(const Path& folder);

private:
    void GiveSavedGame();
    void Play(Child& child);
    void Arrive(Child& child);
    void RompAWhile(Child& child, Romp& romp);
    void Tell(Child& child, const std::string& what);
    double SecondsLeft() const { return round.seconds - std::reduce(diary.seconds.begin(), diary.seconds.end()); }

    // Returns the scene to enter from the welcome screen, or nothing if the game starts directly in the tested scene.
    std::optional<Scenes> SceneToWalkTo() const {
        const auto scene = ValueOf<Scenes>(round.scene);
        const bool isWay = scene == Scenes::Room || (scene > Scenes::Room && round.player == FULL && number == 1);
        return isWay ? scene : std::nullopt;
    }

    const Round& round;
    Diary& diary;
    int number;
    bool isWatched;
    Random chance;
    int pictures = 0;
};

Sitting::Plan Visit::Plan(const Path& folder) {
    Sitting::Plan plan{.options = {}, .album = folder / "pictures", .before = {}, .play = {}};
    plan.options.data = folder;
    plan.options.seed = chance.Int(0, std::numeric_limits<int>::max());
    plan.options.date = diary.now;
    plan.options.settings = {{"theme", round.isWinter ? "Christmas" : "None"},
                             {"framesPerSecond", std::to_string(round.framesPerSecond)}};
    if (round.scene != NameOf(Scenes::HarbleckIntro)) plan.options.scene = SceneToWalkTo() ? "Intro" : round.scene;
    plan.before = [this] {
        alarm(PATIENCE);
        if (number == 1) GiveSavedGame();
    };
    plan.play = [this](Child& child) {
        Play(child);
        child.afterFrame = nullptr;
    };
    return plan;
}

void Visit::GiveSavedGame() {
    if (round.player == FRESH) return;
    Script::Read(ContentFolder().parent_path() / "tests/players" / (round.player + ".txt")).Prepare();
    if (chance.Chance(0.5f)) Preferences::Delete("dailyBonusDate");
}

void Visit::Play(Child& child) {
    Guard guard(diary.owed);
    child.afterFrame = [&, last = Clock::RealTime()]() mutable {
        const auto scene = std::ranges::find(AllScenes(), Scene::ActiveName()) - AllScenes().begin();
        diary.seconds.at(size_t(scene)) += Clock::RealTime() - std::exchange(last, Clock::RealTime());
        diary.now = Clock::UtcNow();
        guard.Look();
    };
    const bool isLast = SecondsLeft() <= 0;  // the last run only checks what the one before has saved
    Arrive(child);
    Romp romp(child, chance, isWatched);
    do {
        RompAWhile(child, romp);
        const float end = isLast ? 1 : chance.Float(0, 1);
        if (end < 0.25f) {
            Tell(child, "killed");
            diary.owed = guard.Safe();
            diary.kills++;
            // Finish all running saves. Otherwise chance would decide what is on the disk, and the round couldn't be
            // repeated exactly.
            Background::WaitForAll();
            Sitting::Kill();
        }
        if (end < 0.35f) break;  // in some runs, the window is closed while fingers are still down
        romp.LetGo();
        Tell(child, "let-go");
        LookAtHome(child);
        diary.homecomings++;
        diary.isOver = SecondsLeft() <= 0;
    } while (!diary.isOver && round.scene == NameOf(Scenes::Room));
    Tell(child, "quit");
    diary.owed = Inventory::Now();
}

void Visit::Arrive(Child& child) {
    const auto scene = SceneToWalkTo();
    if (!scene) return;
    Ways::IntoTheRoom(child);
    const auto pet = UnicornTypes(chance.Int(0, UNICORN_TYPE_COUNT));
    child.Wait(1);
    if (scene != Scenes::Room && Doors::IsOpen(*scene)) Doors::GoTo(child, *scene, pet);
}

void Visit::RompAWhile(Child& child, Romp& romp) {
    const double end = child.SecondsPlayed() + std::clamp<double>(SecondsLeft(), 2, chance.Float(5, 150));
    double nextDrawing = child.SecondsPlayed() + FIRST_DRAWING;
    for (double lastThere = child.SecondsPlayed(); child.SecondsPlayed() < end; romp.NextFrame()) {
        if (Scene::ActiveName() == round.scene) lastThere = child.SecondsPlayed();
        if (round.isDrawn && number == 1 && child.SecondsPlayed() >= nextDrawing) {
            Drawing::DrawScreen();
            nextDrawing += BETWEEN_DRAWINGS;
        }
        const bool isOuting = round.scene.ends_with("Room") && !Doors::IsIn(Scenes::Intro);
        if (child.SecondsPlayed() > lastThere + (isOuting ? OUTING : STRAYING)) return;
    }
}

void Visit::Tell(Child& child, const std::string& what) {
    if (!isWatched) return;
    std::cout << "Sitting " << number << ", " << child.SecondsPlayed() << " s: " << what << std::endl;
    child.Picture(std::to_string(number) + "-" + std::to_string(++pictures) + "-" + what);
}

// The output of the last run and of the sanitizers, without the game's usual log lines.
std::string Complaints(const Path& folder) {
    const std::string output = Files::Read(folder / OUTPUT).value_or("");
    std::string complaints;
    for (const std::string_view line : Text::Split(output, '\n'))
        if (!line.empty() && line.find(" Log: ") == line.npos) complaints += "    " + std::string(line) + "\n";
    return complaints;
}

// A round with random settings. The caller must set its scene and its player.
Round NewRound(size_t index, double seconds, Random& chance) {
    return {.number = int(index) + 1,
            .seed = uint64_t(chance.Int(0, std::numeric_limits<int>::max())),
            .scene = {},
            .player = {},
            .isWinter = chance.Chance(0.25f),
            .framesPerSecond = OneOf(PACES, chance),
            .seconds = seconds};
}

}  // namespace

const std::vector<std::string>& AllScenes() {
    static const std::vector<std::string> scenes = Assets::Names("scenes");
    return scenes;
}

void Round::Play(const Path& folder, Diary& diary, bool isWatched) const {
    diary.now = *DateTime::Of(2024, 6, 1, 12, 0, 0, DateTime::Zone::Utc);
    bool hasFailed = false;
    std::filesystem::create_directories(folder);
    for (int sitting = 1; !diary.isOver && !hasFailed; sitting++) {
        if (!std::freopen((folder / OUTPUT).c_str(), "w", stderr)) return;
        const Sitting::End end = Sitting(Visit(*this, diary, sitting, isWatched).Plan(folder)).WaitForEnd();
        std::fflush(stderr);
        hasFailed = end != Sitting::End::Quit && end != Sitting::End::Killed;
    }
    diary.hasPassed = !hasFailed;
    if (!hasFailed && !isWatched) return Files::Delete(folder);
    std::cout << "Round " << number << " (" << scene << ", " << (player == FRESH ? "fresh" : player)
              << (isWinter ? ", winter, " : ", ") << framesPerSecond << " frames a second) "
              << (hasFailed ? "failed" : "passed") << ": " << folder.string()
              << (isWatched ? "" : ". To see it again, add --round " + std::to_string(number)) << "\n"
              << Complaints(folder) << std::flush;
}

std::vector<Round> ShortRounds(int seed) {
    Random chance{uint64_t(seed)};
    std::vector<Round> rounds;
    for (const std::string& scene : AllScenes())
        for (const std::string& player : {FRESH, FULL}) {
            Round& round = rounds.emplace_back(NewRound(rounds.size(), SHORT_ROUND, chance));
            round.scene = scene;
            round.player = player;
            round.isDrawn = player == FULL;
        }
    // In the rounds above nobody can buy a pet: one player has just begun, and the other owns all pets. So add a round
    // with a player who can.
    Round& shopping = rounds.emplace_back(NewRound(rounds.size(), SHORT_ROUND, chance));
    shopping.scene = NameOf(Scenes::Room);
    shopping.player = "first-week";
    return rounds;
}

// The rounds of a long test. Most are played in the main room and the arcade room, since most can happen there.
std::vector<Round> LongRounds(int seed, int hours) {
    std::vector<std::string> scenes;
    for (const std::string& scene : AllScenes()) {
        const auto known = ValueOf<Scenes>(scene);
        scenes.insert(scenes.end(),
                      known == Scenes::Room         ? 30
                      : known == Scenes::ArcadeRoom ? 8
                      : known > Scenes::Room        ? 2
                                                    : 1,
                      scene);
    }
    Random chance{uint64_t(seed)};
    scenes = ListUtility::Shuffle(scenes, chance);
    std::vector<Round> rounds;
    while (double(rounds.size()) * LONG_ROUND < hours * 3600.0) {
        Round& round = rounds.emplace_back(NewRound(rounds.size(), LONG_ROUND, chance));
        round.scene = scenes[rounds.size() % scenes.size()];
        round.player = OneOf(PLAYERS, chance);
        round.isDrawn = round.number % 3 == 0;
    }
    return rounds;
}

}  // namespace Toddler
