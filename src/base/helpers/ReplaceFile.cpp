#include "base/helpers/ReplaceFile.h"

#include "base/Error.h"
#include "base/text/Format.h"

#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <unistd.h>

namespace zolt {

namespace {

/// Waits until the file is on the disk, so that it is complete when it is renamed.
bool WriteWhole(const std::string& path, std::string_view bytes)
{
    std::unique_ptr<std::FILE, decltype(&std::fclose)> file(std::fopen(path.c_str(), "wb"), &std::fclose);
    return file && std::fwrite(bytes.data(), 1, bytes.size(), file.get()) == bytes.size() &&
           std::fflush(file.get()) == 0 && fsync(fileno(file.get())) == 0;
}

} // namespace

void ReplaceFile(const std::string& path, std::string_view bytes)
{
    std::error_code error;
    const auto folder = std::filesystem::path(path).parent_path();
    if (!folder.empty()) std::filesystem::create_directories(folder, error);
    if (!error) {
        // Other threads, also those of other clients, may write the same file at the same time.
        const std::string next = Format("{0}.{1}.new", path, gettid());
        if (WriteWhole(next, bytes) && std::rename(next.c_str(), path.c_str()) == 0) return;
        error = {errno, std::generic_category()};
        std::remove(next.c_str());
    }
    throw Error(Format("can't write {0}: {1}", path, error.message()));
}

} // namespace zolt
