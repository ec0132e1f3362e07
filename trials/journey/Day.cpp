/*
 * Runs one simulated day as a loop of small steps. Each round performs the first chore in the
 * table that has something to do, lets a frame pass and, if that led out of the room, plays the
 * activity that has opened. The diary carries knowledge between days, so pictures and first visits
 * aren't repeated.
 */
#include "trials/journey/Day.h"

#include "game/world/BaseRoomController.h"
#include "trials/Belongings.h"
#include "trials/Doors.h"
#include "trials/Ways.h"

namespace Journey {

// The longest duration of a day, in seconds. Without it, the simulated player might never finish tidying up after the
// pets.
constexpr double BEDTIME = 20 * 60;
// If the simulated player makes no progress for this many seconds, the trial fails.
constexpr double PATIENCE = 180;

// Sorted by priority, the most important chore first.
const Day::Chore Day::CHORES[] = {
    {"follow the lesson", &Day::FollowTheLesson},
    {"close a popup", &Day::ClosePopup},
    {"end the dance for a prize", &Day::EndTheDance},
    {"see the end of a show", &Day::WatchAShow},
    {"open a box", &Day::OpenBoxes},
    {"raise the young", &Day::RaiseTheYoung},
    {"take the daily gift", &Day::TakeDailyGift},
    {"buy an egg", &Day::BuyAnEgg},
    {"match two pets", &Day::Match},
    {"feed a pet", &Day::FeedAPet},
    {"try a toy", &Day::TryAToy},
    {"tidy up", &Day::TidyUp},
    {"try a new activity", &Day::TryAnActivity},
    {"hunt tunes", &Day::HuntTunes},
    {"buy a toy of the arcade room", &Day::BuyArcadeToys},
    {"win trophies", &Day::WinTrophies},
    {"win a toy", &Day::WinAToy},
    {"wait for the young", &Day::WaitForTheYoung},
    {"take the lift", &Day::TakeTheLift},
};

void Day::Play() {
    if (diary.Today() == 1) AdmireTheWelcome();
    Ways::IntoTheRoom(child);

    // The diary's size only grows with events it hasn't seen before, so repeating a known event
    // doesn't count as progress.
    const auto progress = [this] { return std::pair(Belongings::Now(), diary.Size()); };
    for (double inVain = 0; child.SecondsPlayed() < BEDTIME;) {
        const auto before = progress();
        const double begin = child.SecondsPlayed();
        const char* chore = DoAChore();
        if (!chore) return;
        child.NextFrame();
        if (!BaseRoomController::IsPresent()) PlayActivity();
        // Adds up the time of consecutive steps without progress, including activities. Three such
        // steps of 70 s reach 210 s and fail the trial; any progress in between starts again at 0.
        inVain = progress() == before ? inVain + child.SecondsPlayed() - begin : 0;
        if (inVain > PATIENCE) throw TrialFailure(std::string("the child tries in vain to ") + chore);
    }
}

void Day::AdmireTheWelcome() {
    child.Wait(2);
    Remember("HarbleckIntro");
    Doors::Arrive(child, Scenes::Intro);
    Remember("Intro");
}

const char* Day::DoAChore() {
    // A closed curtain counts as a chore, since null would end the day. The waiting time therefore
    // counts towards `PATIENCE`.
    if (!Ways::IsOpen()) return "see the curtain open";
    for (const Chore& chore : CHORES)
        if ((this->*chore.step)()) return chore.name;
    return nullptr;
}

void Day::Remember(const std::string& picture) {
    if (diary.NoteFirst("takes the picture " + picture)) child.Picture(picture);
}

}  // namespace Journey
