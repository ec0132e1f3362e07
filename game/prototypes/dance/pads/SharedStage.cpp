// The dance battle and the dance on the pads share one scene. The battle is played unless PersistantDataLoad contains a
// level for the pads.
#include "engine/scene/Template.h"
#include "game/core/flow/SceneCarriers.h"
#include "game/core/flow/Scenes.h"

namespace PadDance {

// Must be above the battle in the scene file, so that it can destroy the battle before its components are created.
class SharedStage : public Component {
public:
    Needed<SceneObject> battle;
    AUTHORED(Component, battle)

protected:
    void OnCreate() override {
        const PersistantDataLoad* carrier = PersistantDataLoad::Instance();
        if (!carrier || !carrier->data) return;
        battle->DestroyNow();
        Template::Find("PadDance/Game")->Copy();  // found by its name, so that a battle doesn't load this template
    }
};

// Destroys the object with PersistantDataLoad when another scene becomes active. The chosen level is thus kept for a
// restart, but forgotten when the player leaves.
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
