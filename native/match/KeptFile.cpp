#include "native/match/KeptFile.h"

#include "base/Log.h"

#include <filesystem>

namespace zolt::native {

Recording KeptFile::Read(const std::string& recordingFile)
{
    Recording recording = Recording::Read(KeptFile(recordingFile).m_path);
    recording.setup.recordingFile = recordingFile;
    return recording;
}

bool KeptFile::Exists() const { return std::filesystem::exists(m_path); }

void KeptFile::Write(const Recording& recording)
{
    m_isUsed = true;
    recording.Write(m_path);
    m_file = std::ofstream(m_path, std::ios::app);
    m_commands = recording.commands.size();
}

void KeptFile::Add(const Recording& recording, int frame)
{
    // Written anew after a failure, because a full disk may have cut off the last line.
    if (!m_file.is_open() && !guarded("match", [&] { Write(recording); })) return;
    for (; m_commands < recording.commands.size(); ++m_commands)
        m_file << recording.commands[m_commands].Line();
    m_file << Recording::Command{frame, recording.setup.localSeat, {}}.Line() << std::flush;
    if (!m_file) m_file.close();
}

void KeptFile::Remove()
{
    m_isUsed = false;
    std::error_code ignored; // the player is only offered the match once more
    std::filesystem::remove(m_path, ignored);
}

} // namespace zolt::native
