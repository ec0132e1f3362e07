/*
 * Turns the lines of a script into a list of actions and plays them frame by frame. ReadLines
 * splits a line with Words, and ReadStep finds the function for its first word in STEPS. That
 * function reads its words at once but returns an action that runs later, so a mistake in the
 * syntax is found before any step runs. Advance calls the current action until it returns true.
 * Actions and script share one Memory, through a shared pointer that the actions hold too. Errors
 * thrown on the way get the script's name and line number in Fail.
 */
#include "engine/app/Script.h"

#include <charconv>
#include <chrono>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <map>
#include <memory>
#include <sstream>

#include "engine/app/Aim.h"
#include "engine/app/App.h"
#include "engine/app/ShapeView.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/system/Preferences.h"
#include "engine/system/Random.h"
#include "engine/system/Setting.h"
#include "engine/ui/Touches.h"
#include "engine/ui/Typing.h"

// State that the steps of one script share.
struct Script::Memory {
    // The last place of each finger, by its number. Press and Move keep it up to date, because a
    // lift needs a place but its line doesn't give one.
    std::map<int64_t, Vector2> fingers;
    std::vector<std::string> allowed;
    // Filled while the script is read, because Prepare needs the values before the steps run.
    // `allowed` grows only when its steps run.
    std::vector<std::pair<std::string, std::string>> given;
    std::map<std::string, double> noted;
    int includes = 0;
    // In seconds of real time, counted from `begin`. That is set when the script is read, so the
    // time before the first step counts too.
    double limit = 300;
    std::chrono::steady_clock::time_point begin = std::chrono::steady_clock::now();
};

namespace {

using Action = Script::Action;
using Memory = Script::Memory;

// Splits a line into words and reads them one after the other.
class Words {
public:
    Words(const std::string& line, std::shared_ptr<Memory> memory) : memory(std::move(memory)) {
        std::istringstream stream(line);
        // A `#` starts a comment only where a word would begin: `a#b` is one word, and so is a
        // quoted "#1". At the end of the line, reading the next word fails and ends the loop.
        for (std::string word; (stream >> std::ws) && stream.peek() != '#' && (stream >> std::quoted(word));)
            words.push_back(word);
    }

    bool AreOver() const { return next == words.size(); }
    std::string Text(const char* what) {
        if (AreOver()) throw std::runtime_error(std::string("expected ") + what);
        return words[next++];
    }
    double Number(const char* what) {
        const std::string word = Text(what);
        const auto number = AsNumber(word);
        if (!number) throw std::runtime_error(std::string("expected ") + what + ", found \"" + word + "\"");
        return *number;
    }
    bool Take(std::string_view word) {
        if (AreOver() || words[next] != word) return false;
        next++;
        return true;
    }
    bool IsNumberNext() const { return !AreOver() && AsNumber(words[next]); }

    std::shared_ptr<Memory> memory;
    // Belongs to this line alone, since each line gets its own Words. `finger 2` changes it before
    // the rest of the line is read.
    int64_t finger = 1;

private:
    static std::optional<double> AsNumber(std::string_view word) {
        double number;
        // The whole word must be a number: "1.5" is one, but "1.5s" isn't, because reading stops
        // before the "s".
        const auto [end, error] = std::from_chars(word.begin(), word.end(), number);
        return error == std::errc() && end == word.end() ? std::optional(number) : std::nullopt;
    }

    std::vector<std::string> words;
    size_t next = 0;
};

// Where to touch: a pixel, or an object that must be visible when it is touched.
class Target {
public:
    explicit Target(Words& words) {
        // The first word decides: `tap 640 360` is a pixel, while `tap 3rd` looks for an object,
        // as "3rd" isn't a number as a whole.
        if (words.IsNumberNext()) {
            pixel.x = float(words.Number("a pixel"));
            pixel.y = float(words.Number("a pixel from below"));
        } else {
            object = words.Text("an object or a pixel");
        }
    }

