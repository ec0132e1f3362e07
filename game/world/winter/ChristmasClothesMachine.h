// Dresses a pet for the feast, as often as the player likes. The pet jumps in, the machine works for as long as its
// clip lasts, and after `timeInToy` of that the pet wears one of the outfits: the clip must be the longer of the two.
#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/draw/particles/Particles.h"
#include "engine/system/PerRun.h"
#include "game/core/save/StylingTypes.h"
#include "game/world/figures/AnimationTable.h"
#include "game/world/toys/ToyBase.h"

enum class ChristmasClothesMachineAnimation { IdleReady, IdleCooldown, Working, DoorOpen, DoorClose };

class ChristmasClothesMachineAnimations : public AnimationTable<ChristmasClothesMachineAnimation> {
public:
    std::string idleAvailable, idleUnavailable, applyClothes, doorOpen, doorClose;
    AUTHORED(AnimationTable, idleAvailable, idleUnavailable, applyClothes, doorOpen, doorClose)

    TrackClip GetAnimation(ChristmasClothesMachineAnimation name, int = -1) override {
        return Pick(name, {idleAvailable, idleUnavailable, applyClothes, doorOpen, doorClose});
    }
};

struct ChristmasClothesCombo {
    std::vector<UnicornDressUpItem> items;
    RECORD(items)
};

class ChristmasClothesMachine : public ToyBase {
public:
    Needed<ChristmasClothesMachineAnimations> animations;  // its guest stands before the slot "curtainLeft"
    Needed<SceneObject> jumpOutPos;
    Needed<AudioSource> soundSource;  // while it works
    Needed<Particles> sparkles;       // when the guest is dressed
    std::vector<ChristmasClothesCombo> clothesCombos;
    std::vector<UnicornDressUpItem> hatsReplacement;  // for heads that a hat doesn't fit
    AUTHORED(ToyBase, animations, jumpOutPos, soundSource, sparkles, clothesCombos, hatsReplacement)

    inline static PerRun<Event<UnicornTypes>> OnClothesApplied;

    void BeginRemove() override;
    void EndRemove() override;
    std::optional<Vector2> Reach() const override { return Vector2(Object()->Position().x); }

protected:
    void OnStart() override;
    void BeginEquip() override;
    void EndEquip() override;
    void EquippedUpdate() override;

private:
    void ApplyChristmasItemsToAnimal(BaseAnimalBehaviour& pet);
    int DrawCombo(int last) const;
    void ResizeGuest(float share);

    int resizing = -1;
    bool directionChanged = false;  // this guest is dressed
};
