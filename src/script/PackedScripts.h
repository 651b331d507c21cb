#pragma once

#include "core/files/ZipArchive.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace zolt {

/// Scripts that are packed into one zip archive. The archive is opened by the first Find and stays open.
class PackedScripts
{
public:
    using FindArchive = std::function<std::optional<std::string>()>;

    explicit PackedScripts(FindArchive findArchive) : m_findArchive(std::move(findArchive)) {}

    /// Returns the source text of a script by the name that `require` takes, "Logic/Start" or "Logic.Start".
    /// Returns nothing when the archive doesn't contain the script, or when there is no archive, which is
    /// logged.
    std::optional<std::string> Find(const std::string& script);

private:
    FindArchive m_findArchive;
    std::unique_ptr<ZipArchive> m_archive;
};

} // namespace zolt
