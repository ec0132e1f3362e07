// One run of the program, from the command line to the exit code: 0 when all went well, 1 when something failed, 2 when
// the command line asks for something that there isn't. It can be called again and again.
#pragma once

#include <filesystem>
#include <span>
#include <string>

int RunProgram(const std::string& name, const std::filesystem::path& content, std::span<const char* const> words);

// Beside the program or above it: a build lies inside the project.
std::filesystem::path ContentFolder();
