// The texts by which a browser reports why a page couldn't be loaded.
#pragma once

namespace Harbleck::IABrowser {

struct LoadErrors {
    // The next four errors mean that there is no network connection.
    static constexpr const char* DISCONNECTED = "net::ERR_INTERNET_DISCONNECTED";
    static constexpr const char* NO_SUCH_HOST = "net::ERR_NAME_NOT_RESOLVED";
    static constexpr const char* TIMED_OUT = "net::ERR_CONNECTION_TIMED_OUT";
    static constexpr const char* BROKEN_OFF = "net::ERR_CONNECTION_ABORTED";

    static constexpr const char* REFUSED = "net::ERR_CONNECTION_REFUSED";
    static constexpr const char* INSECURE = "net::ERR_SSL_PROTOCOL_ERROR";
    static constexpr const char* FORBIDDEN_ADDRESS = "net::ERR_DISALLOWED_URL_SCHEME";
    static constexpr const char* NO_SUCH_FILE = "net::ERR_FILE_NOT_FOUND";
    static constexpr const char* UNREADABLE = "net::ERR_INVALID_RESPONSE";  // an empty error response, or no web page
    static constexpr const char* OTHER = "net::ERR_FAILED";
};

}  // namespace Harbleck::IABrowser
