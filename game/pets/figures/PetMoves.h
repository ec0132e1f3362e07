// For each requested animation, the list of clips from which pets choose. Other data refers to a clip by its position
// in the list, so the order must not change. Loaded from data/PetMoves.json and data/BabyMoves.json.
#pragma once

#include <memory>

#include "engine/scene/Assets.h"
#include "game/core/save/PetTypes.h"
#include "game/core/save/StylingTypes.h"
#include "game/pets/figures/WeightedAnimations.h"

// An animation that all pets of this type play permanently.
struct CustomUnicornAnimation {
    UnicornTypes unicornType = UnicornTypes::None;
    std::string anim;
    RECORD(unicornType, anim)
};

// An animation that a pet plays while it wears certain clothes.
struct UnicornClothesAnimation {
    std::string anim;
    AnimationTrack track = AnimationTrack::ChristmasNecklace;
    std::vector<UnicornDressUpItem> items;
    RECORD(anim, track, items)
};

struct UnicornHairstyleAnimation {
    Hairstyle hairstyle = Hairstyle::Default;
    std::string anim;
    RECORD(hairstyle, anim)
};

struct PetMoves : DataFile<PetMoves> {
    // clang-format off
    WeightedAnimations
        // Clips for the body
        bodyWalkAnims, bodySquatAnims, bodySittingAnims, bodyPickupAnims, bodyInTheAirAnims, bodyEatAnims,
        bodyFawnAnims, bodyLayAnims, bodyIdleAnims, bodyDanceAnims, bodySpecialDanceAnims, bodyDizzyAnims,
        bodyHeadShakeAnims, bodyHeadNodAnims, bodyLookAroundAnims, bodyRunAnims, bodyTreadmillRunAnims,
        bodyDressUpAnims, bodyDressUpClickAnims, bodyInTheAirGuitarAnims, bodyToyJump, bodyEnterPortal,
        bodyHammerToyWin, bodyHammerToyLose,
        // Clips for the face
        faceTalkAnims, faceHappyAnims, faceSurpriseAnims, faceSadAnims, faceEyesCloseAnims, faceTongueOutAnims,
        facePantingAnims, faceEmptyAnims, faceNeutralAnims, faceUseBathtubAnims, faceUseBubbleMachineAnims,
        faceUseSkateAnims, faceUseSlideSlingshotAnims, faceDanceAnims, faceHairShakeAnims, faceSelectScreenAnims,
        // Clips for the hair, and reactions to a new hair colour
        bodyReactToHairColorAnims, hairColorAnimRed, hairColorAnimPink, hairColorAnimBlue, hairColorAnimGreen,
        hairColorAnimOrange, hairShake, hairColorRemoveLoop, hairColorRemoveComplete,
        // Clips for games, machines and doors
        bodySelectScreenAnims, bodyAirHockeyLeftLose, bodyAirHockeyRightWin, bodyAirHockeyLeftWin,
        bodyAirHockeyRightLose, bodyCottonCandyMaking, bodyCottonCandyEating, entranceEnterMain, entranceExitMain,
        entranceEnterSecond, entranceExitSecond, bodySingKaraoke, testDance1, testDance2, testDance3, testDance4,
        testDance5, chocoAnimations, candyAnimations, jellyAnimations,
        // Clips for the wings
        wingDownAnims, wingIdleAnims, wingIdleRunAnims, wingUpAnims;
    // clang-format on
    std::vector<CustomUnicornAnimation> customAnims;
    std::vector<UnicornClothesAnimation> clothesAnims;
    std::vector<UnicornHairstyleAnimation> hairstylesAnims;

    RECORD(bodyWalkAnims, bodySquatAnims, bodySittingAnims, bodyPickupAnims, bodyInTheAirAnims, bodyEatAnims,
           bodyFawnAnims, bodyLayAnims, bodyIdleAnims, bodyDanceAnims, bodySpecialDanceAnims, bodyDizzyAnims,
           bodyHeadShakeAnims, bodyHeadNodAnims, bodyLookAroundAnims, bodyRunAnims, bodyTreadmillRunAnims,
           bodyDressUpAnims, bodyDressUpClickAnims, bodyInTheAirGuitarAnims, bodyToyJump, bodyEnterPortal,
           bodyHammerToyWin, bodyHammerToyLose, faceTalkAnims, faceHappyAnims, faceSurpriseAnims, faceSadAnims,
           faceEyesCloseAnims, faceTongueOutAnims, facePantingAnims, faceEmptyAnims, faceNeutralAnims,
           faceUseBathtubAnims, faceUseBubbleMachineAnims, faceUseSkateAnims, faceUseSlideSlingshotAnims,
           faceDanceAnims, faceHairShakeAnims, faceSelectScreenAnims, bodyReactToHairColorAnims, hairColorAnimRed,
           hairColorAnimPink, hairColorAnimBlue, hairColorAnimGreen, hairColorAnimOrange, hairShake,
           hairColorRemoveLoop, hairColorRemoveComplete, bodySelectScreenAnims, bodyAirHockeyLeftLose,
           bodyAirHockeyRightWin, bodyAirHockeyLeftWin, bodyAirHockeyRightLose, bodyCottonCandyMaking,
           bodyCottonCandyEating, entranceEnterMain, entranceExitMain, entranceEnterSecond, entranceExitSecond,
           bodySingKaraoke, testDance1, testDance2, testDance3, testDance4, testDance5, chocoAnimations,
           candyAnimations, jellyAnimations, wingDownAnims, wingIdleAnims, wingIdleRunAnims, wingUpAnims, customAnims,
           clothesAnims, hairstylesAnims)
};

struct BabyMoves : DataFile<BabyMoves> {
    WeightedAnimations babyEatAnims, babyEatEndAnims, babyIdleAnims, babySleepAnims, babySleepEndAnims, eggClickAnims,
        eggHatchAnims, eggIdleAnims;
    std::vector<CustomUnicornAnimation> customAnims;
    RECORD(babyEatAnims, babyEatEndAnims, babyIdleAnims, babySleepAnims, babySleepEndAnims, eggClickAnims,
           eggHatchAnims, eggIdleAnims, customAnims)
};
