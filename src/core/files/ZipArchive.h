#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace zolt {

/// The files in a zip archive that is held in memory. Throws when the archive is damaged.
class ZipArchive
{
public:
    explicit ZipArchive(std::string bytes);
    ~ZipArchive();
    ZipArchive(const ZipArchive&) = delete;

    /// Nothing when there is no such file.
    std::optional<std::string> Read(const std::string& path) const;
    std::vector<std::string> Paths() const;

private:
    std::string m_bytes;
    void* m_zip;
};

} // namespace zolt
