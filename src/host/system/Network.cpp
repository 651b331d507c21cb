#include "host/system/Network.h"

#include "base/Log.h"
#include "host/system/WebRequest.h"

#include <netdb.h>
#include <sys/socket.h>

#include <memory>

namespace zolt {

void HttpPostDataSimple(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> data)
{
    guarded("HttpPostDataSimple", [&] { host::WebRequest::PostNow(url, timeOutMilliseconds, data); });
}

std::string GetIpAddressWithUrl(const std::string& host)
{
    const std::string none = "255.255.255.255";
    if (host.empty()) return none;

    addrinfo hints{};
    hints.ai_socktype = SOCK_STREAM;
    addrinfo* addresses = nullptr;
    int error = getaddrinfo(host.c_str(), nullptr, &hints, &addresses);
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> owner(addresses, freeaddrinfo);
    char text[NI_MAXHOST];
    if (error == 0)
        error = getnameinfo(addresses->ai_addr, addresses->ai_addrlen, text, sizeof text, nullptr, 0,
                            NI_NUMERICHOST);
    if (error == 0) return text;
    Log::Error("no address of {0}: {1}", host, gai_strerror(error));
    return none;
}

} // namespace zolt
