// The game's window. It shows each frame, turns the system's events into touches and keys, and remembers its position
// and size.
#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include <glm/vec2.hpp>

class Window {
public:
    // Throws a runtime_error if there is no display or no OpenGL. `size` is in points; a high-resolution display has
    // several pixels per point. The window's position and size are saved in the file `memory`.
    Window(const std::string& title, std::optional<glm::ivec2> size, std::filesystem::path memory);
    ~Window();

    // Processes all events since the last call. If there are none, waits up to `patience` for one.
    void Listen(std::chrono::milliseconds patience = std::chrono::milliseconds(0));
    void ComeToFront();

private:
    struct State;
    std::unique_ptr<State> state;
};
