// The crowd around the dance floor.
#include "engine/scene/Curve.h"
#include "engine/skeleton/Figure.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/pets/AnimalData.h"

namespace Disco {

// A spectator that bobs up and down: a sprite, or the black silhouette of a random small pet.
class BobbingUnicornSpectator : public Component {
public:
    Ref<Figure> skeletonAnimation;  // shows the silhouette of a pet; null if this spectator is a sprite
    Curve bobbingCurve;  // repeats endlessly; the spectator rises while the value is above 0.5, otherwise it sinks
    float minSpeed = 1, maxSpeed = 1, minHeight = 1, maxHeight = 1;
    AUTHORED(Component, skeletonAnimation, bobbingCurve, minSpeed, maxSpeed, minHeight, maxHeight)

protected:
    void OnCreate() override {
        Random& chance = Random::Shared();
        if (skeletonAnimation) BecomeShapeOf(UnicornTypes(chance.Int(0, int(UnicornTypes::SmallSnowy) + 1)));
        bobbingSpeed = chance.Float(minSpeed, maxSpeed);
        bobbingHeight = chance.Float(minHeight, maxHeight);
    }
    void OnUpdate() override {
        timer += Clock::DeltaTime() * bobbingSpeed;
        const float rise = bobbingHeight * Clock::DeltaTime() * 2 * (bobbingCurve.At(timer) - 0.5f);
        Object()->SetY(Object()->Position().y + rise);
    }

private:
    void BecomeShapeOf(UnicornTypes type) {
        skeletonAnimation->SetSkin(AnimalData::GetUnicornSkinNameByType(type));
        skeletonAnimation->Pose().ResetSlots();
        skeletonAnimation->Step(0);
        skeletonAnimation->SetColor({0, 0, 0, skeletonAnimation->GetColor().a});
    }

    float bobbingSpeed = 1, bobbingHeight = 1, timer = 0;
};

}  // namespace Disco
