// A boombox in a room. While it plays, all characters head for it, and those that enter its trigger area join the
// dance. At the end it bursts and leaves a coin.
#pragma once

#include "engine/audio/Voice.h"
#include "engine/physics/Contact.h"
#include "engine/system/PerRun.h"
#include "game/dance/floor/room/BoomboxAnimations.h"
#include "game/pets/IRoomCharacter.h"

class BaseAnimalBehaviour;
class FairyGirlBehaviour;

class Boombox : public Component, public IContactHandler {
public:
    Needed<BoomboxAnimations> anim;
    float time = 30;                      // seconds until the boombox bursts
    std::vector<std::string> tagFilters;  // tags of the objects that may join the dance
    AUTHORED(Component, anim, time, tagFilters)

    static constexpr size_t MAX_FUTURE_DANCERS_POSSIBLE = 5;

    // The character starts to dance immediately. `destroyCallback` is called when the boombox bursts, but not if the
    // room ends first.
    void InitBoombox(BoomboxType boomboxType, IRoomCharacter& character, std::function<void()> destroyCallback);

    static bool ActiveBoomboxInWorld() { return active->Get(); }
    // Returns a position beside the active boombox, on the side from which a character at `animalPos` arrives. Must
    // only be called while there is an active boombox.
    static Vector3 GetActiveBoomboxPos(Vector3 animalPos);
    // The position within the active boombox's song in seconds; 0 if there is none.
    static float SongTime() { return *active ? (*active)->musicSource.Time() : 0; }

    void TryAddDancerAfterDelay(IRoomCharacter* character, float delay);
    void AddDancer(IRoomCharacter& character);
    void StopDancing();
    size_t FutureDancerCount() const { return futureDancers.size(); }

    void OnTriggerStay(const Contact& contact) override;

protected:
    void OnDestroy() override { FallSilent(); }

private:
    using Characters = std::vector<Ref<IRoomCharacter>>;
    Sequence Joining(Ref<IRoomCharacter> character, float delay);
    Sequence WalkingOver(Ref<BaseAnimalBehaviour> pet);
    Sequence FlyingTo(Ref<FairyGirlBehaviour> fairy, Vector3 place);
    Sequence LandingToDance(Ref<FairyGirlBehaviour> fairy);
    void Pop();
    void FallSilent();

    static inline PerRun<Ref<Boombox>> active{nullptr};
    std::function<void()> destroyCallback;
    Voice musicSource;
    Characters dancers, futureDancers;
};
