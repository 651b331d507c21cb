#include "core/files/ZipArchive.h"

#include "base/Error.h"

#include <array>
#include <cstdio>
#include <minizip/unzip.h>

namespace zolt {

namespace {

constexpr size_t kLargestFile = 64 << 20; // a small archive can unpack to a thousand times its size

} // namespace

ZipArchive::ZipArchive(std::string bytes) : m_bytes(std::move(bytes))
{
    zlib_filefunc64_def files;
    fill_fopen64_filefunc(&files);
    files.opaque = &m_bytes;
    files.zopen64_file = [](void* archive, const void*, int) -> void* {
        auto& memory = *static_cast<std::string*>(archive);
        return fmemopen(memory.data(), memory.size(), "rb");
    };
    m_zip = unzOpen2_64("", &files);
    if (!m_zip) throw Error("not a zip archive");
    for (int result = unzGoToFirstFile(m_zip); result == UNZ_OK; result = unzGoToNextFile(m_zip)) {
        std::array<char, 1024> path{};
        unzGetCurrentFileInfo64(m_zip, nullptr, path.data(), path.size() - 1, nullptr, 0, nullptr, 0);
        unz64_file_pos place{};
        unzGetFilePos64(m_zip, &place);
        m_places.try_emplace(path.data(), Place{place.pos_in_zip_directory, place.num_of_file});
        m_paths.emplace_back(path.data());
    }
}

ZipArchive::~ZipArchive() { unzClose(m_zip); }

std::optional<std::string> ZipArchive::Read(const std::string& path) const
{
    const auto found = m_places.find(path);
    if (found == m_places.end()) return std::nullopt;

    std::string bytes;
    const unz64_file_pos place{found->second.offset, found->second.number};
    int result = unzGoToFilePos64(m_zip, &place);
    if (result == UNZ_OK) result = unzOpenCurrentFile(m_zip);
    if (result == UNZ_OK) {
        std::array<char, 4096> chunk;
        while ((result = unzReadCurrentFile(m_zip, chunk.data(), chunk.size())) > 0 &&
               bytes.size() < kLargestFile)
            bytes.append(chunk.data(), static_cast<size_t>(result));
        const int closed = unzCloseCurrentFile(m_zip); // reports a wrong checksum
        if (result == UNZ_OK) result = closed;
    }
    if (result > 0) throw Error(path + " in its archive is too large");
    if (result != UNZ_OK) throw Error("can't read " + path + " in its archive");
    return bytes;
}

} // namespace zolt
