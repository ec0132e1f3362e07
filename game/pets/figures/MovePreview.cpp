/*
 * Dance moves are chosen by index and played by clip name on the body track.
 */
#include "game/pets/figures/MovePreview.h"

#include "engine/system/Log.h"
#include "game/pets/AnimalData.h"

void UnicornMoveAnimationsUI::PlayAnimation(int index, bool loop) {
    if (index < 0 || index >= int(moveAnims.size()))
        return Log::Error("There is no dance move with the index " + std::to_string(index));
    PlayAnimation(moveAnims[index], loop, int(AnimationTrack::Body));
}

void UnicornMoveAnimationsUI::PlayAnimation(ZumbleAnimation name, bool loop, int track) {
    if (name != ZumbleAnimation::BodyIdle01)
        return Log::Error("Animation " + std::string(NameOf(name)) + " not defined.");
    PlayAnimation(bodyIdle1, loop, track);
}

void AnimatedFigureUI::Init(UnicornTypes skin, int danceMoveIndex) {
    // Setting the figure's own skeleton again puts it in its set-up pose without animations, so
    // nothing of an earlier move remains when the new one starts.
    anims->SetSkeleton(anims->Skeleton()->skeleton, AnimalData::GetUnicornSkinNameByType(skin));
    anims->PlayAnimation(danceMoveIndex, true);
}
