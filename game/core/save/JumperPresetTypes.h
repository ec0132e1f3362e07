#pragma once

// The jumping game as it is played by itself, and as the way through the portal.
enum class JumperPresetTypes { Normal, Portal };
