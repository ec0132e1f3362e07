// A local web server for tests. It records all requests and answers each path with the text that the test has prepared.
// A request for any other path gets no answer.
#pragma once

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <map>
#include <string>
#include <thread>
#include <vector>

class LoopbackServer {
public:
    explicit LoopbackServer(std::map<std::string, std::string> answers) : answers(std::move(answers)) {
        setenv("no_proxy", "127.0.0.1,localhost", 1);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        bind(listener, reinterpret_cast<sockaddr*>(&address), sizeof address);
        socklen_t length = sizeof address;
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &length);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        listen(listener, 16);
        thread = std::thread([this] { Serve(); });
    }
    ~LoopbackServer() {
        shutdown(listener, SHUT_RDWR);
        thread.join();
        for (const int connection : silent) close(connection);
        close(listener);
    }

    std::string url, asked;
    // Returns the answer to a request, for tests whose answers change. Set it before the first request; it is called on
    // the server's thread.
    std::function<std::string(const std::string& request)> answering;
    // Simulates answers that never end: for each path, the text that the server sends again and again. Set it before
    // the first request.
    std::map<std::string, std::string> endless;

private:
    // Browsers open connections in advance, so one without a request must not delay the others.
    void Serve() {
        std::vector<pollfd> open{{listener, POLLIN, 0}};
        while (poll(open.data(), open.size(), -1) > 0) {
            for (size_t i = open.size() - 1; i > 0; i--) {
                if (!open[i].revents) continue;
                Answer(open[i].fd);
                open.erase(open.begin() + long(i));
            }
            if (!open[0].revents) continue;
            const int connection = accept(listener, nullptr, nullptr);
            if (connection < 0) break;
            open.push_back({connection, POLLIN, 0});
        }
        for (size_t i = 1; i < open.size(); i++) close(open[i].fd);
    }
    void Answer(int connection) {
        char bytes[4096];
        ssize_t count = read(connection, bytes, sizeof bytes);
        if (count <= 0) return void(close(connection));
        asked.assign(bytes, size_t(count));
        while (!IsWhole() && (count = read(connection, bytes, sizeof bytes)) > 0) asked.append(bytes, size_t(count));

        const size_t from = asked.find(' ') + 1;
        const std::string path = asked.substr(from, asked.find(' ', from) - from);
        const std::string answer = answering ? answering(asked) : answers[path];
        if (answer.empty()) return silent.push_back(connection);
        EXPECT_GT(write(connection, answer.data(), answer.size()), 0);
        if (endless.contains(path)) Repeat(connection, endless[path]);
        close(connection);
    }
    static void Repeat(int connection, const std::string& text) {
        while (send(connection, text.data(), text.size(), MSG_NOSIGNAL) > 0) usleep(1000);
    }
    bool IsWhole() const {
        const size_t end = asked.find("\r\n\r\n"), length = asked.find("Content-Length: ");
        if (end == asked.npos) return false;
        return length == asked.npos || asked.size() >= end + 4 + std::stoul(asked.substr(length + 16));
    }

    std::map<std::string, std::string> answers;
    int listener = socket(AF_INET, SOCK_STREAM, 0);
    std::vector<int> silent;
    std::thread thread;
};
