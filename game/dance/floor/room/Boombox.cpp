/*
 * Runs one boombox from start to burst: InitBoombox makes it the active one, starts its song and
 * its first dancer, and schedules Pop. Other characters wait and travel as `futureDancers`, then
 * move to `dancers`, where they stay until their dance ends or Pop stops it. The waiting is done
 * in sequences, which hold references and test them again after a wait, because a character can
 * vanish meanwhile. The shared `active` decides which boombox attracts characters.
 */
#include "game/dance/floor/room/Boombox.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"
#include "game/core/sound/MusicController.h"
#include "game/core/sound/SoundController.h"
#include "game/economy/CoinsBar.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"
#include "game/world/BaseRoomController.h"
#include "game/world/fairy/FairyGirlBehaviour.h"

static constexpr float MUSIC_VOLUME_CHANGE = -0.8f, MUSIC_MIN_DISTANCE = 10, MUSIC_DECREASE_DISTANCE = 60;

// --- Playing

void Boombox::InitBoombox(BoomboxType boomboxType, IRoomCharacter& character, std::function<void()> whenPopped) {
    // Multiplies the scale the object already has, so a second call on the same object would scale
    // it again.
    Object()->SetLocalScale(Object()->LocalScale() * AnimalController::SceneScaleMultiplier());
    *active = this;
    destroyCallback = std::move(whenPopped);
    anim->SetBoomboxType(boomboxType);
    anim->PlayAnimation(BoomboxAnimation::On, true, 0);

    const float x = Object()->Position().x;
    // The song's index is one less than the type's number. Without a song, the dance and the timer
    // still run.
    if (const auto song = MusicController::GetDanceFloorMusic(int(boomboxType) - 1))
        musicSource = Audio::Play(song, {.volume = MusicController::MAX_MUSIC_VOLUME,
                                         .x = x,
                                         .near = MUSIC_MIN_DISTANCE,
                                         .far = MUSIC_DECREASE_DISTANCE,
                                         .group = SoundGroup::Music});
    else
        Log::Warning("Boombox music not found.");
    // The object identifies this change of volume, so that FallSilent can take it back with the
    // same object.
    MusicController::ChangeMusicVolume(Object(), MUSIC_VOLUME_CHANGE, x, MUSIC_DECREASE_DISTANCE);

    AddDancer(character);
    CallLater(time, [this] { Pop(); });
}

Vector3 Boombox::GetActiveBoomboxPos(Vector3 animalPos) {
    const Vector3 place = (*active)->Object()->Position(), way = place - animalPos;
    const float distance = glm::length(way);
    // A character 10 to the left of a boombox at x = 10 gets x = 7 if the random number is 3. At
    // almost no distance there is no direction to divide out, so the boombox's own position is
    // returned.
    return distance < 1e-5f ? place : place - way / distance * float(Random::Shared().Int(2, 4));
}

void Boombox::Pop() {
    FallSilent();  // must come first, else the dancers' next destinations would still be beside the boombox
    const Vector3 place = Object()->Position(), burst = place + Vector3(0, 0.2f, 0.1f);
    SoundController::PlaySound(Sounds::BoxOpen, {.x = place.x});
    Surroundings::BurstOfStars(burst);
    CoinsBar::AddCoins(1, burst);
    if (BaseRoomController::IsPresent()) BaseRoomController::AddEarnedCoins(1);
    StopDancing();
    // Ends the joining sequences that are still waiting, so that none of them adds a dancer to the
    // emptied list.
    StopSequences();
    if (destroyCallback) destroyCallback();
    Object()->Destroy();
}

// Runs in Pop and again in OnDestroy, so it must tolerate a second call. If the room ends first,
// only OnDestroy calls it.
void Boombox::FallSilent() {
    musicSource.Stop();
    MusicController::ResetMusicVolume(Object());
    // A newer boombox may have become the active one, and it must stay active when this one ends.
    if (*active == this) *active = nullptr;
}

// --- The dancers

static bool IsAmong(const std::vector<Ref<IRoomCharacter>>& characters, const IRoomCharacter* one) {
    return std::ranges::count(characters, one, &Ref<IRoomCharacter>::Get);
}

// Removes the character from the list, and also references to characters that no longer exist.
static void Drop(std::vector<Ref<IRoomCharacter>>& characters, const IRoomCharacter* one) {
    std::erase_if(characters, [one](const IRoomCharacter* each) { return !each || each == one; });
}

