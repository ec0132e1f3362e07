// Functions for random choices.
#pragma once

#include <limits>
#include <utility>
#include <vector>

#include "engine/system/Random.h"

class ListUtility {
public:
    template <class T>
    static std::vector<T> Shuffle(std::vector<T> list, Random& random = Random::Shared()) {
        for (size_t i = list.size(); i > 1; i--) std::swap(list[i - 1], list[random.Int(0, int(i))]);
        return list;
    }
};

class RandomHelper {
public:
    static Random& Rnd() { return Random::Shared(); }
    // A random integer that isn't negative.
    static int Next() { return Rnd().Int(0, std::numeric_limits<int>::max()); }

    // Returns a random element of the list, which must not be empty.
    template <class T>
    static const T& GetRandom(const std::vector<T>& list) {
        return list[Rnd().Int(0, int(list.size()))];
    }

    template <class T>
    static std::vector<T> GetReorderedList(const std::vector<T>& list) {
        return ListUtility::Shuffle(list);
    }
    // Returns `count` random elements in random order. A shorter list is returned unchanged.
    template <class T>
    static std::vector<T> GetReorderedList(const std::vector<T>& list, size_t count) {
        if (list.size() < count) return list;
        std::vector<T> some = ListUtility::Shuffle(list);
        some.resize(count);
        return some;
    }
};
