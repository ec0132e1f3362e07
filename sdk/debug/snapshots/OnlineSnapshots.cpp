// Stores snapshots of the saved game on a server, for testers. Never log the URLs or responses, since they may contain
// the tester's session token.
#include <sstream>

#include "engine/system/Crypto.h"
#include "engine/system/Culture.h"
#include "engine/system/Http.h"
#include "engine/system/JsonText.h"
#include "engine/system/MainThread.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"
#include "engine/system/Url.h"
#include "sdk/core/SystemUtils.h"
#include "sdk/core/VemraLogger.h"
#include "sdk/core/ZipUtils.h"
#include "sdk/core/save/SnapshotFiles.h"
#include "sdk/debug/snapshots/GameSnapshotController.h"

namespace Harbleck::SavedDataManager {

namespace {

using Service = GameSnapshotController;
using Kind = Service::Message::Type;
using Codes = Data::ResponseCodes;

constexpr const char* GET_SESSION_TOKEN_URL = "saved_data_manager/login";
constexpr const char* CREATE_SNAPSHOT_URL = "saved_data_manager/upload";
constexpr const char* GET_SNAPSHOTS_URL = "saved_data_manager/get";
constexpr const char* DELETE_SNAPSHOTS_URL = "saved_data_manager/delete";
constexpr const char *CONTENT_TYPE_ZIP = "application/zip", *CONTENT_TYPE_JSON = "application/json";

Setting<std::string> snapshotHost{"snapshot-host", ""};
// Empty means not logged in. A reply to a login sets it.
PerRun<std::string> session_token;
constexpr double LONGEST_REQUEST = 600;  // seconds; a snapshot can be large, and the connection slow

std::string AddressOf(const char* path) {
    return Url::On(snapshotHost, path);
}

// The token is inserted as it is, because the server already sends it in the form of a query: with
// the token `sid=1`, the result ends in `?sid=1&bundle_id=…`. Since the `?` is already there,
// callers add further parameters with `&`.
std::string AddressWithToken(const char* path) {
    return AddressOf(path) + "?" + *session_token + "&bundle_id=" + Http::Escape(SystemUtils::GetBundleID());
}

// Whether nobody else can read what is sent to this address: the connection is encrypted or stays on this machine.
bool IsPrivate(const std::string& address) {
    const auto url = Url::Parse(address);
    if (!url || !url->IsWeb()) return false;
    // The added colon lets one prefix match a host with or without a port: `localhost` becomes
    // `localhost:` and `localhost:8080` becomes `localhost:8080:`, while `localhosting:` doesn't
    // match.
    const std::string host = url->authority + ":";
    return url->scheme == "https" || host.starts_with("127.0.0.1:") || host.starts_with("localhost:") ||
           host.starts_with("[::1]:");
}

// Sends a request and calls `then`, even after a failure. A request that contains a password or token must not follow
// redirects.
void Ask(HttpRequest request, std::function<void(const HttpAnswer&)> then, int redirects = 0,
         const std::string& complaint = "") {
    // Reports a failed request before passing it on. That is why the functions given as `then` can
    // return silently if the answer isn't a success.
    const auto end = [=](const HttpAnswer& answer) {
        if (!answer.IsSuccess()) {
            VemraLogger::LogError(complaint + answer.error);
            (*Service::FailedCommunicatingWithServerEvent)();
        }
        then(answer);
    };
    const auto refused =
        HttpAnswer::NoConnection("Snapshots are only sent over https. Set the option snapshot-host to an https URL.");
    // The refusal is delivered in the next frame, so `then` doesn't run inside the call to `Ask`.
    // It looks like a failed connection, and needs no special case in the callers.
    if (!IsPrivate(request.url)) return MainThread::PostForNextFrame([=] { end(refused); });
    request.redirects = redirects;
    request.timeout = LONGEST_REQUEST;
    Http::Send(std::move(request)).Then([=](const Work<HttpAnswer>& work) {
        const HttpAnswer& answer = work.Result();
        // The address in the answer is tested too, since redirects can lead elsewhere than the
        // address tested above. If it isn't private, `then` gets the refusal and never sees the
        // received text. An answer without an address is passed on unchanged.
        end(answer.url.empty() || IsPrivate(answer.url) ? answer : refused);
    });
}

// Parses a reply that is a JSON object. Other text, such as an HTML error page or a JSON list,
// gives nothing, and so does an object that can't be converted. The HTTP status isn't looked at
// here.
template <class Response>
std::optional<Response> RecordOf(const HttpAnswer& answer) {
    try {
        if (Text::Trim(answer.text).starts_with('{')) return FromJson<Response>(answer.text);
    } catch (const JsonError&) {
        // Don't log the exception: its text quotes the response, which may contain the tester's session token.
    }
    return {};
}

// Used when there is no token and also when the server refuses the present one. The refused token
// stays stored until a login replaces it.
void AskForLogin() {
    (*Service::NotAuthenticatedActionEvent)({"Not authenticated", Kind::Error});
}

// Asks for a login as a side effect, so callers just return if this is false. It only knows
// whether a token exists; whether it is still valid shows in the server's reply.
bool IsLoggedIn() {
    if (!Service::HasSessionToken()) AskForLogin();
    return Service::HasSessionToken();
}

// Converts the server's list of snapshots. Returns nothing if a date can't be parsed.
std::optional<Service::Snapshots> GetGameSnapshots(const Data::GetSnapshotsResponse& response) {
    Service::Snapshots snapshots;
    for (const auto& file : response.files) {
        // Dates are read by the rules of the current culture. One unreadable date gives up the
        // whole list, not just its own entry.
        const auto date = Culture::Current().ReadDate(file.creation_date);
        if (!date) {
            VemraLogger::LogError("Snapshot '" + file.name + "' has an invalid date: " + file.creation_date);
            return {};
        }
        // The URL becomes the snapshot's `path`, which `LoadOnline` later requests as it stands.
        snapshots.push_back({SnapshotStorageType::Online, *date, file.name, file.url});
    }
    return snapshots;
}

}  // namespace

// --- Logging in

bool GameSnapshotController::HasSessionToken() {
    return !session_token->empty();
}

void GameSnapshotController::Authenticate(const std::string& login_username, const std::string& login_password,
                                          std::function<void(const std::optional<Data::LoginResponse>&)> answer) {
    HttpRequest request = HttpRequest::Get(AddressOf(GET_SESSION_TOKEN_URL));
    // Name and password travel as headers and so stay out of the URL. They are escaped, because a
    // header can't carry every character, for example a line break.
    request.SetHeader("login-username", Http::Escape(login_username));
    request.SetHeader("login-password", Http::Escape(login_password));
    Ask(std::move(request), [answer](const HttpAnswer& reply) {
        // An unreadable reply leaves the earlier token in place and gives `answer` nothing.
        // Judging the status is left to `answer`, as in `LoginForm::OnResponse`.
        const auto response = RecordOf<Data::LoginResponse>(reply);
        if (response) session_token = response->SID;
        answer(response);
    });
}

// --- Uploading

void GameSnapshotController::CreateSnapshotOnline(const std::string& name) {
    if (!IsLoggedIn()) return;
    Tell(Kind::Info, "Creating '" + name + "' snapshot...");
    const auto archive = ZipPresentGame();
    // `ZipPresentGame` has already told the reason.
    if (!archive) return;
    const auto onReply = [](const HttpAnswer& reply) {
        if (!reply.IsSuccess()) return;
        const auto response = RecordOf<Data::UploadResponse>(reply);
        if (!response || response->status != Codes::STATUS_SUCCESS)
            return Tell(Kind::Error, "Failed uploading to server");
        Tell(Kind::Success, "Successfully uploaded game snapshot to server.");
    };
    Ask(HttpRequest::PostFile(AddressWithToken(CREATE_SNAPSHOT_URL), {name, name + ".zip", CONTENT_TYPE_ZIP, *archive}),
        onReply, 0, "Failed communicating with server, error: ");
}

// Returns the current game as a zip archive. Creates a temporary local snapshot for it, and deletes that snapshot
// again.
std::optional<std::string> GameSnapshotController::ZipPresentGame() {
    // Deleted with its contents on every way out of this function, so the archive has to be read
    // into memory before returning.
    const Workplace workplace;
    // Storing replaces a snapshot of the same name; a new GUID avoids hitting one of the tester's
    // own.
    const std::string guid = Crypto::NewGuid();
    CreateSnapshotLocal(guid);
    const auto temporary = GetLocalSnapshot(guid);
    if (!temporary) {
        Tell(Kind::Error, "Couldn't create local temp snapshot");
        return {};
    }
    const Path archive = workplace.Fresh() / "snapshot.zip";
    const bool isZipped = ZipUtils::Zip(temporary->path, archive, 9, false);
    // Done before the result is looked at, so the temporary snapshot goes away whether or not
    // zipping succeeded.
    RemoveSnapshot(*temporary);
    if (isZipped) return Files::Read(archive).value();
    Tell(Kind::Error, "Failed zipping snapshot");
    return {};
}

// --- Listing

void GameSnapshotController::GetOnlineSnapshots(std::function<void(const Snapshots&)> answer) {
    // Without a token, `answer` is called before this function returns; otherwise it is called
    // with the reply.
    if (!IsLoggedIn()) return answer({});
    Ask(HttpRequest::Get(AddressWithToken(GET_SNAPSHOTS_URL)), [answer](const HttpAnswer& reply) {
        // An unreadable reply becomes an empty response. Its status equals none of the codes, so
        // it passes all the tests below and ends in the empty list.
        const auto response = RecordOf<Data::GetSnapshotsResponse>(reply).value_or(Data::GetSnapshotsResponse());
        const bool isList = response.status == Codes::STATUS_SUCCESS;
        if (const auto snapshots = isList ? GetGameSnapshots(response) : std::nullopt) return answer(*snapshots);
        // If `isList` is true here, the server did send a list, but a date in it couldn't be read.
        if (isList || response.status == Codes::STATUS_FAILED)
            Tell(Kind::Error, "Failed retrieving snapshots from server");
        if (response.status == Codes::STATUS_UNAUTHENTICATED) AskForLogin();
        answer({});
    });
}

// --- Downloading

void GameSnapshotController::LoadOnline(const GameSnapshot& snapshot) {
    constexpr int MOST_REDIRECTS = 5;
    if (!IsLoggedIn()) return;
    Tell(Kind::Info, "Loading '" + snapshot.name + "' snapshot...");
    // The name is copied, since the reply can arrive when the caller's snapshot is gone.
    const auto onReply = [name = snapshot.name](const HttpAnswer& reply) {
        if (!reply.IsSuccess()) return;
        const std::string header = reply.Header("Content-Type");
        // Drops parameters and differences in case: `Application/ZIP; charset=binary` becomes
        // `application/zip`. Without a semicolon, `find` returns `npos` and the whole header is
        // used.
        const std::string type = Text::Lower(Text::Trim(header.substr(0, header.find(';'))));
        if (type == CONTENT_TYPE_ZIP) return LoadArchive(name, reply.text);
        if (type != CONTENT_TYPE_JSON) return Tell(Kind::Error, "Unknown content-type for received file.");
        // JSON in place of an archive carries a status. If it can't be read, the status is empty
        // and counts as an unhandled response.
        const std::string status = RecordOf<Data::BaseResponse>(reply).value_or(Data::BaseResponse()).status;
        if (status == Codes::STATUS_UNAUTHENTICATED) return AskForLogin();
        Tell(Kind::Error, status == Codes::STATUS_FAILED ? "Server failed to return a snapshot."
                                                         : "Unhandled response from server.");
    };
    // Redirects are allowed here, unlike in the other requests, because no token is added to this
    // address.
    Ask(HttpRequest::Get(snapshot.path), onReply, MOST_REDIRECTS);
}

void GameSnapshotController::LoadArchive(const std::string& name, const std::string& bytes) {
    if (bytes.empty()) return Tell(Kind::Warning, "Server returned an empty file");
    const std::string failure = "Failed to load '" + name + "'";
    try {
        const auto prepared = std::make_shared<Workplace>();
        std::istringstream archive(bytes);
        // If extracting returns false or anything here throws a `std::exception`, control reaches
        // the error message at the end. Until then only the workplace has been written to, so the
        // current game is unchanged.
        if (ZipUtils::Extract(archive, prepared->Fresh()))
            return LoadPrepared(prepared, "Loaded '" + name + "' snapshot", failure);
    } catch (const std::exception& reason) {
        VemraLogger::LogException(reason);
    }
    Tell(Kind::Error, failure);
}

// --- Deleting

void GameSnapshotController::RemoveSnapshotOnline(const GameSnapshot& snapshot) {
    if (!IsLoggedIn()) return;
    Tell(Kind::Info, "Removing " + snapshot.name + " snapshot...");
    // Escaped, because an `&` in the name would otherwise begin another parameter.
    const std::string address = AddressWithToken(DELETE_SNAPSHOTS_URL) + "&file=" + Http::Escape(snapshot.name);
    // Captures a copy, since the entry that owns the snapshot may be destroyed before the reply
    // arrives.
    Ask(HttpRequest::Get(address), [snapshot](const HttpAnswer& reply) {
        const auto response = RecordOf<Data::BaseResponse>(reply);
        if (!reply.IsSuccess() || !response) return;
        // Raised only after the server has confirmed, so listeners don't drop a snapshot that
        // still exists.
        if (response->status == Codes::STATUS_SUCCESS) return (*OnSnapshotDeletedEvent)(snapshot);
        if (response->status == Codes::STATUS_UNAUTHENTICATED) return AskForLogin();
        Tell(Kind::Error,
             response->status == Codes::STATUS_FAILED ? "Failed deleting snapshot" : "Unhandled response from server");
    });
}

}  // namespace Harbleck::SavedDataManager
