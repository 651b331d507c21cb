#include "core/resources/ConfigLoadParameter.h"

#include "base/Error.h"
#include "core/log/Q7Debug.h"
#include "host/store/Files.h"

namespace zolt {

EngineLoadData EngineLoadData::CreateForTextAsset(const std::shared_ptr<const host::TextAsset>& asset)
{
    EngineLoadData data;
    data.m_asset = asset;
    data.m_isText = true;
    return data;
}

EngineLoadData EngineLoadData::CreateForFile(const std::string& path)
{
    EngineLoadData data;
    if (!host::Files::Exists(path)) return data;
    try {
        const auto file = std::make_shared<host::TextAsset>();
        file->bytes = host::Files::Read(path);
        data.m_asset = file;
    } catch (const std::exception& error) {
        Q7Debug::LogWarning(Describe(error), DLogType::Exception);
    }
    return data;
}

std::optional<std::string_view> EngineLoadData::Bytes() const
{
    return m_asset ? std::optional<std::string_view>(m_asset->bytes) : std::nullopt;
}

std::optional<std::string_view> EngineLoadData::Text() const
{
    return m_asset && m_isText ? std::optional(m_asset->Text()) : std::nullopt;
}

} // namespace zolt
