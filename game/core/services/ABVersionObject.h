// Shows, hides, destroys or copies an object if the player has the version `conditionalVersion` of an A/B test. Waits
// until the player's version is known.
#pragma once

#include "game/core/MainConfig.h"
#include "game/core/utility/ObjectAction.h"

class ABVersionObject : public Component {
public:
    TestingVersions conditionalVersion = TestingVersions::Version_A;
    ObjectAction actionToPerform = ObjectAction::Enable;
    Ref<SceneObject> targetObject;  // null: this component's object
    AUTHORED(Component, conditionalVersion, actionToPerform, targetObject)

    void ExecuteAction() {
        if (conditionalVersion != MainConfig::CurrentTestingVersion()) return;
        SceneObject& target = targetObject ? *targetObject : *Object();
        Perform(actionToPerform, target, [&] { MakeCopy(target); });
    }

protected:
    void OnCreate() override { TryExecute(); }
    void OnUpdate() override { TryExecute(); }

private:
    // Copies the object and removes the `ABVersionObject` from the copy, else each copy would make another copy. The
    // copy's `ABVersionObject` already runs before it is removed, so `isCopying` stops it until then.
    static void MakeCopy(SceneObject& target) {
        static PerRun<bool> isCopying{false};
        if (isCopying) return;
        isCopying = true;
        SceneObject* copy = target.Copy();
        isCopying = false;
        for (ABVersionObject* repeated : copy->GetAll<ABVersionObject>()) repeated->Destroy();
    }

    void TryExecute() {
        if (isDone || Harbleck::ABTesting::State() != Harbleck::ABTesting::STATE_ENABLED) return;
        isDone = true;
        ExecuteAction();
    }

    bool isDone = false;
};
