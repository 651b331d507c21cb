#pragma once

#include "host/store/TextAsset.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

/// The content of a loaded file.
class EngineLoadData
{
public:
    /// A file of the resource store.
    static EngineLoadData CreateForTextAsset(const std::shared_ptr<const host::TextAsset>& asset);
    /// A file on the disk. It has no text, and no bytes either when it doesn't exist or can't be read.
    static EngineLoadData CreateForFile(const std::string& path);

    std::optional<std::string_view> Bytes() const;
    std::optional<std::string_view> Text() const;

private:
    std::shared_ptr<const host::TextAsset> m_asset;
    bool m_isText = false;
};

/// A configuration file that was opened.
struct ConfigLoadParameter
{
    std::optional<std::string> strBundleName; // the package that the caller named
    std::string strFileName;
    EngineLoadData Content;
};

} // namespace zolt
