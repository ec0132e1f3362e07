// Changes to the saved data that are made while an instance exists may wait 30 seconds for the autosave, instead of one
// second. Any other change is saved as quickly as always, and these together with it. Use it for values that change all
// the time but matter little, such as the pets' positions, so that the disk can rest while the player only watches.
#pragma once

class SaveLater {
public:
    SaveLater();
    ~SaveLater();
    SaveLater(const SaveLater&) = delete;
};
