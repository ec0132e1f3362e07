/*
 * Checks how command line words become `Options`, and which complaint a wrong word causes. `Read`
 * passes the words without a program name. `--set` doesn't end up in the returned options but
 * changes a global `Setting`, so this file declares one of its own, `weather`, and the first test
 * resets it.
 */
#include "engine/app/Options.h"

#include <gmock/gmock.h>

#include "engine/system/Setting.h"

enum class Weather { Fair, Snow };
static Setting<Weather> weather{"weather", Weather::Fair};

static Options Read(std::vector<const char*> words) {
    return Options::Read(words);
}

TEST(Options, AllOptionsAreRead) {
    const Options options = Read({"zumbles://room?pet=3",
                                  "--data",
                                  "/tmp/a b",
                                  "--headless",
                                  "--script",
                                  "visit.txt",
                                  "--size",
                                  "1024x768",
                                  "--scene",
                                  "Dance",
                                  "--seed",
                                  "7",
                                  "--date",
                                  "2024-12-24T18:30:00",
                                  "--language",
                                  "de_DE",
                                  "--offline",
                                  "--developer",
                                  "--set",
                                  "weather=Snow"});
    EXPECT_EQ(options.link, "zumbles://room?pet=3");
    EXPECT_EQ(options.data, "/tmp/a b");
    EXPECT_TRUE(options.headless && options.offline && options.developer);
    EXPECT_EQ(options.script, "visit.txt");
    EXPECT_EQ(options.size, glm::ivec2(1024, 768));
    EXPECT_EQ(options.scene, "Dance");
    EXPECT_EQ(options.seed, 7u);
    // The date is read as UTC: midnight of that day is 1734998400, and 18.5 hours add 66600
    // seconds.
    EXPECT_EQ(options.date->ToUnix(), 1735065000);
    // The underscore of "de_DE" has become a hyphen.
    EXPECT_EQ(options.language, "de-DE");
    EXPECT_EQ(weather, Weather::Snow);
    // Returns settings to their defaults, so that the snow doesn't reach later tests in this
    // process.
    PerRunBase::ResetAll();
    EXPECT_EQ(weather, Weather::Fair);
}

TEST(Options, UnknownOptionsAndWrongValuesAreRefused) {
    // One character above the limit. The string has to outlive `CASES`, which stores a pointer to
    // its text.
    const std::string longLink(Options::LONGEST_LINK + 1, 'x');
    // Near misses are included on purpose: "0x0" has the form of a size but no area, "1280x720x3"
    // has one number too many, and "wether" is an unknown name while "Hail" is an unknown value.
    const struct {
        std::vector<const char*> words;
        const char* complaint;
    } CASES[] = {
        {{"--fast"}, "Unknown option --fast"},
        {{"-h"}, "Unknown option -h"},
        {{"--size"}, "--size needs a value"},
        {{"--size", "wide"}, "--size wide: expected a size"},
        {{"--size", "0x0"}, "expected a size"},
        {{"--size", "1280x720x3"}, "expected a size"},
        {{"--seed", "-1"}, "expected a whole number"},
        {{"--date", "tomorrow"}, "expected a date"},
        {{"--date", "2024-12-24T18"}, "expected a date"},
        {{"--language", "de DE"}, "expected a language"},
        {{"--language", "qwertz"}, "expected a language"},
        {{"--language", "-"}, "expected a language"},
        {{"--set", "weather"}, "expected <name>=<value>"},
        {{"--set", "weather=Hail"}, "\"Hail\" is no value of weather"},
        {{"--set", "wether=Snow"}, "no setting \"wether\""},
        {{"one", "two"}, "Only one link"},
        {{longLink.c_str()}, "longer than 4 KB"},
    };
    for (const auto& [words, complaint] : CASES) {
        try {
            Read(words);
            // Reached only if `Read` hasn't thrown. The other cases still run.
            ADD_FAILURE() << words.front() << " was accepted; expected: " << complaint;
        } catch (const BadOption& problem) {
            EXPECT_THAT(problem.what(), testing::HasSubstr(complaint));
        }
    }
}
