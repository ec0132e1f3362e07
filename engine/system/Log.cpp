/*
 * Turns a logged message into a `LogLine`, prints it at once and queues it for the listeners. The
 * calling thread does the printing under the lock of `state`, which also guards the scene name,
 * the queue and the file. `TellListeners` later takes the queue and passes it on without the lock,
 * so listeners may log themselves.
 */
#include "engine/system/Log.h"

#include <cstdio>
#include <filesystem>
#include <map>
#include <mutex>
#include <set>
#include <vector>

#include "engine/system/CallStack.h"
#include "engine/system/Clock.h"
#include "engine/system/LogTerminal.h"
#include "engine/system/Names.h"
#include "engine/system/PerRun.h"

namespace {
struct LogBook {
    std::mutex lock;
    std::string scene;
    std::vector<LogLine> untold;
    std::set<std::string, std::less<>> saidOnce;
    std::map<int, std::function<void(const LogLine&)>> listeners;  // used only on the main thread
    int lastListener = 0;
    std::FILE* file = nullptr;

    // A mutex can't be moved, so `PerRun` destroys the old book before it makes the new one, and
    // the file is closed once.
    ~LogBook() {
        if (file) std::fclose(file);
    }
};
PerRun<LogBook> state;

// Leaves out the file's folders, since their names may contain a person's name.
std::string Describe(const Log::Place& place) {
    const std::string_view path = place.file_name();
    return std::string(path.substr(path.rfind('/') + 1)) + ":" + std::to_string(place.line()) + "\n";
}

std::string Calls() {
    std::string text;
    for (const Call& call : CallStack())
        if (call.owner != "Log") text += "  " + call.Name() + "\n";
    return text;
}

// Replaces control characters, which could move the terminal's cursor or change its colours, and indents all lines but
// the first. A text from outside, such as a link, can then not look like another line of the log.
std::string Harmless(std::string_view text) {
    std::string clean;
    for (size_t i = 0; i < text.size(); i++) {
        // Unsigned bytes, since a UTF-8 byte such as 0xC3 could be negative as a `char` and count
        // as a control character below.
        const uint8_t byte = uint8_t(text[i]), next = i + 1 < text.size() ? uint8_t(text[i + 1]) : 0;
        if (byte == '\n') {
            clean += "\n    ";
        } else if (byte == 0xC2 && next >= 0x80 && next < 0xA0) {  // the control characters U+0080 to U+009F
            clean += '?';
            // Skips the second byte: C2 9B becomes one '?'.
            i++;
        } else {
            clean += (byte < ' ' && byte != '\t') || byte == 0x7F ? '?' : text[i];
        }
    }
    return clean;
}

void Print(std::FILE* file, const LogLine& line) {
    std::string text = line.time.Format("HH:mm:ss.fff ") + std::string(NameOf(line.kind)) + ": ";
    for (const std::string* about : {&line.tag, &line.object})
        if (!about->empty()) text += *about + ": ";
    std::fputs((Harmless(text + line.text) + "\n").c_str(), file);
    std::fflush(file);
}
}  // namespace

void Log::Info(std::string_view text, std::string_view tag, std::string_view object, Place place) {
    Write(LogKind::Log, text, tag, object, place);
}
void Log::Warning(std::string_view text, std::string_view tag, std::string_view object, Place place) {
    Write(LogKind::Warning, text, tag, object, place);
}
void Log::Error(std::string_view text, std::string_view tag, std::string_view object, Place place) {
    Write(LogKind::Error, text, tag, object, place);
}
void Log::Exception(std::string_view text, std::string_view tag, std::string_view object, Place place) {
    Write(LogKind::Exception, text, tag, object, place);
}

void Log::Write(LogKind kind, std::string_view text, std::string_view tag, std::string_view object, Place place) {
    LogLine line{kind, std::string(text), std::string(tag), std::string(object), "", Clock::Now(), Describe(place)};
    // Collected before the lock is taken, so that other threads don't wait for it.
    if (kind == LogKind::Error || kind == LogKind::Exception) line.place += Calls();
    std::scoped_lock hold(state->lock);
    line.scene = state->scene;
    if (LogTerminal::Shows(kind)) Print(stderr, line);
    if (state->file) Print(state->file, line);
    state->untold.push_back(std::move(line));
}

void Log::ErrorOnce(std::string_view text, Place place) {
    {
        // The lock must be released before `Error`, which takes it again in `Write`; a
        // `std::mutex` locked twice by one thread would deadlock.
        std::scoped_lock hold(state->lock);
        if (!state->saidOnce.emplace(text).second) return;
    }
    Error(text, "", "", place);
}

int Log::Listen(std::function<void(const LogLine&)> listener) {
    state->listeners.emplace(++state->lastListener, std::move(listener));
    return state->lastListener;
}

void Log::StopListening(int number) {
    state->listeners.erase(number);
}

void Log::TellListeners() {
    std::vector<LogLine> lines;
    {
        std::scoped_lock hold(state->lock);
        lines.swap(state->untold);
    }
    // A copy, because a listener may call `Listen` or `StopListening` during the loop. New ones
    // start with the next call; removed ones are skipped by the check below.
    const auto listeners = state->listeners;
    for (const LogLine& line : lines) {
        for (const auto& [number, listener] : listeners) {
            if (!state->listeners.contains(number)) continue;
            try {
                listener(line);
            } catch (const std::exception& failure) {
                // Queued for the next call, so a failing listener can't make this loop endless,
                // and the others still get the line.
                Exception(failure.what());
            }
        }
    }
}

void Log::SetScene(std::string_view name) {
    std::scoped_lock hold(state->lock);
    state->scene = name;
}

void Log::SetFile(const std::string& file) {
    const std::filesystem::path path = file;
    std::error_code ignored;
    std::filesystem::create_directories(path.parent_path(), ignored);
    // For example, "logs/game.txt" becomes "logs/game-before.txt". On the first start there is
    // nothing to rename, and that error is ignored.
    std::filesystem::rename(path, path.parent_path() / (path.stem().string() + "-before" + path.extension().string()),
                            ignored);
    std::scoped_lock hold(state->lock);
    if (state->file) std::fclose(state->file);
    // The "e" keeps programs started by the game from inheriting the file. If opening fails,
    // `file` is null and `Write` skips it.
    state->file = std::fopen(file.c_str(), "we");
}
