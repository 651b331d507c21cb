#include "tables/lookup/TableCells.h"

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "base/text/ParseNumber.h"
#include "base/text/Utf.h"

#include <algorithm>

namespace zolt {

std::vector<std::string_view> SplitTableStr(std::string_view text, std::string_view separators)
{
    std::vector<std::string_view> parts;
    size_t start = 0;
    for (size_t at = 0; at < text.size();) {
        const size_t end = at;
        NextCharacter(text, at);
        if (separators.find(text.substr(end, at - end)) == separators.npos) continue;
        if (end > start) parts.push_back(text.substr(start, end - start));
        start = at;
    }
    if (start < text.size()) parts.push_back(text.substr(start));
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
