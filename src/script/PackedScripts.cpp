#include "script/PackedScripts.h"
#include "base/Error.h"
#include "engine/core/Q7Debug.h"

#include <unzip.h>

#include <algorithm>
#include <array>
#include <cstdio>

namespace zolt {

class PackedScripts::Archive
{
public:
    explicit Archive(std::string bytes) : m_bytes(std::move(bytes))
    {
        zlib_filefunc64_def files;
        fill_fopen64_filefunc(&files);
        files.opaque = &m_bytes;
        files.zopen64_file = [](void* archive, const void*, int) -> void* {
            auto& memory = *static_cast<std::string*>(archive);
            return fmemopen(memory.data(), memory.size(), "rb");
        };
        m_zip = unzOpen2_64("", &files);
        if (!m_zip) throw Error("the packed scripts are no zip archive");
    }
    ~Archive() { unzClose(m_zip); }
    Archive(const Archive&) = delete;

    std::optional<std::string> Read(const std::string& entry)
    {
        constexpr int kCaseSensitive = 1;
        if (unzLocateFile(m_zip, entry.c_str(), kCaseSensitive) != UNZ_OK) return std::nullopt;

        std::string bytes;
        int result = unzOpenCurrentFile(m_zip);
        if (result == UNZ_OK) {
            std::array<char, 4096> chunk;
            while ((result = unzReadCurrentFile(m_zip, chunk.data(), chunk.size())) > 0)
                bytes.append(chunk.data(), static_cast<size_t>(result));
            const int closed = unzCloseCurrentFile(m_zip); // tells of a wrong checksum
            if (result == UNZ_OK) result = closed;
        }
        if (result != UNZ_OK) throw Error("the packed script " + entry + " can't be read");
        return bytes;
    }

private:
    std::string m_bytes;
    unzFile m_zip;
};

PackedScripts::PackedScripts(FindArchive findArchive) : m_findArchive(std::move(findArchive)) {}
PackedScripts::~PackedScripts() = default;

std::optional<std::string> PackedScripts::Find(const std::string& script)
{
    if (!m_archive) {
        std::optional<std::string> bytes = m_findArchive();
        if (!bytes) {
            Q7Debug::LogError("load lua.bytes failed");
            return std::nullopt;
        }
        m_archive = std::make_unique<Archive>(std::move(*bytes));
    }
    std::string path = script;
    std::replace(path.begin(), path.end(), '.', '/');
    return m_archive->Read(path + ".lua.txt");
}

} // namespace zolt