    // Looks the object up by name on each call instead of keeping a pointer, so it may appear,
    // move or be destroyed between reading the line and touching it.
    Vector2 Place() const {
        if (object.empty()) return pixel;
        const SceneObject* found = Aim::Find(object);
        if (!found) throw std::runtime_error("there is no " + object);
        const auto place = Aim::At(*found);
        if (!place) throw std::runtime_error(object + " is not on the screen");
        return *place;
    }

    // The path of the object; empty for a pixel.
    std::string Path() const { return object.empty() ? "" : Aim::Find(object)->Path(); }

    // Throws if the finger's new touch has reached other objects, but neither the target, which had this path, nor a
    // parent or child of it. Some games read `Touches` themselves, so a touch that no object takes is no error.
    void CheckTouch(int64_t finger, const std::string& path) const {
        for (const Touch& touch : Touches::All()) {
            // Only a touch in its first frame can be checked, because ShapeView clears its list of
            // takers for each new frame. A pixel has no object to compare with.
            if (object.empty() || touch.finger != finger || touch.phase != TouchPhase::Began) continue;
            const auto takers = ShapeView::TakersOf(touch);
            const auto isTarget = [&](const std::string& taker) {
                // The added slashes make whole names match. With the path Menu/Play, the takers
                // Menu and Menu/Play/Icon are accepted, but Menu/Playground isn't.
                return (taker + "/").starts_with(path + "/") || (path + "/").starts_with(taker + "/");
            };
            if (!takers.empty() && std::ranges::none_of(takers, isTarget))
                throw std::runtime_error("tap " + object + " reached " + takers.back());
        }
    }

private:
    std::string object;
    Vector2 pixel{0};
};

// --- Fingers

void Press(Memory& memory, int64_t finger, Vector2 place) {
    Touches::Press(finger, memory.fingers[finger] = place);
}
void Move(Memory& memory, int64_t finger, Vector2 place) {
    Touches::Move(finger, memory.fingers[finger] = place);
}
void Lift(Memory& memory, int64_t finger) {
    Touches::Lift(finger, memory.fingers[finger]);
}

Action PressStep(Words& words) {
    return [target = Target(words), finger = words.finger, memory = words.memory](double) {
        Press(*memory, finger, target.Place());
        return true;
    };
}

Action MoveStep(Words& words) {
    return [target = Target(words), finger = words.finger, memory = words.memory](double) {
        Move(*memory, finger, target.Place());
        return true;
    };
}

Action LiftStep(Words& words) {
    return [finger = words.finger, memory = words.memory](double) {
        Lift(*memory, finger);
        return true;
    };
}

// How long a finger stays down when it taps, in seconds.
constexpr double TAP = 0.08;

Action TapStep(Words& words) {
    // The first call presses, the calls after it check who took the touch, and the first one at
    // 0.08 seconds or later lifts. At 60 frames per second that is the call after five frames, at
    // 0.083. The path is stored when the finger goes down, because the tap itself may destroy the
    // object.
    return [target = Target(words), finger = words.finger, memory = words.memory,
            path = std::string()](double time) mutable {
        if (time == 0) {
            Press(*memory, finger, target.Place());
            path = target.Path();
        } else {
            target.CheckTouch(finger, path);
        }
        if (time < TAP) return false;
        Lift(*memory, finger);
        return true;
    };
}

Action DragStep(Words& words) {
    const Target from(words);
    if (!words.Take("to")) throw std::runtime_error("expected \"to\" and where to drag it");
    const Target to(words);
    const double duration = words.Take("in") ? words.Number("seconds") : 0.5;
    // The start is fixed when the finger goes down, but the end is looked up in each frame, so the
    // finger follows a target that moves. From x 100 to x 300 in 1 second, it is at 150 after 0.25
    // seconds. The share stops at 1, so the last move ends exactly on the target before the finger
    // is lifted.
    return [=, finger = words.finger, memory = words.memory, start = Vector2(0)](double time) mutable {
        if (time == 0) {
            start = from.Place();
            Press(*memory, finger, start);
            return false;
        }
        const float share = float(std::min(1.0, time / duration));
        Move(*memory, finger, glm::mix(start, to.Place(), share));
        if (share < 1) return false;
        Lift(*memory, finger);
        return true;
    };
}

// Declared early because of a circle: STEPS contains this function, which calls ReadStep, which
// searches STEPS.
Action FingerStep(Words& words);

// --- Waiting

Action WaitStep(Words& words) {
    return [duration = words.Number("seconds")](double time) { return time >= duration; };
}

struct Condition {
    std::string failure;
    std::function<bool()> isMet;
};

double SavedNumber(const std::string& key) {
    return std::atof(Preferences::GetText(key).c_str());
}

Condition HasChanged(const std::string& key, const std::string& how, std::shared_ptr<Memory> memory) {
    // Checked while the script is read. This works because NoteStep adds its key at that time too,
    // so the `note` line has to come first.
    if (!memory->noted.contains(key)) throw std::runtime_error("expected \"note " + key + "\" before this");
    return {key + " has not " + how, [=] {
                const double change = SavedNumber(key) - memory->noted[key];
                return how == "risen" ? change > 0 : change < 0;
            }};
}

Condition ReadCondition(Words& words) {
    const std::string kind = words.Text("scene, shown, gone or saved");
    const std::string name = words.Text("a name");
    // Copies the name, because the conditions run long after this function has returned. An object
    // that doesn't exist counts as not shown, so `gone` is met both by a hidden object and by a
    // destroyed one.
    const auto isShown = [name] {
        const SceneObject* object = Aim::Find(name);
        return object && object->IsShown();
    };
    if (kind == "scene") return {"the scene is not " + name, [=] { return Scene::ActiveName() == name; }};
    if (kind == "shown") return {name + " is not shown", isShown};
    if (kind == "gone") return {name + " is still there", [=] { return !isShown(); }};
    if (kind == "risen" || kind == "fallen") return HasChanged(name, kind, words.memory);
    if (kind != "saved") throw std::runtime_error("expected scene, shown, gone or saved, found \"" + kind + "\"");
    const std::string value = words.Text("a value");
    // Compares texts, not numbers: a saved "100" doesn't match "100.0".
    return {name + " is not saved as " + value, [=] { return Preferences::GetText(name) == value; }};
}

Action UntilStep(Words& words) {
    const Condition condition = ReadCondition(words);
    const double limit = words.Take("within") ? words.Number("seconds") : 30;
    return [=](double time) {
        // Tested before the limit, so a condition that is met just as the time runs out still
        // counts. If it is met from the start, the step takes no frame at all.
        if (condition.isMet()) return true;
        if (time >= limit) throw std::runtime_error(condition.failure);
        return false;
    };
}

// --- Window, links and keyboard

template <class F>
Action Once(F call) {
    // The action is done after one call, so several such steps in a row run within the same frame.
    return [=](double) {
        call();
        return true;
    };
}

Action SizeStep(Words& words) {
    const std::string size = words.Text("a size such as 1024x768");
    int width, height, end = 0;
    // `%n` stores how many characters were read and isn't counted in the result. For "1024x768px"
    // it gives 8 of 10 characters, so the text is refused despite its two numbers.
    if (std::sscanf(size.c_str(), "%dx%d%n", &width, &height, &end) != 2 || end != int(size.size()))
        throw std::runtime_error("expected a size such as 1024x768, found \"" + size + "\"");
    return Once([=] { Screen::SetSize(width, height); });
}

Action LinkStep(Words& words) {
    return Once([link = words.Text("a link")] { App::OpenLink(link); });
}

Action TypeStep(Words& words) {
    return Once([text = words.Text("a text")] {
        // Can be checked only when the step runs, since the focus depends on the game by then.
        if (!Typing::IsOn()) throw std::runtime_error("no text field has the focus");
        Typing::Text(text);
    });
}

Action KeyStep(Words& words) {
    const std::string name = words.Text("a key");
    const auto key = ValueOf<TypingKey>(name);
    if (!key) throw std::runtime_error("there is no key \"" + name + "\"");
    return Once([=] { Typing::Key(*key); });
}

// --- Saved values, screenshots and settings

Action GivenStep(Words& words) {
    // Read in a statement of its own, because C++ doesn't fix the order in which a call's
    // arguments are evaluated, and key and value could be swapped.
    std::string key = words.Text("a key");
    words.memory->given.emplace_back(std::move(key), words.Text("a value"));
    return Once([] {});
}

Action NoteStep(Words& words) {
    const std::string key = words.Text("a key");
    // Only marks the key as noted, for the check in HasChanged. The real value replaces the 0 when
    // the step runs.
    words.memory->noted[key] = 0;
    return Once([=, memory = words.memory] { memory->noted[key] = SavedNumber(key); });
}

// Saves the screenshot at the end of the frame, when everything has been drawn.
Sequence SaveAtEndOfFrame(std::string file, std::shared_ptr<std::optional<bool>> saved) {
    co_await EndOfFrame();
    *saved = Drawing::SavePicture(file);
}

Action PictureStep(Words& words) {
    // Relative to the working folder, whereas `include` starts from the folder of the script.
    const std::string file = std::filesystem::absolute(words.Text("a file"));
    // `saved` has three states: empty while the frame isn't finished, then true or false. An empty
    // optional doesn't equal false, so waiting isn't taken for a failure. It is shared because the
    // task writes it after this call has returned.
    return [=, saved = std::make_shared<std::optional<bool>>()](double time) {
        if (time == 0) StartTask(SaveAtEndOfFrame(file, saved));
        if (*saved == false) throw std::runtime_error("the screenshot can't be saved as " + file);
        if (*saved) std::cout << "Picture: " << file << std::endl;
        return saved->has_value();
    };
}

Action AllowStep(Words& words) {
    return Once(
        [memory = words.memory, text = words.Text("a part of the message")] { memory->allowed.push_back(text); });
}

Action LimitStep(Words& words) {
    return Once([memory = words.memory, limit = words.Number("seconds")] { memory->limit = limit; });
}

Action SeedStep(Words& words) {
    // The seed passes through a double, so whole numbers are exact up to 2 to the power of 53, and
    // a fraction is cut off.
    return Once([seed = uint64_t(words.Number("a seed"))] { Random::Shared() = Random(seed); });
}

Action SetStep(Words& words) {
    const std::string name = words.Text("a setting"), value = words.Text("a value");
    return Once([=] {
        if (const std::string problem = SettingBase::Set(name, value); !problem.empty())
            throw std::runtime_error(problem);
    });
}

// The first word of a line selects the function that reads the rest. `back` acts as Escape while a
// text is being typed. `kill` uses `_Exit`, which runs no destructors or exit handlers.
const std::map<std::string, Action (*)(Words&), std::less<>> STEPS = {
    {"allow", AllowStep},
    {"back", [](Words&) { return Once([] { Typing::IsOn() ? Typing::Key(TypingKey::Escape) : App::PressBack(); }); }},
    {"developer", [](Words&) { return Once([] { App::Start(App::LaunchLink(), true); }); }},
    {"drag", DragStep},
    {"finger", FingerStep},
    {"focus", [](Words&) { return Once([] { App::SetFocused(true); }); }},
    {"given", GivenStep},
    {"key", KeyStep},
    {"kill", [](Words&) { return Once([] { std::_Exit(0); }); }},
    {"lift", LiftStep},
    {"limit", LimitStep},
    {"link", LinkStep},
    {"minimise", [](Words&) { return Once([] { App::SetMinimised(true); }); }},
    {"move", MoveStep},
    {"note", NoteStep},
    {"picture", PictureStep},
    {"press", PressStep},
    {"quit", [](Words&) { return Once(App::Quit); }},
    {"restore", [](Words&) { return Once([] { App::SetMinimised(false); }); }},
    {"seed", SeedStep},
    {"set", SetStep},
    {"size", SizeStep},
    {"tap", TapStep},
    {"type", TypeStep},
    {"unfocus", [](Words&) { return Once([] { App::SetFocused(false); }); }},
    {"until", UntilStep},
    {"wait", WaitStep},
};

Action ReadStep(Words& words) {
    const std::string name = words.Text("a step");
    const auto step = STEPS.find(name);
    if (step == STEPS.end()) throw std::runtime_error("there is no step \"" + name + "\"");
    return step->second(words);
}

Action FingerStep(Words& words) {
    words.finger = int64_t(words.Number("the number of a finger"));
    return ReadStep(words);
}

}  // namespace

