#include "core/files/FeFile.h"

#include "base/Log.h"
#include "base/Singleton.h"
#include "host/store/Files.h"

#include <fstream>
#include <vector>

namespace zolt {

namespace {

struct OpenFiles : Singleton<OpenFiles>
{
    std::vector<std::fstream> files; // by handle
};

std::string BelowWritablePath(std::string_view path)
{
    return host::Files::Inside(host::Files::persistent, path);
}

std::fstream* Find(int handle)
{
    OpenFiles& open = OpenFiles::Instance();
    const auto index = static_cast<size_t>(handle);
    return handle >= 0 && index < open.files.size() ? &open.files[index] : nullptr;
}

} // namespace

std::optional<ConfigLoadParameter> FeFile::OpenExternalFile(const std::string& path)
{
    for (const std::string& place : {path, host::Files::StaysInside(path) ? BelowWritablePath(path) : ""})
        if (host::Files::Exists(place))
            return ConfigLoadParameter{std::nullopt, path, EngineLoadData::CreateForFile(place)};
    return std::nullopt;
}

std::string FeFile::GetWritablePath() { return host::Files::persistent + "/"; }

int FeFile::CreateFile(std::string_view path)
{
    OpenFiles& open = OpenFiles::Instance();
    const bool isOpen = guarded("FeFile.CreateFile", [&] {
        open.files.push_back(host::Files::OpenOrCreate(BelowWritablePath(path)));
    });
    return isOpen ? static_cast<int>(open.files.size()) - 1 : -1;
}

bool FeFile::WriteByteToFile(int handle, std::span<const uint8_t> bytes)
{
    std::fstream* file = Find(handle);
    if (!file || !file->is_open()) return false;
    file->write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    return file->good();
}

bool FeFile::CloseFile(int handle)
{
    std::fstream* file = Find(handle);
    if (file) file->close();
    return file != nullptr;
}

} // namespace zolt
