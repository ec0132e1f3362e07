// The program's `main` function, which tests can call repeatedly. Returns the exit code: 0 for success, 1 if something
// failed, 2 if the command line is wrong.
#pragma once

#include <filesystem>
#include <span>
#include <string>

int RunProgram(const std::string& name, const std::filesystem::path& content, std::span<const char* const> words);

// Finds `content/` next to the program or in a folder above it, since a build folder is inside the project.
std::filesystem::path ContentFolder();
