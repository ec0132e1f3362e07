// A web page that runs in a program of its own, `web-page`, beside the game. The program ends with this object, or on
// its own if the page crashes, hangs or takes too much memory. No function here waits for it.
#pragma once

#include <mutex>
#include <span>
#include <thread>

#include "engine/draw/Texture.h"
#include "engine/system/Background.h"
#include "sdk/browser/page/PageMessage.h"

namespace Harbleck::IABrowser {

class PageProgram {
public:
    PageProgram();
    ~PageProgram();

    // Sends a command (see `PageMessage`). Until the page shows its effect, `Background::IsBusy` returns true.
    void Send(PageMessage command);

    // What the page has told since the last call.
    std::vector<PageMessage> Receive();
    bool HasEnded();

    struct Picture {
        int width, height;
        std::span<const Pixel> pixels;  // the lowest row first; valid until the next call
    };
    // The page's picture, if it has changed since the last call.
    std::optional<Picture> NewPicture();

private:
    struct File {
        explicit File(int number) : number(number) {}
        ~File();
        const int number;
    };

    bool Start();
    void Listen();
    void Note(PageMessage message);

    std::shared_ptr<File> socket;
    const Pixel* pixels = nullptr;
    int process = 0;
    int lastSent = 0;  // the number of a command, like `answered`

    std::mutex lock;  // for everything below
    std::vector<PageMessage> received;
    size_t waitingBytes = 0;  // the memory that `received` needs
    std::optional<Picture> newPicture;
    bool hasEnded = false, isLoading = false;
    int answered = 0;
    std::optional<UnderWay> working;

    std::jthread listener;
};

}  // namespace Harbleck::IABrowser
