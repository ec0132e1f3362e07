// The window on the player's screen: it shows the picture and tells the game about fingers, keys and itself. It
// remembers its place and size for the next time.
#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include <glm/vec2.hpp>

class Window {
public:
    // Throws a runtime_error where there is no display or no graphics. The size is in points, like that of other
    // windows.
    Window(const std::string& title, std::optional<glm::ivec2> size, std::filesystem::path memory);
    ~Window();

    // Tells the game what has happened since the last call; if nothing has, waits for it so long.
    void Listen(std::chrono::milliseconds patience = std::chrono::milliseconds(0));
    void ComeToFront();

private:
    struct State;
    std::unique_ptr<State> state;
};