void Boombox::OnTriggerStay(const Contact& contact) {
    // The limit counts only characters that are waiting or on their way, not those already
    // dancing.
    if (*active != this || futureDancers.size() >= MAX_FUTURE_DANCERS_POSSIBLE) return;
    const SceneObject& other = *contact.other.Object();
    if (std::ranges::any_of(tagFilters, [&](const std::string& tag) { return other.HasTag(tag); }))
        TryAddDancerAfterDelay(other.GetInParents<IRoomCharacter>(), Random::Shared().Float(0, 1));
}

void Boombox::TryAddDancerAfterDelay(IRoomCharacter* character, float delay) {
    // Contacts are reported repeatedly while a character stays in the trigger, so one that is
    // already in either list is skipped. Null is accepted and ignored.
    if (character && !IsAmong(futureDancers, character) && !IsAmong(dancers, character))
        Start(Joining(character, delay));
}

Sequence Boombox::Joining(Ref<IRoomCharacter> character, float delay) {
    // Listed before the delay, so that further contacts don't start a second sequence for the same
    // character.
    futureDancers.push_back(character);
    co_await delay;
    const bool comes = character && character->CanDance();
    if (auto* pet = dynamic_cast<BaseAnimalBehaviour*>(character.Get()); pet && comes)
        co_await WalkingOver(pet);
    else if (auto* fairy = dynamic_cast<FairyGirlBehaviour*>(character.Get()); fairy && comes)
        co_await FlyingTo(fairy, GetActiveBoomboxPos(fairy->Position()));
    // If the character has vanished meanwhile, its entry goes too, since Drop also removes dead
    // references.
    Drop(futureDancers, character);
    // The trip takes time, so the character must be asked again whether it can dance.
    if (character && character->CanDance()) AddDancer(*character);
}

// Lets the pet walk to the boombox and waits until it has arrived. In a crowd it may never get there, so after a while
// it dances where it is.
Sequence Boombox::WalkingOver(Ref<BaseAnimalBehaviour> pet) {
    constexpr float NEAR_ENOUGH = 2, STANDSTILL = 0.03f;
    pet->SetState(AnimalState::Walking);
    const float way = glm::distance(Vector2(pet->Position().x, pet->Position().z), pet->Destination());
    if (way <= NEAR_ENOUGH) co_return;
    // The time limit grows with the distance: for a way of 6 and a random speed of 3, the pet gets
    // 2 seconds.
    const double latest = Clock::Time() + way / float(Random::Shared().Int(2, 4));
    // Waits a frame before the first test, because a pet that has only just been told to walk may
    // not have gained speed yet.
    do co_await NextFrame();
    while (pet && glm::length(pet->rigidBody->Velocity()) > STANDSTILL && Clock::Time() < latest);
}

// Sends the fairy to a place on the ground and waits until she has landed or is interrupted.
Sequence Boombox::FlyingTo(Ref<FairyGirlBehaviour> fairy, Vector3 place) {
    const auto isOnHerWay = [](FairyGirlState state) {
        using enum FairyGirlState;
        return state == TakingOff || state == Flying || state == Landing;
    };
    fairy->GoToDestinationOnGround(place);
    while (fairy && isOnHerWay(fairy->CurrentState())) co_await NextFrame();
}

void Boombox::AddDancer(IRoomCharacter& character) {
    if (IsAmong(dancers, &character)) return;
    dancers.push_back(&character);
    // The pointer is only compared, so it may outlive the character. The boombox is held as a
    // reference, because the dance can end after it is gone.
    character.OnDancingStateEnd = [self = Ref(this), dancer = &character] {
        if (self) Drop(self->dancers, dancer);
    };
    // A fairy in the air is listed as a dancer before she lands, which keeps new contacts from
    // inviting her again. LandingToDance removes her if the landing fails.
    if (auto* fairy = dynamic_cast<FairyGirlBehaviour*>(&character); fairy && !fairy->IsOnTheGround())
        Start(LandingToDance(fairy));
    else
        character.StartDancing();
}

Sequence Boombox::LandingToDance(Ref<FairyGirlBehaviour> fairy) {
    co_await FlyingTo(fairy, fairy->Position());
    if (fairy && fairy->IsOnTheGround() && fairy->CanDance())
        fairy->StartDancing();
    else
        Drop(dancers, fairy.Get());
}

void Boombox::StopDancing() {
    // The list is emptied before the loop, so nothing called from the loop can change the vector
    // being walked through.
    for (const Ref<IRoomCharacter>& dancer : std::exchange(dancers, {})) {
        if (!dancer) continue;
        dancer->OnDancingStateEnd = nullptr;
        if (dancer->IsDancing()) dancer->StopDancing();
    }
}
