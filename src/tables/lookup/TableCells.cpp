#include "tables/lookup/TableCells.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"

#include <algorithm>

namespace zolt {

std::vector<std::string_view> SplitTableStr(std::string_view text, std::string_view separators)
{
    std::vector<std::string_view> parts;
    for (size_t at = text.find_first_not_of(separators); at != text.npos;) {
        const size_t end = text.find_first_of(separators, at);
        parts.push_back(text.substr(at, end - at));
        at = text.find_first_not_of(separators, end);
    }
    return parts;
}

IDLevel SplitIDLevel(std::string_view text)
{
    const size_t mark = text.find('#');
    if (mark == text.npos) return {};
    const uint32_t id = String2ID(text.substr(0, mark));
    if (id == 0) return {};
    const std::optional<int> level = ParseNumber<int>(text.substr(mark + 1));
    if (!level) throw FormatError(Format("not a level: \"{0}\"", text));
    return {id, std::max(*level, 1)};
}

} // namespace zolt
