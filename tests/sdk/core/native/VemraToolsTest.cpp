// The SDK's interface to the device, tested with `LocalToolsPlugin`.
#include "sdk/core/native/VemraTools.h"

#include "engine/system/Crypto.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/native/LocalToolsPlugin.h"
#include "sdk/core/native/VemraToolsDummy.h"
#include "tests/sdk/core/SdkRuns.h"

namespace Harbleck {
namespace {
using testing::ElementsAre;

// Runs VemraTools on LocalToolsPlugin and checks the encrypted storage, the device id, the install
// referrer, events of the device and install records. These secrets must be set before values are
// stored; without them each write is lost. Answers to asynchronous reads and writes arrive only
// while frames run, so the tests call Settle() and then compare `heard`, which lists the answers
// in the order in which they came. StartAgain() ends the run and begins another, in which the
// stored values must still be there.
void SetSecrets() {
    SettingBase::Set("storage-password", std::string(50, 'p'));
    SettingBase::Set("storage-salt", std::string(50, 's'));
    SettingBase::Set("storage-vector", "0123456789abcdef");
}

class VemraToolsTest : public SdkRuns {
protected:
    static VemraTools& AddTools() {
        SceneObject::Make("Tools")->Add<VemraTools>();
        // Returns the active instance. If tools existed already, that is the older component, not
        // the one just added.
        return Tools();
    }
    static VemraTools& AddToolsWithSecrets() {
        SetSecrets();
        return AddTools();
    }
    static VemraTools& Tools() { return *VemraTools::Instance(); }

    static void Settle() {
        // One round isn't enough, because an answer may itself start another read or write. No
        // time passes, so this doesn't trigger anything that waits for the clock.
        for (int frame = 0; frame < 60; frame++) {
            Background::WaitForAll();
            Advance(0);
        }
    }
    void Get(const std::string& key) {
        // The lambda copies the key because it runs after Get() has returned. It receives "none"
        // if no value is stored.
        Tools().GetValueAsync(
            key, [=, this](std::string value) { heard.push_back(key + "=" + value); }, "none");
    }
    void Set(const std::string& key, const std::string& value) {
        Tools().SetValueAsync(key, value,
                              [=, this](bool stored) { heard.push_back(stored ? "set " + value : "lost"); });
    }

