// The few functions that differ between the WebKit of Debian 12 and that of Debian 13.
#pragma once

#include <wpe/webkit.h>

#include <cstdlib>
#include <string>

#if WEBKIT_CHECK_VERSION(2, 40, 0)
using ScriptMessage = JSCValue;
#else
using ScriptMessage = WebKitJavascriptResult;
#endif

// Creates a view without a history, cookies or files on the disk. `onDownload` is called for each download.
WebKitWebView* NewView(WebKitWebViewBackend* backend, WebKitUserContentManager* scripts,
                       WebKitMemoryPressureSettings* memory, bool hasSandbox, GCallback onDownload);

// Runs a script among those of the page, or in a `world` of its own, where the page can't change any function.
void RunScript(WebKitWebView* view, const std::string& script, const char* world = nullptr,
               GAsyncReadyCallback onDone = nullptr);

// Lets the scripts of a world call `webkit.messageHandlers.NAME.postMessage`.
void AcceptMessages(WebKitUserContentManager* scripts, const char* name, const char* world = nullptr);

// In both versions the value is only lent to the caller, who must not release it and needs a
// reference of its own to keep it after the message is gone.
JSCValue* ValueOf(ScriptMessage* message);

#if WEBKIT_CHECK_VERSION(2, 40, 0)  // Debian 13

// Here the network session reports downloads, so `onDownload` gets a `WebKitNetworkSession` as its
// first argument, and null as its user data. The ephemeral session is what keeps cookies and cache
// off the disk.
inline WebKitWebView* NewView(WebKitWebViewBackend* backend, WebKitUserContentManager* scripts,
                              WebKitMemoryPressureSettings* memory, bool hasSandbox, GCallback onDownload) {
    // The variable holds for the whole process, later views included. It must be set before WebKit
    // starts the processes of the view, so this comes first.
    if (!hasSandbox) setenv("WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS", "1", true);
    // The memory settings can be given only while the context is constructed, hence
    // `g_object_new`.
    auto* context = g_object_new(WEBKIT_TYPE_WEB_CONTEXT, "memory-pressure-settings", memory, nullptr);
    WebKitNetworkSession* session = webkit_network_session_new_ephemeral();
    g_signal_connect(session, "download-started", onDownload, nullptr);
    return WEBKIT_WEB_VIEW(g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, "web-context", context,
                                        "network-session", session, "user-content-manager", scripts, nullptr));
}

// A null `world` means the page's own scripts, so one call serves both cases. With a null `onDone`
// the result of the script is dropped.
inline void RunScript(WebKitWebView* view, const std::string& script, const char* world, GAsyncReadyCallback onDone) {
    // The length -1 makes WebKit read up to the first null character, so a script that contains
    // one is cut there.
    webkit_web_view_evaluate_javascript(view, script.c_str(), -1, world, nullptr, nullptr, onDone, nullptr);
}

// A name can be registered once in each world. A second call with the same pair changes nothing,
// and the failure isn't reported.
inline void AcceptMessages(WebKitUserContentManager* scripts, const char* name, const char* world) {
    webkit_user_content_manager_register_script_message_handler(scripts, name, world);
}

inline JSCValue* ValueOf(ScriptMessage* message) {
    return message;
}

#else  // Debian 12

// Here the context reports downloads, so `onDownload` gets a `WebKitWebContext` first. The data
// manager, too, can be set only during construction.
inline WebKitWebView* NewView(WebKitWebViewBackend* backend, WebKitUserContentManager* scripts,
                              WebKitMemoryPressureSettings* memory, bool hasSandbox, GCallback onDownload) {
    auto* context =
        WEBKIT_WEB_CONTEXT(g_object_new(WEBKIT_TYPE_WEB_CONTEXT, "memory-pressure-settings", memory,
                                        "website-data-manager", webkit_website_data_manager_new_ephemeral(), nullptr));
    // This must happen before the context starts its first web process, thus before the view
    // exists.
    webkit_web_context_set_sandbox_enabled(context, hasSandbox);
    g_signal_connect(context, "download-started", onDownload, nullptr);
    return WEBKIT_WEB_VIEW(g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, "web-context", context,
                                        "user-content-manager", scripts, nullptr));
}

// The two branches also need different functions to fetch the result: an `onDone` for a named
// world must use the `_in_world_finish` variant.
inline void RunScript(WebKitWebView* view, const std::string& script, const char* world, GAsyncReadyCallback onDone) {
    if (world)
        webkit_web_view_run_javascript_in_world(view, script.c_str(), world, nullptr, onDone, nullptr);
    else
        webkit_web_view_run_javascript(view, script.c_str(), nullptr, onDone, nullptr);
}

inline void AcceptMessages(WebKitUserContentManager* scripts, const char* name, const char* world) {
    if (world)
        webkit_user_content_manager_register_script_message_handler_in_world(scripts, name, world);
    else
        webkit_user_content_manager_register_script_message_handler(scripts, name);
}

inline JSCValue* ValueOf(ScriptMessage* message) {
    return webkit_javascript_result_get_js_value(message);
}

#endif
