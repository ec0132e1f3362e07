// The frame: what happens in the game, and in which order. Windows, headless runs and tests all go through here.
#pragma once

namespace Frame {
void Run(float seconds);
// A new run in this process: nothing of the last one is left.
void BeginRun();
// Everybody says goodbye and is destroyed; returns when all that they saved is on the disk.
void Quit();
void EndRun();
}  // namespace Frame
