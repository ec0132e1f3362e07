// What the game and the program of a web page tell each other through a socket. The page's picture is in memory that
// both share. Since a hostile page may have taken over its program, the game must check all that it receives.
#pragma once

#include <sys/socket.h>
#include <unistd.h>

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>

namespace Harbleck::IABrowser {

struct PageMessage {
    // Positions are pixels of the picture, from its upper left corner.
    enum Kind : uint32_t {
        // --- From the game
        Open,       // text: the URL
        ShowHtml,   // text: the HTML
        Allow,      // a: links to other pages, b: the network, c: milliseconds in which a page must load
        Resize,     // a, b: width and height of the picture, c: its pixels per 1000 of the page's pixels
        Press,      // a: finger, b, c: position
        Move,       // like `Press`
        Lift,       // like `Press`
        Wheel,      // a, b: position, c, d: distance to scroll
        Type,       // text: what was typed
        Key,        // a: one of `TypingKey`
        RunScript,  // text: the script

        // --- From the page
        Started,    // text: the URL. A link or a script has begun to load another page
        Responded,  // text: the URL, detail: the HTTP status
        Shown,      // the beginning of the page is visible
        Finished,   // text: the URL. The whole page is visible
        Failed,     // text: the URL, detail: one of `LoadErrors`
        NoSandbox,  // this machine doesn't allow it, so the program ends
        Titled,     // text: the title
        Called,     // text: what a script tells the game
        Painted,    // a, b: width and height of the new picture
        Alive,      // sent each second
        Answer,     // the picture shows the effect of the command with the same `number`, and of all before it
    };

    Kind kind{};
    int32_t number = 0;
    int32_t a = 0, b = 0, c = 0, d = 0;
    std::string text{}, detail{};

    // Both wait for the other side, and fail if it has ended. `Receive` also fails if the message is invalid.
    bool Send(int socket) const;
    static std::optional<PageMessage> Receive(int socket);

    static constexpr uint32_t LONGEST_TEXT = 16 << 20;

    // The file descriptors through which the page's program gets the socket and the memory of the picture.
    static constexpr int SOCKET = STDIN_FILENO, PICTURE = STDOUT_FILENO;
    // The picture has four bytes for each pixel, red first, and begins with its lowest row. The system provides only as
    // much of this memory as the picture needs.
    static constexpr int LONGEST_SIDE = 8192;
    static constexpr size_t PICTURE_BYTES = size_t(4) * LONGEST_SIDE * LONGEST_SIDE;

private:
    struct Head {
        Kind kind;
        int32_t number, a, b, c, d;
        uint32_t textSize, detailSize;
    };
};

inline bool PageMessage::Send(int socket) const {
    const Head head{kind, number, a, b, c, d, uint32_t(text.size()), uint32_t(detail.size())};
    const std::string bytes = std::string(reinterpret_cast<const char*>(&head), sizeof head) + text + detail;
    for (size_t sent = 0; sent < bytes.size();) {
        const ssize_t count = send(socket, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL);
        if (count <= 0) return false;
        sent += size_t(count);
    }
    return true;
}

inline std::optional<PageMessage> PageMessage::Receive(int socket) {
    const auto read = [socket](void* target, size_t size) {
        return size == 0 || recv(socket, target, size, MSG_WAITALL) == ssize_t(size);
    };
    Head head;
    if (!read(&head, sizeof head) || head.kind > Answer) return std::nullopt;
    if (head.textSize > LONGEST_TEXT || head.detailSize > LONGEST_TEXT) return std::nullopt;
    PageMessage message{head.kind, head.number, head.a, head.b, head.c, head.d};
    message.text.resize(head.textSize);
    message.detail.resize(head.detailSize);
    if (!read(message.text.data(), head.textSize) || !read(message.detail.data(), head.detailSize)) return std::nullopt;
    return message;
}

}  // namespace Harbleck::IABrowser
