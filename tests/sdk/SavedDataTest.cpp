/*
 * Checks the saved data from start to end: `Init` reports a first run, a number reads back, and
 * `Finish` writes it to the file.
 */
#include "engine/system/Background.h"
#include "engine/system/Files.h"
#include "sdk/core/SavedData.h"
#include "tests/TestRun.h"

namespace {
class SavedDataTest : public TestRun {};

TEST_F(SavedDataTest, Begins) {
    SavedData::Init();
    EXPECT_TRUE(SavedData::FirstRun());
    SavedData::SetInt("Coins", 7);
    EXPECT_EQ(SavedData::GetInt("Coins"), 7);
    SavedData::Finish();
    EXPECT_TRUE(Files::Read(Files::DataFolder() / "saved_data.json")->find("Coins") != std::string::npos);
}
}  // namespace