static std::optional<std::string> TextOf(const std::filesystem::path& file) {
    std::ifstream stream(file);
    if (!stream) return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(stream), {});
}

Script::Script(const std::string& text, std::string name) : name(std::move(name)), memory(std::make_shared<Memory>()) {
    // Uses the member, because the parameter of the same name has been moved from. Memory must
    // exist by now, as each line's Words receives it.
    ReadLines(text, this->name);
}

// `includedAt` is the line that includes this file, or 0. Error messages about an included file mention that line.
void Script::ReadLines(const std::string& text, const std::filesystem::path& file, int includedAt) {
    std::istringstream stream(text);
    int count = 0;
    for (std::string line; std::getline(stream, line);) {
        // Lines of an included file all get the number of the outermost `include`, because Fail
        // names the outermost script. `count` also counts empty lines and comments, so it matches
        // the line in an editor.
        const int number = includedAt ? includedAt : ++count;
        Words words(line, memory);
        if (words.AreOver()) continue;
        try {
            if (words.Take("include")) {
                const auto other = file.parent_path() / words.Text("a file");
                const auto lines = TextOf(other);
                if (!lines) throw std::runtime_error("there is no file " + other.string());
                // Counts all includes of the script, not their depth. The 101st fails, which ends
                // a circle of files.
                if (++memory->includes > 100) throw std::runtime_error("files include each other");
                ReadLines(*lines, other, number);
            } else {
                steps.push_back({number, ReadStep(words)});
            }
            // Catches words that no step has read, such as the 2 in `wait 1 2`.
            if (!words.AreOver()) throw std::runtime_error("unexpected \"" + words.Text("") + "\"");
        } catch (const ScriptError&) {
            // An error from an included file already has its name and line. This handler must come
            // first, because ScriptError is a runtime error too and would get them twice.
            throw;
        } catch (const std::runtime_error& problem) {
            Fail(number, problem.what());
        }
    }
}

