// One frame of the game: everything that is updated, and in which order. The window, headless runs and tests all call
// it.
#pragma once

namespace Frame {
void Run(float seconds);
// Resets all state of the previous run in this process.
void BeginRun();
// Calls `OnQuit`, destroys all objects, and returns when everything that they save has been written to disk.
void Quit();
void EndRun();
}  // namespace Frame
