#include "base/text/TypeName.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

namespace zolt {

std::string ReadableName(const char* symbol)
{
    int status = 0;
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(symbol, nullptr, nullptr, &status), &std::free);
    return name ? name.get() : symbol;
}

} // namespace zolt
