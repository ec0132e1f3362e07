#include "sdk/browser/viewer/PageProgram.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unicode/ustring.h>
#include <unistd.h>

#include <csignal>
#include <cstring>
#include <filesystem>

#include "engine/system/Log.h"
#include "engine/system/Setting.h"

namespace Harbleck::IABrowser {

namespace {
// Without the sandbox, a hostile page that breaks into the browser could read the player's files.
Setting<bool> pageSandbox{"page-sandbox", true};
// A page can send messages faster than the game reads them, for example while the game is minimised.
constexpr size_t MOST_WAITING_BYTES = 32 << 20;
// A program that sends nothing for this long hangs. On a slow machine, it needs much of this time to start.
constexpr timeval MOST_SILENCE{.tv_sec = 30, .tv_usec = 0};

bool IsUtf8(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    u_strFromUTF8(nullptr, 0, nullptr, text.data(), int32_t(text.size()), &error);
    return error != U_INVALID_CHAR_FOUND;
}

// Memory that the page's program can't make smaller, which would crash the game.
int NewPictureMemory() {
    const int memory = memfd_create("web page", MFD_CLOEXEC | MFD_ALLOW_SEALING);
    if (memory >= 0 && ftruncate(memory, PageMessage::PICTURE_BYTES) == 0)
        fcntl(memory, F_ADD_SEALS, F_SEAL_SHRINK | F_SEAL_GROW | F_SEAL_SEAL);
    return memory;
}
}  // namespace

PageProgram::File::~File() {
    close(number);
}

PageProgram::PageProgram() {
    if (Start())
        listener = std::jthread([this] { Listen(); });
    else
        hasEnded = true;
}

bool PageProgram::Start() {
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0) return false;
    socket = std::make_shared<File>(ends[0]);
    setsockopt(ends[0], SOL_SOCKET, SO_RCVTIMEO, &MOST_SILENCE, sizeof MOST_SILENCE);
    const File other(ends[1]), memory(NewPictureMemory());
    void* shared = mmap(nullptr, PageMessage::PICTURE_BYTES, PROT_READ, MAP_SHARED, memory.number, 0);
    if (shared == MAP_FAILED) return false;
    pixels = static_cast<const Pixel*>(shared);

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, other.number, PageMessage::SOCKET);
    posix_spawn_file_actions_adddup2(&files, memory.number, PageMessage::PICTURE);
    // WebKit prints complaints that can't be turned off.
    posix_spawn_file_actions_addopen(&files, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    // A process group of its own, so that the processes of WebKit can be ended together.
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETPGROUP);

    std::string program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("web-page");
    std::string option = pageSandbox ? "--sandbox" : "--no-sandbox";
    char* const words[] = {program.data(), option.data(), nullptr};
    const int error = posix_spawn(&process, program.c_str(), &files, &attributes, words, environ);
    posix_spawn_file_actions_destroy(&files);
    posix_spawnattr_destroy(&attributes);
    if (error) Log::Error("Can't start " + program + ": " + std::strerror(error));
    return !error;
}

PageProgram::~PageProgram() {
    if (listener.joinable()) {
        kill(-process, SIGKILL);
        shutdown(socket->number, SHUT_RDWR);
        listener.join();
        Background::Run("web page", [process = process] { waitpid(process, nullptr, 0); });
    }
    if (pixels) munmap(const_cast<Pixel*>(pixels), PageMessage::PICTURE_BYTES);
}

void PageProgram::Send(PageMessage command) {
    std::scoped_lock hold(lock);
    if (hasEnded) return;
    if (!working) working.emplace();
    if (command.kind == PageMessage::Open || command.kind == PageMessage::ShowHtml) isLoading = true;
    command.number = ++lastSent;
    // The program may be too busy to read, so let another thread wait for it.
    Background::Run("web page " + std::to_string(process),
                    [socket = socket, command = std::move(command)] { command.Send(socket->number); });
}

std::vector<PageMessage> PageProgram::Receive() {
    std::scoped_lock hold(lock);
    waitingBytes = 0;
    return std::exchange(received, {});
}

bool PageProgram::HasEnded() {
    std::scoped_lock hold(lock);
    return hasEnded && received.empty();
}

std::optional<PageProgram::Picture> PageProgram::NewPicture() {
    std::scoped_lock hold(lock);
    return std::exchange(newPicture, std::nullopt);
}

void PageProgram::Listen() {
    while (auto message = PageMessage::Receive(socket->number)) {
        std::scoped_lock hold(lock);
        waitingBytes += sizeof(PageMessage) + message->text.size() + message->detail.size();
        if (waitingBytes > MOST_WAITING_BYTES || !IsUtf8(message->text) || !IsUtf8(message->detail)) break;
        Note(std::move(*message));
    }
    kill(-process, SIGKILL);
    std::scoped_lock hold(lock);
    hasEnded = true;
    working.reset();
}

void PageProgram::Note(PageMessage message) {
    if (message.kind == PageMessage::Started) isLoading = true;
    if (message.kind == PageMessage::Finished || message.kind == PageMessage::Failed) isLoading = false;
    if (message.kind == PageMessage::Answer) answered = message.number;
    if (!isLoading && answered == lastSent) working.reset();

    if (message.kind == PageMessage::Alive) return;
    if (message.kind != PageMessage::Painted) return received.push_back(std::move(message));
    const int width = message.a, height = message.b;
    if (std::min(width, height) > 0 && std::max(width, height) <= PageMessage::LONGEST_SIDE)
        newPicture = {width, height, {pixels, size_t(width) * height}};
}

}  // namespace Harbleck::IABrowser
