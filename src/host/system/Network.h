#pragma once

#include <cstdint>
#include <span>
#include <string>

/// The two network calls that block the calling thread. Neither throws: failures are logged.
namespace zolt {

void HttpPostDataSimple(const std::string& url, int timeOutMilliseconds, std::span<const uint8_t> data);

/// The first address of a host; "255.255.255.255" when there is none.
std::string GetIpAddressWithUrl(const std::string& host);

} // namespace zolt
