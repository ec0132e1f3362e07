/*
 * Turns general requests and named animations into clips from the pets' lists, and plays them. A
 * general request passes through the virtual `Choose`, which searches `REQUESTS`, while
 * `GetAnimation` resolves a name through `NAMES`. Both read the lists through `Moves`, which loads
 * them on first use. Starting an animation also informs the particles controller, if there is one,
 * so that effects follow the body. Winged pets add a wing animation to each general request, and
 * eggs and newborns have a small lookup of their own.
 */
#include "game/pets/figures/UnicornAnimations.h"

#include <cmath>

#include "engine/scene/SceneObject.h"
#include "engine/system/Log.h"
#include "engine/system/Random.h"

namespace {
using A = Animations;
using Z = ZumbleAnimation;
using Moves = PetMoves;
using List = WeightedAnimations PetMoves::*;

constexpr float BEAT = 0.5f;  // all songs to which pets dance have 120 beats per minute

// Both markers are negative, so they can't be confused with a real index, which starts at 0.
constexpr int BY_WEIGHT = -1;  // used instead of a clip's index: picks a clip at random
// The caller's index goes to `WeightedAnimations::Get`, so the default of -1 still picks a clip by
// weight.
constexpr int BY_CALLER = -2;  // the caller of `GetAnimation` chooses the clip

// A requested animation, and the lists with the clips for it. A clip is picked from all of these lists together.
struct Request {
    A request;
    std::initializer_list<List> lists;
    // With an index, only the first of the lists is used, so such a row should name a single list.
    int entry = BY_WEIGHT;
};
// clang-format off
const Request REQUESTS[] = {
    {A::IdleDirectional, {&Moves::bodyIdleAnims}},
    {A::WalkDirectionalRandom, {&Moves::bodyWalkAnims}},
    {A::DirectionResponse, {&Moves::bodyHeadShakeAnims, &Moves::bodyHeadNodAnims, &Moves::bodyIdleAnims}},
    {A::DirectionAnim, {&Moves::bodyFawnAnims, &Moves::bodyIdleAnims, &Moves::bodyHeadShakeAnims, &Moves::bodyHeadNodAnims}},
    {A::ComunicationEmotions, {&Moves::faceSurpriseAnims, &Moves::faceSadAnims, &Moves::faceHappyAnims}},
    {A::ClickEmotions, {&Moves::faceSurpriseAnims, &Moves::faceHappyAnims}},
    {A::CollisionEmotions, {&Moves::faceTongueOutAnims, &Moves::faceEyesCloseAnims, &Moves::faceSurpriseAnims, &Moves::faceHappyAnims}},
    {A::Talk, {&Moves::faceTalkAnims}},
    {A::EyesClose, {&Moves::faceEyesCloseAnims}},
    {A::Surprise, {&Moves::faceSurpriseAnims}},
    {A::TongueOut, {&Moves::faceTongueOutAnims}},
    {A::TongueEyes, {&Moves::facePantingAnims}},
    {A::Lay, {&Moves::bodyLayAnims}},
    {A::InTheAir, {&Moves::bodyInTheAirAnims}},
    {A::Squat, {&Moves::bodySquatAnims}},
    {A::Run, {&Moves::bodyRunAnims}},
    {A::TreadmillRun, {&Moves::bodyTreadmillRunAnims}},
    {A::WalkDizzyDirectional, {&Moves::bodyDizzyAnims}},
    {A::Pickup, {&Moves::bodyPickupAnims}},
    {A::Dance, {&Moves::bodyDanceAnims}},
    {A::Sit, {&Moves::bodySittingAnims}},
    {A::Bathtub, {&Moves::faceUseBathtubAnims}},
    {A::BubbleMachine, {&Moves::faceUseBubbleMachineAnims}},
    {A::Skate, {&Moves::faceUseSkateAnims}},
    {A::SlideSlingshot, {&Moves::faceUseSlideSlingshotAnims}},
    {A::Eat, {&Moves::bodyEatAnims}, 0},
    {A::EatCookieHuman, {&Moves::bodyEatAnims}, 1},
    {A::EatCookieStar, {&Moves::bodyEatAnims}, 2},
    {A::EnterPortal, {&Moves::bodyEnterPortal}},
    {A::AirHockeyReadyToPlay, {&Moves::bodySelectScreenAnims}, 0},
    {A::AirHockeyWinRight, {&Moves::bodyAirHockeyRightWin}},
    {A::AirHockeyLoseRight, {&Moves::bodyAirHockeyRightLose}},
    {A::AirHockeyWinLeft, {&Moves::bodyAirHockeyLeftWin}},
    {A::AirHockeyLoseLeft, {&Moves::bodyAirHockeyLeftLose}},
    {A::CottonCandyMaking, {&Moves::bodyCottonCandyMaking}},
    {A::CottonCandyEating, {&Moves::bodyCottonCandyEating}},
    {A::HammerToyWin, {&Moves::bodyHammerToyWin}},
    {A::HammerToyLose, {&Moves::bodyHammerToyLose}},
    {A::KaraokeSong01, {&Moves::bodySingKaraoke}, 0},
    {A::KaraokeSong02, {&Moves::bodySingKaraoke}, 1},
    {A::KaraokeSong03, {&Moves::bodySingKaraoke}, 2},
    {A::ExitMainRoom, {&Moves::entranceExitMain}},
    {A::ExitArcadeRoom, {&Moves::entranceExitSecond}},
    {A::EnterMainRoom, {&Moves::entranceEnterMain}},
    {A::EnterArcadeRoom, {&Moves::entranceEnterSecond}, 0},
    {A::EnterArcadeRoomFirstTime, {&Moves::entranceEnterSecond}, 1},
    {A::Special_ChocoTrick, {&Moves::chocoAnimations}},
    {A::Special_JellyJumping, {&Moves::jellyAnimations}},
    {A::Special_Candy, {&Moves::candyAnimations}},
};

// The animations from `first` to `last` use the clips in `list`.
struct Name {
    // The range includes both ends and compares enum values, so it depends on the order in which
    // `ZumbleAnimation` declares its names.
    Z first, last;
    List list;
    // The distance of a name from `first` is added to this index. A new enum value inside such a
    // range therefore shifts the clips of all names after it.
    int entry = BY_WEIGHT;  // index in `list` at which this row's clips begin; `BY_WEIGHT`: a random clip
};
// The first row that contains a name wins. A name without a row is logged as missing, except
// `RandomDanceFace`, which `GetAnimation` handles before it searches here, because it draws from
// several lists.
const Name NAMES[] = {
    {Z::BodyWalk01, Z::BodyWalk03, &Moves::bodyWalkAnims, 0},
    {Z::BodyPickUp, Z::BodyPickUp, &Moves::bodyPickupAnims, BY_CALLER},
    {Z::BodyInTheAir, Z::BodyInTheAir, &Moves::bodyInTheAirAnims},
    {Z::BodyEat, Z::BodyEat, &Moves::bodyEatAnims, BY_CALLER},
    {Z::BodyFawn, Z::BodyFawn, &Moves::bodyFawnAnims},
    {Z::BodyLay01, Z::BodyLay03, &Moves::bodyLayAnims, 0},
    {Z::BodyIdle01, Z::BodyIdle03, &Moves::bodyIdleAnims, 0},
    {Z::DanceMove01, Z::DanceStatic05, &Moves::bodyDanceAnims, 0},
    {Z::BodyHeadShake, Z::BodyHeadShake, &Moves::bodyHeadShakeAnims},
    {Z::BodyHeadNod, Z::BodyHeadNod, &Moves::bodyHeadNodAnims},
    {Z::BodyLookAround, Z::BodyLookAround, &Moves::bodyLookAroundAnims},
    {Z::BodyRun, Z::BodyRun, &Moves::bodyRunAnims},
    {Z::BodySquat, Z::BodySquat, &Moves::bodySquatAnims},
    {Z::BodyRunTreadmill, Z::BodyRunTreadmill, &Moves::bodyTreadmillRunAnims},
    {Z::BodyWalkDizzy, Z::BodyWalkDizzy, &Moves::bodyDizzyAnims},
    {Z::BodyToyJump, Z::BodyToyJump, &Moves::bodyToyJump},
    {Z::BodyEnterPortal, Z::BodyEnterPortal, &Moves::bodyEnterPortal},
    {Z::BodyDressUp01, Z::BodyDressUp05, &Moves::bodyDressUpAnims, 0},
    {Z::BodyDressUpClick, Z::BodyDressUpClick, &Moves::bodyDressUpClickAnims},
    {Z::FaceTalk01, Z::FaceTalk02, &Moves::faceTalkAnims, 0},
    {Z::FaceTalk03, Z::FaceTalk03, &Moves::faceTalkAnims, 3},  // 3 is correct: `FaceTalk03` skips the clip at index 2
    {Z::FaceSurprise, Z::FaceSurprise, &Moves::faceSurpriseAnims},
    {Z::FaceHappy01, Z::FaceHappy03, &Moves::faceHappyAnims, 0},
    {Z::FaceSad, Z::FaceSad, &Moves::faceSadAnims},
    {Z::FaceEyesClosed, Z::FaceEyesClosed, &Moves::faceEyesCloseAnims},
    {Z::FaceTongueOut, Z::FaceTongueOut, &Moves::faceTongueOutAnims},
    {Z::FacePanting, Z::FacePanting, &Moves::facePantingAnims},
    {Z::FaceEmpty, Z::FaceEmpty, &Moves::faceEmptyAnims},
    {Z::FaceNeutral, Z::FaceNeutral, &Moves::faceNeutralAnims},
    {Z::FaceUseBathtub, Z::FaceUseBathtub, &Moves::faceUseBathtubAnims},
    {Z::FaceUseBubbleMachine, Z::FaceUseBubbleMachine, &Moves::faceUseBubbleMachineAnims},
    {Z::FaceUseSkate, Z::FaceUseSkate, &Moves::faceUseSkateAnims},
    {Z::FaceUseSlideSlingshot, Z::FaceUseSlideSlingshot, &Moves::faceUseSlideSlingshotAnims},
    {Z::WingIdle, Z::WingIdle, &Moves::wingIdleAnims, BY_CALLER},
    {Z::WingIdleRun, Z::WingIdleRun, &Moves::wingIdleRunAnims, BY_CALLER},
    {Z::WingDown, Z::WingDown, &Moves::wingDownAnims, BY_CALLER},
    {Z::WingUp, Z::WingUp, &Moves::wingUpAnims, BY_CALLER},
    {Z::BodyInTheAirWithGuitar, Z::BodyInTheAirWithGuitar, &Moves::bodyInTheAirGuitarAnims},
    {Z::RandomDance, Z::RandomDance, &Moves::bodyDanceAnims},
    {Z::HairColorDefault, Z::HairColorRed, &Moves::hairColorAnimRed},
    {Z::HairColorPink, Z::HairColorPink, &Moves::hairColorAnimPink},
    {Z::HairColorBlue, Z::HairColorBlue, &Moves::hairColorAnimBlue},
    {Z::HairColorGreen, Z::HairColorGreen, &Moves::hairColorAnimGreen},
    {Z::HairColorOrange, Z::HairColorOrange, &Moves::hairColorAnimOrange},
    {Z::HairShake, Z::HairShake, &Moves::hairShake},
    {Z::HairColorRemoveLoop, Z::HairColorRemoveLoop, &Moves::hairColorRemoveLoop},
    {Z::HairColorRemoveComplete, Z::HairColorRemoveComplete, &Moves::hairColorRemoveComplete},
    {Z::RandomReactToHairColor, Z::RandomReactToHairColor, &Moves::bodyReactToHairColorAnims},
    {Z::RandomHairShakeFace, Z::RandomHairShakeFace, &Moves::faceHairShakeAnims},
    {Z::BodySelectScreen01, Z::BodySelectScreen03, &Moves::bodySelectScreenAnims, 0},
    {Z::FaceSelectScreen01, Z::FaceSelectScreen03, &Moves::faceSelectScreenAnims, 0},
    {Z::Dab, Z::Dab, &Moves::bodyReactToHairColorAnims, 0},
    {Z::BodySitting, Z::BodySitting, &Moves::bodySittingAnims, BY_CALLER},
    {Z::FaceTalk, Z::FaceTalk, &Moves::faceTalkAnims},
    {Z::EntranceEnterMain, Z::EntranceEnterMain, &Moves::entranceEnterMain},
    {Z::EntranceExitMain, Z::EntranceExitMain, &Moves::entranceExitMain},
    {Z::EntranceEnterSecond, Z::EntranceEnterSecond, &Moves::entranceEnterSecond},
    {Z::EntranceExitArcade, Z::EntranceExitArcade, &Moves::entranceExitSecond},
    {Z::RandomSpecialDance, Z::RandomSpecialDance, &Moves::bodySpecialDanceAnims},
    {Z::TestDance1, Z::TestDance1, &Moves::testDance1},
    {Z::TestDance2, Z::TestDance2, &Moves::testDance2},
    {Z::TestDance3, Z::TestDance3, &Moves::testDance3},
    {Z::TestDance4, Z::TestDance4, &Moves::testDance4},
    {Z::TestDance5, Z::TestDance5, &Moves::testDance5},
    {Z::Special_ChocoTrick, Z::Special_ChocoTrick, &Moves::chocoAnimations},
    {Z::Special_Candy, Z::Special_Candy, &Moves::candyAnimations},
    {Z::Special_JellyJumping, Z::Special_JellyJumping, &Moves::jellyAnimations},
};
// The order matters in two ways: the first clip of the first list gets the additional weight of 1,
// and the last list sets the track for all clips.
const std::initializer_list<List> DANCING_FACES = {&Moves::facePantingAnims, &Moves::faceUseSkateAnims,
                                                   &Moves::faceHappyAnims, &Moves::faceEmptyAnims,
                                                   &Moves::faceDanceAnims};

// The wing animation for each group of body animations. All other body animations use `WingIdle`.
const struct { A first, last; Z wings; } WINGS[] = {
    {A::Lay, A::Lay, Z::WingDown},
    {A::Run, A::TreadmillRun, Z::WingIdleRun},
    {A::Pickup, A::Pickup, Z::WingUp},
    {A::AirHockeyReadyToPlay, A::HammerToyLose, Z::WingDown},
    {A::KaraokeSong02, A::KaraokeSong02, Z::WingDown},
    {A::Sit, A::EnterArcadeRoom, Z::WingDown},
    {A::ExitArcadeRoom, A::EnterMainRoom, Z::WingDown},
};
// clang-format on

template <class Row, class T>
const Row* RowFor(T value, const Row* begin, const Row* end) {
    // Rows are tried from the top, so if two ranges overlapped, the upper one would hide the lower
    // one.
    const auto found =
        std::find_if(begin, end, [&](const Row& row) { return row.first <= value && value <= row.last; });
    // Null tells the caller to use its fallback: `WingIdle` for wings, or `NotFound` for a name.
    return found == end ? nullptr : found;
}

// Merges the lists before drawing, so a clip's chance depends on its weight among all clips, not
// on the number of lists. A long list is thus favored over a short one with equal weights.
TrackClip PickFrom(const PetMoves& moves, std::initializer_list<List> lists) {
    // A single list needs no copy, and keeps its own track.
    if (lists.size() == 1) return (moves.**lists.begin()).GetRandom();
    WeightedAnimations all;
    // Each pass appends a list to the clips gathered so far and takes over its track. For
    // `DirectionResponse`, the result is head shakes, then nods, then idle clips, on the track of
    // the idle list.
    for (const List list : lists) all = (moves.*list).Chain(all);
    return all.GetRandom();
}

// Works for grown pets and newborns, since both kinds of data have `customAnims`. The result
// points into `moves`, so it is valid only as long as that list is neither changed nor destroyed.
// Null means that the type has no animation of its own.
template <class Entry>
const CustomUnicornAnimation* OwnAnimation(const Entry& moves, UnicornTypes type) {
    for (const CustomUnicornAnimation& own : moves.customAnims)
        if (own.unicornType == type) return &own;
    return nullptr;
}
}  // namespace

