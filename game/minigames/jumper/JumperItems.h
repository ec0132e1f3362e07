// Small things of the jumping game that move by themselves.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace Jumper {

// Bobs up and down, while its shadow pales and darkens.
class JumperFloatingItem : public Component {
public:
    Needed<Sprite> sr;
    Ref<Sprite> srShadow;
    bool isFloating = true;
    float floatSpeed = 2;  // seconds each way
    AUTHORED(Component, sr, srShadow, isFloating, floatSpeed)

    void Float();
    void CancelFloating(bool hideSprites);

protected:
    void OnCreate() override;
};

// Spins, too.
class JumperCoinV2 : public JumperFloatingItem {
public:
    std::vector<std::shared_ptr<Artwork>> coinSprites;
    AUTHORED(JumperFloatingItem, coinSprites)

    void IncreaseIndex();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    float currentTime = 0;
    size_t currentSpriteIndex = 0;  // the next one to be shown
};

// Drifts across the sky, and is back at its first place when it is shown again.
class JumperFlyingItem : public Component {
public:
    Vector3 speed{0};
    AUTHORED(Component, speed)

protected:
    void OnCreate() override { initPos = Object()->LocalPosition(); }
    void OnUpdate() override;
    void OnDisable() override { Object()->SetLocalPosition(initPos); }

private:
    Vector3 initPos{0};
};

// Marks a burst that is made of several effects, and clears it away when they are over.
class JumperEffectV2 : public Component {
public:
    float lifeTime = 4;
    AUTHORED(Component, lifeTime)

protected:
    void OnStart() override { Object()->DestroyAfter(lifeTime); }
};

}  // namespace Jumper
