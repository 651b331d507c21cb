#pragma once

#include "base/flow/Routine.h"

#include <cstdint>
#include <future>
#include <span>
#include <string>

namespace zolt {

inline constexpr const char* kNoAddress = "255.255.255.255";

/// Looks up the first address of a host on a thread of its own, which may outlive this object: where the name
/// server is silent, that takes half a minute.
class AddressLookup : public Awaiter
{
public:
    explicit AddressLookup(std::string host);

    bool IsDone() const override;
    /// Waits for the address. Logs why there is none, and returns kNoAddress then.
    std::string Address() const;

private:
    std::shared_future<std::string> m_address;
};

// These block the calling thread. Neither throws: failures are logged.

void HttpPostDataSimple(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> data);

/// The first address of a host, or kNoAddress.
std::string GetIpAddressWithUrl(const std::string& host);

} // namespace zolt
