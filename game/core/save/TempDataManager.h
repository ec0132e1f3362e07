// Data that one scene passes to the next. It is lost when the game ends.
#pragma once

#include <vector>

#include "engine/system/PerRun.h"
#include "game/core/flow/Scenes.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/WorldTypes.h"

struct TempData {
    // During an activity: the room to which the player will return. In a room: the activity from which the player came.
    Scenes LastRoom = Scenes::Room;
    UnicornTypes SelectedAnimalForJumper = UnicornTypes::SmallBlue;
    bool CollectingTunesInMinigame = false;  // the current minigame was opened to win a tune
    bool AreTuneGamesSet = false;
    std::vector<GamesList> TuneGames;  // the minigames in which the player can currently win tunes
    bool ClosePortal = false;
    bool NewBoombox = false;  // a boombox was won and hasn't been shown in the room yet
    bool FirstTimeUsingHammerToy = true;
    int NewPainting = -1;  // index of the picture that the player has finished last; -1: none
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
