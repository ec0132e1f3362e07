// Registers the services that start together with the game, and the tests that the debug console offers.
#pragma once

void Services();
