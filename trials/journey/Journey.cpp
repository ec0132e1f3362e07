/*
 * Runs the game one day after another until the diary says that nothing is missing, then once more
 * to check what was saved. The days are connected through files in the folder: every round reads
 * the diary anew and continues with the same saved game. A day that doesn't end by quitting stops
 * the journey, and the last lines of its output are printed.
 */
#include "trials/journey/Journey.h"

#include <charconv>
#include <fstream>
#include <iostream>

#include "game/economy/UnicornSpawnData.h"
#include "game/minigames/ToyGift.h"
#include "game/world/ItemsDisplay.h"
#include "trials/Belongings.h"
#include "trials/Hands.h"
#include "trials/Sitting.h"
#include "trials/Ways.h"
#include "trials/journey/Day.h"
#include "trials/journey/Keepsakes.h"

namespace Journey {

namespace {

// If something is still missing at the end of this day, the trial fails. The final check may still
// follow as day 61.
constexpr int MOST_DAYS = 60;
constexpr double DAY = 24 * 3600;
constexpr const char *ALBUM = "album", *DIARY = "diary.txt", *OUTPUT = "output.txt";
// `PlayADay` notes this event, and `Try` looks for it at the start of the next day to choose the
// final check.
const std::string HAS_EVERYTHING = "has everything";

struct Arguments {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "zumbles-journey";
    uint64_t seed = 1;
};

Arguments ReadWords(std::span<const std::string> words) {
    Arguments arguments;
    if (words.size() > 2) throw TrialFailure("Too many words: journey [FOLDER] [SEED]");
    if (!words.empty()) arguments.folder = words[0];
    if (words.size() < 2) return arguments;
    const char* end = words[1].data() + words[1].size();
    const auto read = std::from_chars(words[1].data(), end, arguments.seed);
    // Comparing with `end` rejects words that only begin with a number, such as "12x". A minus
    // sign or a number too large for 64 bits is rejected through `ec`.
    if (read.ec != std::errc() || read.ptr != end) throw TrialFailure("The seed must be a whole number: " + words[1]);
    return arguments;
}

// Deletes the results of an earlier journey. Throws if files with the same names exist that no journey has written.
void ClearAway(const std::filesystem::path& folder) {
    // A journey is recognized by a diary with at least one entered scene. Otherwise the first
    // existing part throws before anything has been deleted. Other files in the folder stay
    // untouched in both cases.
    const bool isOurs = Diary(folder / DIARY, 1).ScenesEntered() > 0;
    for (const char* part : {PLAYER, EARLIER, ALBUM, DIARY, OUTPUT}) {
        if (!isOurs && exists(folder / part))
            throw TrialFailure((folder / part).string() + " was not left by a journey: choose another folder");
        remove_all(folder / part);
    }
    create_directories(folder);
}

// Lists the pets, scenes and toys that the simulated player hasn't reached yet. Empty if nothing is missing.
std::string WhatIsMissing(const Diary& diary) {
    // Each name is added with a space in front, so the result can directly follow the colon of an
    // error message. An egg or a young pet still counts as missing, because only adults are
    // accepted.
    std::string missing;
    for (const auto& pet : UnicornSpawnData::All())
        if (PlayerDataManager::GetAnimalLifeType(pet->unicornType) != AnimalLifeTypes::Adult)
            missing += " " + std::string(pet->Name());
    for (int i = 0; !Scene::NameOf(i).empty(); i++)
        if (!diary.HasBeenIn(Scene::NameOf(i))) missing += " " + Scene::NameOf(i);
    if (Belongings::Now().toys < ToyGift::PlaceCount()) missing += " toys";
    if (!PlayerDataManager::AllArcadeRoomToysUnlocked()) missing += " arcade-toys";
    return missing;
}

void PlayADay(Child& child, Diary& diary, Keepsakes& keepsakes) {
    // The callback refers to `keepsakes`, which must outlive the frames of this day. `Try` creates
    // it before the sitting and keeps it until the end of the round.
    child.afterFrame = [&] { keepsakes.Look(); };
    Day{child, diary}.Play();
    diary.Note("goes to bed after " + std::to_string(int(child.SecondsPlayed())) + " s with " +
               Belongings::Now().InWords());
    const std::string missing = WhatIsMissing(diary);
    if (missing.empty()) return diary.Note(HAS_EVERYTHING);
    if (diary.Today() == MOST_DAYS) throw TrialFailure("these are still missing on the last day:" + missing);
}

void PicturePopup(Child& child, const std::string& button, Popups popup, const std::string& picture) {
    child.Until(button + " to open its popup", [&] { return Hands::Open(child, button, popup); });
    child.Picture(picture);
}

// Checks after the last day that everything was saved, and that the room contains all toys.
void LookAtEverything(Child& child, const Diary& diary) {
    // This run starts from the saved game, so a pet or toy that the previous day had only in
    // memory shows up here as missing.
    if (const std::string missing = WhatIsMissing(diary); !missing.empty())
        throw TrialFailure("these were not saved:" + missing);
    Ways::IntoTheRoom(child);
    const auto& places = Scene::Find<ItemsDisplayBase>()->items;
    if (std::ranges::count(places, true, &ItemsDisplayBase::Item::loaded) != ToyGift::PlaceCount())
        throw TrialFailure("the room does not contain every toy");
    PicturePopup(child, "Interface/Games", Popups::Games, "EndGamesMenu");
    child.Tap("Popups/GamesMenu/Close");
    for (const auto& [name, x] : {std::pair{"Wood", -62.f}, {"Music", -32.f}, {"Bedroom", 0.f}, {"Pier", 62.f}}) {
        child.Until("a way through the room", [&, x = x] { return Ways::ScrollTo(child, x); });
        child.Picture(std::string("End") + name);
    }
    PicturePopup(child, "Interface/Shop", Popups::Shop, "EndShop");
    // Today is the day of the check, on which nothing is played. If the check runs on day 13, the
    // journey took 12 days.
    std::cout << "The journey took " << diary.Today() - 1 << " days, led through " << diary.ScenesEntered()
              << " scenes, and ended with " << Belongings::Now().InWords() << "." << std::endl;
}

bool SitDown(const Arguments& arguments, Diary& diary, const std::function<void(Child&)>& play) {
    Sitting::Plan plan{.options = {}, .album = arguments.folder / ALBUM, .before = {}, .play = play};
    plan.options.data = arguments.folder / PLAYER;
    // Gives every day its own seed, without overlap between journeys: seed 1 uses 62 to 122 for
    // the days 1 to 61, and seed 2 begins with 123.
    plan.options.seed = arguments.seed * (MOST_DAYS + 1) + uint64_t(diary.Today());
    // Each day begins exactly 24 hours after the previous one: day 1 adds nothing, day 3 adds 48
    // hours.
    plan.options.date = *DateTime::Of(2024, 6, 1, 15) + DAY * (diary.Today() - 1);
    plan.before = [&] {
        // The mode "w" empties the file, so that it only contains the output of the latest run.
        if (!std::freopen((arguments.folder / OUTPUT).c_str(), "w", stderr))
            throw TrialFailure("the log file can't be created");
        // These entries are what `WhatIsMissing`, `Day::IsNew` and `ClearAway` rely on. Scenes
        // that are built again add nothing.
        Scene::OnSceneBuilt->Add([&] { diary.NoteScene(Scene::ActiveName()); });
    };
    return Sitting(plan).WaitForEnd() == Sitting::End::Quit;
}

// The last lines of the output say why a run has failed.
void PrintLastLines(const std::filesystem::path& file) {
    constexpr size_t LINES = 30;
    std::vector<std::string> lines;
    std::ifstream text(file);
    for (std::string line; std::getline(text, line);) lines.push_back(line);
    // With 100 lines, this starts at index 70; with 12 lines, at 0. The minimum keeps the unsigned
    // subtraction from wrapping around in a short file.
    for (size_t i = lines.size() - std::min(LINES, lines.size()); i < lines.size(); i++) std::cerr << lines[i] << "\n";
}

}  // namespace

bool Try(std::span<const std::string> words) {
    const Arguments arguments = ReadWords(words);
    ClearAway(arguments.folder);
    for (int day = 1;; day++) {
        Diary diary(arguments.folder / DIARY, day);
        Keepsakes keepsakes(arguments.folder / EARLIER);
        // Decided before the game starts, so the day that completes the collection still ends as a
        // normal day, and the check gets a run of its own.
        const bool isOver = diary.Has(HAS_EVERYTHING);
        const auto play = [&](Child& child) {
            isOver ? LookAtEverything(child, diary) : PlayADay(child, diary, keepsakes);
        };
        if (!SitDown(arguments, diary, play)) {
            PrintLastLines(arguments.folder / OUTPUT);
            std::cout << "The journey with the seed " << arguments.seed << " has stopped on day " << day << "."
                      << std::endl;
            return false;
        }
        if (isOver) return true;
        // Copies the saved game before the next day changes it. The copy fails if its files
        // already exist, which is why `ClearAway` has to remove the earlier copies first.
        keepsakes.Keep(arguments.folder / PLAYER, "day-" + std::to_string(day));
    }
}

}  // namespace Journey
