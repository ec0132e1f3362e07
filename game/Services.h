// What every run of the game begins with, before and after its first scene, and what it offers to the SDK by name.
#pragma once

void Services();
