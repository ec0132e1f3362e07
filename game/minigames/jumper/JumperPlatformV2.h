// A platform and the item on it, as objects in the scene. Its template determines its kind, and must have its origin
// where the pet's feet stand. A collapsing platform loses one part after the other while the pet is on it.
#pragma once

#include "engine/physics/Body.h"
#include "game/minigames/jumper/JumperPowerUps.h"
#include "game/minigames/jumper/JumperTower.h"

namespace Jumper {

class JumperPlatformV2 : public Component {
public:
    bool isBroken = false, isFake = false, isCollapsing = false;
    float collapseTime = 2;  // seconds that a collapsing platform carries the pet
    std::vector<Ref<FlatBody>> brokenParts;
    AUTHORED(Component, isBroken, isFake, isCollapsing, collapseTime, brokenParts)

    bool hasAnimal = false;
    // Called every frame once the platform has collapsed. Returns true if the pet falls; the calls then stop.
    std::function<bool(JumperPlatformV2&)> OnCollapse;

    PlatformKind Kind() const;
    // Adds a copy of the template: a coin, a power-up or the gift.
    void Carry(const SceneObject& itemTemplate);
    JumperPowerUp* PowerUp() const;
    void RemoveItem();
    // Shrinks the platform before destroying it, since it may still be visible.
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
