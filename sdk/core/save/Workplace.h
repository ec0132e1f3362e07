// A folder in the data folder that is no part of any snapshot, and is gone with this object. Files are made ready in
// it, and then exchanged for others by renaming alone. The renames are written down first: unless the exchange is
// finished, they are taken back, by this object or, if the program was killed, at the next start.
#pragma once

#include "engine/system/Files.h"
#include "engine/system/PerRun.h"

namespace Harbleck::SavedDataManager {

inline constexpr std::string_view FOLDER_NAME_GAME_SNAPSHOTS = "game_snapshots";

class Workplace {
public:
    struct Move {
        Path from, to;
    };

    Workplace();
    ~Workplace();
    Workplace(const Workplace&) = delete;

    Path Fresh() const { return folder / "new"; }  // what is to take the place of something
    Path Stale() const;                            // what has made room for it

    // All or none; throws if it was none.
    void BeginExchange(const std::vector<Move>& moves);
    void FinishExchange();

    // Before anybody reads the saved game.
    static void ClearUpAfterKill();

    // For tests, which look what a kill would leave.
    static inline PerRun<std::function<void()>> afterEachMove{nullptr};

private:
    Path folder;
};

}  // namespace Harbleck::SavedDataManager
