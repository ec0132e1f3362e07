// Controls the naming scene, in which the player chooses a pet's name, favourite colour, hobby, best friend and outfit.
// There is a room for each of these five choices. In each room, a machine blows three bubbles with items, and the
// player picks one item. The back key does nothing here, unlike in other activities.
#pragma once

#include "game/core/flow/BaseActivityController.h"
#include "game/core/motion/ParticleEffects.h"
#include "game/naming/NamingAnimalController.h"
#include "game/naming/board/NamingBoard.h"
#include "game/naming/machine/NamingBubbleMachine.h"
#include "game/naming/rooms/RoomCarousel.h"
#include "game/naming/rooms/RoomLights.h"

namespace PetNaming {

class NamingController : public BaseActivityController {
public:
    Needed<NamingBoard> board;
    Needed<NamingBubbleMachine> bubbleMachine;
    Needed<RoomCarousel> roomCarousel;
    Needed<AnimatableButton> arrowLeft, arrowRight;
    Needed<RoomLights> roomLights;
    UnicornTypes defaultAnimal = UnicornTypes::SmallBlue;  // used if no pet was selected
    Needed<NamingAnimalController> animalController;  // the pet to name; the scene file places it where it will land
    Vector3 jumpStartPos{0};
    std::shared_ptr<SoundClip> zumbleJumpSfx, boardAppearSfx;
    // Played when the pet's name, colour, hobby, friend and outfit have all been chosen.
    Needed<ParticleEffects> particleEffects;
    float hideOverlayDelay = 0, boardShineDelay = 0;
    AUTHORED(BaseActivityController, board, bubbleMachine, roomCarousel, arrowLeft, arrowRight, roomLights,
             defaultAnimal, animalController, jumpStartPos, zumbleJumpSfx, boardAppearSfx, particleEffects,
             hideOverlayDelay, boardShineDelay)

    static NamingController* NamingInstance() { return Running<NamingController>(); }

    NamingSceneState State() const { return currentState; }
    void SetState(NamingSceneState state);
    bool CanSwitchRooms() const { return canSwitchRooms; }
    NamingArea CurrentArea() const { return roomCarousel->CurrentArea(); }
    UnicornTypes CurrentUnicorn() const { return currentUnicorn; }
    const NamingData& Record() const { return board->Record(); }

    // --- Called when the player has made a choice
    void SetName(const std::string& name) { ShowPick(NamingArea::Name, board->SetName(name)); }
    void SetColor(FavoriteColor color) { ShowPick(NamingArea::Color, board->SetColor(color)); }
    void SetHobby(Hobby hobby) { ShowPick(NamingArea::Hobby, board->SetHobby(hobby)); }
    void SetBFF(UnicornTypes bff) { ShowPick(NamingArea::BFF, board->SetBFF(bff)); }
    void SetDressUp(UnicornDressUpItem item) { ShowPick(NamingArea::DressUp, board->SetDressUp(item)); }

    void ExitGame() override;
    void Reload(bool save);

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    void OnPause(bool) override { Save(); }
    void OnQuit() override { Save(); }

private:
    void LoadAnimal();
    void Owe(int coins);
    void AllowSwitching(bool allowed);
    void ShowArrows(bool shown);
    void LightRoomInView();
    void SwitchedRoom(NamingArea area);
    void ShowPick(NamingArea area, bool completesRecord);
    void Save();
    void OfferDevOptions();

    Sequence Introducing();
    Sequence Refreshing();

    NamingSceneState currentState = NamingSceneState::Intro;
    UnicornTypes currentUnicorn = UnicornTypes::None;
    bool canSwitchRooms = false, isDevOptionsOn = false;
    int owedCoins = 0;  // the price of new bubbles that the player has paid for, but that haven't arrived yet
    // The pet that a developer has chosen for the next time that this scene is loaded.
    static inline PerRun<UnicornTypes> devUnicorn{UnicornTypes::None};
};

}  // namespace PetNaming
