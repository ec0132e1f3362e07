// What the child remembers from one sitting to the next, in a file that people can read too: "Day 3: enters Portal".
#pragma once

#include <filesystem>
#include <set>
#include <string>

namespace Journey {

class Diary {
public:
    // Reads what the days before have written.
    Diary(const std::filesystem::path& path, int today);
    int Today() const { return today; }

    void Note(const std::string& event);
    // False, and nothing is written, if it has happened before.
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