// --- Requests

const PetMoves& UnicornAnimations::Moves() {
    // Data assigned beforehand is kept, and nothing is loaded.
    if (!moves) moves = Assets::Load<PetMoves>("PetMoves");
    // If loading fails, default data takes its place, so the reference returned below is always
    // valid. It is stored as well, so later calls don't try to load again.
    if (!moves) moves = std::make_shared<PetMoves>();
    return *moves;
}

// Picks the clip and its speed without playing anything, so that subclasses can replace single
// choices. The direction matters only for `Neutral` and `Empty`, and `loopsInToy` only for `Idle`.
UnicornAnimations::Choice UnicornAnimations::Choose(Animations anim, Direction dir, bool loopsInToy) {
    const PetMoves& lists = Moves();
    // Draws a plain index, so the clips' weights have no influence on the cases that use it.
    const auto any = [](int count) { return Random::Shared().Int(0, count); };
    switch (anim) {
        // With three idle clips, a looping pet on a toy gets index 0 or 1. Otherwise the switch is
        // left, and the weighted pick at the end is used.
        case Animations::Idle:
            // The last idle clip moves too much for a pet that sits on a toy.
            if (loopsInToy) return {lists.bodyIdleAnims.GetSpecific(any(lists.bodyIdleAnims.Count() - 1))};
            break;
        case Animations::Walk: {
            // The index is drawn here instead of inside the list, because the speed depends on
            // which clip was picked.
            const int walk = any(lists.bodyWalkAnims.Count());
            return {lists.bodyWalkAnims.GetSpecific(walk), walk == 2 ? 0.5f : 1.f};  // the third clip is a slow walk
        }
        // A pet that faces a direction uses the second clip. If the list has only one,
        // `GetSpecific` falls back to that one.
        case Animations::Neutral:
            return {lists.faceNeutralAnims.GetSpecific(dir == Direction::Neutral ? 0 : 1)};
        case Animations::Empty:
            return {lists.faceEmptyAnims.GetSpecific(dir == Direction::Neutral ? 0 : 1)};
        default:
            // A request without a row runs through the whole table, leaves the switch and ends
            // with an idle clip, without a message in the log.
            for (const Request& row : REQUESTS) {
                if (row.request != anim) continue;
                if (row.entry == BY_WEIGHT) return {PickFrom(lists, row.lists)};
                return {(lists.**row.lists.begin()).GetSpecific(row.entry)};
            }
    }
    return {lists.bodyIdleAnims.GetRandom()};
}

