// What one scene tells the next. Nothing of it outlives the run.
#pragma once

#include <vector>

#include "engine/system/PerRun.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/WorldTypes.h"

struct TempData {
    // The room to return to while an activity runs; back in the room, the activity that the player came from.
    Scenes LastRoom = Scenes::Room;
    UnicornTypes SelectedAnimalForJumper = UnicornTypes::SmallBlue;
    bool CollectingTunesInMinigame = false;  // the running minigame was opened for its tune
    bool AreTuneGamesSet = false;
    std::vector<GamesList> TuneGames;  // those that pay tunes in this run
    bool ClosePortal = false;          // its game ended with a fall or the back button
    bool NewBoombox = false;           // won, and not yet shown in the room
    bool FirstTimeUsingHammerToy = true;
    int NewPainting = -1;  // the picture that was finished last
};

class TempDataManager {
public:
    static TempData& Data() { return data; }
    static void SetTuneGames(std::vector<GamesList> games) {
        data->TuneGames = std::move(games);
        data->AreTuneGamesSet = true;
    }

private:
    static inline PerRun<TempData> data{TempData()};
};
