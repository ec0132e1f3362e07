// The treats of the catching game, and the dispensers that drop them. A treat returns to the pool when a pet has eaten
// it or when it has left the screen.
#pragma once

#include <queue>

#include "engine/draw/particles/Particles.h"
#include "engine/physics/Physics.h"
#include "game/core/sound/Sounds.h"
#include "game/core/touch/VemraTouch.h"

namespace CatchTheFigure {

enum class FigureType { None, Candy, Carrot, Cupcake, Watermelon };

// A treat, such as a carrot.
class Figure : public Component, public IContactHandler {
public:
    static constexpr std::string_view GROUND_TAG = "Bottom";

    FigureType type = FigureType::None;
    Needed<FlatBody> rb;
    Sounds collectSound = Sounds::CoinPickUp;
    Ref<Particles> collectParticles;
    AUTHORED(Component, type, rb, collectSound, collectParticles)

    static FigureType GetRandomFigure();

    void Show() { Object()->Show(); }
    void Hide();
    void SetStatic();
    void MakeFall(float force);
    void PlayCollectEffect() const;
    bool IsActive() const { return Object()->IsShownItself(); }
    bool WasOnTheGround() const { return wasOnTheGround; }

    void OnTriggerEnter(const Contact& contact) override;
    void OnContactBegin(const Contact& contact) override;

private:
    bool wasOnTheGround = false;
};

struct FigureInfo {
    FigureType type = FigureType::None;
    Needed<Figure> prefab;
    RECORD(type, prefab)
};

class FigurePool : public Component {
public:
    std::vector<FigureInfo> figures;
    AUTHORED(Component, figures)

    Figure* GetFigure(FigureType type);  // null if there is no template for this type

private:
    std::vector<Ref<Figure>> spawnedFigures;
};

// A dispenser. It drops a treat when the player taps it.
class FigureSpawner : public Component, public ITouchable {
public:
    Needed<SceneObject> spawnPoint;
    float shootForce = 10;
    Ref<SceneObject> picture;  // the dispenser's image
    AUTHORED(Component, spawnPoint, shootForce, picture)

    void Init(std::vector<FigureType> types);
    void OnTouch(const TouchRef&) override;

protected:
    void OnUpdate() override;

private:
    static constexpr float COOL_DOWN_TIMER = 0.4f;

    void SpawnFigure();
    void ReleaseFigure();
    FigureType GetRandomAvailableFigure() const;

    Ref<FigurePool> figurePool;
    std::vector<FigureType> availableFigs;
    std::queue<Ref<Figure>> figures;  // treats that haven't been dropped yet
    float cooldownTimer = 0;
};

}  // namespace CatchTheFigure