// Only a looping animation counts as being in a toy for `Choose`; a single one may use every idle
// clip. A queued clip doesn't receive `dir`, since `AddToPlaySequence` takes no direction.
EntryRef UnicornAnimations::PlayAnimation(Animations anim, bool loop, Direction dir, bool sequence, bool isInToy) {
    const Choice choice = Choose(anim, dir, loop && isInToy);
    const EntryRef entry = sequence ? AddToPlaySequence(choice.clip, loop) : PlayAnimation(choice.clip, loop, dir);
    // Set for every clip, though only the slow walk differs from 1: it plays at 0.5, so it takes
    // twice as long.
    entry->speed = choice.speed;
    // The effects get the request, not the clip, because their lists name requests. The clip's
    // track is passed along so that a face animation, such as `Talk`, doesn't end the effects of
    // the body.
    if (particlesController) particlesController->PlayParticles(anim, loop, dir, choice.clip.track);
    return entry;
}

// Starts the wings on their own track, and then handles the request as for any other pet. `Run`,
// for example, gives `WingIdleRun` plus a clip from the run list. The wings always loop, even if
// the request itself is played once, and they start at once even if it is queued.
EntryRef PegasiAnimations::PlayAnimation(Animations anim, bool loop, Direction dir, bool sequence, bool isInToy) {
    const auto* row = RowFor(anim, std::begin(WINGS), std::end(WINGS));
    PlayAnimation(row ? row->wings : ZumbleAnimation::WingIdle, true, int(AnimationTrack::Wings));
    return UnicornAnimations::PlayAnimation(anim, loop, dir, sequence, isInToy);
}

