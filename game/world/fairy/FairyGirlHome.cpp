/*
 * Creates the fairy girl at the main home and runs the rainbow and particles of the island.
 * `SetFairyEquipped` and `RemoveFairy` switch a home between occupied and empty, and the island's
 * `OnUpdate` reads that state to count down to the rainbow and to drive the effects. The animator
 * looks up a track for each clip, so the island's idle loop and the rainbow can run side by side.
 */
#include "game/world/fairy/FairyGirlHome.h"

#include "engine/system/Clock.h"
#include "engine/system/Log.h"
#include "game/world/BaseRoomController.h"

static constexpr SavedKey<int> SPAWN_KEY{"fairy_girl_spawned"};

void FairyGirlHome::OnCreate() {
    AddInstance(homeType);
    // The home must be registered first. A second main home isn't the registered instance, so it
    // doesn't create another fairy girl.
    if (GetInstance(homeType) == this && homeType == FairyGirlHouseTypes::FairyGirlHouseMain) SpawnFairy();
}

void FairyGirlHome::OnStart() {
    BaseRoomController::ExtendRoomWidth();
}

void FairyGirlHome::SpawnFairy() {
    if (!fairyTemplate) return;
    FairyGirlBehaviour* fairy = Copy(fairyTemplate);
    const bool isFirstTime = SPAWN_KEY() == 0;
    isFirstTime ? fairy->GreetPlayer() : fairy->LoadData();
    // On the first visit she is put at home in any case. Later this depends on the state that
    // `LoadData` has restored, so it must be read after loading.
    if (isFirstTime || fairy->CurrentState() == FairyGirlState::IdleAtHome) fairy->TryEquipHome(this, true);
    SPAWN_KEY.Set(1);
}

// --- The island's clips

TrackClip FairyGirlHomeAnimations::GetAnimation(FairyGirlHomeAnimation name, int) {
    const auto found = std::ranges::find(singleAnimations, name, &FGAnimationData::animName);
    if (found != singleAnimations.end()) return {std::string(NameOf(name)), found->trackIndex};
    Log::Error("Animation does not exist: " + std::string(NameOf(name)));
    return {};
}

EntryRef FairyGirlHomeAnimations::PlayAnimation(FairyGirlHomeAnimation name, bool loop, Direction) {
    const TrackClip clip = GetAnimation(name);
    // When nothing is started, the caller gets an empty entry instead of null and can use the
    // result without a check.
    return TryHandleLoopAnimation(loop, name, clip.track) ? PlayAnimation(clip, loop) : std::make_shared<TrackEntry>();
}

void FairyGirlHomeAnimations::PlayAnimation(FairyGirlHomeAnimation name, int, std::function<void()> callback) {
    const TrackClip clip = GetAnimation(name);
    TryHandleLoopAnimation(false, name, clip.track);
    PlayAnimationCallback(clip.name, std::move(callback), clip.track);
}

// --- The island's particles

void FairyHomeParticles::Update() {
    // One timer serves both phases. With a cooldown of 3 and a duration of 2, the effect pauses
    // for 3 seconds, plays for 2, and then `Stop` picks the next pause.
    if ((timeLeft -= Clock::DeltaTime()) > 0) return;
    if (isPlaying) return Stop();
    isPlaying = true;
    timeLeft = durationMinMax.Pick(Random::Shared());
    if (particles) particles->Play();
}

void FairyHomeParticles::Stop() {
    isPlaying = false;
    timeLeft = cooldownMinMax.Pick(Random::Shared());
    if (particles) particles->Stop();
}

// --- The island

void FairyGirlHomeIsland::OnCreate() {
    FairyGirlHome::OnCreate();
    // Gives each effect a first pause; with `timeLeft` still 0, they would all start at the first
    // update.
    for (FairyHomeParticles& effect : particles) effect.Stop();
}

void FairyGirlHomeIsland::OnStart() {
    FairyGirlHome::OnStart();
    animations->PlayAnimation(FairyGirlHomeAnimation::IslandIdle, true);
}

void FairyGirlHomeIsland::SetFairyEquipped() {
    FairyGirlHome::SetFairyEquipped();
    timeToRainbow = 0.25f;
}

void FairyGirlHomeIsland::RemoveFairy() {
    // Must be tested before the base class sets the state to `Empty`.
    if (state == FairyGirlHomeState::ShowingRainbow)
        animations->PlayAnimation(FairyGirlHomeAnimation::RainbowOut, false);
    FairyGirlHome::RemoveFairy();
    // `OnUpdate` does nothing for an empty home, so a playing effect would never end by itself.
    for (FairyHomeParticles& effect : particles) effect.Stop();
}

void FairyGirlHomeIsland::OnUpdate() {
    if (state == FairyGirlHomeState::Empty) return;
    if (state == FairyGirlHomeState::FairyIdle && (timeToRainbow -= Clock::DeltaTime()) <= 0) {
        // Set at once, so that `RainbowIn` isn't started again in the next frame.
        state = FairyGirlHomeState::ShowingRainbow;
        animations->PlayAnimation(FairyGirlHomeAnimation::RainbowIn, 0,
                                  [this] { animations->PlayAnimation(FairyGirlHomeAnimation::RainbowIdle, true); });
    }
    for (FairyHomeParticles& effect : particles) effect.Update();
}
