#pragma once

#include "base/text/Utf.h"
#include "host/store/Asset.h"

namespace zolt::host {

/// A file whose bytes aren't interpreted: a configuration, a table, a script.
struct TextAsset : Asset
{
    std::string bytes;

    std::string_view Text() const { return WithoutMark(bytes); }
};

} // namespace zolt::host
