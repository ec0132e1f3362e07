// The battle and the dance on the pads have one scene. It is the battle's, unless a carrier brings a level along.
#include "engine/scene/Template.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/flow/Scenes.h"

namespace PadDance {

// Stands before the battle in the scene, so that nothing of the battle wakes when it isn't wanted.
class SharedStage : public Component {
public:
    Needed<SceneObject> battle;
    AUTHORED(Component, battle)

protected:
    void OnCreate() override {
        const PersistantDataLoad* carrier = PersistantDataLoad::Instance();
        if (!carrier || !carrier->data) return;
        battle->DestroyNow();
        Template::Find("PadDance/Game")->Copy();  // by its name: a battle needn't read it
    }
};

// On the carrier. It lasts through a restart, and ends with any other scene: also when the back key was quicker than
// the way to the stage.
class EndsOffStage : public Component {
public:
    AUTHORED(Component)

protected:
    void OnCreate() override {
        Scene::OnActiveSceneChanged->Add(this, [this] {
            if (Scene::ActiveNumber() != int(Scenes::Dancing)) Object()->Destroy();
        });
    }
};

}  // namespace PadDance
