/*
 * Runs the online functions of the snapshot controller against a small HTTP server on the same
 * machine, so that requests and replies really pass through a connection. `Serve` starts a server
 * with fixed answers, `LogIn` fetches the session token, and `After` performs the action that
 * belongs to a path and returns the message shown. A new `Serve` replaces the server, so
 * `server->asked` tells only about the current one, while the session token outlasts it. Requests
 * run in the background, and `Settle` has to follow them before their outcome is checked.
 */
#include "engine/system/Text.h"
#include "engine/system/Zip.h"
#include "tests/LoopbackServer.h"
#include "tests/sdk/debug/snapshots/SnapshotRun.h"

class OnlineSnapshotsTest : public SnapshotRun {
protected:
    // The first parameter repeats the SID text from `WELCOME`, so these paths match only if the
    // controller sends back the token it got at login.
    static constexpr const char* QUERY = "?SID=t0ken&bundle_id=zumbles.unicorns";
    const std::string LOGIN = "/saved_data_manager/login", UPLOAD = std::string("/saved_data_manager/upload") + QUERY,
                      LIST = std::string("/saved_data_manager/get") + QUERY,
                      DELETE = std::string("/saved_data_manager/delete") + QUERY + "&file=a%26b";

    // An empty function removes the replacement for HTTP, so requests reach the loopback server.
    OnlineSnapshotsTest() { Http::SetStandIn({}); }

    static std::string Reply(const std::string& body, const std::string& type = "application/json; charset=utf-8",
                             const std::string& status = "200 OK") {
        // The length comes from the body itself, so archives with null bytes arrive whole and an
        // empty body is announced as 0.
        return "HTTP/1.1 " + status + "\r\nContent-Type: " + type +
               "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }
    static std::string Status(const std::string& status) { return Reply(R"({"status": ")" + status + "\"}"); }
    const std::string WELCOME = Reply(R"({"status": "success", "SID": "SID=t0ken"})");

    void Serve(std::map<std::string, std::string> answers) {
        // Destroys the previous server before the new one starts. The host setting has to follow,
        // because the new server has its own URL.
        server.emplace(std::move(answers));
        SettingBase::Set("snapshot-host", server->url);
    }
    static void Settle() {
        // The frame after the background work handles its result and may start more work, such as
        // fetching the list after a login. Three rounds cover such chains.
        for (int round = 0; round < 3; round++) {
            while (Background::IsBusy()) std::this_thread::yield();
            Advance(0);
        }
    }
    void LogIn(const std::string& answer) {
        Serve({{LOGIN, answer}});
        Snapshots::Authenticate("ann", "s3cret &", [](const auto&) {});
        Settle();
    }
    // Sends a request to `path`, which the server answers with `answer`. Returns the last message shown to the tester.
    std::string After(const std::string& path, const std::string& answer) {
        said.clear();
        Serve({{path, answer}});
        // Built after `Serve`, because the download address has to point to the new server.
        const GameSnapshot snapshot{SnapshotStorageType::Online, {}, "a&b", server->url + "/file"};
        if (path == UPLOAD) Snapshots::CreateSnapshot("a&b", SnapshotStorageType::Online);
        if (path == LIST) Snapshots::GetSnapshots(SnapshotStorageType::Online, [](const auto&) {});
        if (path == DELETE) Snapshots::RemoveSnapshot(snapshot);
        if (path == "/file") Snapshots::Load(snapshot);
        Settle();
        return said;
    }
    std::string ArchiveOf(const std::map<std::string, std::string>& files) const {
        // Files from an earlier archive would otherwise be packed again. The archive is written
        // next to the "files" folder, so it can't become part of itself.
        Files::Delete(home / "packing");
        for (const auto& [name, text] : files) Files::Write(home / "packing" / "files" / name, text);
        Zip::Pack(home / "packing" / "files", home / "packing" / "all.zip");
        return *Files::Read(home / "packing" / "all.zip");
    }

    std::optional<LoopbackServer> server;
};

