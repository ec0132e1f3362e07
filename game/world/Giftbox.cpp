/*
 * Loads and saves the list of gift boxes, and runs a single box in the room. A box starts at scale
 * 0, shows one image and plays a particle effect, then grows and pulses with each update. A tap
 * hands it to `World`. `Init` must be called before `OnStart`, which chooses the image from the
 * box's data.
 */
#include "game/world/Giftbox.h"

#include "engine/scene/Maths.h"
#include "engine/system/Clock.h"
#include "engine/system/Random.h"
#include "game/core/motion/ParticlesPlayer.h"
#include "game/world/World.h"
#include "sdk/core/save/SavedKey.h"

static constexpr SavedKey<GiftList> GIFT_LIST{"GiftList", {}, Saving::Soon};

// Moves boxes with an invalid saved position back into the room, so that the player can reach them.
GiftList GiftList::Load() {
    constexpr int MOST_COINS = 1000, BEYOND_ALL_PLACES = 100;
    constexpr float FARTHEST = 45, HOME = -7, NEAREST = -4, DEEPEST = 5;
    GiftList gifts = GIFT_LIST();
    for (GiftData& gift : gifts.list) {
        gift.coinAmount = std::clamp(gift.coinAmount, 0, MOST_COINS);
        // An invalid `giftIndex` becomes 0, so that the toy gets the first free place in the room.
        const bool hasPlace = gift.giftIndex >= 0 && gift.giftIndex < BEYOND_ALL_PLACES;
        if (gift.type == GiftboxType::ItemLevel && !hasPlace) gift.giftIndex = 0;
        // An x of 50 becomes -7, while 45 and -45 are kept. A z of 8 only moves to the nearest
        // limit, 5.
        if (std::abs(gift.x) > FARTHEST) gift.x = HOME;
        gift.z = std::clamp(gift.z, NEAREST, DEEPEST);
    }
    // The corrections are made in a copy. They reach the saved list only when `Save` is called on
    // it.
    return gifts;
}
void GiftList::Save() const {
    GIFT_LIST.Set(*this);
}

void Giftbox::OnCreate() {
    Object()->SetLocalScale(0);
    // Remembers the multiplier as the full size and sets it to 0, so that the box grows from
    // nothing in `OnUpdate`.
    if (scaleByZ) startZScale = std::exchange(scaleByZ->scaleMultiplier, 0);
}

// Number of the box's image, which depends on the contents.
int Giftbox::Variant() const {
    switch (data.type) {
        case GiftboxType::Coins:
            return 0;
        case GiftboxType::ItemLevel:
            return Random::Shared().Int(1, 3);
        case GiftboxType::ClothesRack:
            return 4;
        case GiftboxType::DressUp:
            return 5;
        default:
            return 3;
    }
}

void Giftbox::OnStart() {
    const auto& bodies = Object()->Children();
    if (!bodies.empty()) {
        const auto& variants = bodies.front()->Children();
        const int variant = Variant();
        for (size_t i = 0; i < variants.size(); i++) variants[i]->SetShown(int(i) == variant);
    }
    ParticlesPlayer::PlayParticlesSimple(BaseRoomController::StarExplodeTemplate(), Object()->Position());
}

void Giftbox::OnUpdate() {
    scale = Maths::SmoothDamp(scale, 1, scaleVelocity, scaleSmoothTime, Clock::DeltaTime());
    // The wave goes from 0 to 1 and back once per second, so a fully grown box swings between 1
    // and 1.08 times its size.
    const float wave = (float(std::sin(2 * Maths::PI * (Clock::Time() - 0.5))) + 1) / 2;
    if (scaleByZ)
        scaleByZ->scaleMultiplier = startZScale * scale * (1 + 0.08f * wave);
    else
        Object()->SetLocalScale(scale * (1 + 0.08f * wave));
}

void Giftbox::OnTouch(const TouchRef&) {
    // A box that is already being destroyed ignores further taps, so it isn't opened twice.
    if (!Object()->IsDying() && World::Instance()) World::Instance()->OpenGift(*this);
}
