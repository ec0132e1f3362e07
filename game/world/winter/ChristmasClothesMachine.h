// Dresses a pet in a Christmas outfit, as often as the player likes. The pet jumps in, and the machine works until the
// end of its clip. After `timeInToy` the pet wears the new outfit, so the clip must be longer than that.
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
    // The skeleton needs a slot "curtainLeft". This slot and all later ones are drawn in front of the pet.
    Needed<ChristmasClothesMachineAnimations> animations;
    Needed<SceneObject> jumpOutPos;
    Needed<AudioSource> soundSource;  // plays while the machine works
    Needed<Particles> sparkles;       // played when the pet is dressed
    std::vector<ChristmasClothesCombo> clothesCombos;
    std::vector<UnicornDressUpItem> hatsReplacement;  // for pets that can't wear a certain hat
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
    void ScaleRider(float scale);

    int resizing = -1;
    bool isDressed = false;  // true when the current pet has got its new outfit
};
