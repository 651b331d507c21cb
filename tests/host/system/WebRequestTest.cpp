#include "host/system/WebRequest.h"

#include "base/Error.h"
#include "tests/support/TestServer.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

namespace zolt::host {
namespace {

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
    const std::string rest(100'000, '.'); // comes in pieces
    TestServer server({kFine + rest, kMissing});
    const auto fine = WebRequest::Get(server.url);
    EXPECT_FALSE(fine->IsDone());
    WaitFor(*fine);
    EXPECT_TRUE(fine->Answer() == "hello" + rest);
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
    EXPECT_EQ(server.asked.find("x-www-form-urlencoded"), std::string::npos);
}

TEST(WebRequest, GivesUpOnEndlessRedirectsAndHugeAnswers)
{
    const std::string moved = "HTTP/1.0 302 Found\r\nLocation: /next\r\n\r\n";
    TestServer server({moved, moved, kFine, moved, moved, moved, kFine});
    const auto ask = [&](size_t maxAnswerBytes) {
        const auto request =
            WebRequest::Make({.url = server.url, .maxRedirects = 2, .maxAnswerBytes = maxAnswerBytes});
        request->Send();
        WaitFor(*request);
        return request;
    };
    EXPECT_EQ(ask(5)->Answer(), "hello");
    EXPECT_NE(ask(5)->Error().find("redirects"), std::string::npos);
    const auto huge = ask(4);
    EXPECT_EQ(huge->Error(), "the answer is too large");
    EXPECT_EQ(huge->Status(), 0);
}

TEST(WebRequest, ATimeOutEndsWhatNobodyAnswers)
{
    const TestServer silent({});
    const auto start = std::chrono::steady_clock::now();
    EXPECT_THROW(WebRequest::PostNow(silent.url, 100, {}), Error);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
}

TEST(WebRequest, OnlyAWholeFileIsOne)
{
    std::string endless = "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n3\r\nabc\r\n0\r\n";
    while (endless.size() < 2 << 20)
        endless += "Trailer: 1\r\n";
    for (const std::string& answer :
         {std::string("HTTP/1.1 206 Partial Content\r\nContent-Length: 3\r\n\r\nabc"),
          std::string("HTTP/1.1 302 Found\r\nContent-Length: 3\r\n\r\nabc"),
          std::string("HTTP/1.1 200 OK\r\nContent-Length: 3"), endless}) {
        const TestServer server({answer});
        EXPECT_THROW(WebRequest::GetNow(server.url), Error) << answer.substr(0, 60);
    }
}

TEST(WebRequest, RefusesWhatWouldBreakItsLines)
{
    for (const WebQuery& query :
         {WebQuery{.method = "GET / HTTP/1.0\r\n"}, WebQuery{.headers = {{"Name", "a\r\nCookie: b"}}}}) {
        const auto request = WebRequest::Make(query);
        request->Send();
        EXPECT_TRUE(request->IsDone());
        EXPECT_NE(request->Error(), "");
    }
}

} // namespace
} // namespace zolt::host
