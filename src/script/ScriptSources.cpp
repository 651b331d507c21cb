#include "script/ScriptSources.h"

#include "engine/core/files/FeFile.h"
#include "host/store/Files.h"

#include <algorithm>

namespace zolt {

namespace {

ScriptSources::File FileOf(const std::shared_ptr<host::TextAsset>& asset)
{
    return asset ? ScriptSources::File{true, asset->bytes} : ScriptSources::File();
}

} // namespace

ScriptSources::File ScriptSources::ReadExternal(const std::string& path)
{
    return FileOf(FeFile::OpenExternalFile(path));
}

ScriptSources::File ScriptSources::ReadStreaming(const std::string& path)
{
    const std::string file = host::Files::streaming + "/" + path;
    return host::Files::Exists(file) ? File{true, host::Files::Read(file)} : File();
}

ScriptSources::File ScriptSources::ReadAsset(const std::string& path)
{
    return FileOf(FeFile::OpenConfigFile(path));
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
        if (!place) continue;
        File file = place(path);
        const bool isReplacement = &place == &external;
        if (file.bytes || (file.exists && isReplacement)) return std::move(file.bytes);
    }
    return std::nullopt;
}

} // namespace zolt
