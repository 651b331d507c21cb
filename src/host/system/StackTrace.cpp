#include "host/system/StackTrace.h"

#include "base/text/Format.h"
#include "base/text/TypeName.h"

#include <array>
#include <charconv>
#include <dlfcn.h>
#include <execinfo.h>
#include <string_view>

namespace zolt::host {

namespace {

/// The address at which the program or library that contains this address is loaded.
const void* Module(const void* address)
{
    Dl_info info{};
    return dladdr(address, &info) ? info.dli_fbase : nullptr;
}

/// The name of a function. Without a known name, the file and the offset in it, as addr2line takes them.
std::string FrameText(const void* address, const Dl_info& info)
{
    if (info.dli_sname) return ReadableName(info.dli_sname);
    const std::string_view file = info.dli_fname;
    const auto offset = static_cast<const char*>(address) - static_cast<const char*>(info.dli_fbase);
    std::array<char, 16> digits;
    const char* end = std::to_chars(digits.data(), digits.data() + digits.size(), offset, 16).ptr;
    return Format("{0} 0x{1}", file.substr(file.rfind('/') + 1), std::string_view(digits.data(), end));
}

} // namespace

std::string StackTrace(StackTraceMode mode)
{
    std::string trace;
    if (mode == StackTraceMode::None) return trace;

    static const void* const own = Module(reinterpret_cast<const void*>(&StackTrace));
    std::array<void*, 64> frames;
    const int count = backtrace(frames.data(), static_cast<int>(frames.size()));
    for (int i = 1; i < count; ++i) {
        Dl_info info{};
        if (!dladdr(frames[i], &info)) continue;
        if (mode == StackTraceMode::OwnCode && info.dli_fbase != own) continue;
        trace += FrameText(frames[i], info);
        trace += '\n';
    }
    return trace;
}

} // namespace zolt::host
