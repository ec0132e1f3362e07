// Buttons and icons stand in rows: copies of one template, side by side around the middle of their parent.
#pragma once

#include "engine/scene/SceneObject.h"

namespace DancingMinigameV2 {

// Shows so many of the row, and makes those that are missing. The others are hidden, and serve again later.
template <class T>
void ShowInRow(std::vector<Ref<T>>& row, size_t count, const Ref<T>& original, SceneObject* parent, float spacing) {
    while (row.size() < count) row.push_back(Copy(original, parent));
    for (size_t i = 0; i < row.size(); i++) {
        row[i]->Object()->SetLocalPosition({(float(i) - (float(count) - 1) / 2) * spacing, 0, 0});
        row[i]->Object()->SetShown(i < count);
    }
}

}  // namespace DancingMinigameV2
