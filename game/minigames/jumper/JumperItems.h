// Small objects of the jumping game that move automatically.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"

namespace Jumper {

// Lets a sprite float up and down, while its shadow gets lighter and darker.
class JumperFloatingItem : public Component {
public:
    Needed<Sprite> sr;
    Ref<Sprite> srShadow;
    bool isFloating = true;
    float floatSpeed = 2;  // seconds for one movement up or down, despite its name
    AUTHORED(Component, sr, srShadow, isFloating, floatSpeed)

    void Float();
    void CancelFloating(bool hideSprites);

protected:
    void OnCreate() override;
};

// A floating coin that also spins.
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
    size_t currentSpriteIndex = 0;
};

// Moves across the sky. It starts at its original position whenever it is shown again.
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

// Destroys its object after `lifeTime` seconds. Used for effects that consist of several objects.
class JumperEffectV2 : public Component {
public:
    float lifeTime = 4;
    AUTHORED(Component, lifeTime)

protected:
    void OnStart() override { Object()->DestroyAfter(lifeTime); }
};

}  // namespace Jumper
