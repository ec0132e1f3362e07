// The program that runs one web page for the game. It loads the page with WebKit and draws it into memory that it
// shares with the game. `PageProgram` starts it, and `PageMessage` describes what the two tell each other. The game
// goes on if the page crashes or hangs.
#include <fcntl.h>
#include <glib-unix.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <wayland-server.h>
#include <wpe/fdo.h>
#include <wpe/unstable/fdo-shm.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "sdk/browser/LoadErrors.h"
#include "sdk/browser/page/PageMessage.h"
#include "sdk/browser/page/WebKitVersions.h"

namespace Harbleck::IABrowser {
namespace {

// An ordinary page takes up to 700 on the largest screens.
constexpr unsigned MOST_MEGABYTES = 800;
constexpr unsigned MILLISECONDS_PER_FRAME = 16;
constexpr unsigned FIRST_HTTP_ERROR = 400;
// With a scale factor between 1 and 2, WebKit loses the thin lines of tables. With one above 5, it crashes.
constexpr float LEAST_FRACTIONAL_FACTOR = 2, MOST_FACTOR = 5;
constexpr int ADDED_NICENESS = 10;
// A script that runs longer than this without a pause hangs.
constexpr int MOST_SILENT_SECONDS = 5;
// How often WebKit must draw until the picture shows a change. After a tap, its processes first agree that this is a
// click, and then whether the click may open another page.
constexpr int ROUNDS = 2, ROUNDS_AFTER_TAP = 5;
// The program's own scripts run in this world, where the page can't change any function.
constexpr const char* OWN_WORLD = "game";

WebKitWebView* view = nullptr;
wpe_view_backend* input = nullptr;
wpe_view_backend_exportable_fdo* screen = nullptr;
uint32_t* picture = nullptr;

bool mayFollowLinks = false, isOnline = true;
unsigned millisecondsToLoad = 0;
int lastCommand = 0;  // its number

float scale = 1;               // pixels of the picture per pixel of the page
bool hasScaleChanged = false;  // since the first page was opened

struct Load {
    int number = 0;
    std::string url;
    unsigned status = 0;     // of HTTP
    bool isVisible = false;  // whether the view already shows the new page instead of the one before
    bool isOver = false;
};
Load load;
guint loadTimer = 0;

// Also ends the processes that WebKit has started, even if a script keeps them busy.
[[noreturn]] void End() {
    kill(0, SIGKILL);
    std::abort();
}

void Tell(const PageMessage& message) {
    if (!message.Send(PageMessage::SOCKET)) End();
}

std::string TextOf(ScriptMessage* message) {
    const std::unique_ptr<char, decltype(&g_free)> text(jsc_value_to_string(ValueOf(message)), g_free);
    return text ? text.get() : "";
}

// Sends the message as soon as the picture shows all that has happened to the page until now. A round lasts two frames.
void TellWhenDrawn(PageMessage::Kind kind, int number, int rounds = ROUNDS) {
    std::string values = std::to_string(kind) + ", " + std::to_string(number) + ", " + std::to_string(rounds);
    if (load.status >= FIRST_HTTP_ERROR) values += ", document.documentElement.innerText.trim() ? 0 : 1";
    RunScript(view,
              "requestAnimationFrame(() => requestAnimationFrame(() => webkit.messageHandlers.drawn.postMessage([" +
                  values + "])))",
              OWN_WORLD);
}

// --- Size

float ScaleFactor() {
    return std::clamp(scale < LEAST_FRACTIONAL_FACTOR ? std::round(scale) : scale, 1.f, MOST_FACTOR);
}

// Enlarges the page by `scale`. The zoom level does only what the scale factor can't do, because it gives letters in
// `vw` the wrong size and moves breakpoints in `em`.
void Enlarge() {
    const float factor = ScaleFactor();
    // WebKit ignores a value that it already has, so set a slightly different one first. Otherwise a page of another
    // site could keep an old zoom level, since only the visible page is told a new one, and WebKit wouldn't check the
    // breakpoints again.
    for (const float change : {0.999f, 1.f}) {
        webkit_web_view_set_zoom_level(view, scale / factor * change);
        wpe_view_backend_dispatch_set_device_scale_factor(input, factor * change);
    }
}

void Resize(int width, int height, float newScale) {
    if (std::exchange(scale, newScale) != newScale) {
        hasScaleChanged = load.number > 0;
        Enlarge();
    }
    const auto inPage = [](int pixels) { return uint32_t(std::ceil(float(pixels) / ScaleFactor())); };
    wpe_view_backend_dispatch_set_size(input, inPage(width), inPage(height));

    // Otherwise scripts would know only the scale factor, and those that show PDF files would draw blurred text.
    const std::string tellRatio = "devicePixelRatio = " + std::to_string(scale);
    WebKitUserScript* script = webkit_user_script_new(tellRatio.c_str(), WEBKIT_USER_CONTENT_INJECT_ALL_FRAMES,
                                                      WEBKIT_USER_SCRIPT_INJECT_AT_DOCUMENT_START, nullptr, nullptr);
    WebKitUserContentManager* scripts = webkit_web_view_get_user_content_manager(view);
    webkit_user_content_manager_remove_all_scripts(scripts);
    webkit_user_content_manager_add_script(scripts, script);
    webkit_user_script_unref(script);
}

// --- Loading

void EndLoad() {
    load.isOver = true;
    if (loadTimer) g_source_remove(std::exchange(loadTimer, 0));
}

void FailToLoad(const char* error) {
    EndLoad();
    Tell({.kind = PageMessage::Failed, .text = load.url, .detail = error});
}

// Ends a load that takes too long, because the server is silent or never finishes. The player sees what has arrived.
gboolean CutOff(gpointer) {
    loadTimer = 0;
    if (load.isVisible)
        TellWhenDrawn(PageMessage::Finished, load.number);
    else
        FailToLoad(LoadErrors::TIMED_OUT);
    EndLoad();
    webkit_web_view_stop_loading(view);
    return false;
}

void BeginLoad(const std::string& url) {
    EndLoad();
    load = {.number = load.number + 1, .url = url};
    loadTimer = g_timeout_add(millisecondsToLoad, CutOff, nullptr);
}

// Ends the program if a script hangs. The game ends it if this function is no longer called.
gboolean Watch(gpointer) {
    Tell({.kind = PageMessage::Alive});
    static int silentSeconds = 0;
    if (++silentSeconds > MOST_SILENT_SECONDS) End();
    RunScript(view, "0", OWN_WORLD, [](GObject*, GAsyncResult*, gpointer) { silentSeconds = 0; });
    return true;
}

void OnRequested(WebKitWebView*, WebKitWebResource* resource, WebKitURIRequest* request, gpointer) {
    if (resource != webkit_web_view_get_main_resource(view)) return;
    static bool isFirst = true;
    if (std::exchange(isFirst, false)) {  // the page that the game has opened
        g_timeout_add_seconds(1, Watch, nullptr);
    } else {
        BeginLoad(webkit_uri_request_get_uri(request));
        Tell({.kind = PageMessage::Started, .text = load.url});
    }
    const auto onResponse = [](WebKitWebResource* resource, GParamSpec*, gpointer) {
        load.status = webkit_uri_response_get_status_code(webkit_web_resource_get_response(resource));
        load.url = webkit_web_resource_get_uri(resource);  // after all redirections
        if (load.status)
            Tell({.kind = PageMessage::Responded, .text = load.url, .detail = std::to_string(load.status)});
    };
    g_signal_connect(resource, "notify::response", G_CALLBACK(+onResponse), nullptr);
}

// A page that keeps all cores busy must not slow down the game. But call this only when the whole page is visible:
// while other programs keep the cores busy, a page with a low priority takes very long to appear.
void LowerPriority() {
    static bool isLowered = false;
    if (std::exchange(isLowered, true)) return;
    // The processes of WebKit are in the same group.
    setpriority(PRIO_PGRP, 0, getpriority(PRIO_PROCESS, 0) + ADDED_NICENESS);
}

void OnLoadChanged(WebKitWebView*, WebKitLoadEvent event, gpointer) {
    if (event == WEBKIT_LOAD_COMMITTED) {
        load.isVisible = true;
        // Otherwise the page is already right, and this would stop smooth scrolling to the anchor in the URL.
        if (hasScaleChanged) Enlarge();
        TellWhenDrawn(PageMessage::Shown, load.number);
        // The page before can no longer answer the game.
        TellWhenDrawn(PageMessage::Answer, lastCommand);
    }
    if (event == WEBKIT_LOAD_FINISHED && !load.isOver) {
        EndLoad();
        TellWhenDrawn(PageMessage::Finished, load.number);
    }
}

void OnDrawn(WebKitUserContentManager*, ScriptMessage* message, gpointer) {
    // An error response without a text would be a blank page.
    int kind = 0, number = 0, rounds = 0, isBlankError = 0;
    std::sscanf(TextOf(message).c_str(), "%d,%d,%d,%d", &kind, &number, &rounds, &isBlankError);
    if (kind != PageMessage::Answer && number != load.number) return;
    if (rounds > 1) return TellWhenDrawn(PageMessage::Kind(kind), number, rounds - 1);
    if (kind == PageMessage::Shown && isBlankError) return;
    if (kind == PageMessage::Finished && isBlankError) return FailToLoad(LoadErrors::UNREADABLE);
    if (kind == PageMessage::Finished) LowerPriority();
    Tell({.kind = PageMessage::Kind(kind), .number = number, .text = load.url});
}

const char* NameOf(const GError& error) {
    const struct {
        GQuark domain;
        int code;
        const char* name;
    } errors[] = {
        {G_IO_ERROR, G_IO_ERROR_NETWORK_UNREACHABLE, LoadErrors::DISCONNECTED},
        {G_IO_ERROR, G_IO_ERROR_HOST_UNREACHABLE, LoadErrors::DISCONNECTED},
        {G_IO_ERROR, G_IO_ERROR_TIMED_OUT, LoadErrors::TIMED_OUT},
        {G_IO_ERROR, G_IO_ERROR_PARTIAL_INPUT, LoadErrors::BROKEN_OFF},
        {G_IO_ERROR, G_IO_ERROR_CONNECTION_CLOSED, LoadErrors::BROKEN_OFF},
        {G_IO_ERROR, G_IO_ERROR_CONNECTION_REFUSED, LoadErrors::REFUSED},
        {WEBKIT_POLICY_ERROR, WEBKIT_POLICY_ERROR_FRAME_LOAD_INTERRUPTED_BY_POLICY_CHANGE, LoadErrors::UNREADABLE},
    };
    if (error.domain == G_RESOLVER_ERROR) return LoadErrors::NO_SUCH_HOST;
    if (error.domain == G_TLS_ERROR) return LoadErrors::INSECURE;
    for (const auto& [domain, code, name] : errors)
        if (g_error_matches(&error, domain, code)) return name;
    return LoadErrors::OTHER;
}

bool IsWeb(const char* url) {
    const char* scheme = g_uri_peek_scheme(url);
    return scheme && (scheme == std::string_view("http") || scheme == std::string_view("https"));
}

gboolean OnLoadFailed(WebKitWebView*, WebKitLoadEvent, const char* url, const GError* error, gpointer) {
    // A load is cancelled if another one replaces it, or if the server redirects it to a file.
    const bool isReplaced = g_error_matches(error, WEBKIT_NETWORK_ERROR, WEBKIT_NETWORK_ERROR_CANCELLED) && IsWeb(url);
    if (!isReplaced && !load.isOver) FailToLoad(NameOf(*error));
    return true;
}

// --- Links

// Decides whether the player can go to this address.
bool Allows(const char* url) {
    if (!mayFollowLinks) return false;
    const char* error = !IsWeb(url) ? LoadErrors::FORBIDDEN_ADDRESS : isOnline ? nullptr : LoadErrors::DISCONNECTED;
    if (error) Tell({.kind = PageMessage::Failed, .text = url, .detail = error});
    return !error;
}

std::string WithoutAnchor(std::string url) {
    return url.substr(0, url.find('#'));
}

gboolean OnPolicyAsked(WebKitWebView*, WebKitPolicyDecision* decision, WebKitPolicyDecisionType type, gpointer) {
    if (type == WEBKIT_POLICY_DECISION_TYPE_RESPONSE) return false;
    WebKitNavigationAction* action =
        webkit_navigation_policy_decision_get_navigation_action(WEBKIT_NAVIGATION_POLICY_DECISION(decision));
    WebKitURIRequest* request = webkit_navigation_action_get_request(action);
    const std::string url = webkit_uri_request_get_uri(request);
    // A script may have changed the address since the page was loaded.
    const char* present = webkit_web_view_get_uri(view);
    const bool isSamePage = present && WithoutAnchor(url) == WithoutAnchor(present);
    const bool needsWindow = type == WEBKIT_POLICY_DECISION_TYPE_NEW_WINDOW_ACTION;
    // Pages may redirect to others without asking, as long as the player doesn't touch them.
    const bool isAllowed = isSamePage || !webkit_navigation_action_is_user_gesture(action) || Allows(url.c_str());
    if (isAllowed && !needsWindow) return false;
    if (isAllowed) webkit_web_view_load_request(view, request);
    webkit_policy_decision_ignore(decision);
    return true;
}

// Nobody can enter a password, so show what the server says to visitors without one.
gboolean OnPasswordAsked(WebKitWebView*, WebKitAuthenticationRequest* request, gpointer) {
    webkit_authentication_request_authenticate(request, nullptr);
    return true;
}

// --- Pictures

uint32_t Now() {
    return uint32_t(g_get_monotonic_time() / 1000);
}

// Without a pause, an animated page would draw as fast as it can.
void AskForNextPicture() {
    static uint32_t last = 0;
    const auto ask = [](gpointer) -> gboolean {
        last = Now();
        wpe_view_backend_exportable_fdo_dispatch_frame_complete(screen);
        return false;
    };
    const uint32_t passed = std::min(Now() - last, MILLISECONDS_PER_FRAME);
    g_timeout_add(MILLISECONDS_PER_FRAME - passed, ask, nullptr);
}

void OnPainted(void*, wpe_fdo_shm_exported_buffer* buffer) {
    wl_shm_buffer* pixels = wpe_fdo_shm_exported_buffer_get_shm_buffer(buffer);
    const int width = wl_shm_buffer_get_width(pixels), height = wl_shm_buffer_get_height(pixels);
    if (load.number > 0 && width <= PageMessage::LONGEST_SIDE && height <= PageMessage::LONGEST_SIDE) {
        wl_shm_buffer_begin_access(pixels);
        const auto* row = static_cast<const char*>(wl_shm_buffer_get_data(pixels));
        for (int y = height - 1; y >= 0; y--, row += wl_shm_buffer_get_stride(pixels))
            for (int x = 0; x < width; x++) {
                uint32_t pixel;  // alpha, red, green, blue, from the highest byte
                std::memcpy(&pixel, row + 4 * x, 4);
                picture[y * width + x] = 0xFF000000 | (pixel & 0xFF) << 16 | (pixel & 0xFF00) | (pixel >> 16 & 0xFF);
            }
        wl_shm_buffer_end_access(pixels);
        Tell({.kind = PageMessage::Painted, .a = width, .b = height});
    }
    wpe_view_backend_exportable_fdo_dispatch_release_shm_exported_buffer(screen, buffer);
    AskForNextPicture();
}

// --- Input

void Touch(const PageMessage& message) {
    static std::vector<wpe_input_touch_event_raw> fingers;  // all that touch the page
    const auto type = message.kind == PageMessage::Press  ? wpe_input_touch_event_type_down
                      : message.kind == PageMessage::Move ? wpe_input_touch_event_type_motion
                                                          : wpe_input_touch_event_type_up;
    std::erase_if(fingers, [&](const auto& each) { return each.id == message.a; });
    fingers.push_back({type, Now(), message.a, message.b, message.c});
    wpe_input_touch_event event{fingers.data(), fingers.size(), type, message.a, Now(), 0};
    wpe_view_backend_dispatch_touch_event(input, &event);
    if (message.kind == PageMessage::Lift) fingers.pop_back();
}

void Scroll(const PageMessage& message) {
    wpe_input_axis_2d_event event{};
    event.base.type =
        wpe_input_axis_event_type(wpe_input_axis_event_type_mask_2d | wpe_input_axis_event_type_motion_smooth);
    event.base.time = Now();
    event.base.x = message.a;
    event.base.y = message.b;
    event.x_axis = message.c;
    event.y_axis = message.d;
    wpe_view_backend_dispatch_axis_event(input, &event.base);
}

// In the order of `TypingKey`.
constexpr std::array KEY_SYMBOLS{WPE_KEY_BackSpace, WPE_KEY_Delete, WPE_KEY_Left,   WPE_KEY_Right,
                                 WPE_KEY_Home,      WPE_KEY_End,    WPE_KEY_Return, WPE_KEY_Escape};

void PressKey(uint32_t symbol) {
    for (const bool isPressed : {true, false}) {
        wpe_input_keyboard_event event{Now(), symbol, 0, isPressed, 0};
        wpe_view_backend_dispatch_keyboard_event(input, &event);
    }
}

void Type(const std::string& text) {
    if (!g_utf8_validate(text.data(), gssize(text.size()), nullptr)) return;
    for (const char* letter = text.c_str(); *letter; letter = g_utf8_next_char(letter))
        PressKey(wpe_unicode_to_key_code(g_utf8_get_char(letter)));
}

// --- Commands

void Obey(const PageMessage& command) {
    switch (command.kind) {
        case PageMessage::Open:
            BeginLoad(command.text);
            return webkit_web_view_load_uri(view, command.text.c_str());
        case PageMessage::ShowHtml:
            BeginLoad("about:blank");
            return webkit_web_view_load_html(view, command.text.c_str(), nullptr);
        case PageMessage::Allow:
            mayFollowLinks = command.a;
            isOnline = command.b;
            millisecondsToLoad = unsigned(command.c);
            return;
        case PageMessage::Resize:
            return Resize(command.a, command.b, float(command.c) / 1000);
        case PageMessage::Press:
        case PageMessage::Move:
        case PageMessage::Lift:
            return Touch(command);
        case PageMessage::Wheel:
            return Scroll(command);
        case PageMessage::Type:
            return Type(command.text);
        case PageMessage::Key:
            return PressKey(KEY_SYMBOLS.at(size_t(command.a)));
        case PageMessage::RunScript:
            return RunScript(view, command.text);
        default:
            return;
    }
}

// Where this isn't allowed, as in some containers, WebKit would hang or abort. In Docker, it opens pages without a
// sandbox and doesn't tell.
bool CanMakeSandbox() {
    return access("/.dockerenv", F_OK) != 0 &&
           std::system("bwrap --ro-bind / / --proc /proc --dev /dev --unshare-all true") == 0;
}

void OpenView(bool hasSandbox) {
    wpe_loader_init("libWPEBackend-fdo-1.0.so");
    wpe_fdo_initialize_shm();
    static constexpr wpe_view_backend_exportable_fdo_client CLIENT{nullptr, nullptr, OnPainted, nullptr, nullptr};
    screen = wpe_view_backend_exportable_fdo_create(&CLIENT, nullptr, 1024, 576);
    input = wpe_view_backend_exportable_fdo_get_view_backend(screen);
    wpe_view_backend_add_activity_state(
        input, wpe_view_activity_state_visible | wpe_view_activity_state_focused | wpe_view_activity_state_in_window);

    WebKitUserContentManager* scripts = webkit_user_content_manager_new();
    AcceptMessages(scripts, "game");
    AcceptMessages(scripts, "drawn", OWN_WORLD);
    g_signal_connect(scripts, "script-message-received::drawn", G_CALLBACK(OnDrawn), nullptr);
    g_signal_connect(scripts, "script-message-received::game",
                     G_CALLBACK(+[](WebKitUserContentManager*, ScriptMessage* message, gpointer) {
                         Tell({.kind = PageMessage::Called, .text = TextOf(message)});
                     }),
                     nullptr);

    WebKitMemoryPressureSettings* memory = webkit_memory_pressure_settings_new();
    webkit_memory_pressure_settings_set_memory_limit(memory, MOST_MEGABYTES);
    webkit_memory_pressure_settings_set_kill_threshold(memory, 1);
    webkit_memory_pressure_settings_set_poll_interval(memory, 1);

    view = NewView(webkit_web_view_backend_new(input, nullptr, nullptr), scripts, memory, hasSandbox,
                   G_CALLBACK(+[](GObject*, WebKitDownload* download, gpointer) { webkit_download_cancel(download); }));
    g_signal_connect(view, "resource-load-started", G_CALLBACK(OnRequested), nullptr);
    g_signal_connect(view, "load-changed", G_CALLBACK(OnLoadChanged), nullptr);
    g_signal_connect(view, "load-failed", G_CALLBACK(OnLoadFailed), nullptr);
    g_signal_connect(view, "decide-policy", G_CALLBACK(OnPolicyAsked), nullptr);
    g_signal_connect(view, "authenticate", G_CALLBACK(OnPasswordAsked), nullptr);
    g_signal_connect(view, "web-process-terminated", G_CALLBACK(End), nullptr);
    g_signal_connect(view, "notify::title", G_CALLBACK(+[](WebKitWebView*, GParamSpec*, gpointer) {
                         const char* title = webkit_web_view_get_title(view);
                         Tell({.kind = PageMessage::Titled, .text = title ? title : ""});
                     }),
                     nullptr);
    g_object_set(webkit_web_view_get_settings(view), "enable-media", false, "enable-webaudio", false, "enable-webgl",
                 false, nullptr);
}

}  // namespace
}  // namespace Harbleck::IABrowser

