#include "engine/app/Instance.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

#include <array>
#include <cstring>
#include <thread>

#include "engine/app/Options.h"

namespace fs = std::filesystem;
using namespace std::chrono_literals;

class Instance::File {
public:
    explicit File(int number) : number(number) {}
    ~File() {
        if (number >= 0) close(number);
    }
    File(const File&) = delete;
    explicit operator bool() const { return number >= 0; }
    operator int() const { return number; }

private:
    int number;
};

namespace {

// Every message between two processes of the game begins with this letter, since an empty message would look like a
// closed connection.
constexpr char GREETING = 'L';
constexpr const char* LOCK_NAME = "lock";
constexpr const char* SOCKET_NAME = "door";

[[noreturn]] void Fail(const std::string& what, const fs::path& folder) {
    throw fs::filesystem_error(what, folder, std::error_code(errno, std::generic_category()));
}

// The data folder's own path may be too long for a socket's address, which has room for 107 bytes. /proc/self/fd is a
// short path to the same folder.
sockaddr_un Address(int folder) {
    sockaddr_un address{};
    address.sun_family = AF_UNIX;
    std::snprintf(address.sun_path, sizeof address.sun_path, "/proc/self/fd/%d/%s", folder, SOCKET_NAME);
    return address;
}

// Makes sure that only the current user can open the data folder. A folder that other users can open and that contains
// other files may be shared on purpose: the game leaves its permissions unchanged and refuses to use it.
void MakePrivate(const fs::path& folder) {
    if (fs::create_directories(folder)) fs::permissions(folder, fs::perms::owner_all);
    struct stat facts {};
    if (stat(folder.c_str(), &facts) != 0) Fail("cannot be read", folder);
    if (facts.st_uid != geteuid()) {
        errno = EPERM;
        Fail("belongs to another user", folder);
    }
    if ((facts.st_mode & 077) == 0) return;
    if (!fs::is_empty(folder) && !fs::exists(folder / LOCK_NAME)) {
        errno = EPERM;
        Fail("can be read by other users and contains other files; choose a folder only for the game", folder);
    }
    fs::permissions(folder, fs::perms::owner_all);
}

// Asks the running game to open the link, such as "zumbles://shop". Returns whether the game answered in time.
bool HandOver(int folder, const std::string& link, std::chrono::milliseconds patience) {
    const int connection = socket(AF_UNIX, SOCK_SEQPACKET | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (connection < 0) return false;
    const sockaddr_un address = Address(folder);
    const std::string message = GREETING + link;
    char answer = 0;
    pollfd ready{connection, POLLIN, 0};
    const bool taken = connect(connection, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 &&
                       send(connection, message.data(), message.size(), MSG_NOSIGNAL) == ssize_t(message.size()) &&
                       poll(&ready, 1, int(patience.count())) == 1 && recv(connection, &answer, 1, 0) == 1 &&
                       answer == GREETING;
    close(connection);
    return taken;
}

}  // namespace

std::unique_ptr<Instance> Instance::Take(const fs::path& path, const std::string& link,
                                         std::chrono::milliseconds patience) {
    MakePrivate(path);
    auto folder = std::make_unique<File>(open(path.c_str(), O_PATH | O_DIRECTORY | O_CLOEXEC));
    if (!*folder) Fail("cannot be opened", path);
    auto lock = std::make_unique<File>(openat(*folder, LOCK_NAME, O_RDWR | O_CREAT | O_CLOEXEC, 0600));
    if (!*lock) Fail("cannot be written to", path);

    // Keep trying for a while. The running game may still be starting and can't answer yet, or it may be quitting, and
    // this process then takes over the folder.
    const auto end = std::chrono::steady_clock::now() + patience;
    while (true) {
        if (flock(*lock, LOCK_EX | LOCK_NB) == 0)
            return std::unique_ptr<Instance>(new Instance(std::move(folder), std::move(lock)));
        const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(end - std::chrono::steady_clock::now());
        if (left <= 0ms) throw NotAlone("The game is already running, but it does not answer.");
        if (HandOver(*folder, link, left)) return nullptr;
        std::this_thread::sleep_for(20ms);
    }
}

Instance::Instance(std::unique_ptr<File> folder, std::unique_ptr<File> lock)
    : folder(std::move(folder)), lock(std::move(lock)) {
    // Removes the socket of a game that was killed. Safe, because this process holds the lock.
    unlinkat(*this->folder, SOCKET_NAME, 0);
    socket = std::make_unique<File>(::socket(AF_UNIX, SOCK_SEQPACKET | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
    const sockaddr_un address = Address(*this->folder);
    if (bind(*socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0 || listen(*socket, 16) != 0)
        Fail("cannot be opened as a socket", address.sun_path);
}

Instance::~Instance() {
    if (folder) unlinkat(*folder, SOCKET_NAME, 0);
}

std::vector<std::string> Instance::TakeLinks() {
    for (int caller; (caller = accept4(*socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC)) >= 0;)
        callers.push_back(std::make_unique<File>(caller));

    std::vector<std::string> links;
    std::erase_if(callers, [&](const std::unique_ptr<File>& caller) {
        std::array<char, Options::LONGEST_LINK + 2> message;
        const ssize_t length = recv(*caller, message.data(), message.size(), 0);
        if (length < 0 && errno == EAGAIN) return false;
        if (length < 1 || length > ssize_t(Options::LONGEST_LINK + 1) || message[0] != GREETING) return true;
        links.emplace_back(message.data() + 1, length - 1);
        send(*caller, &GREETING, 1, MSG_NOSIGNAL);
        return true;
    });
    return links;
}
