#pragma once

#include "base/Singleton.h"

#include <fstream>
#include <string>
#include <string_view>

namespace zolt {

/// The production log: the file "Log.txt" in the persistent folder, which each run creates again. Each text
/// is in the file as soon as it is written. After the file was closed or deleted, texts are dropped.
class LocalArchive : public Singleton<LocalArchive>
{
public:
    static std::string fullFileName();

    void OnInit();
    /// Writes the local date and time, then the text, which must have its own line ends.
    void WriteString(std::string_view text);
    void DeleteLogFile();
    void OnClose() { m_file.close(); }

private:
    std::ofstream m_file;
    bool m_isInit = false;
};

} // namespace zolt
