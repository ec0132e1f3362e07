#pragma once

// What the portal has for the player next.
enum class PortalStates { Unavailable, SpawnEgg, SpawnCoins, SpawnTune };