    const Path storage = home / "device/shared_storage.json";
    std::vector<std::string> heard;
};

TEST_F(VemraToolsTest, EncryptionIsCompatibleWithOpenSsl) {
    SetSecrets();
    const AES aes;
    // Results of `openssl kdf … PBKDF2` and `openssl enc -aes-256-cbc -base64`.
    const std::pair<std::string, std::string> vectors[] = {
        {"", "N++qGvIxnHfc5f8oS8y3IA=="},
        {"Zoë's unicorn has a rainbow mane", "Vq5x9O5Y3/OfCz+4kn6fiLRbt8sNtuhAIDLl989gS1GjaxTdOFNLtoTFbeeulPrv"}};
    for (const auto& [plain, cipher] : vectors) {
        EXPECT_EQ(aes.Encrypt(plain), cipher);
        // A plus sign may arrive as a space, as happens when text is decoded like a URL's query,
        // and must still decrypt.
        EXPECT_EQ(aes.Decrypt(Text::Replace(cipher, "+", " ")), plain);
    }
    // Zero bytes at the end are lost, while one in the middle is kept: 5 bytes go in and 3 come
    // out.
    EXPECT_EQ(aes.Decrypt(aes.Encrypt(std::string("a\0b\0\0", 5))), std::string("a\0b", 3));
    // This is valid Base64 of whole blocks, but made with another password. The other two are bad
    // for simpler reasons: one has characters outside Base64, and "short" has 5 bytes where AES
    // needs a multiple of 16.
    const std::string ofOthers = Crypto::ToBase64(aes.EncryptToBytes("hello", {.password = "another"}));
    for (const std::string& bad : {std::string("not base64!"), Crypto::ToBase64("short"), ofOthers})
        EXPECT_ANY_THROW(aes.Decrypt(bad)) << bad;
}

TEST_F(VemraToolsTest, StoredValueIsReadInTheNextRunAndEncryptedOnTheDisk) {
    AddToolsWithSecrets().SetValue("key", "rainbow");
    Tools().SetValue("gone", "soon");
    Tools().RemoveValue("gone");
    Set("later", "glitter");
    // Lets the asynchronous write finish before the run ends.
    Settle();
    StartAgain();
    EXPECT_EQ(AddToolsWithSecrets().GetValue("later", "none"), "glitter");
    EXPECT_EQ(Tools().GetValue("gone", "none"), "none");
    Get("key");
    Settle();
    EXPECT_THAT(heard, ElementsAre("set glitter", "key=rainbow"));
    // The encrypted text can be compared with a constant because the secrets, including the
    // vector, are the same each time.
    EXPECT_THAT(*Files::Read(storage), testing::HasSubstr("ssMI5PbQGF/4zj7/hXQQcQ=="));
    EXPECT_THAT(*Files::Read(storage), testing::Not(testing::HasSubstr("rainbow")));
}

TEST_F(VemraToolsTest, ReadsAndWritesOfOneKeyKeepTheirOrder) {
    AddToolsWithSecrets();
    Get("a");
    Set("a", "1");
    // The exception must not hold up the operations that wait behind this one.
    Tools().GetValueAsync(
        "a", [](std::string) { throw std::runtime_error("rude"); }, "");
    // The read in this callback is requested only when 2 has been written, which puts it behind
    // the write of 3. That is why it hears 3.
    Tools().SetValueAsync("a", "2", [this](bool) { Get("a"); });
    Set("a", "3");
    EXPECT_TRUE(heard.empty());
    // The scene is replaced while the operations are still pending, and they must finish
    // nevertheless.
    BuildScene();
    Settle();
    EXPECT_THAT(heard, ElementsAre("a=none", "set 1", "set 3", "a=3"));
}

TEST_F(VemraToolsTest, ValueThatCannotBeStoredIsReportedAsLost) {
    // Without secrets the value is dropped and no exception is thrown. Only the asynchronous write
    // below can tell its caller about the loss.
    AddTools().SetValue("a", "1");
    Set("a", "2");
    Get("a");
    Settle();
    EXPECT_EQ(Tools().GetValue("a", "none"), "none");
    EXPECT_FALSE(std::filesystem::exists(storage));

    StartAgain();
    // The damaged file must be set aside under another name and the storage begun anew, so that
    // writing 3 succeeds.
    Files::Write(storage, "{\"dama");
    AddToolsWithSecrets();
    Set("a", "3");
    Settle();
    EXPECT_EQ(Files::Read(storage.string() + ".damaged"), "{\"dama");
    Files::SetFaults([](std::string_view, const Path&) { throw FileError("The disk is full"); });
    Set("a", "4");
    // The failed write of 4 must leave the stored value alone, so this read still gets 3.
    Get("a");
    Settle();
    Files::SetFaults({});
    EXPECT_THAT(heard, ElementsAre("lost", "a=none", "set 3", "lost", "a=3"));
}

TEST_F(VemraToolsTest, DefaultsAreReturnedIfThePluginCannotStart) {
    struct Unready : LocalToolsPlugin {
        void Init() override { throw std::runtime_error("no activity"); }
        std::string GetDeviceLanguage() override { return "lt-LT"; }
    };
    NativeToolsBridge::Use(std::make_unique<Unready>());
    // Only the plugin's start fails. The language can still be read from it, even before any tools
    // have been added.
    EXPECT_EQ(SystemUtils::GetSystemLanguageBCPCode(), "lt-LT");
    VemraTools& first = AddToolsWithSecrets();
    first.SetValue("a", "1");
    EXPECT_EQ(first.GetValue("a", "none"), "none");
    // The second component is removed and doesn't start the plugin again, so the error is logged
    // only once.
    AddTools();
    EXPECT_THAT(Scene::FindAll<VemraTools>(), ElementsAre(&first));
    EXPECT_EQ(Count("no activity"), 1);
}

TEST_F(VemraToolsTest, DeviceIdStaysTheSameInLaterRuns) {
    for (int run = 0; run < 2; run++) {
        AddTools();
        DeviceIdWrapper::OnDeviceIDReceived->Add([this](const std::string& id) { heard.push_back(id); });
        DeviceIdWrapper::Request();
        Settle();
        DeviceIdWrapper::Request();
        // The second request is answered without another log line. The count includes the lines of
        // the previous run, hence run + 1.
        EXPECT_EQ(Count("Device ID: "), run + 1);
        StartAgain();
    }
    ASSERT_EQ(heard.size(), 4u);
    EXPECT_EQ(heard[0].size(), 36u);
    EXPECT_THAT(heard, testing::Each(heard[0]));
}

TEST_F(VemraToolsTest, InstallReferrerIsSavedWhenItIsReceived) {
    AddTools();
    VemraTools::OnReceivedInstallReferer->Add([this](const auto& referrer) { heard.push_back(referrer.ToString()); });
    // An empty text, an empty part after the last & and a repeated key each make the whole
    // referrer invalid, so nobody is told about it.
    for (const char* malformed : {"", "utm_source=a&", "utm_source=a&utm_source=b"})
        Tools().TryInvokeEvent("receivedInstallReferer", malformed);
    EXPECT_EQ(Count("Failed invoking 'receivedInstallReferer'"), 3);
    // Nothing valid has been received yet, so the answer comes only with later frames and names
    // the source direct.
    Tools().RequestInstallReferer();
    EXPECT_TRUE(heard.empty());
    Settle();
    // The source ends at the second equals sign, the plus sign isn't turned into a space, and
    // UTM_MEDIUM in capitals isn't recognized, which leaves the medium empty.
    Tools().TryInvokeEvent("receivedInstallReferer", "utm_source=a=b&utm_campaign=c+d&UTM_MEDIUM=e");
    // Here even the separators are percent-encoded. This referrer replaces the previous one
    // completely, so the campaign c+d is gone, and the request below gets the saved result at
    // once.
    Tools().TryInvokeEvent("receivedInstallReferer", "utm_source%3Dstore%26utm_medium%3Dads");
    Tools().RequestInstallReferer();
    EXPECT_THAT(heard,
                ElementsAre("Name: '', medium: 'organic', source: 'direct'", "Name: 'c+d', medium: '', source: 'a'",
                            "Name: '', medium: 'ads', source: 'store'", "Name: '', medium: 'ads', source: 'store'"));
    EXPECT_EQ(SavedData::GetJSON("install_referrer_json"), R"({"name":"","medium":"ads","source":"store"})");
}

TEST_F(VemraToolsTest, UnknownEventsOfTheDeviceAreIgnored) {
    AddTools();
    VemraTools::OnReceivedANR->Add([this](const std::string& report) { heard.push_back(report); });
    // The events are empty, without a key, with an unknown key, not JSON, with a damaged payload
    // and, at last, correct. None may throw, and the correct one must still arrive.
    for (const char* event : {"", R"({"value":"1"})", R"({"key":"odd","value":"2"})", "{{",
                              R"({"key":"receivedAsyncValue","value":"]"})", R"({"key":"receivedANR","value":"3"})"})
        Tools().OnReceiveNativeEvent(event);
    EXPECT_EQ(Count("Event not registered"), 1);
    EXPECT_EQ(Count("Received Key = odd, Values = 2."), 1);
    EXPECT_THAT(heard, ElementsAre("3"));
}

TEST_F(VemraToolsTest, VemraToolsDummyReportsAPlaceholderDeviceId) {
    AddTools();
    VemraTools::OnReceivedDeviceAppSetId->Add([this](const std::string& id) { heard.push_back(id); });
    VemraTools::OnReceivedInstallReferer->Add([this](const auto& referrer) { heard.push_back(referrer.source); });
    VemraToolsDummy dummy;
    dummy.RequestDeviceId();
    dummy.RequestInstallReferer();
    // The referrer, with its empty source, arrives within 0.9 seconds and isn't saved. The id was
    // requested first but follows only between 0.9 and 1.1 seconds.
    Advance(0.9);
    EXPECT_THAT(heard, ElementsAre(""));
    EXPECT_FALSE(InstallRefererData::TryGetFromSavedData());
    Advance(0.2);
    EXPECT_THAT(heard, ElementsAre("", "DummyDeviceId"));
}

TEST_F(VemraToolsTest, InstallRecordContainsTheIdOfTheGameThatShowedTheAdvert) {
    Clock::SetNow(DateTime::FromUnix(1700000000.9));
    Device::This().applicationId = "air.a.b";
    InstallTrackerData record("horse", "c.d", "ref", 7);
    // The fraction of the second is cut off and the prefix "air." is removed from the application
    // id. The last part of the source is the 7 passed to the constructor.
    EXPECT_EQ(
        record.ToJson(),
        R"({"source":"a.b;1002003;0;0;7","referrer":"ref","keyword":"horse","target":"c.d","timestamp":1700000000})");
    const auto parts = [&] {
        return std::tuple(record.SourceBundleId(), record.SourceVersion(), record.SourceABTestId(),
                          record.SourceABTestVariantId(), record.SourceIconId());
    };
    // A space and a plus sign before a number are accepted, an empty or unreadable part gives 0,
    // and the missing icon gives -1.
    record.source = "a.b; +12;;x";
    EXPECT_EQ(parts(), std::tuple("a.b", 12, 0, 0, -1));
    record.source = "a.b;1;2;3;4";
    EXPECT_EQ(parts(), std::tuple("a.b", 1, 2, 3, 4));
}

TEST_F(VemraToolsTest, OnlyTheFirstRunReportsAnInstall) {
    NewPlayer(NoLoading);
    const std::string game = SystemUtils::GetBundleID();
    const auto leave = [](const std::string& keyword, const std::string& target, int hoursAgo) {
        InstallTrackerData record(keyword, target, "", 1);
        // Timestamps count seconds, so 73 hours ago means 262800 less.
        record.timestamp -= hoursAgo * 3600;
        NativeToolsBridge::Current().SaveInstallTrackerData(record.ToJson());
    };
    // The age limit lies between 71 and 73 hours. The first record is therefore ignored, and of
    // the two valid ones the earlier is reported as the install.
    leave("stale", game, 73);
    leave("first", game, 71);
    leave("second", game, 0);
    leave("stale", "other.game", 73);
    leave("fresh", "other.game", 1);
    // Adding the tools reports the install and uses up the records for this game. Records for
    // another game stay available unless they are too old.
    EXPECT_TRUE(AddTools().GetInstallTrackerByTarget(game).empty());
    EXPECT_THAT(Tools().GetInstallTrackerByTarget("other.game"),
                ElementsAre(testing::Field(&InstallTrackerData::keyword, "fresh")));
    EXPECT_THAT(pulse, ElementsAre("install first"));
    // This record comes after the first run's report. The next run still finds it but must not
    // report another install.
    leave("late", game, 0);
    NextRun(NoLoading);
    EXPECT_EQ(AddTools().GetInstallTrackerByTarget(game).size(), 1u);
    EXPECT_TRUE(pulse.empty());
}

}  // namespace
}  // namespace Harbleck
