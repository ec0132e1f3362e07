// One platform as it is seen, with what lies on it. Its template says of which kind it is; its place is where the pet's
// feet stand. One that collapses loses piece after piece for as long as the pet stays.
#pragma once

#include "engine/physics/Body.h"
#include "game/minigames/jumper/JumperPowerUps.h"
#include "game/minigames/jumper/JumperTower.h"

namespace Jumper {

class JumperPlatformV2 : public Component {
public:
    bool isBroken = false, isFake = false, isCollapsing = false;
    float collapseTime = 2;  // seconds under the pet
    std::vector<Ref<FlatBody>> brokenParts;
    AUTHORED(Component, isBroken, isFake, isCollapsing, collapseTime, brokenParts)

    bool hasAnimal = false;
    // The last piece is gone. Asked in every frame until it says that the pet has fallen.
    std::function<bool(JumperPlatformV2&)> OnCollapse;

    PlatformKind Kind() const;
    // A copy of the template: a coin, a power-up or the gift.
    void Carry(const SceneObject& itemTemplate);
    JumperPowerUp* PowerUp() const;
    void RemoveItem();
    // Shrinks away, since it may still be in view.
    void Vanish();

protected:
    void OnUpdate() override;

private:
    void BreakNextPart();

    Ref<SceneObject> item;
    float collapseTimer = 0;
    size_t partsBroken = 0;
};

}  // namespace Jumper
