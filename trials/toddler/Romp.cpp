/*
 * Turns random numbers into a small child's input, frame by frame. NextFrame moves the fingers
 * that are down and, once a random pause is over, lets DoSomething draw a deed from the weighted
 * table. Deeds that touch go through PutDown, which stores a Stroke in a free slot of `fingers`;
 * MoveFingers advances it over the next frames, starts its further legs and lifts the finger at
 * the end. Other deeds act on the window, clock or keys, or only delay the next deed. Every choice
 * comes from the one `chance`, so an added or removed draw changes all that follow.
 */
#include "trials/toddler/Romp.h"

#include <iostream>

#include "engine/app/Aim.h"
#include "engine/app/App.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/physics/TouchShape.h"
#include "engine/system/Clock.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Typing.h"
#include "game/core/touch/VemraTouch.h"
#include "game/pets/AnimalController.h"
#include "game/pets/BaseAnimalBehaviour.h"

namespace Toddler {
namespace {

constexpr double MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;

// Entries are drawn with equal chance, so a repeated value comes up more often: gaps of 0.4 and 1
// have a chance of 2 in 6 each, 0.1 and 2.5 only 1 in 6.
const std::vector<float> MOODS = {0.1f, 0.4f, 0.4f, 1, 1, 2.5f};
const std::vector<double> CLOCK_STEPS = {MINUTE, 20 * MINUTE, 2 * HOUR, DAY, DAY, 8 * DAY, 400 * DAY, 20'000 * DAY};
const std::vector<glm::ivec2> SIZES = {{1280, 720}, {1024, 768}, {1680, 720}, {640, 480}, {1920, 1080}, {840, 360}};
const std::vector<std::string> TYPED = {"a", " ", "7", "ß😀", "<color=", "\"\\", "qqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqqq"};

// These buttons leave the scene. If they were pressed as often as all others, most of the scene would never be tested.
const std::map<std::string, float> CHANCE_TO_PRESS = {
    {"/Back", 0.04f},         {"/Home", 0.04f},           {"Interface/Exit", 0.04f}, {"Interface/Games", 0.15f},
    {"Interface/Shop", 0.2f}, {"Interface/Purse", 0.15f}, {"Tunes/Button", 0.1f}};

float ChanceToPress(Vector2 pixel) {
    // The pixel may show a label or picture inside a button, so the parents are searched too. The
    // first match on the way up decides.
    for (const SceneObject* object = Pointers::Under(pixel); object; object = object->Parent())
        for (const auto& [endOfPath, chance] : CHANCE_TO_PRESS)
            if (object->Path().ends_with(endOfPath)) return chance;
    return 1;
}

bool Reacts(const Graphic& graphic) {
    return graphic.catchesTouches &&
           (graphic.GetInParents<IPointerDownHandler>() || graphic.GetInParents<IPointerClickHandler>() ||
            graphic.GetInParents<IDragHandler>() || graphic.GetInParents<ITouchable>());
}

}  // namespace

// clang-format off
const std::vector<Romp::Deed> Romp::DEEDS = {
    {"taps",                      &Romp::Tap,       40},
    {"taps there again",          &Romp::TapAgain,   8},
    {"holds",                     &Romp::Hold,       3},
    {"drags",                     &Romp::Drag,      16},
    {"carries",                   &Romp::Carry,     10},
    {"carries a pet",             &Romp::CarryPet,  10},
    {"flicks",                    &Romp::Flick,      8},
    {"wanders",                   &Romp::Wander,     2},
    {"uses the whole hand",       &Romp::WholeHand,  3},
    {"stares",                    &Romp::Stare,      1},
    {"types",                     &Romp::Type,       2},
    {"presses the back key",      &Romp::Back,       0.4f},
    {"resizes the window",        &Romp::Resize,     0.7f},
    {"minimises the window",      &Romp::Minimise,   0.7f},
    {"takes the window's focus",  &Romp::LoseFocus,  0.5f},
    {"sets the clock",            &Romp::SetClock,   1},
};
// clang-format on

void Romp::NextFrame() {
    // The square root makes slow moods longer, but not in proportion: a gap of 0.1 lasts about 1
    // to 6 seconds, a gap of 2.5 about 5 to 32.
    if (child.SecondsPlayed() >= nextMood) {
        longestGap = OneOf(MOODS, chance);
        nextMood = child.SecondsPlayed() + chance.Float(3, 20) * std::sqrt(longestGap);
    }
    // Comes before the new deed, so that a finger lifted in this frame can be used again at once.
    MoveFingers();
    if (child.SecondsPlayed() >= nextDeed) DoSomething();
    child.NextFrame();
}

void Romp::DoSomething() {
    // Must be set before the deed runs, since Stare and CarryPet add their own pause to it.
    nextDeed = child.SecondsPlayed() + chance.Float(0, longestGap);
    float sum = 0;
    for (const Deed& deed : DEEDS) sum += deed.weight;
    float lot = chance.Float(0, sum);
    // Takes one weight after the other off the lot until nothing is left. A lot of 45 drops to 5
    // after "taps" and to -3 after "taps there again", which is chosen. If rounding leaves a tiny
    // rest after the last deed, this turn is skipped.
    const auto deed = std::ranges::find_if(DEEDS, [&](const Deed& each) { return (lot -= each.weight) <= 0; });
    if (deed == DEEDS.end()) return;
    Tell(deed->name);
    (this->*deed->run)();
}

void Romp::Tell(const std::string& what) const {
    // Draws no random number, so turning the output on doesn't change which deeds follow.
    if (tellsDeeds)
        std::cout << child.SecondsPlayed() << " " << Scene::ActiveName() << ": " << what << "\n" << std::flush;
}

// --- Fingers

void Romp::Tap() {
    const Vector2 pixel = Somewhere();
    PutDown(pixel, pixel, chance.Float(0, 0.15f));
}

void Romp::TapAgain() {
    // `lastPress` is the start of the last touch that PutDown really made, be it a tap or a drag.
    // Before the first touch it is pixel (0, 0).
    PutDown(lastPress, lastPress, chance.Float(0, 0.15f));
}

void Romp::Hold() {
    const Vector2 pixel = Somewhere();
    PutDown(pixel, pixel, chance.Float(0.5f, 6));
}

void Romp::Drag() {
    const Vector2 from = Somewhere(), to = Somewhere();
    PutDown(from, to, chance.Float(0.1f, 1));
}

void Romp::Carry() {
    const Vector2 pixel = Somewhere();
    std::vector<Leg> legs;
    // Int leaves out its upper bound, so there are 1 to 3 stops, each a movement followed by a
    // rest.
    for (int stops = chance.Int(1, 4); stops > 0; stops--) legs.insert(legs.end(), {Leg::Somewhere, Leg::Rest});
    PutDown(pixel, pixel, 0.1, legs);
}

// Picks up a pet and carries it to another object. Sometimes holds the pet at the screen's edge first, which scrolls
// the room.
void Romp::CarryPet() {
    std::vector<Vector2> pets;
    for (const BaseAnimalBehaviour* pet : AnimalController::Animals())
        if (const auto pixel = Aim::At(*pet->Object())) pets.push_back(*pixel);
    if (pets.empty()) return;
    std::vector legs = {Leg::ThingOfRoom, Leg::Rest};
    // Inserted in front, so that the finger waits at the edge before it heads for the other
    // object.
    if (chance.Chance(0.4f)) legs.insert(legs.begin(), {Leg::Edge, Leg::LongRest});
    const Vector2 pixel = OneOf(pets, chance);
    PutDown(pixel, pixel, 0.1, legs);
    // Sometimes do nothing else while the finger carries the pet. Wait one second for each part of its path, since most
    // parts take less.
    if (chance.Chance(0.5f)) nextDeed += double(legs.size());
}

void Romp::Flick() {
    const Vector2 from = Somewhere(), way = chance.InCircle(Screen::Size().y);
    PutDown(from, from + way, chance.Float(0.03f, 0.2f));
}

// Swipes several times in the same direction, since random directions would never reach the ends of the room.
void Romp::Wander() {
    const float side = chance.Chance(0.5f) ? 0.1f : 0.9f, height = chance.Float(0.5f, 0.8f);
    for (int swipes = chance.Int(1, 6); swipes > 0; swipes--) {
        PutDown(Screen::Size() * Vector2(side, height), Screen::Size() * Vector2(1 - side, height), 0.2);
        // NextFrame isn't running here, so the fingers must be moved from within the wait. The
        // condition stays false to use up the full 0.3 seconds, which lets the swipe of 0.2
        // seconds end before the next begins.
        child.Within(0.3, [this] { return MoveFingers(), false; });
    }
}

void Romp::WholeHand() {
    for (size_t i = 0; i < fingers.size(); i++) chance.Chance(0.5f) ? Tap() : Drag();
}

void Romp::PutDown(Vector2 from, Vector2 to, double seconds, std::vector<Leg> legs) {
    const auto free = std::ranges::find(fingers, false, &std::optional<Stroke>::has_value);
    // With all five fingers down, the touch is dropped without a draw. Only the start of a touch
    // is checked, so a drag may still end on a button that leaves the scene.
    if (free == fingers.end() || !chance.Chance(ChanceToPress(from))) return;
    const int finger = int(free - fingers.begin()) + 1;
    if (const SceneObject* under = tellsDeeds ? Pointers::Under(from) : nullptr)
        Tell("  finger " + std::to_string(finger) + " on " + under->Path());
    *free = {from, to, child.SecondsPlayed(), child.SecondsPlayed() + seconds, std::move(legs)};
    child.Press(lastPress = from, finger);
}

void Romp::MoveFingers() {
    const double now = child.SecondsPlayed();
    for (int finger = 1; auto& stroke : fingers) {
        // Counted before the `continue`, so that the number fits the slot even if earlier slots
        // are empty. PutDown numbers fingers the same way, from 1.
        const int number = finger++;
        if (!stroke) continue;
        // From x = 100 to 300 in 0.2 seconds, the share after 0.05 seconds is 0.25 and x is 150. A
        // stroke of zero length goes straight to 1, which avoids dividing by zero.
        const double share = now < stroke->end ? (now - stroke->begin) / (stroke->end - stroke->begin) : 1;
        child.Move(glm::mix(stroke->from, stroke->to, float(share)), number);
        if (share < 1) continue;
        if (stroke->legs.empty()) {
            child.Lift(number);
            stroke.reset();
        } else {
            BeginNextLeg(*stroke);
        }
    }
}

void Romp::BeginNextLeg(Stroke& stroke) {
    // Copied, since the next line removes the element. Rest and LongRest match none of the targets
    // below, so `to` stays equal to `from` and the finger keeps still.
    const Leg leg = stroke.legs.front();
    stroke.legs.erase(stroke.legs.begin());
    stroke.from = stroke.to;
    if (leg == Leg::Somewhere) stroke.to = Somewhere();
    if (leg == Leg::Edge) stroke.to.x = chance.Chance(0.5f) ? 0 : Screen::Size().x - 1;
    // Without an uncovered object in the room, the finger stays where it is for this leg.
    if (leg == Leg::ThingOfRoom) stroke.to = SomethingToTouch(false).value_or(stroke.to);
    stroke.begin = child.SecondsPlayed();
    stroke.end = stroke.begin + chance.Float(0.15f, leg == Leg::LongRest ? 5 : 0.8f);
}

void Romp::LetGo() {
    // Lifts only fingers that are down, wherever they are, and discards their remaining legs.
    for (size_t i = 0; i < fingers.size(); i++)
        if (std::exchange(fingers[i], std::nullopt)) child.Lift(int(i) + 1);
    child.NextFrame();
}

// --- Where to touch

Vector2 Romp::Somewhere() {
    const auto aimed = chance.Chance(0.5f) ? SomethingToTouch(true) : std::nullopt;
    return aimed ? *aimed : Anywhere();
}

// Any pixel of the screen. The pixels at its very edge are chosen more often than others.
Vector2 Romp::Anywhere() {
    // Values outside 0 to 1 are clamped to the edge: about 3.7% of the pixels (0.04 / 1.08) land
    // on the left edge and as many on the right. At the top and bottom it is about 1.9% each.
    const float x = chance.Float(-0.04f, 1.04f), y = chance.Float(-0.02f, 1.02f);
    return glm::clamp(Vector2(x, y), 0.f, 1.f) * (Screen::Size() - 1.f);
}

// The position of a random object that handles touches and isn't covered. Buttons are only chosen if `buttonsToo` is
// set.
std::optional<Vector2> Romp::SomethingToTouch(bool buttonsToo) {
    std::vector<std::pair<const SceneObject*, Vector2>> things;
    for (const Graphic* graphic : Scene::FindAll<Graphic>())
        if (const auto pixel = buttonsToo && Reacts(*graphic) ? Aim::At(*graphic->Object()) : std::nullopt)
            things.emplace_back(graphic->Object(), *pixel);
    if (const Camera* camera = Camera::Main())
        for (const TouchShape* shape : TouchShape::Running()) {
            const Vector2 middle = (shape->Bounds().Min() + shape->Bounds().Max()) / 2.f;
            if (camera->Sight().Contains(middle))
                things.emplace_back(nullptr, Vector2(camera->ToScreen(Vector3(middle, 0))));
        }
    // Whether something is covered is only checked once it is drawn. Covered things stay in the
    // list, so ten tries may fail even if a free one exists.
    for (int tries = 0; tries < 10 && !things.empty(); tries++) {
        const auto [button, pixel] = OneOf(things, chance);
        const std::vector<SceneObject*> above = Pointers::ObjectsAt(pixel);
        // A button must have the front object at the pixel under it. A shape in the room, stored
        // with a null object, needs a pixel with no interface object at all.
        if (button ? !above.empty() && above.front()->IsUnder(button) : above.empty()) return pixel;
    }
    return std::nullopt;
}

// --- Input without touches

void Romp::Stare() {
    // Fingers that are already down keep moving meanwhile, since NextFrame still calls
    // MoveFingers.
    nextDeed += chance.Float(2, 12);
}

void Romp::Type() {
    if (Typing::IsOn()) Typing::Text(OneOf(TYPED, chance));
    // The upper bound is left out, so Escape itself is never chosen.
    if (Typing::IsOn()) Typing::Key(TypingKey(chance.Int(0, int(TypingKey::Escape))));
}

void Romp::Back() {
    child.Back();
}

void Romp::Resize() {
    const glm::ivec2 size = OneOf(SIZES, chance);
    // Strokes under way keep targets in pixels of the old size, so a finger may move beyond a
    // smaller window.
    Screen::SetSize(size.x, size.y);
}

void Romp::Minimise() {
    App::SetMinimised(true);
    child.NextFrame();
    // Lets the game find another time when it comes back, as after a long break.
    if (chance.Chance(0.5f)) SetClock();
    App::SetMinimised(false);
}

void Romp::LoseFocus() {
    App::SetFocused(false);
    child.Wait(chance.Float(0, 1));
    App::SetFocused(true);
}

void Romp::SetClock() {
    const double step = OneOf(CLOCK_STEPS, chance);
    // Round stores the game's time after each frame and starts the next run with it, so a jump
    // outlasts a restart.
    Clock::SetNow(Clock::UtcNow() + (chance.Chance(0.7f) ? step : -step));
}

}  // namespace Toddler
