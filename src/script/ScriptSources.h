#pragma once

#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <utility>

namespace zolt {

/// Where the client's scripts lie.
struct ScriptSources
{
    struct File
    {
        bool exists = false;
        std::optional<std::string> bytes{}; // none when it can't be read
    };
    using Place = std::function<File(const std::string& path)>;

    static File ReadExternal(const std::string& path);
    static File ReadStreaming(const std::string& path);
    static File ReadAsset(const std::string& path);

    Place external = ReadExternal; // the player's folder; a script there stands in for all others of its name
    Place streaming = ReadStreaming; // plain files that ship with the client
    Place assets = ReadAsset;        // the resource store

    /// The source text of a script that another one requires, as "Logic/Start" or "Logic.Start". Nothing
    /// when there is none.
    std::optional<std::string> Find(const std::string& script) const;
    /// The archive of packed scripts, from the same places.
    std::optional<std::string> FindArchive() const;

private:
    using Candidates = std::initializer_list<std::pair<const Place&, std::string>>;
    std::optional<std::string> ReadFirst(Candidates candidates) const;
};

} // namespace zolt
