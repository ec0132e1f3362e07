#include "trials/damage/FullDisk.h"

#include <sys/resource.h>

#include <csignal>
#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/draw/Screen.h"
#include "engine/system/Background.h"
#include "engine/system/Fields.h"
#include "engine/system/Names.h"
#include "game/pets/AnimalController.h"
#include "sdk/core/save/SavedDataFile.h"
#include "trials/Belongings.h"
#include "trials/Hands.h"
#include "trials/damage/Keys.h"

namespace Damage {
namespace {

enum class Fills { AtTheStart, InMidPlay };
enum class Ending { Quit, Kill, RoomAgain };

struct Shortage {
    rlim_t room;  // maximum size of each file in bytes, which simulates a full disk
    Fills when;
    Ending ending;
};

constexpr const char* LAST_GOOD = "last good";  // folder for a copy of the saved files from before the disk was full
constexpr const char* PLAYED_MEANWHILE = "SecondsPlayed_Jumper";

void LimitFiles(rlim_t bytes) {
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit limit{};
    getrlimit(RLIMIT_FSIZE, &limit);
    limit.rlim_cur = std::min(bytes, limit.rlim_max);
    if (setrlimit(RLIMIT_FSIZE, &limit) != 0) throw TrialFailure("the size of files can't be limited");
}

void Fill(rlim_t room) {
    Background::WaitForAll();
    std::filesystem::copy(Files::DataFolder(), Files::Home() / LAST_GOOD, std::filesystem::copy_options::recursive);
    LimitFiles(room);
}

// Paints a picture, so that the game also saves an image file.
void ColourPicture(Child& child) {
    if (!Doors::IsOpen(Scenes::Drawing)) return;
    Doors::GoTo(child, Scenes::Drawing);
    child.Tap("Unicorn");
    child.Until("the easel", [] { return Child::Sees("Easel") && !Child::Sees("Curtain"); });
    child.Drag(Screen::Size() * 0.4f, Screen::Size() * 0.6f);
    child.Tap("Done");
    Doors::Arrive(child, Scenes::Room);
}

using Play = std::function<void(Child&)>;

void PlayShort(Child& child, const Shortage& shortage, const Play& inTheRoom) {
    child.Allow("File too large");
    child.Allow("Preferences: disk I/O error");
    Tour::Enter(child);
    if (shortage.when == Fills::InMidPlay) Fill(shortage.room);
    inTheRoom(child);
    if (shortage.ending == Ending::Quit) return;
    if (shortage.ending == Ending::RoomAgain) LimitFiles(RLIM_INFINITY);
    child.Wait(2);
    Sitting::Kill();
}

// Checks that each file is either unchanged or completely rewritten.
void CheckFilesAreWhole(const Path& copy) {
    for (const Path& good : Files::List(copy / LAST_GOOD)) {
        if (!std::filesystem::is_regular_file(good)) continue;
        const Path file = copy / "data" / good.lexically_relative(copy / LAST_GOOD);
        const std::string bytes = Files::Read(file).value_or("");
        if (bytes == Files::Read(good)) continue;
        const bool isPicture = file.extension() == ".png";
        if (isPicture ? !bytes.ends_with("IEND\xAE\x42\x60\x82") : !Json::accept(bytes))
            throw TrialFailure(file.filename().string() + " is torn");
    }
}

// A case with a full disk. The caller must set `judge`, which checks the result.
Case CaseOf(const Shortage& shortage, const Play& inTheRoom) {
    const auto play = [=](Child& child) {
        try {
            PlayShort(child, shortage, inTheRoom);
        } catch (...) {
            LimitFiles(RLIM_INFINITY);  // removes the limit, so that the error report can be written
            throw;
        }
    };
    return {
        .name = "Room for " + std::to_string(shortage.room) + " bytes, " + std::string(NameOf(shortage.when)) + ", " +
                std::string(NameOf(shortage.ending)),
        .begin = [=](const Path&) { shortage.when == Fills::AtTheStart ? Fill(shortage.room) : void(); },
        .play = play,
    };
}

Case Touring(Bench& bench, const Shortage& shortage) {
    const Tour tour = bench.WithinReach({.scenes = {Scenes::Jumper, Scenes::DressUp, Scenes::ArcadeRoom}});
    const Values& undamaged = bench.Undamaged(tour);
    Case touring = CaseOf(shortage, [=](Child& child) {
        tour.PlayOn(child);
        ColourPicture(child);
    });
    touring.judge = [=, &bench, &undamaged](const Path& copy) {
        CheckFilesAreWhole(copy);
        const Save left = Save::Read(copy);
        CheckNothingElseIsLost(bench.Saved(), undamaged, left.All());
        if (shortage.ending == Ending::RoomAgain && undamaged.contains(PLAYED_MEANWHILE) &&
            left.data.at(PLAYED_MEANWHILE) != undamaged.at(PLAYED_MEANWHILE))
            throw TrialFailure("the progress made on the full disk was not saved after there was room again");
        bench.Sit(copy, Tour::Enter);
        CheckNothingElseIsLost(bench.Saved(), undamaged, Save::Read(copy).All(), "session_num");
    };
    return touring;
}

void BuyEgg(Child& child) {
    const UnicornTypes pet = Hands::NextEggOnSale()->unicornType;
    Hands::TapInShop(child, pet);
    child.Until("the egg that was bought", [pet] { return AnimalController::AnimalExists(pet); });
}

Case Buying(Bench& bench, const Shortage& shortage) {
    constexpr int SAVINGS = 1000;
    const auto pets =
        std::ranges::count_if(bench.Saved(), [](const auto& pair) { return pair.first.ends_with("Number"); });
    Case buying = CaseOf(shortage, BuyEgg);
    buying.name += ", buying";
    buying.prepare = [](const Path& copy) { Save::Replace(copy, "Coins", std::to_string(SAVINGS)); };
    buying.judge = [=, &bench](const Path& copy) {
        CheckFilesAreWhole(copy);
        bench.Sit(copy, [=](Child& child) {
            Tour::Enter(child);
            const Belongings has = Belongings::Now();
            const bool hasPaid = has.coins<SAVINGS, hasEgg = has.pets> pets;
            if (hasPaid != hasEgg)
                throw TrialFailure(hasPaid ? "the player has paid for the egg but doesn't have it"
                                           : "the player has the egg but hasn't paid for it");
            if (!hasEgg && shortage.ending == Ending::RoomAgain)
                throw TrialFailure("the egg was not saved after there was room again");
        });
    };
    return buying;
}

// Only the small changes of the preferences fit on the disk, not the files of the saved game.
Case BuyingWithPreferencesOnly(Bench& bench) {
    Case buying = Buying(bench, {RLIM_INFINITY, Fills::InMidPlay, Ending::RoomAgain});
    buying.name = "Room only for preferences, buying";
    buying.begin = [](const Path&) {
        Files::SetFaults([](std::string_view, const Path& file) {
            if (file.filename() == SavedDataFile::TEMPORARY) throw FileError("File too large");
        });
    };
    return buying;
}

int TryShortages(Bench& bench, Case (*caseOf)(Bench&, const Shortage&), std::initializer_list<rlim_t> rooms) {
    int cases = 0;
    for (const rlim_t room : rooms)
        for (const Fills when : {Fills::AtTheStart, Fills::InMidPlay})
            for (const Ending ending : {Ending::Quit, Ending::Kill, Ending::RoomAgain}) {
                bench.Run(caseOf(bench, {room, when, ending}));
                cases++;
            }
    return cases;
}

rlim_t SizeOfSave(const Bench& bench) {
    return std::filesystem::file_size(Save::MainFile(bench.Player()));
}

}  // namespace

// Simulates a full disk by limiting the size of each file, with six different limits. The largest one is enough for the
// saved data, but not for the growing journal of the preferences' database.
int FillDisk(Bench& bench) {
    const rlim_t whole = SizeOfSave(bench);
    return TryShortages(bench, Touring, {0, 1, 5000, whole / 2, whole - 1, 2 * whole});
}

// Tests three maximum file sizes: no file can be written, only the first few preferences, or also the saved data.
int BuyOnFullDisk(Bench& bench) {
    const rlim_t whole = SizeOfSave(bench);
    bench.Run(BuyingWithPreferencesOnly(bench));
    return 1 + TryShortages(bench, Buying, {0, whole - 1, whole + 1000});
}

int ProveChecksOfDisk(Bench& bench) {
    Case careless = Touring(bench, {5000, Fills::InMidPlay, Ending::Quit});
    careless.name = "On purpose, a save that overwrites the old file directly";
    careless.play = [play = careless.play](Child& child) {
        play(child);
        const Path file = Save::MainFile(Files::Home());
        const std::string text = Files::Read(file).value();
        std::ofstream(file) << text;
    };
    careless.mustFailWith = "is torn";
    bench.Run(careless);
    return 1;
}

}  // namespace Damage