// --- Named animations

TrackClip UnicornAnimations::GetAnimation(ZumbleAnimation name, int index) {
    const PetMoves& lists = Moves();
    if (name == ZumbleAnimation::RandomDanceFace) return PickFrom(lists, DANCING_FACES);
    const Name* row = RowFor(name, std::begin(NAMES), std::end(NAMES));
    if (!row) return NotFound(name);
    const WeightedAnimations& list = lists.*row->list;
    // Only these rows use the caller's `index`; all others ignore it.
    if (row->entry == BY_CALLER) return list.Get(index);
    // In a row that begins at 0, a name two values after `first` gives 0 + 2 = 2, the third clip.
    // `FaceTalk03` is the first of its own row, so it gives 3 + 0 = 3. If the list is shorter, its
    // last clip is used.
    return row->entry == BY_WEIGHT ? list.GetRandom() : list.GetSpecific(row->entry + int(name) - int(row->first));
}

// The idle clip gives the caller something to play. It comes with the track of the idle list,
// whatever track the missing animation was meant for.
TrackClip UnicornAnimations::NotFound(ZumbleAnimation name) {
    Log::Error("Animation " + std::string(NameOf(name)) + " on " + Object()->Name() + " not found.");
    return Moves().bodyIdleAnims.GetRandom();
}

