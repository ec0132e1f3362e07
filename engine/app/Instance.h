// The one running game of a data folder. Two of them would ruin the saved game, so a lock that dies with its process
// guards the folder, and whoever starts a second one only hands over a link and goes.
#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

class Instance {
public:
    // Takes the folder, which is made if need be and belongs to its user alone. None if another game runs there; it has
    // the link then. Throws NotAlone if that one does not answer, and filesystem errors.
    static std::unique_ptr<Instance> Take(const std::filesystem::path& folder, const std::string& link,
                                          std::chrono::milliseconds patience = std::chrono::seconds(2));
    ~Instance();

    // What others handed over since the last call, in order. An empty text came with a start without a link: the player
    // only wants to see the game.
    std::vector<std::string> TakeLinks();

private:
    class File;
    Instance(std::unique_ptr<File> folder, std::unique_ptr<File> lock);

    std::unique_ptr<File> folder, lock, door;
    std::vector<std::unique_ptr<File>> callers;
};

class NotAlone : public std::runtime_error {
    using runtime_error::runtime_error;
};