Script Script::Read(const std::filesystem::path& file) {
    const auto text = TextOf(file);
    if (!text) throw ScriptError(file.string() + ": there is no such file");
    return Script(*text, file.string());
}

// Saves the values of the script's `given` lines, such as `given Coins 100`. The game ignores them if it already has
// saved files, so run such a script with a new data folder.
void Script::Prepare() const {
    if (!memory) return;
    for (const auto& [key, value] : memory->given) Preferences::SetText(key, value);
}

void Script::Fail(int line, const std::string& problem) const {
    throw ScriptError(name + ":" + std::to_string(line) + ": " + problem);
}

void Script::Advance(double seconds) {
    if (!memory) return;
    time += seconds;
    while (!IsOver()) {
        try {
            // An unfinished action ends the work for this frame. Finished ones let the loop go on
            // to the next step at once.
            if (!steps[next].action(time)) return;
        } catch (const std::runtime_error& problem) {
            Fail(steps[next].line, problem.what());
        }
        next++;
        // The next step starts at 0, by which tap, drag and picture recognise their first call.
        // Time beyond the end of a step isn't carried over.
        time = 0;
    }
}

void Script::Check(const std::vector<std::string>& errors) const {
    if (!memory) return;
    // After the last step `next` is one past the end, so the last step's line is used. The test
    // for an empty list comes first, because its size minus 1 would wrap around to a huge number.
    const int line = steps.empty() ? 0 : steps[std::min(next, steps.size() - 1)].line;
    for (const std::string& error : errors) {
        const auto isAllowed = [&](const std::string& text) { return error.find(text) != error.npos; };
        // A part of the message is enough. An `allow` step helps only from when it has run, so it
        // must be played before the error is checked.
        if (std::ranges::none_of(memory->allowed, isAllowed)) Fail(line, "an error was logged: " + error);
    }
    const std::chrono::duration<double> elapsed = std::chrono::steady_clock::now() - memory->begin;
    if (elapsed.count() > memory->limit) Fail(line, "the visit takes too long");
}