// Without a track parameter, the effects are told that the name belongs to the body.
EntryRef UnicornAnimations::PlayAnimation(ZumbleAnimation name, bool loop, Direction dir) {
    if (particlesController) particlesController->PlayParticles(name, loop, dir, int(AnimationTrack::Body));
    return NamedAnimator::PlayAnimation(name, loop, dir);
}

// Here the caller's track decides whether the effects react: any track but the body leaves them as
// they are.
EntryRef UnicornAnimations::PlayAnimation(ZumbleAnimation name, bool loop, int track) {
    if (particlesController) particlesController->PlayParticles(name, loop, Direction::Neutral, track);
    return NamedAnimator::PlayAnimation(name, loop, track);
}

// There is no `loop` parameter, so the effects are told that the animation doesn't loop.
void UnicornAnimations::PlayAnimation(ZumbleAnimation name, int track, std::function<void()> callback) {
    if (particlesController) particlesController->PlayParticles(name, false, Direction::Neutral, track);
    NamedAnimator::PlayAnimation(name, track, std::move(callback));
}

float UnicornAnimations::DanceToTheBeat(ZumbleAnimation dance, bool loop, float songTime) {
    const EntryRef clip = PlayAnimation(dance, loop, int(AnimationTrack::Body));
    // Rounds up to whole beats. Subtracting 0.01 beats tolerates a clip that is slightly too long:
    // 2.004 seconds is 4.008 beats, which becomes 4 instead of 5.
    const float length = std::ceil(clip->Length() / BEAT - 0.01f) * BEAT;
    // An empty clip has a length of zero, which would be the divisor below. It stays started at
    // its normal speed.
    if (length <= 0) return 0;
    // This takes the beats to lie at multiples of 0.5 seconds from the start of the song.
    const float sinceBeat = std::fmod(songTime, BEAT);
    clip->speed = clip->Length() / length;
    // `sinceBeat` is in seconds of the song, and a slowed clip covers less of its own time in
    // them, hence the factor.
    clip->SetTime(sinceBeat * clip->speed);
    // For a looping dance, this is the end of the first pass.
    return length - sinceBeat;
}

