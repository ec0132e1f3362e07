// Makes sure that only one game uses a data folder, since two would damage the saved game. A lock file guards the
// folder and is released when its process ends. A second start passes its link to the running game and exits.
#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

class Instance {
public:
    // Creates the folder if necessary, readable only by its user, and locks it. Returns null if another game runs there
    // and has received the link. Throws `NotAlone` if that game doesn't answer, and filesystem errors.
    static std::unique_ptr<Instance> Take(const std::filesystem::path& folder, const std::string& link,
                                          std::chrono::milliseconds patience = std::chrono::seconds(2));
    ~Instance();

    // The links that later starts have passed on since the last call, oldest first. An empty text means a start without
    // a link: the player wants to see the game's window.
    std::vector<std::string> TakeLinks();

private:
    class File;
    Instance(std::unique_ptr<File> folder, std::unique_ptr<File> lock);

    std::unique_ptr<File> folder, lock, socket;
    std::vector<std::unique_ptr<File>> callers;
};

class NotAlone : public std::runtime_error {
    using runtime_error::runtime_error;
};
