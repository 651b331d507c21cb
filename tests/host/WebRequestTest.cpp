#include "host/WebRequest.h"

#include "base/Error.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <thread>

namespace zolt::host {
namespace {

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
        bind(m_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(m_socket, 4);
        getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/file";
        m_thread = std::thread([this, answers = std::move(answers)] {
            for (const std::string& answer : answers)
                Serve(answer);
        });
    }
    ~TestServer()
    {
        m_thread.join();
        close(m_socket);
    }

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
        EXPECT_GT(write(client, answer.data(), answer.size()), 0);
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
    std::thread m_thread;
};

const std::string kFine = "HTTP/1.0 200 OK\r\n\r\nhello";
const std::string kMissing = "HTTP/1.0 404 Not Found\r\n\r\n";

void WaitFor(const WebRequest& request)
{
    for (int i = 0; i < 2000 && !request.IsDone(); ++i) {
        WebRequest::Update();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    ASSERT_TRUE(request.IsDone());
}

TEST(WebRequest, BringsAnswersAndErrorsBesideTheFrames)
{
    TestServer server({kFine, kMissing});
    const auto fine = WebRequest::Get(server.url);
    EXPECT_FALSE(fine->IsDone());
    WaitFor(*fine);
    EXPECT_EQ(fine->Answer(), "hello");
    EXPECT_EQ(fine->Error(), "");

    const auto missing = WebRequest::Get(server.url);
    WaitFor(*missing);
    EXPECT_EQ(missing->Status(), 404);
    EXPECT_EQ(missing->Error(), "the server answered 404");

    const auto refused = WebRequest::Get("file:///etc/hostname");
    WaitFor(*refused);
    EXPECT_NE(refused->Error(), "");
}

TEST(WebRequest, SendsFormsAndBytes)
{
    TestServer server({kFine, kFine, kMissing});
    const std::string bytes("a\0b", 3);
    const FormPart parts[] = {{"UserName", "me"}, {"DumpName", bytes, "dump.txt"}};
    WaitFor(*WebRequest::PostForm(server.url, parts));
    WebRequest::PostNow(server.url, 5000, std::span(reinterpret_cast<const uint8_t*>(bytes.data()), 3));
    EXPECT_THROW(WebRequest::GetNow(server.url), Error);

    EXPECT_NE(server.asked.find("name=\"UserName\"\r\n\r\nme\r\n"), std::string::npos) << server.asked;
    EXPECT_NE(server.asked.find("name=\"DumpName\"; filename=\"dump.txt\""), std::string::npos);
    EXPECT_NE(server.asked.find("\r\n\r\n" + bytes), std::string::npos);
}

} // namespace
} // namespace zolt::host
