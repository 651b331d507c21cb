#include "base/BaseServices.h"

#include <chrono>

namespace zolt {

double SteadySeconds()
{
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

} // namespace zolt
