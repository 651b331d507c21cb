#pragma once

#include "host/scene/Component.h"
#include "host/system/EngineLog.h"

#include <fstream>
#include <string>

namespace zolt {

/// While enabled, copies the engine's log into a file in the persistent folder: a JSON array with a record
/// for each message. After an exception it raises the event Exception with the path of the file.
class VantorDebugLog : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    bool logTime = true;
    std::string fileName = "Q7Game";

    const std::string& FilePathFull() const { return m_filePathFull; }

    void OnEnable() override;
    void OnDisable() override;

private:
    void HandleLog(const host::LogEntry& entry);

    std::string m_filePathFull;
    std::ofstream m_file;
    int m_count = 0;
};

} // namespace zolt
