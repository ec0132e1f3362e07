// The contents of the saved data: texts by key, in the order in which the keys were added.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

class SavedPairs {
public:
    const std::string* Find(std::string_view key) const;
    // `Set` and `Remove` return false if nothing has changed.
    bool Set(std::string_view key, std::string_view value);
    bool Remove(std::string_view key);
    void Clear();

    size_t Count() const { return pairs.size(); }
    bool IsEmpty() const { return pairs.empty(); }

    // All pairs as JSON, in the layout of existing saved games.
    std::string Text() const;

    struct Pair {
        std::string key, value;
        std::string entry;  // the pair as JSON, stored because converting all pairs again for each save would be slow
    };
    auto begin() const { return pairs.begin(); }
    auto end() const { return pairs.end(); }

private:
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };

    std::vector<Pair> pairs;
    std::unordered_map<std::string, size_t, Hash, std::equal_to<>> places;
};
