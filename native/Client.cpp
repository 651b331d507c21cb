#include "native/Client.h"

#include "base/Error.h"

namespace zolt::native {

std::optional<std::string> Client::FindFile(const std::string& name) const
{
    int32_t size = 0;
    void* data = LoadGameFile(name.data(), static_cast<int32_t>(name.size()), &size);
    if (!data) return std::nullopt;
    std::string text(static_cast<const char*>(data), static_cast<size_t>(std::max(size, 0)));
    FileDataFree(&data);
    return text;
}

std::string Client::ReadFile(const std::string& name) const
{
    std::optional<std::string> text = FindFile(name);
    if (!text) throw MissingObject("file " + name);
    return std::move(*text);
}

void Client::Error(std::string_view message)
{
    const std::string line = Format("error: {0}", message);
    PrintCxxLog(line.data(), static_cast<int32_t>(line.size()));
}

void Client::Exception(std::string_view where, const std::exception& error)
{
    Error(Format("{0}: {1}", where, error.what()));
}

} // namespace zolt::native