TEST_F(OnlineSnapshotsTest, SnapshotIsUploadedAndDownloadedAgain) {
    LogIn(WELCOME);
    // The password contains a space and an ampersand, which have to arrive percent-encoded in the
    // header.
    EXPECT_THAT(server->asked, HasSubstr("login-password: s3cret%20%26\r\n"));
    Play("first");
    EXPECT_EQ(After(UPLOAD, Status("success")), "Successfully uploaded game snapshot to server.");
    EXPECT_THAT(server->asked, HasSubstr(R"(name="a&b"; filename="a&b.zip")"));
    EXPECT_TRUE(Snapshots::GetLocalSnapshots().empty() && !HasLeftovers());
    // Cuts the uploaded archive out of the multipart body. It starts at the signature of the first
    // ZIP entry and ends before the closing boundary. The search for the end runs backwards, since
    // compressed data may contain the same bytes by chance.
    const size_t begin = server->asked.find("PK\3\4"), end = server->asked.rfind("\r\n--");
    const std::string archive = server->asked.substr(begin, end - begin);

    Play("second");
    EXPECT_EQ(After("/file", Reply(archive, "application/zip")), "Loaded 'a&b' snapshot");
    // The address of a download comes from the snapshot, so the session token must not be sent
    // there.
    EXPECT_THAT(server->asked, testing::Not(HasSubstr("t0ken")));
    EXPECT_EQ(Game(), "first");

    std::string deleted;
    Snapshots::OnSnapshotDeletedEvent->Add([&](const GameSnapshot& snapshot) { deleted = snapshot.name; });
    After(DELETE, Status("success"));
    EXPECT_EQ(deleted, "a&b");
}

TEST_F(OnlineSnapshotsTest, EachErrorOfTheServerIsShown) {
    Play("first");
    // Without a login the answer "success" must never be requested, which the empty `asked`
    // proves.
    for (const std::string& path : {UPLOAD, LIST, DELETE, std::string("/file")}) {
        EXPECT_EQ(After(path, Status("success")), "Not authenticated");
        EXPECT_EQ(server->asked, "");
    }
    LogIn(WELCOME);
    const std::string broken = Reply("", "text/plain", "500 Oops");
    // Each row holds a path, an answer and the expected message. The order matters too: a request
    // after "unauthenticated" still reaches the server, so that answer alone doesn't discard the
    // token. "(no answer)" comes from the handler in `SnapshotRun`, not from the controller. A
    // single unreadable date makes the whole list fail.
    const std::string cases[][3] = {
        {UPLOAD, Status("failed"), "Failed uploading to server"},
        {UPLOAD, broken, "(no answer)"},
        {LIST, Status("failed"), "Failed retrieving snapshots from server"},
        {LIST, Reply(R"({"status": "success", "files": [{"creation_date": "once"}]})"),
         "Failed retrieving snapshots from server"},
        {LIST, Status("unauthenticated"), "Not authenticated"},
        {LIST, broken, "(no answer)"},
        {DELETE, Status("failed"), "Failed deleting snapshot"},
        {DELETE, Status("unauthenticated"), "Not authenticated"},
        {DELETE, Status("odd"), "Unhandled response from server"},
        {"/file", Status("failed"), "Server failed to return a snapshot."},
        {"/file", Status("unauthenticated"), "Not authenticated"},
        {"/file", Reply("<p>", "text/html"), "Unknown content-type for received file."},
        {"/file", Reply("", "application/zip"), "Server returned an empty file"},
        {"/file", broken, "(no answer)"},
    };
    for (const auto& [path, answer, message] : cases) EXPECT_EQ(After(path, answer), message) << path << answer;
    EXPECT_EQ(Game(), "first");
    EXPECT_TRUE(Snapshots::GetLocalSnapshots().empty() && !HasLeftovers());
    // Neither the token nor the password may appear in the recorded messages, even after all these
    // errors.
    EXPECT_EQ(Count("t0ken") + Count("s3cret"), 0);
}

