#include "script/PackedScripts.h"
#include "base/Error.h"
#include "core/log/Q7Debug.h"

#include <algorithm>

namespace zolt {

std::optional<std::string> PackedScripts::Find(const std::string& script)
{
    if (!m_archive) {
        std::optional<std::string> bytes = m_findArchive();
        if (!bytes) {
            Q7Debug::LogError("load lua.bytes failed");
            return std::nullopt;
        }
        m_archive = std::make_unique<ZipArchive>(std::move(*bytes));
    }
    std::string path = script;
    std::replace(path.begin(), path.end(), '.', '/');
    return m_archive->Read(path + ".lua.txt");
}

} // namespace zolt
