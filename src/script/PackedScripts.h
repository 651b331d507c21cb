#pragma once

#include "core/files/ZipArchive.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace zolt {

/// Scripts that lie together in one zip archive. It is opened when a script is asked for, and stays open.
class PackedScripts
{
public:
    using FindArchive = std::function<std::optional<std::string>()>;

    explicit PackedScripts(FindArchive findArchive) : m_findArchive(std::move(findArchive)) {}

    /// The source text of a script that is required as "Logic/Start" or "Logic.Start". Nothing when the
    /// archive doesn't have it, or when there is no archive, which is logged.
    std::optional<std::string> Find(const std::string& script);

private:
    FindArchive m_findArchive;
    std::unique_ptr<ZipArchive> m_archive;
};

} // namespace zolt
