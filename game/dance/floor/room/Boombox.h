// A boombox that was put down in a room. While it plays, everybody's way leads to it, and whoever comes into its
// trigger area joins the dance. At the end it pops, and leaves a coin.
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
    float time = 30;                      // seconds that it plays
    std::vector<std::string> tagFilters;  // of those who may join
    AUTHORED(Component, anim, time, tagFilters)

    static constexpr size_t MAX_FUTURE_DANCERS_POSSIBLE = 5;

    // The character dances at once. The callback comes when it pops, not when it ends with its room.
    void InitBoombox(BoomboxType boomboxType, IRoomCharacter& character, std::function<void()> destroyCallback);

    static bool ActiveBoomboxInWorld() { return active->Get(); }
    // Where somebody who comes from there finds room to dance. Only while one plays.
    static Vector3 GetActiveBoomboxPos(Vector3 animalPos);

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
