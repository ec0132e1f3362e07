// Tests the start of the SDK and its small helper classes, such as the logger and the object pool.
#include "engine/system/Background.h"
#include "engine/system/Startup.h"
#include "sdk/core/Harbleck.h"
#include "sdk/core/ObjectPool.h"
#include "sdk/core/Observable.h"
#include "sdk/core/PackageVersions.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/save/FileWrapper.h"
#include "sdk/core/save/Indicators.h"
#include "tests/sdk/core/save/SavedRuns.h"

using testing::ElementsAre;

namespace {
class ServicesTest : public SavedRuns {
protected:
    // Waits until all work is done and its callbacks have been called.
    static void FinishWork() {
        // Callbacks run while time advances and can start new work, hence the second round. Work
        // that is started by callbacks of the second round is not waited for.
        Background::WaitForAll();
        Advance(0.1);
        Background::WaitForAll();
        Advance(0.1);
    }
};

TEST_F(ServicesTest, ReloadingTheFirstSceneStartsNoSecondSdk) {
    Harbleck::Harbleck* first = Harbleck::Harbleck::Instance();
    ASSERT_TRUE(first);
    SceneObject* overlay = first->Object()->Child("AdOverlay");
    EXPECT_FALSE(overlay->IsShown());
    // Builds the first scene again. A second SDK would show up as another instance, as a second
    // session, or as about 2 seconds of play time instead of 1.
    BuildScene();
    Advance(1);
    EXPECT_EQ(Harbleck::Harbleck::Instance(), first);
    EXPECT_EQ(Scene::FindAll<Harbleck::Harbleck>().size(), 1u);
    EXPECT_EQ(SavedData::SessionNum(), 1);
    EXPECT_NEAR(SavedData::TotalPlayTime(), 1, 0.02);
    Harbleck::Harbleck::SetOverlay(true);
    EXPECT_TRUE(overlay->IsShown());
}

TEST_F(ServicesTest, SoundSettingSurvivesKillingTheGame) {
    // "offered" stands for Enabled, which is separate from the value: vibration is on although it
    // is not offered.
    const auto describe = [](IndicatorType type) {
        const auto& indicator = IndicatorManager::GetController(type);
        return std::string(indicator.Enabled() ? "offered " : "") + (indicator.Value() ? "on" : "off");
    };
    EXPECT_EQ(describe(IndicatorType::Music), "offered on");
    EXPECT_EQ(describe(IndicatorType::Sounds), "offered on");
    EXPECT_EQ(describe(IndicatorType::Vibration), "on");
    EXPECT_EQ(describe(IndicatorType::Notifications), "offered on");
    EXPECT_THROW(IndicatorManager::GetController(IndicatorType(4)), std::invalid_argument);

    std::vector<std::string> heard;
    auto& sounds = IndicatorManager::GetController(IndicatorType::Sounds);
    sounds.OnValueChanged.Add([&](bool value) { heard.push_back(value ? "on" : "off"); });
    sounds.OnEnabledChanged.Add([&](bool) { heard.push_back("offered?"); });
    // The sound is on at first, so setting true changes nothing. The first false is reported, the
    // second is not, and a change of the value does not count as a change of Enabled.
    for (const bool value : {true, false, false}) sounds.SetValue(value);
    EXPECT_THAT(heard, ElementsAre("off"));
    // The text "1" is stored while the sound is off, so it must not be read as the value itself.
    EXPECT_EQ(SavedData::GetString("VemraIndicator_Sounds"), "1");
    // The value must already be stored at this point, since the game gets no regular end.
    Kill();
    EXPECT_EQ(describe(IndicatorType::Sounds), "offered off");
}

// The fields listed in RECORD are the ones that the test expects back from the JSON file.
struct Toy {
    std::string name;
    int price = 0;
    RECORD(name, price)
};

TEST_F(ServicesTest, FilesAreReadAndWrittenInTheOrderOfTheCalls) {
    const Path file = home / "toys.txt";
    std::vector<std::string> heard;
    const auto saved = [&](FileTaskCode code) { heard.push_back(std::string(NameOf(code))); };
    const auto read = [&](FileTaskCode code, const std::string& text) {
        heard.push_back(std::string(NameOf(code)) + ":" + text);
    };
    // The first read was requested before the first write, so it must not find the file, however
    // late it is carried out. The second write replaces "ball", and the append makes "swing" into
    // "swings". The append has no callback, which leaves four results for five calls.
    FileWrapper::ReadFileAsync(file, read);
    FileWrapper::WriteFileAsync(file, "ball", saved);
    FileWrapper::WriteFileAsync(file, "swing", saved);
    FileWrapper::AppendFileAsync(file, "s");
    FileWrapper::ReadFileAsync(file, read);
    // Results are not delivered within the call, not even for a missing file.
    EXPECT_TRUE(heard.empty());
    FinishWork();
    EXPECT_THAT(heard, ElementsAre("FileNotFound:", "Success", "Success", "Success:swings"));

    heard.clear();
    // An empty path is answered within the call itself, so there is no need to wait here.
    FileWrapper::ReadFileAsync("", read);
    FileWrapper::WriteFileAsync("", "lost", saved);
    EXPECT_THAT(heard, ElementsAre("FileNotFound:", "FileNotFound"));
    heard.clear();
    // A folder exists but cannot be used as a file, which gives Error and not FileNotFound.
    FileWrapper::WriteFileAsync(home, "a folder", saved);
    FileWrapper::ReadFileAsync(home, read);
    FinishWork();
    EXPECT_THAT(heard, ElementsAre("Error", "Error:"));
}

TEST_F(ServicesTest, SavedObjectIsRestoredFromItsJsonFile) {
    std::vector<std::string> heard;
    const std::function<void(std::optional<Toy>)> read = [&](std::optional<Toy> toy) {
        heard.push_back(toy ? toy->name + std::to_string(toy->price) : "none");
    };
    // The code is compared as a number, so a change in the numbering of the enumeration makes this
    // test fail.
    FileWrapper::Serialize(home / "toy.json", Toy{"Swing", 30}, [&](FileTaskCode code) { EXPECT_EQ(int(code), 1); });
    // Needs no wait after Serialize, because file tasks keep the order of the calls.
    FileWrapper::Deserialize(home / "toy.json", read);
    FinishWork();
    // Text that is not a record and a missing file both give an empty result, so the caller cannot
    // tell them apart.
    FileWrapper::WriteFileAsync(home / "toy.json", "no record");
    FileWrapper::Deserialize(home / "toy.json", read);
    FinishWork();
    FileWrapper::Deserialize(home / "missing.json", read);
    FinishWork();
    EXPECT_THAT(heard, ElementsAre("Swing30", "none", "none"));
}

TEST(ObservableTest, ObservableReportsOnlyChangedValues) {
    Harbleck::Utils::Observable<int> level = 1;
    std::vector<int> heard;
    level.OnValueChanged.Add([&](int value) { heard.push_back(value); });
    // The value starts as 1, so the first call changes nothing, and neither does the second 2.
    for (const int value : {1, 2, 2, 3}) level.SetValue(value);
    EXPECT_THAT(heard, ElementsAre(2, 3));
}

TEST(ObjectPoolTest, FullObjectPoolDiscardsReturnedObjects) {
    int made = 0, released = 0;
    const auto make = [&] { return std::make_unique<int>(++made); };
    // The first function makes an object, the second runs when one is handed out, and the third
    // when one comes back. The pool starts with 2 objects and keeps at most 3.
    Harbleck::Utils::ObjectPool<int> pool(
        make, [](int& item) { item += 100; }, [&](int&) { released++; }, 2, 3);
    EXPECT_EQ(pool.Count(), 2);
    std::vector<std::unique_ptr<int>> taken;
    // The pool holds 1 and 2. They leave as 102 and 101, and then 3 and 4 are made on demand and
    // leave as 103 and 104.
    for (int i = 0; i < 4; i++) taken.push_back(pool.Get());
    EXPECT_EQ(*taken[0], 102);  // the pool hands out its newest object first
    EXPECT_EQ(made, 4);
    // The pool is full after 102, 101 and 103, so 104 is discarded. The function for returned
    // objects still runs for it, which makes 4 calls.
    for (auto& item : taken) pool.Release(std::move(item));
    EXPECT_EQ(released, 4);
    EXPECT_EQ(pool.Count(), 3);
    // The newest object in the pool is 103, and handing it out adds another 100.
    EXPECT_EQ(*pool.Get(), 203);
    pool.Clear();
    // The emptied pool has to make object number 5, which leaves as 105.
    EXPECT_EQ(*pool.Get(), 105);
    EXPECT_THROW(pool.Release(nullptr), std::invalid_argument);
    EXPECT_THROW(Harbleck::Utils::ObjectPool<int>({}, {}, {}, 0, 1), std::invalid_argument);
}

TEST_F(ServicesTest, EachPackageReportsItsVersion) {
    EXPECT_TRUE(PackageVersions::All().empty());
    // Packages are not registered by themselves: the list is empty until this call.
    Harbleck::Harbleck::ListServices();
    ASSERT_EQ(PackageVersions::All().size(), 1u);
    EXPECT_EQ(PackageVersions::All()[0].at(0).ToString(), "Harbleck Base: 2.1.173 October 19, 2026");
    // A space goes before the capital letter that starts a new word, while a run of capitals such
    // as SDK stays together.
    const auto formatted = [](const char* name) { return PackageVersion{name, "", {}}.GetFormattedName(); };
    EXPECT_EQ(formatted("HarbleckBase"), "Harbleck Base Package");
    EXPECT_EQ(formatted("SDKVersion"), "SDK Version Package");
    EXPECT_EQ(formatted("AdsPackage"), "Ads  Package");
}

TEST_F(ServicesTest, LoggerInsertsArgumentsIntoItsText) {
    VemraLogger::LogFormat(LogKind::Warning, "{1} of {0}", {"7", "3"});
    EXPECT_EQ(Count("3 of 7"), 1);
    // The text is read once from left to right. The {1} inside the first argument is therefore not
    // replaced, and the extra brace before {0} stays. A number without an argument, a name and an
    // unclosed brace are kept as they are.
    EXPECT_EQ(VemraLogger::Format("{{0}, {1}, {2}, {x}, {1", {"name{1}", "b"}), "{name{1}, b, {2}, {x}, {1");
    EXPECT_TRUE(VemraLogger::Config().IsLogTypeEnabled(LogType::Format));
    LogConfig few;
    // The selected types are bits of one number, so they are combined with | and tested one by
    // one.
    few.selectedlogType = int(LogType::Info) | int(LogType::Error);
    EXPECT_TRUE(few.IsLogTypeEnabled(LogType::Error));
    EXPECT_FALSE(few.IsLogTypeEnabled(LogType::Warning));
}
}  // namespace
