// The pet that the player has selected, passed from one scene to the next.
#pragma once

#include <optional>

#include "engine/system/PerRun.h"
#include "game/core/save/PetTypes.h"

class AnimalSelectionData {
public:
    UnicornTypes selectedUnicornType = UnicornTypes::None;
    UnicornCategory selectedUnicornCategory = UnicornCategory::Null;
};

class AnimalSelection {
public:
    static void SetSelectedAnimal(const AnimalSelectionData& pet) { selected = pet; }
    static const std::optional<AnimalSelectionData>& TryGetSelectedAnimal() { return *selected; }
    static void ClearSelectedAnimal() { selected = std::nullopt; }

private:
    static inline PerRun<std::optional<AnimalSelectionData>> selected{std::nullopt};
};
