#pragma once

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <string>
#include <thread>
#include <vector>

namespace zolt::host {

/// Answers one request after the other on this machine, and keeps what was asked.
class TestServer
{
public:
    explicit TestServer(std::vector<std::string> answers)
    {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        ::bind(m_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(m_socket, 4);
        getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/file";
        m_thread = std::thread([this, answers = std::move(answers)] {
            for (const std::string& answer : answers)
                Serve(answer);
            m_hasServed = true;
        });
    }
    ~TestServer()
    {
        shutdown(m_socket, SHUT_RDWR); // it waits no longer for requests that never come
        m_thread.join();
        close(m_socket);
    }

    /// All answers were given.
    bool HasServed() const { return m_hasServed; }

    std::string url;
    std::string asked;

private:
    void Serve(const std::string& answer)
    {
        const int client = accept(m_socket, nullptr, nullptr);
        char buffer[4096];
        std::string request;
        while (!IsComplete(request)) {
            const ssize_t size = read(client, buffer, sizeof buffer);
            if (size <= 0) break;
            request.append(buffer, static_cast<size_t>(size));
        }
        asked += request;
        EXPECT_GT(send(client, answer.data(), answer.size(), MSG_NOSIGNAL), 0); // the client may hang up
        close(client);
    }

    static bool IsComplete(const std::string& request)
    {
        const size_t head = request.find("\r\n\r\n");
        if (head == std::string::npos) return false;
        const size_t length = request.find("Content-Length: ");
        return length == std::string::npos ||
               request.size() >= head + 4 + std::stoul(request.substr(length + 16));
    }

    int m_socket = socket(AF_INET, SOCK_STREAM, 0);
    std::atomic<bool> m_hasServed = false;
    std::thread m_thread;
};

} // namespace zolt::host
