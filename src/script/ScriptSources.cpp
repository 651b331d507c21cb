#include "script/ScriptSources.h"

#include "base/Log.h"
#include "core/files/FeFile.h"
#include "host/store/Files.h"

#include <algorithm>

namespace zolt {

ScriptSources::File ScriptSources::ReadExternal(const std::string& path)
{
    const auto file = FeFile::OpenExternalFile(path);
    if (!file) return {};
    const auto bytes = file->Content.Bytes();
    return bytes ? File{true, std::string(*bytes)} : File{true};
}

ScriptSources::File ScriptSources::ReadStreaming(const std::string& path)
{
    const std::string place = host::Files::Inside(host::Files::streaming, path);
    File file{host::Files::Exists(place)};
    if (file.exists) guarded("script", [&] { file.bytes = host::Files::Read(place); });
    return file;
}

ScriptSources::File ScriptSources::ReadAsset(const std::string& path)
{
    const auto asset = FeFile::OpenConfigFile(path);
    return asset ? File{true, asset->bytes} : File();
}

std::optional<std::string> ScriptSources::Find(const std::string& script) const
{
    std::string path = script;
    std::replace(path.begin(), path.end(), '.', '/');
    return ReadFirst({{external, "LuaProj/" + script + ".lua.txt"},
                      {external, path + ".lua.txt"},
                      {streaming, "LuaProj/" + script + ".lua.txt"},
                      {streaming, "LuaProj/" + path + ".lua.txt"},
                      {assets, "LuaProj/" + script + ".lua"},
                      {assets, path + ".lua"}});
}

std::optional<std::string> ScriptSources::FindArchive() const
{
    return ReadFirst({{external, "lua.bytes"}, {streaming, "lua.bytes"}, {assets, "lua"}});
}

std::optional<std::string> ScriptSources::ReadFirst(Candidates candidates) const
{
    for (const auto& [place, path] : candidates) {
        if (!place || !host::Files::StaysInside(path)) continue;
        File file = place(path);
        const bool isReplacement = &place == &external;
        if (file.bytes || (file.exists && isReplacement)) return std::move(file.bytes);
    }
    return std::nullopt;
}

} // namespace zolt
