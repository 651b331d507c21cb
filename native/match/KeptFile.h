#pragma once

#include "native/match/Recording.h"

#include <fstream>

namespace zolt::native {

/// The file beside a match's recording, from which the player can continue the match later, even if the
/// client is killed.
class KeptFile
{
public:
    explicit KeptFile(const std::string& recordingFile) : m_path(recordingFile + ".kept") {}
    static Recording Read(const std::string& recordingFile);

    bool Exists() const;
    /// Replaces the file, also that of another match.
    void Write(const Recording& recording);
    /// Whether the match is kept here, even if a full disk prevents it for now.
    bool IsUsed() const { return m_isUsed; }
    /// Adds the commands that are new since the last call, and the frame that the match has reached.
    void Add(const Recording& recording, int frame);
    void Remove();

private:
    std::string m_path;
    bool m_isUsed = false;
    std::ofstream m_file;
    size_t m_commands = 0; // in the file
};

} // namespace zolt::native
