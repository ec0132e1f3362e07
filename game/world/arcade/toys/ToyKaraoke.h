// A stage on which a pet sings one of three songs, while the room's music becomes quieter.
#pragma once

#include "engine/draw/SortingGroup.h"
#include "game/world/arcade/toys/ArcadeToy.h"
#include "game/world/figures/ArcadeAnimations.h"

class ToyKaraoke : public ArcadeMachine {
public:
    Needed<KaraokeAnimations> animController;
    std::shared_ptr<SoundClip> song1, song2, song3;
    Needed<SceneObject> toySnapForSmall, toySnapForTall;
    // While the toy is locked, stage and microphone are drawn as one group. Once it is unlocked, the singer is drawn
    // between them.
    Needed<SortingGroup> mainSortingGroup, micSortingGroup;
    int sortingOrderWhenLocked = 1;  // drawing order of the microphone while the toy is locked
    float zPosWhenUnlocked = -0.1f;
    AUTHORED(ArcadeMachine, animController, song1, song2, song3, toySnapForSmall, toySnapForTall, mainSortingGroup,
             micSortingGroup, sortingOrderWhenLocked, zPosWhenUnlocked)

    static constexpr float MUSIC_VOLUME_CHANGE = -0.7f;
    static constexpr float MUSIC_MIN_DISTANCE = 30, MUSIC_DECREASE_DISTANCE = 40;

    void BeginRemove() override;
    void SetLocked() override;
    void Unlock(bool animate) override;

protected:
    Direction InTheAirDirection() const override { return Direction::Left; }
    void BeginEquip() override;
    void PlayIdle() override;
    void StartShow() override;
    void OnDestroy() override { EndSong(); }

private:
    void PlaySongSfx(const std::shared_ptr<SoundClip>& clip);
    void EndSong();
};
