#pragma once

// The normal jumping game, and the one inside the portal.
enum class JumperPresetTypes { Normal, Portal };
