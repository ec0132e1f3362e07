// One frame of the game: everything that is updated, and in which order. The window, headless runs and tests all call
// it.
#pragma once

namespace Frame {
void Run(float seconds);
// Begins a session of the game with fresh state. A test program plays many sessions in one process.
void BeginRun();
// Calls `OnQuit`, destroys all objects, and returns when everything that they save has been written to disk.
void Quit();
void EndRun();
}  // namespace Frame
