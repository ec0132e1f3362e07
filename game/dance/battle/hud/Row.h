// Shows copies of a button or an icon in a centred row.
#pragma once

#include "engine/scene/SceneObject.h"

namespace DancingMinigameV2 {

// Shows the first `count` elements of the row, and hides the rest for later use. Missing elements are copied from
// `original`.
template <class T>
void ShowInRow(std::vector<Ref<T>>& row, size_t count, const Ref<T>& original, SceneObject* parent, float spacing) {
    while (row.size() < count) row.push_back(Copy(original, parent));
    for (size_t i = 0; i < row.size(); i++) {
        row[i]->Object()->SetLocalPosition({(float(i) - (float(count) - 1) / 2) * spacing, 0, 0});
        row[i]->Object()->SetShown(i < count);
    }
}

}  // namespace DancingMinigameV2
