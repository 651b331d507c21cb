#pragma once

#include "base/Singleton.h"

#include <fstream>
#include <string>
#include <string_view>

namespace zolt {

/// The production log: the file "Log.txt" in the persistent folder. It begins anew with every run, and holds
/// every record as soon as it is written. What is written after the file was closed or deleted is dropped.
class LocalArchive : public Singleton<LocalArchive>
{
public:
    static std::string fullFileName();

    void OnInit();
    /// Puts the local date and time in front. The text brings its own line ends.
    void WriteString(std::string_view text);
    void DeleteLogFile();
    void OnClose() { m_file.close(); }

private:
    std::ofstream m_file;
    bool m_isInit = false;
};

} // namespace zolt
