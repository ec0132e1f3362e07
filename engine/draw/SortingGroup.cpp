/*
 * Reports each switch of a group to `Stage`, whose counter makes renderers search again. `Above`
 * climbs the parents and skips groups that aren't running.
 */
#include "engine/draw/SortingGroup.h"

#include "engine/draw/Stage.h"
#include "engine/scene/SceneObject.h"

void SortingGroup::OnEnable() {
    Stage::FamilyChanged();
}
void SortingGroup::OnDisable() {
    Stage::FamilyChanged();
}

SortingGroup* SortingGroup::Above(const SceneObject& object) {
    if (ComponentClass::Of<SortingGroup>().instances.empty()) return nullptr;
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (auto* group = at->Get<SortingGroup>(); group && group->IsRunning()) return group;
    return nullptr;
}