// --- Tracks

void UnicornAnimations::ResetTrack(AnimationTrack track) {
    // These tracks hold effects that must outlast a reset, such as the permanent animation that
    // `TryPlayCustomAnimation` starts.
    const bool stays =
        track == AnimationTrack::HairColor || track == AnimationTrack::HairShake || track == AnimationTrack::Custom;
    // The class name is needed because this method hides the one of the base class, which takes a
    // number.
    if (!stays) FigureAnimator::ResetTrack(int(track));
    // Listeners are called even if the track was kept, and they don't learn which track it was.
    OnResetTrack();
}

void UnicornAnimations::ResetAllMainTracks() {
    // `OnResetTrack` is raised three times, once per track. Hair and clothes keep their
    // animations.
    for (const AnimationTrack track : {AnimationTrack::Body, AnimationTrack::Face, AnimationTrack::Wings})
        ResetTrack(track);
}

// --- Permanent animations

void UnicornAnimations::TryPlayCustomAnimation(UnicornTypes unicornType) {
    // A type without an entry leaves the track unchanged.
    if (const auto* own = OwnAnimation(Moves(), unicornType))
        PlayAnimation(own->anim, true, int(AnimationTrack::Custom));
}

void UnicornAnimations::TryPlayClothesAnimation(UnicornDressUpItem item) {
    // The loop doesn't stop at the first match, so one item can animate several tracks. If two
    // entries share a track, the later one is started last.
    for (const UnicornClothesAnimation& clothes : Moves().clothesAnims)
        if (std::find(clothes.items.begin(), clothes.items.end(), item) != clothes.items.end())
            PlayAnimation(clothes.anim, true, int(clothes.track));
}

