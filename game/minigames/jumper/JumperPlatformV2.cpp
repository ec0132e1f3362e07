/*
 * Carries an item and, if the platform is collapsing, breaks off its parts while `hasAnimal` is
 * set. The game controller sets and clears that flag and decides through `OnCollapse` whether the
 * pet falls.
 */
#include "game/minigames/jumper/JumperPlatformV2.h"

#include "engine/scene/Tween.h"
#include "engine/system/Clock.h"
#include "game/core/sound/SoundController.h"

namespace Jumper {

static constexpr float BREAK_TORQUE = 4, BREAK_IMPULSE = 1;
static const Vector3 ITEM_PLACE{0, 0.2f, -0.01f};

// If several flags are set, fake comes before collapsing, and collapsing before broken.
PlatformKind JumperPlatformV2::Kind() const {
    if (isFake) return PlatformKind::Fake;
    if (isCollapsing) return PlatformKind::Collapsing;
    return isBroken ? PlatformKind::Broken : PlatformKind::Ordinary;
}

void JumperPlatformV2::Carry(const SceneObject& itemTemplate) {
    item = itemTemplate.CopyAt(Object()->Position() + ITEM_PLACE, Object());
}

JumperPowerUp* JumperPlatformV2::PowerUp() const {
    return item ? item->Get<JumperPowerUp>() : nullptr;
}

void JumperPlatformV2::RemoveItem() {
    if (item) item->Destroy();
}

void JumperPlatformV2::Vanish() {
    // Stops the collapse, so `OnCollapse` isn't called while the platform shrinks.
    hasAnimal = false;
    Tween::Scale(Object(), 0.05f, 0.25f, {.ease = Ease::InBack, .then = [this] { Object()->Destroy(); }});
}

void JumperPlatformV2::OnUpdate() {
    if (!isCollapsing || !hasAnimal) return;
    collapseTimer += Clock::DeltaTime();
    // With 4 parts and a `collapseTime` of 2, one part breaks every 0.5 seconds. The timer isn't
    // reset when the pet leaves.
    const float share = std::min(collapseTimer / collapseTime, 1.f);
    while (partsBroken < size_t(share * float(brokenParts.size()))) BreakNextPart();
    if (share == 1 && OnCollapse && OnCollapse(*this)) hasAnimal = false;
}

void JumperPlatformV2::BreakNextPart() {
    SoundController::PlaySound(Sounds::GroundBreak);
    FlatBody& part = *brokenParts[partsBroken];
    // Must come before the impulses, which don't move a kinematic body.
    part.SetKinematic(false);
    part.AddImpulse({0, -BREAK_IMPULSE, 0});
    part.AddSpinImpulse({0, 0, partsBroken % 2 ? BREAK_TORQUE : -BREAK_TORQUE});
    partsBroken++;
}

}  // namespace Jumper
