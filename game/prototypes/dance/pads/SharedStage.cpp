// The dance battle and the dance on the pads share one scene. The battle is played unless PersistantDataLoad contains a
// level for the pads.
#include "engine/scene/Template.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/flow/Scenes.h"

namespace PadDance {

// Must be above the battle in the scene file, else the battle would start before this component destroys it.
class SharedStage : public Component {
public:
    Needed<SceneObject> battle;
    AUTHORED(Component, battle)

protected:
    void OnCreate() override {
        const PersistantDataLoad* carrier = PersistantDataLoad::Instance();
        if (!carrier || !carrier->data) return;
        battle->DestroyNow();
        // found by name, since a reference would be loaded for the battle, too
        Template::Find("PadDance/Game")->Copy();
    }
};

// Forgets the chosen level when the player leaves the dance scene, by destroying the object with PersistantDataLoad. A
// restart of this scene keeps the level.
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
