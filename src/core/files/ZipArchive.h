#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <unordered_map>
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
    const std::vector<std::string>& Paths() const { return m_paths; }

private:
    struct Place
    {
        uint64_t offset, number;
    };

    std::string m_bytes;
    void* m_zip;
    std::vector<std::string> m_paths;
    std::unordered_map<std::string, Place> m_places; // the first one of each path
};

} // namespace zolt
