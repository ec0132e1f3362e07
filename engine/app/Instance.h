// Makes sure that only one process of the game uses a data folder, since two would damage the saved game. A lock file
// guards the folder and is released when its process ends. If the player starts the game again, for example by a link
// in another program, the new process hands the link to the running game and exits.
#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

class Instance {
public:
    // Creates and locks the data folder, which only the current user can open. If the game is already running, returns
    // null and lets the running game open `link`. Throws `NotAlone` if the running game doesn't answer, and a
    // `filesystem_error` if the folder can't be used.
    static std::unique_ptr<Instance> Take(const std::filesystem::path& folder, const std::string& link,
                                          std::chrono::milliseconds patience = std::chrono::seconds(2));
    ~Instance();

    // Returns the URLs that were opened since the last call, such as "zumbles://shop". If the game was started again
    // without a URL, the list contains an empty text.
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
