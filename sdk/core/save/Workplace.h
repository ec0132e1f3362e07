// A temporary folder for replacing saved files safely. New files are prepared in it and then renamed to their final
// paths. If the game is killed before `FinishExchange`, the next start restores the old files. The folder's name begins
// with "game_snapshots", so that it never becomes part of a snapshot.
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

    Path Fresh() const { return folder / "new"; }  // folder for new files, until they replace the old ones
    Path Stale() const;                            // folder for the old files that were replaced

    // Makes all these renames. If one fails, it undoes the others and throws.
    void BeginExchange(const std::vector<Move>& moves);
    void FinishExchange();

    // Undoes file moves that were interrupted when the program was killed. Must be called before the saved game is
    // read.
    static void ClearUpAfterKill();

    // Called after each rename, so that tests can inspect the files as if the program had been killed at that moment.
    static inline PerRun<std::function<void()>> afterEachMove{nullptr};

private:
    Path folder;
};

}  // namespace Harbleck::SavedDataManager
