/*
 * Turns records into JSON text and back and compares both directions with exact texts and values.
 * One record has a field of each supported kind, and its filled-in instance must survive the round
 * trip unchanged. Reading is lenient about values and strict about syntax: a value that does not
 * fit leaves its field at the default, while broken, too deep or too large input throws JsonError.
 */
#include "engine/system/JsonText.h"

#include <gmock/gmock.h>

namespace {
// The gap in the numbers shows that the value itself is written, 3 for Singing, and not its
// position in the list.
enum class Hobby { None, Singing = 3 };

struct Gift {
    float x = 0;
    // The default is not zero, so a field that kept it can be told apart from one that was set to
    // nothing.
    uint8_t coins = 10;
    // Names the fields to be read and written. Their order here is the order in the text.
    RECORD(x, coins)
    bool operator==(const Gift&) const = default;
};

struct Everything {
    std::string name;
    int lives = -1;
    int64_t when = 0;
    double exact = 0;
    bool isAwake = true;
    Hobby hobby = Hobby::None;
    Vector3 position{};
    Color color;
    Gift gift;
    std::vector<Gift> gifts;
    std::map<std::string, int> counts;
    std::optional<std::string> friendName;
    RECORD(name, lives, when, exact, isAwake, hobby, position, color, gift, gifts, counts, friendName)
    bool operator==(const Everything&) const = default;
};

// Values at the edges: characters that need escaping, a number beyond 32 bits, a fraction small
// enough for an exponent and the largest value of a byte.
const Everything full{.name = "Zoë \"Z\"\n\\ \x01",
                      .lives = 3,
                      .when = 1LL << 60,
                      .exact = 10.583704,
                      .isAwake = false,
                      .hobby = Hobby::Singing,
                      .position = {0.1f, -7, 1e-9f},
                      .color = {1, 0.5f, 0, 1},
                      .gift = {-16.25f, 255},
                      .gifts = {{1, 2}, {3, 4}},
                      .counts = {{"a", 1}},
                      .friendName = "Al"};

TEST(JsonTextTest, StructHasTheExpectedJsonAndIsReadBackUnchanged) {
    const std::string text =
        R"({"name":"Zoë \"Z\"\n\\ \u0001","lives":3,"when":1152921504606846976,"exact":10.583704,"isAwake":false,)"
        R"("hobby":3,"position":{"x":0.1,"y":-7.0,"z":1E-09},"color":{"r":1.0,"g":0.5,"b":0.0,"a":1.0},)"
        R"("gift":{"x":-16.25,"coins":255},"gifts":[{"x":1.0,"coins":2},{"x":3.0,"coins":4}],"counts":{"a":1},)"
        R"("friendName":"Al"})";
    // Whole floats keep a ".0" and others get their short form, so 0.1f is written as 0.1 and not
    // with the digits of its rounding error.
    EXPECT_EQ(ToJson(full), text);
    EXPECT_EQ(FromJson<Everything>(text), full);
    EXPECT_EQ(ToJson(std::vector{Hobby::Singing, Hobby::None}), "[3,0]");
    EXPECT_EQ(ToJson(std::map<std::string, std::optional<int>>{{"none", {}}}), R"({"none":null})");
    EXPECT_EQ(ToJson(std::vector<int>()), "[]");
    EXPECT_EQ(ToJson(std::map<std::string, int>()), "{}");
    EXPECT_EQ(ToJson(std::vector<Gift>{{1, 2}}, JsonLayout::Indented),
              "[\n    {\n        \"x\": 1.0,\n        \"coins\": 2\n    }\n]");
}

TEST(JsonTextTest, InvalidValuesDoNotAffectOtherFields) {
    EXPECT_EQ(FromJson<Everything>("{}"), Everything());
    const auto read = FromJson<Everything>(R"({"lives": "many", "unknown": [1], "name": "Al", "isAwake": null,
        "gifts": [{"coins": 256}, 5, {"coins": 7}], "color": {"r": 0}, "position": [1, 2], "when": 1.5, "gift": null})");
    // Starts from the defaults, so only the fields that could be read are set below. The others,
    // such as lives with the text "many" or when with 1.5, must keep theirs.
    Everything expected;
    expected.name = "Al";
    // Unusable items still take their place in the list: 256 does not fit into a byte and 5 is no
    // record, so both become default gifts, and the third stays third.
    expected.gifts = {{}, {}, {0, 7}};
    expected.color.r = 0;
    // A vector may also be given as a list; the missing third number leaves z at 0.
    expected.position = {1, 2, 0};
    EXPECT_EQ(read, expected);
}

TEST(JsonTextTest, TooLargeOrTooDeepTextIsRefused) {
    // Reading this with one nested call for each bracket could overflow the stack. The quotes in
    // the comments placed before it must not pass for the start of a string that hides the
    // brackets.
    const std::string deep = std::string(100'000, '[') + std::string(100'000, ']');
    for (const std::string& text : {std::string("[1e999]"), deep, "/* \" */" + deep, "// \"\n" + deep})
        EXPECT_THROW(FromJson<Everything>(text), JsonError) << text.substr(0, 10);
    // Brackets within a string do not count as depth, and the escaped quote before them does not
    // end that string.
    EXPECT_EQ(FromJson<Everything>(R"({"name": "\")" + deep + "\"}").name, '"' + deep);
}

TEST(JsonTextTest, SyntaxErrorIsReportedWithItsPosition) {
    for (const std::string text : {"", "{\"name\":\"A", "{\"name\":\"A\"} x", "[1,]"}) {
        try {
            FromJson<Everything>(text);
            ADD_FAILURE() << text;
        } catch (const JsonError& error) {
            EXPECT_THAT(error.what(), testing::StartsWith("parse error at line 1, column "));
        }
    }
    // Text that was cut within a character must not make the whole file unreadable.
    EXPECT_EQ(FromJson<std::string>(ToJson(std::string("Zo\xC3"))), "Zo�");
    // This is not a number, which JSON cannot express, so null is written instead.
    EXPECT_EQ(ToJson(std::vector<double>{0.0 / 0.0}), "[null]");
}
}  // namespace
