// Shows, hides, removes or doubles an object in one of the game's two versions, as soon as it is known which one this
// is.
#pragma once

#include "engine/scene/Scene.h"
#include "game/core/MainConfig.h"

enum class ObjectAction { Enable, Disable, Destroy, Create };

// Does it to the object. A copy that the action makes never makes more: it has no action of the same kind left.
template <class T>
void Perform(ObjectAction action, SceneObject& target) {
    if (action == ObjectAction::Enable) target.Show();
    if (action == ObjectAction::Disable) target.Hide();
    if (action == ObjectAction::Destroy) target.Destroy();
    if (action != ObjectAction::Create) return;
    static PerRun<bool> isCopying{false};
    if (isCopying) return;
    isCopying = true;
    SceneObject* copy = target.Copy();
    isCopying = false;
    for (T* repeated : copy->GetAll<T>()) repeated->Destroy();
}

class ABVersionObject : public Component {
public:
    TestingVersions conditionalVersion = TestingVersions::Version_A;
    ObjectAction actionToPerform = ObjectAction::Enable;
    Ref<SceneObject> targetObject;  // this one if none
    AUTHORED(Component, conditionalVersion, actionToPerform, targetObject)

    void ExecuteAction() {
        if (conditionalVersion != MainConfig::CurrentTestingVersion()) return;
        Perform<ABVersionObject>(actionToPerform, targetObject ? *targetObject : *Object());
    }

protected:
    void OnCreate() override { TryExecute(); }
    void OnUpdate() override { TryExecute(); }

private:
    void TryExecute() {
        if (isDone || Harbleck::ABTesting::State() != Harbleck::ABTesting::STATE_ENABLED) return;
        isDone = true;
        ExecuteAction();
    }

    bool isDone = false;
};
