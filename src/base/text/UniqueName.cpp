#include "base/text/UniqueName.h"

#include <random>
#include <string_view>

namespace zolt {

std::string NewUniqueName()
{
    constexpr std::string_view kForm = "xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx";
    static std::random_device s_source; // not the game's random source, which may be seeded
    std::string name(kForm);
    for (char& c : name)
        if (c == 'x') c = "0123456789abcdef"[s_source() % 16];
    return name;
}

} // namespace zolt
