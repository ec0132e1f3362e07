/*
 * Keeps the set of known events in memory and appends each noted event to a text file, from which
 * the next diary with the same path restores the set.
 */
#include "trials/journey/Diary.h"

#include <algorithm>
#include <fstream>

#include "trials/Child.h"

namespace Journey {

static const std::string ENTERS = "enters ";

Diary::Diary(const std::filesystem::path& path, int today) : path(path), today(today) {
    // A missing file leaves the diary empty. Only the first colon splits a line: "Day 3: enters
    // Portal" becomes the event "enters Portal", and the day is dropped.
    std::ifstream pages(path);
    for (std::string day, event; std::getline(pages, day, ':') && std::getline(pages >> std::ws, event);)
        events.insert(event);
}

void Diary::Note(const std::string& event) {
    events.insert(event);
    std::ofstream file(path, std::ios::app);
    if (!(file << "Day " << today << ": " << event << std::endl)) throw TrialFailure("the diary can't be written");
}

bool Diary::NoteFirst(const std::string& event) {
    if (Has(event)) return false;
    Note(event);
    return true;
}

void Diary::NoteScene(const std::string& scene) {
    NoteFirst(ENTERS + scene);
}

bool Diary::HasBeenIn(const std::string& scene) const {
    return Has(ENTERS + scene);
}

int Diary::ScenesEntered() const {
    return int(std::ranges::count_if(events, [](const std::string& event) { return event.starts_with(ENTERS); }));
}

}  // namespace Journey
