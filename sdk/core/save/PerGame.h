// A global variable for data that was read from the saved game: `PerGame<std::optional<PlayerModel>> model;`. Like a
// `PerRun` variable, it survives scene changes. In addition, it is reset when a tester loads another saved game.
#pragma once

#include <vector>

#include "engine/system/PerRun.h"

class PerGameBase {
public:
    static void ForgetAll() {
        for (PerGameBase* variable : All()) variable->Forget();
    }

protected:
    PerGameBase() { All().push_back(this); }
    virtual ~PerGameBase() { std::erase(All(), this); }
    virtual void Forget() = 0;

private:
    static std::vector<PerGameBase*>& All() {
        static std::vector<PerGameBase*> all;
        return all;
    }
};

template <class T>
class PerGame : public PerRun<T>, private PerGameBase {
public:
    using PerRun<T>::operator=;

private:
    void Forget() override { **this = T(); }
};
