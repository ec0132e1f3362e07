#pragma once

// The two versions of the jumping game: the normal one, and the one inside the portal.
enum class JumperPresetTypes { Normal, Portal };
