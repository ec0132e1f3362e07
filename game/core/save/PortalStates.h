#pragma once

// What the player gets from the portal next.
enum class PortalStates { Unavailable, SpawnEgg, SpawnCoins, SpawnTune };
