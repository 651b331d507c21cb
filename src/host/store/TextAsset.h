#pragma once

#include "host/store/Asset.h"

#include <string_view>

namespace zolt::host {

/// A file whose bytes aren't interpreted: a configuration, a table, a script.
struct TextAsset : Asset
{
    std::string bytes;

    /// The bytes without the byte order mark that some editors put in front of UTF-8.
    std::string_view Text() const
    {
        constexpr std::string_view kMark = "\xEF\xBB\xBF";
        const std::string_view text = bytes;
        return text.starts_with(kMark) ? text.substr(kMark.size()) : text;
    }
};

} // namespace zolt::host
