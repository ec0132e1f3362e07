/*
 * Limits the pet animations to those that a portrait can show, and replaces the rest with idle
 * clips. Both overrides handle their exceptions first and leave other cases to the base class.
 */
#include "game/pets/figures/UnicornFigureUI.h"

TrackClip UnicornFigureUI::GetAnimation(ZumbleAnimation name, int index) {
    using enum ZumbleAnimation;
    // The comparison relies on the enum's order: names after `HairColorRemoveComplete` are refused
    // as a group.
    if (name == BodyToyJump || name == BodyEnterPortal || name > HairColorRemoveComplete) return NotFound(name);
    return UnicornAnimations::GetAnimation(name, name == BodyEat ? -1 : index);
}

UnicornAnimations::Choice UnicornFigureUI::Choose(Animations anim, Direction dir, bool loopsInToy) {
    const PetMoves& lists = Moves();
    switch (anim) {
        case Animations::Neutral:
            return {lists.faceEmptyAnims.GetRandom()};
        case Animations::Eat:
            return {lists.bodyEatAnims.GetRandom()};
        case Animations::EnterPortal:
            return {GetAnimation(ZumbleAnimation::BodyEnterPortal)};
        case Animations::SelectScreen:
            return {lists.bodySelectScreenAnims.GetRandom()};
        case Animations::SelectScreenFace:
            return {lists.faceSelectScreenAnims.Chain(lists.faceHappyAnims.Chain(lists.faceNeutralAnims)).GetRandom()};
        default:
            // These requests get an idle clip silently, whereas `EnterPortal` above logs an error
            // through `NotFound`.
            if (anim >= Animations::AirHockeyReadyToPlay) return {lists.bodyIdleAnims.GetRandom()};
            return UnicornAnimations::Choose(anim, dir, loopsInToy);
    }
}
