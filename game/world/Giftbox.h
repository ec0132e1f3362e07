// A gift box on the floor that opens when it is tapped, and the saved list of unopened boxes. Other scenes add boxes to
// the list, and the main room displays them.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Scene.h"
#include "game/core/touch/VemraTouch.h"
#include "game/world/ScaleByZ.h"

enum class GiftboxType { Coins, ItemLevel, MatchingMachine, ClothesRack, DressUp, DanceFloor };

struct GiftData {
    float x = 0, z = 0;
    GiftboxType type = GiftboxType::Coins;
    int coinAmount = 0;
    int giftIndex = 0;  // for a box with a toy: index of the toy's place in the room
    RECORD(x, z, type, coinAmount, giftIndex)

    Ref<SceneObject> go{};  // null until the box is in the room
};

struct GiftList {
    std::vector<GiftData> list;
    RECORD(list)

    static GiftList Load();
    void Save() const;
};

class Giftbox : public Component, public ICollectable {
public:
    float scaleSmoothTime = 0.2f;
    Ref<ScaleByZ> scaleByZ;
    AUTHORED(Component, scaleSmoothTime, scaleByZ)

    void Init(const GiftData& gift) { data = gift; }
    const GiftData& Data() const { return data; }
    void OnTouch(const TouchRef& touch) override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    int Variant() const;

    GiftData data;
    float scale = 0, scaleVelocity = 0, startZScale = 1;
};