void UnicornAnimations::TryPlayHairstyleAnimation(Hairstyle hairstyle) {
    // Only the first entry for the hairstyle counts. The cast to `void` discards the entry, so
    // that the call can be returned from a method without a result.
    for (const UnicornHairstyleAnimation& hair : Moves().hairstylesAnims)
        if (hair.hairstyle == hairstyle) return void(PlayAnimation(hair.anim, true, int(AnimationTrack::Hair)));
    // Without this, a hairstyle that has no animation would keep moving with that of the previous
    // one.
    SetEmptyAnimation(int(AnimationTrack::Hair), 0);
}

// A set can replace both the necklace and the hat, so `Sets` resets both tracks. It leaves the
// hair alone, and so does `ResetAllClothesAnimations`, which passes `Sets`.
void UnicornAnimations::ResetClothesAnimation(DressUpCategoryType category) {
    using Category = DressUpCategoryType;
    if (category == Category::Necklace || category == Category::Sets) ResetTrack(AnimationTrack::ChristmasNecklace);
    if (category == Category::Hat || category == Category::Sets) ResetTrack(AnimationTrack::ChristmasHorns);
    if (category == Category::Hairstyle) ResetTrack(AnimationTrack::Hair);
}

// Until the controller has found effects for the pet's type, its `PlayParticles` returns without
// doing anything.
void UnicornAnimations::InitParticles(UnicornTypes unicornType) {
    if (particlesController) particlesController->Init(unicornType);
}

// --- Eggs and newborns

const BabyMoves& NewbornUnicornAnimations::Moves() {
    if (!moves) moves = Assets::Load<BabyMoves>("BabyMoves");
    if (!moves) moves = std::make_shared<BabyMoves>();
    return *moves;
}

TrackClip NewbornUnicornAnimations::GetAnimation(BabyAnimation name, int index) {
    // Indexed by the value of `BabyAnimation`, so the order must match that enum, and a new value
    // needs a list at the same position.
    static constexpr WeightedAnimations BabyMoves::*LISTS[] = {
        &BabyMoves::eggIdleAnims,   &BabyMoves::eggClickAnims,    &BabyMoves::eggHatchAnims,
        &BabyMoves::babyEatAnims,   &BabyMoves::babyEatEndAnims,  &BabyMoves::babyIdleAnims,
        &BabyMoves::babySleepAnims, &BabyMoves::babySleepEndAnims};
    // Unlike for grown pets, `index` counts for every name, and -1 picks by weight.
    return (Moves().*LISTS[int(name)]).Get(index);
}

void NewbornUnicornAnimations::TryPlayCustomAnimation(UnicornTypes unicornType) {
    if (const auto* own = OwnAnimation(Moves(), unicornType))
        PlayAnimation(own->anim, true, int(AnimationTrack::Custom));
}
