// Records (C++ structs) as the parameters of a web address.
#include "engine/system/Parameters.h"

#include <gmock/gmock.h>

namespace {
// The gap lets a value that is sent as a number be told apart from its position in the list.
enum class Pet { Unicorn, Fairy = 4 };

struct Search {
    std::string text;
    std::string unused;
    int page = 0;
    float size = 0;
    bool isNew = false;
    Pet pet = Pet::Unicorn;
    std::vector<std::string> tags;
    std::vector<std::vector<int>> rows;
    DateTime since, until;
    RECORD(text, unused, page, size, isNew, pet, tags, rows, since, until)

    static std::vector<SentField<Search>> Sending() {
        // Exceptions for single fields; those not named here go under their own name and are left
        // out when empty, as "unused" is. "text" is sent as "q" even without a value, and "until"
        // only if it lies after "since".
        return {{.field = "text", .name = "q", .whenEmpty = true},
                {.field = "size", .format = "0.00"},
                {.field = "since", .format = "yyyy/MM/dd"},
                {.field = "until", .when = [](const Search& search) { return search.until > search.since; }}};
    }
};

TEST(ParametersTest, UrlQueryListsFieldsInTheOrderOfTheirDeclaration) {
    Search search;
    // Numbers, flags and enums are sent even at zero. Both dates start at the first day of year 1,
    // so "until" is not after "since" and is missing.
    EXPECT_EQ(Parameters::ToQuery(search), "q=&page=0&size=0.00&isNew=false&pet=0&since=0001%2F01%2F01");
    search.text = "Zoë & co";
    search.size = 1.5f;
    search.tags = {"a", "", "b"};
    search.rows = {{1, 2}, {}, {3}};
    search.until = *DateTime::Of(2024, 2, 29, 1, 2, 3, DateTime::Zone::Utc);
    // Lists repeat their name for each item and skip the empty tag, and nested lists are
    // flattened, so the rows give 1, 2 and 3. A date without a format is written in full, in UTC.
    EXPECT_EQ(Parameters::ToQuery(search),
              "q=Zo%C3%AB%20%26%20co&page=0&size=1.50&isNew=false&pet=0&tags=a&tags=b&rows=1&rows=2&rows=3&since=0001%"
              "2F01%2F01"
              "&until=2024-02-29T01%3A02%3A03.0000000Z");
}

TEST(ParametersTest, ParametersSetTheFieldsOfTheSameName) {
    Search search;
    search.page = 7;
    std::vector<std::string> complaints;
    // Reading goes by the names of the fields, so "text" is found although it is sent as "q".
    // Enums are accepted by name, and the empty item between two semicolons is kept.
    Parameters::Read(search,
                     {{"text", "5"},
                      {"size", "2.5"},
                      {"isNew", "True"},
                      {"pet", "Fairy"},
                      {"tags", "a;;b"},
                      {"page", "many"},
                      {"other", "1"}},
                     [&](std::string_view name, std::string_view type, const std::string&) {
                         complaints.push_back(std::string(name) + " is no " + std::string(type));
                     });
    EXPECT_EQ(search.text, "5");
    EXPECT_EQ(search.size, 2.5f);
    EXPECT_TRUE(search.isNew);
    EXPECT_EQ(search.pet, Pet::Fairy);
    EXPECT_EQ(search.tags, (std::vector<std::string>{"a", "", "b"}));
    // An unreadable value is reported and leaves the field as it was. The unknown parameter
    // "other" is skipped without a complaint.
    EXPECT_EQ(search.page, 7);
    EXPECT_THAT(complaints, testing::ElementsAre("page is no int"));
}
}  // namespace
