#pragma once

#include <map>
#include <minizip/zip.h>
#include <string>

namespace zolt {

/// Writes an archive with these files.
inline void WriteZipFile(const std::string& path, const std::map<std::string, std::string>& files)
{
    const zipFile zip = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
    for (const auto& [name, bytes] : files) {
        constexpr int kNotPacked = 0;
        zipOpenNewFileInZip(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, kNotPacked, 0);
        zipWriteInFileInZip(zip, bytes.data(), static_cast<unsigned>(bytes.size()));
        zipCloseFileInZip(zip);
    }
    zipClose(zip, nullptr);
}

} // namespace zolt
