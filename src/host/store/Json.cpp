#include "host/store/Json.h"

#include "base/Error.h"

namespace zolt::host {

Json ParseJson(std::string_view text)
{
    constexpr int kDeepest = 100;
    try {
        return Json::parse(text, [](int depth, Json::parse_event_t, Json&) {
            if (depth > kDeepest) throw FormatError("nested too deeply");
            return true;
        });
    } catch (const Json::exception& error) {
        throw FormatError(error.what());
    }
}

} // namespace zolt::host