TEST_F(OnlineSnapshotsTest, DamagedOrForgedArchiveChangesNothing) {
    LogIn(WELCOME);
    Play("first");
    Store("one");
    // Creates a folder that loading leaves in place. The last archive contains a file of the same
    // name and so collides with it.
    Files::Write(File("no_backup/kept"), "");
    const std::pair<std::string, std::string> store{SavedDataFile::MAIN, R"({"pairs": [{"k": "State", "v": "x"}]})"};
    // The third entry tries to overwrite the local snapshot "one". The archive still loads, but
    // "one" has to keep "first".
    const std::string good = ArchiveOf({store, {"Picture0.png", "x"}, {"game_snapshots/one/Picture0.png", "x"}});
    // Half an archive lacks the directory that ZIP keeps at its end. For the path leading outside,
    // a harmless name is packed first and then replaced by one of the same length, 6 characters,
    // so the lengths and offsets in the archive stay correct.
    const std::string archives[] = {
        "no archive at all",
        good.substr(0, good.size() / 2),
        ArchiveOf({{"Picture0.png", "x"}}),
        ArchiveOf({{SavedDataFile::MAIN, "{"}}),
        Text::Replace(ArchiveOf({store, {"up/up/out", "x"}}), "up/up/", "../../"),
        ArchiveOf({store, {"Picture0.png/a/b", "x"}, {"no_backup", "a file where a folder stays"}}),
    };
    for (const std::string& archive : archives) {
        EXPECT_EQ(After("/file", Reply(archive, "application/zip")), "Failed to load 'a&b'") << &archive - archives;
        EXPECT_EQ(Game(), "first") << &archive - archives;
        EXPECT_FALSE(HasLeftovers() || Exists("out"));
    }
    After("/file", Reply(good, "application/zip"));
    EXPECT_EQ(Game(), "x");
    Load("one");
    EXPECT_EQ(Game(), "first");
}

TEST_F(OnlineSnapshotsTest, PasswordIsNeverSentUnencryptedOrToAnotherServer) {
    // Would accept the login if the redirect were followed, so both checks below would then fail.
    const LoopbackServer elsewhere({{"/", WELCOME}});
    LogIn("HTTP/1.1 302 Found\r\nLocation: " + elsewhere.url + "/\r\nContent-Length: 0\r\n\r\n");
    EXPECT_EQ(elsewhere.asked, "");
    EXPECT_FALSE(Snapshots::HasSessionToken());

    // From here on, any request at all fails the test.
    Http::SetStandIn([](const HttpRequest& request) {
        ADD_FAILURE() << request.url;
        return std::nullopt;
    });
    // The last two hosts only look local. The third is a longer domain name that begins with the
    // loopback address, and in the fourth "localhost:1" is the user information before the @, so
    // the real host is x.example.
    for (const char* host : {"", "http://makers.example", "http://127.0.0.1.example", "http://localhost:1@x.example"}) {
        said.clear();
        SettingBase::Set("snapshot-host", host);
        Snapshots::Authenticate("ann", "s3cret", [](const auto&) {});
        Advance(0.1);
        EXPECT_EQ(said, "(no answer)") << host;
    }
}

TEST_F(OnlineSnapshotsTest, LogInLeadsToTheListOfSnapshots) {
    const auto submit = [](const std::string& password) {
        Enter("ann", "Username");
        Enter(password, "Password");
        EXPECT_THAT(TextOf("Password"), testing::Not(HasSubstr("s3cret")));
        Tap("LogIn");
        Settle();
        return TextOf("LoginMessage");
    };
    Open("Saved Data");
    Tap("ShowOnline");
    Serve({{LOGIN, Status("failed")}});
    // A password of spaces counts as empty.
    EXPECT_EQ(submit(" "), "Username/password cannot be empty.");
    EXPECT_EQ(submit("wrong"), "Authentication failed.");
    EXPECT_EQ(Aim::Find("Username")->Get<TextField>()->Text(), "");

    // The newer snapshot comes second, has a "T" in its date and slashes around its name. The
    // first row has to show it sorted, reformatted and trimmed.
    Serve({{LOGIN, WELCOME}, {LIST, Reply(R"({"status": "success", "files": [
        {"creation_date": "2024-01-02 03:04:05", "name": "old"},
        {"creation_date": "2024-05-06T07:08:09", "name": "/new/"}]})")}});
    EXPECT_EQ(submit("s3cret"), "Authenticated successfully.");
    // The login form stays for a moment to show the success message.
    Advance(0.6);
    EXPECT_FALSE(Aim::Find("LogIn"));
    const auto& rows = Aim::Find("Online")->Child("View/Rows")->Children();
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(rows[0]->GetInChildren<Label>()->Text(), "2024-05-06 07:08:09 new");

    Serve({{LIST, Status("unauthenticated")}});
    Tap("Refresh");
    Settle();
    EXPECT_EQ(TextOf("LoginMessage"), "Not authenticated");
    // The failed login has to discard the token of the earlier successful one.
    LogIn(Status("failed"));
    EXPECT_FALSE(Snapshots::HasSessionToken());
}
