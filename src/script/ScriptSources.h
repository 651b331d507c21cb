#pragma once

#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <utility>

namespace zolt {

/// Finds the client's scripts in the places where they can lie.
struct ScriptSources
{
    struct File
    {
        bool exists = false;
        std::optional<std::string> bytes{}; // empty when the file can't be read
    };
    using Place = std::function<File(const std::string& path)>;

    static File ReadExternal(const std::string& path);
    static File ReadStreaming(const std::string& path);
    static File ReadAsset(const std::string& path);

    Place external = ReadExternal;   // the player's folder; its scripts replace others of the same name
    Place streaming = ReadStreaming; // plain files that ship with the client
    Place assets = ReadAsset;        // the resource store

    /// Returns the source text of a script by the name that `require` takes, "Logic/Start" or "Logic.Start".
    /// Returns nothing when there is no such script.
    std::optional<std::string> Find(const std::string& script) const;
    /// Returns the archive of packed scripts, which can lie in the same places.
    std::optional<std::string> FindArchive() const;

private:
    using Candidates = std::initializer_list<std::pair<const Place&, std::string>>;
    std::optional<std::string> ReadFirst(Candidates candidates) const;
};

} // namespace zolt
