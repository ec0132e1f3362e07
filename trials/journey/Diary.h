// Records what the simulated player has done on each day of the trial, in a text file: "Day 3: enters Portal". The
// player reads it on the following days, to know what is still to do.
#pragma once

#include <filesystem>
#include <set>
#include <string>

namespace Journey {

class Diary {
public:
    // Reads the entries of earlier days.
    Diary(const std::filesystem::path& path, int today);
    int Today() const { return today; }

    void Note(const std::string& event);
    // Returns false and writes nothing if the event has been noted before.
    bool NoteFirst(const std::string& event);
    bool Has(const std::string& event) const { return events.contains(event); }
    size_t Size() const { return events.size(); }

    void NoteScene(const std::string& scene);
    bool HasBeenIn(const std::string& scene) const;
    int ScenesEntered() const;

private:
    std::filesystem::path path;
    std::set<std::string> events;
    int today;
};

}  // namespace Journey
