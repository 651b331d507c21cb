#include "host/store/Files.h"

#include "base/Error.h"
#include "base/helpers/ReplaceFile.h"
#include "base/text/Format.h"

#include <cerrno>
#include <cstring>
#include <filesystem>

#include <fcntl.h>
#include <sys/stat.h>

namespace zolt::host {

namespace {

[[noreturn]] void Fail(std::string_view what, const std::string& path, const std::string& reason)
{
    throw Error(Format("can't {0} {1}: {2}", what, path, reason));
}

void MakeFolderOf(const std::string& path)
{
    const auto folder = std::filesystem::path(path).parent_path();
    std::error_code error;
    if (!folder.empty()) std::filesystem::create_directories(folder, error);
    if (error) Fail("open", path, error.message());
}

} // namespace

bool Files::StaysInside(std::string_view name)
{
    const std::filesystem::path path = std::filesystem::path(name).relative_path().lexically_normal();
    return name.find('\0') == name.npos && (path.empty() || *path.begin() != "..");
}

std::string Files::Inside(const std::string& folder, std::string_view name)
{
    if (!StaysInside(name)) Fail("reach", std::string(name), "it leads out of " + folder);
    return Format(folder.ends_with('/') || name.starts_with('/') ? "{0}{1}" : "{0}/{1}", folder, name);
}

bool Files::Exists(const std::string& path)
{
    std::error_code ignored;
    return std::filesystem::is_regular_file(path, ignored);
}

std::string Files::Read(const std::string& path)
{
    std::error_code error;
    const auto size = std::filesystem::file_size(path, error);
    if (error) Fail("read", path, error.message());
    std::string bytes(size, '\0');
    std::ifstream file(path, std::ios::binary);
    if (!file.read(bytes.data(), static_cast<std::streamsize>(bytes.size())))
        Fail("read", path, std::strerror(errno));
    return bytes;
}

std::time_t Files::CreationTime(const std::string& path)
{
    struct statx status{};
    if (statx(AT_FDCWD, path.c_str(), 0, STATX_BTIME | STATX_MTIME, &status) != 0)
        Fail("look at", path, std::strerror(errno));
    return status.stx_mask & STATX_BTIME ? status.stx_btime.tv_sec : status.stx_mtime.tv_sec;
}

void Files::Write(const std::string& path, std::string_view bytes) { ReplaceFile(path, bytes); }

std::fstream Files::OpenOrCreate(const std::string& path)
{
    MakeFolderOf(path);
    std::ofstream(path, std::ios::binary | std::ios::app); // makes the missing file
    std::fstream file(path, std::ios::binary | std::ios::in | std::ios::out);
    if (!file) Fail("open", path, std::strerror(errno));
    return file;
}

std::ofstream Files::CreateText(const std::string& path)
{
    MakeFolderOf(path);
    std::ofstream file(path, std::ios::binary);
    if (!file) Fail("create", path, std::strerror(errno));
    file << std::unitbuf;
    return file;
}

} // namespace zolt::host
