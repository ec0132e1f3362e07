// A temporary folder inside the data folder. It isn't part of any snapshot, and is deleted with this object. Files are
// prepared in it and then exchanged with others by renaming only. The renames are first written to a journal. Unless
// the exchange is finished, they are undone: by this object or, if the program was killed, at the next start.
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

    Path Fresh() const { return folder / "new"; }  // the prepared files
    Path Stale() const;                            // the files that were replaced by the prepared ones

    // Makes all these renames. If one fails, it undoes the others and throws.
    void BeginExchange(const std::vector<Move>& moves);
    void FinishExchange();

    // Undoes exchanges that were interrupted when the program was killed. Must be called before the saved game is read.
    static void ClearUpAfterKill();

    // Called after each rename, so that tests can inspect the files as if the program had been killed at that moment.
    static inline PerRun<std::function<void()>> afterEachMove{nullptr};

private:
    Path folder;
};

}  // namespace Harbleck::SavedDataManager
