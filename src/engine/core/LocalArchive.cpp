/*
 * Writes text with a local time stamp to one log file, which the first write opens and which is
 * flushed after each.
 */
#include "engine/core/LocalArchive.h"

#include "host/Files.h"

#include <ctime>
#include <filesystem>
#include <iomanip>

namespace zolt {

std::string LocalArchive::fullFileName() { return host::Files::persistent + "/Log.txt"; }

void LocalArchive::OnInit()
{
    if (m_isInit) return;
    // Set before the file is opened, so a failed open isn't tried again with every write.
    m_isInit = true;
    m_file = host::Files::CreateText(fullFileName());
}

void LocalArchive::WriteString(std::string_view text)
{
    OnInit();
    if (!m_file.is_open()) return;
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    m_file << std::put_time(&local, "%c") << text << std::flush;
}

void LocalArchive::DeleteLogFile()
{
    OnClose();
    std::error_code ignored; // there may be none
    std::filesystem::remove(fullFileName(), ignored);
}

} // namespace zolt
