/*
 * Turns the words of the command line into an `Options`. `Read` takes a word without a leading
 * dash as the link and looks up the others in two tables: switches stand alone, while the other
 * options consume the next word. The tables' functions convert that word with the helpers above
 * them, which throw `BadOption` if it doesn't fit, and `Read` puts the option and its value in
 * front of the message.
 */
#include "engine/app/Options.h"

#include <algorithm>
#include <charconv>
#include <functional>
#include <map>

#include "engine/system/Culture.h"
#include "engine/system/Setting.h"

// The whole text must be the number: "12a" stops at the "a" and gives nothing, as do an empty
// text, a leading space or plus, and a number too large for `T`.
template <class T>
static std::optional<T> Number(std::string_view text) {
    T number{};
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    if (error != std::errc() || end != text.end()) return {};
    return number;
}

static glm::ivec2 Size(const std::string& text) {
    const size_t cross = text.find('x');
    const auto width = Number<int>(text.substr(0, cross));
    // Without an "x" the height is empty and so invalid. "1280x720x2" fails too, because "720x2"
    // is not a number.
    const auto height = Number<int>(cross == text.npos ? "" : text.substr(cross + 1));
    if (!width || !height || *width < 64 || *height < 64 || *width > 8192 || *height > 8192)
        throw BadOption("expected a size such as 1280x720");
    return {*width, *height};
}

// Reads "2024-12-24" or "2024-12-24T18:30:00" as UTC.
static DateTime Date(const std::string& text) {
    std::tm time{};
    for (const char* form : {"%Y-%m-%d", "%Y-%m-%dT%H:%M:%S"}) {
        // `strptime` returns the first character it didn't read, or null if the text doesn't fit.
        // For "2024-12-24T18:30:00" the first form stops at the "T", so the second one is tried. A
        // date alone means midnight, as `time` starts out zeroed.
        const char* end = strptime(text.c_str(), form, &time);
        if (end && !*end) return DateTime::FromUnix(double(timegm(&time)));
    }
    throw BadOption("expected a date such as 2024-12-24 or 2024-12-24T18:30:00");
}

static uint64_t Seed(const std::string& text) {
    const auto seed = Number<uint64_t>(text);
    if (!seed) throw BadOption("expected a whole number");
    return *seed;
}

static std::string Language(std::string text) {
    std::ranges::replace(text, '_', '-');
    if (!Culture::Exists(text)) throw BadOption("expected a language such as en-US");
    return text;
}

static std::pair<std::string, std::string> SettingOf(const std::string& text) {
    const size_t equals = text.find('=');
    if (equals == text.npos) throw BadOption("expected <name>=<value>");
    std::pair setting{text.substr(0, equals), text.substr(equals + 1)};
    // The setting is changed here, while the options are still being read; a text in return says
    // why it was refused. Only the first "=" separates, so "a=b=c" sets "a" to "b=c".
    const std::string complaint = SettingBase::Set(setting.first, setting.second);
    if (!complaint.empty()) throw BadOption(complaint);
    return setting;
}

static const std::map<std::string, std::function<void(Options&)>, std::less<>> SWITCHES = {
    {"--headless", [](Options& o) { o.headless = true; }},
    {"--offline", [](Options& o) { o.offline = true; }},
    {"--developer", [](Options& o) { o.developer = true; }},
};

static const std::map<std::string, std::function<void(Options&, const std::string&)>, std::less<>> VALUES = {
    {"--data", [](Options& o, const std::string& text) { o.data = std::filesystem::absolute(text); }},
    {"--script", [](Options& o, const std::string& text) { o.script = text; }},
    {"--size", [](Options& o, const std::string& text) { o.size = Size(text); }},
    {"--scene", [](Options& o, const std::string& text) { o.scene = text; }},
    {"--seed", [](Options& o, const std::string& text) { o.seed = Seed(text); }},
    {"--date", [](Options& o, const std::string& text) { o.date = Date(text); }},
    {"--language", [](Options& o, const std::string& text) { o.language = Language(text); }},
    {"--set", [](Options& o, const std::string& text) { o.settings.push_back(SettingOf(text)); }},
};

static std::string Known() {
    std::string known = "There are:";
    for (const auto& [name, read] : SWITCHES) known += " " + name;
    for (const auto& [name, read] : VALUES) known += " " + name;
    return known;
}

static void ReadLink(Options& options, std::string_view word) {
    if (!options.link.empty()) throw BadOption("Only one link can be opened at a time.");
    // `Instance::TakeLinks` drops longer messages without an answer, so a longer link could not be
    // handed to a running game.
    if (word.size() > Options::LONGEST_LINK) throw BadOption("The link is longer than 4 KB.");
    options.link = word;
}

Options Options::Read(std::span<const char* const> words) {
    Options options;
    for (size_t i = 0; i < words.size(); i++) {
        const std::string_view word = words[i];
        if (!word.starts_with('-')) {
            ReadLink(options, word);
            continue;
        }
        if (const auto found = SWITCHES.find(word); found != SWITCHES.end()) {
            found->second(options);
            continue;
        }
        const auto found = VALUES.find(word);
        if (found == VALUES.end()) throw BadOption("Unknown option " + std::string(word) + ". " + Known());
        // An empty value counts as missing. A value may begin with a dash: in "--scene --offline",
        // the second word is the scene's name.
        if (i + 1 == words.size() || !*words[i + 1]) throw BadOption(std::string(word) + " needs a value.");
        try {
            // `i` moves on to the value before the call, so the handler below can name it, as in
            // "--size 10x10: expected a size such as 1280x720".
            found->second(options, words[++i]);
        } catch (const BadOption& problem) {
            throw BadOption(std::string(word) + " " + words[i] + ": " + problem.what());
        }
    }
    return options;
}
