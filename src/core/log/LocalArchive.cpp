#include "core/log/LocalArchive.h"

#include "base/Log.h"
#include "base/helpers/ScriptHelpers.h"
#include "host/store/Files.h"

#include <filesystem>

namespace zolt {

std::string LocalArchive::fullFileName() { return host::Files::persistent + "/Log.txt"; }

void LocalArchive::OnInit()
{
    if (m_isInit) return;
    m_isInit = true;
    guarded("log file", [this] { m_file = host::Files::CreateText(fullFileName()); });
}

void LocalArchive::WriteString(std::string_view text)
{
    OnInit();
    if (!m_file.is_open()) return;
    m_file << GetNowString() << text << std::flush;
}

void LocalArchive::DeleteLogFile()
{
    OnClose();
    std::error_code ignored; // the file may not exist
    std::filesystem::remove(fullFileName(), ignored);
}

} // namespace zolt
