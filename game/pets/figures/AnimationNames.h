// The names with which code requests an animation from a character. `Animations` are general requests, for which the
// character picks a clip; most values of `ZumbleAnimation` name a single clip. Data files may contain the numbers
// instead of the names, so the values must not change.
#pragma once

// The animation tracks of a pet. Tracks that are later in this list override the earlier ones.
// clang-format off
enum class AnimationTrack {
    Body, Face, Eat, Wings, HairColor, HairShake, Custom, ChristmasNecklace, ChristmasHorns, Hair,
};

enum class Animations {
    Idle, IdleDirectional, Walk, DirectionResponse, ComunicationEmotions, Neutral, DirectionAnim, Talk, Lay, EyesClose,
    InTheAir, Squat, ClickEmotions, Sing, Surprise, TongueOut, WalkDirectionalRandom, AirPlane, SwingDirectional, Slide,
    Run, TreadmillRun, TongueEyes, TunnelWalk, TunnelJump, InLove, EatStart, EatStartSide, Chew, EatEnd, Eat,
    WalkDizzyDirectional, CollisionEmotions, Pickup, Dance, Bathtub, BubbleMachine, Skate, SlideSlingshot, EnterPortal,
    SelectScreen, AirHockeyReadyToPlay, AirHockeyWinRight, AirHockeyLoseRight, AirHockeyWinLeft, AirHockeyLoseLeft,
    CottonCandyMaking, CottonCandyEating, HammerToyWin, HammerToyLose, KaraokeSong01, KaraokeSong02, KaraokeSong03, Sit,
    ExitMainRoom, EnterArcadeRoom, EnterArcadeRoomFirstTime, ExitArcadeRoom, EnterMainRoom, EatCookieHuman,
    EatCookieStar, Empty, SelectScreenFace, Special_ChocoTrick, Special_JellyJumping, Special_Candy,
};

enum class ZumbleAnimation {
    None, BodyWalk01, BodyWalk02, BodyWalk03, BodyPickUp, BodyInTheAir, BodyEat, BodyFawn, BodyLay01, BodyLay02,
    BodyLay03, BodyIdle01, BodyIdle02, BodyIdle03,
    DanceMove01, DanceMove02, DanceMove03, DanceMove04, DanceMove05,
    DanceJump01, DanceJump02, DanceJump03, DanceJump04, DanceJump05,
    DanceStatic01, DanceStatic02, DanceStatic03, DanceStatic04, DanceStatic05,
    BodyHeadShake, BodyHeadNod, BodyLookAround, BodyRun, BodySquat, BodyRunTreadmill, BodyWalkDizzy, BodyToyJump,
    BodyEnterPortal, BodyDressUp01, BodyDressUp02, BodyDressUp03, BodyDressUp04, BodyDressUp05, BodyDressUpClick,
    FaceTalk01, FaceTalk02, FaceTalk03, FaceSurprise, FaceHappy01, FaceHappy02, FaceHappy03, FaceSad, FaceEyesClosed,
    FaceTongueOut, FacePanting, FaceEmpty, FaceNeutral, FaceUseBathtub, FaceUseBubbleMachine, FaceUseSkate,
    FaceUseSlideSlingshot,
    WingIdle, WingIdleRun, WingDown, WingUp,
    BodyInTheAirWithGuitar, RandomDance, RandomDanceFace,
    HairColorDefault, HairColorRed, HairColorPink, HairColorBlue, HairColorGreen, HairColorOrange, HairShake,
    HairColorRemoveLoop, HairColorRemoveComplete, RandomReactToHairColor, RandomHairShakeFace,
    BodySelectScreen01 = 82, BodySelectScreen02, BodySelectScreen03,
    FaceSelectScreen01, FaceSelectScreen02, FaceSelectScreen03,
    Dab, BodySitting, FaceTalk, EntranceEnterMain, EntranceExitMain, EntranceEnterSecond, EntranceExitArcade,
    RandomSpecialDance = 96, TestDance1, TestDance2, TestDance3, TestDance4, TestDance5,
    Special_ChocoTrick, Special_Candy, Special_JellyJumping,
};

enum class BabyAnimation { EggIdle, EggClick, EggHatch, BabyEat, BabyEatEnd, BabyIdle, BabySleep, BabySleepEnd };
// clang-format on