int main(int count, char** words) {
    using namespace Harbleck::IABrowser;
    // If the game is killed, all processes of the page must end, even if a script keeps them busy.
    std::signal(SIGTERM, [](int) { kill(0, SIGKILL); });
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    picture = static_cast<uint32_t*>(
        mmap(nullptr, PageMessage::PICTURE_BYTES, PROT_READ | PROT_WRITE, MAP_SHARED, PageMessage::PICTURE, 0));
    // The processes of WebKit must not inherit these files.
    dup2(STDERR_FILENO, PageMessage::PICTURE);
    fcntl(PageMessage::SOCKET, F_SETFD, FD_CLOEXEC);

    const bool hasSandbox = count < 2 || words[1] != std::string_view("--no-sandbox");
    if (hasSandbox && !CanMakeSandbox()) {
        Tell({.kind = PageMessage::NoSandbox});
        return EXIT_FAILURE;
    }
    setenv("GSETTINGS_BACKEND", "memory", true);  // otherwise it writes into the home folder
    // The sandbox connects each page with the desktop's services through a socket in this folder, and never deletes it.
    // In a folder that nobody can create, it does without.
    setenv("XDG_RUNTIME_DIR", "/sys/none", true);
    OpenView(hasSandbox);
    const auto onCommand = [](int socket, GIOCondition, gpointer) -> gboolean {
        const auto command = PageMessage::Receive(socket);
        if (!command) End();
        Obey(*command);
        lastCommand = command->number;
        const bool isTap = command->kind == PageMessage::Lift || command->kind == PageMessage::Key;
        TellWhenDrawn(PageMessage::Answer, lastCommand, isTap ? ROUNDS_AFTER_TAP : ROUNDS);
        return true;
    };
    g_unix_fd_add(PageMessage::SOCKET, G_IO_IN, onCommand, nullptr);
    g_main_loop_run(g_main_loop_new(nullptr, false));
}
