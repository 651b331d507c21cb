#include "host/system/Network.h"

#include "base/Error.h"
#include "base/Log.h"
#include "base/flow/IsReady.h"
#include "host/system/WebRequest.h"

#include <netdb.h>
#include <sys/socket.h>

#include <memory>
#include <thread>

namespace zolt {

namespace {

std::string FindAddress(const std::string& host)
{
    if (host.empty()) return kNoAddress;

    addrinfo hints{};
    hints.ai_socktype = SOCK_STREAM;
    addrinfo* addresses = nullptr;
    int error = getaddrinfo(host.c_str(), nullptr, &hints, &addresses);
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> owner(addresses, freeaddrinfo);
    char text[NI_MAXHOST];
    if (error == 0)
        error = getnameinfo(addresses->ai_addr, addresses->ai_addrlen, text, sizeof text, nullptr, 0,
                            NI_NUMERICHOST);
    if (error != 0) throw Error(Format("no address of {0}: {1}", host, gai_strerror(error)));
    return text;
}

} // namespace

AddressLookup::AddressLookup(std::string host)
{
    std::packaged_task<std::string()> lookup([host = std::move(host)] { return FindAddress(host); });
    m_address = lookup.get_future();
    std::thread(std::move(lookup)).detach();
}

bool AddressLookup::IsDone() const { return IsReady(m_address); }

std::string AddressLookup::Address() const
{
    try {
        return m_address.get();
    } catch (const Error& error) {
        Log::Error("{0}", error.what());
        return kNoAddress;
    }
}

void HttpPostDataSimple(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> data)
{
    guarded("HttpPostDataSimple", [&] { host::WebRequest::PostNow(url, timeOutMilliseconds, data); });
}

std::string GetIpAddressWithUrl(const std::string& host) { return AddressLookup(host).Address(); }

} // namespace zolt
