#pragma once

#include <ctime>
#include <fstream>
#include <string>
#include <string_view>

namespace zolt::host {

/// The folders that the client knows, without a "/" at the end, and the few ways in which it reads
/// and writes files. What fails throws an Error with the file's name and the reason.
struct Files
{
    /// What the client keeps from one run to the next. The program and tests say where.
    static inline std::string persistent = "persistent";
    /// The content that ships with the client; the resource store is its folder "Resources".
    static inline std::string data = "content";
    /// Plain files that ship with the client.
    static inline std::string streaming = "content/StreamingAssets";

    /// The path of a name in a folder. Throws for a name that leads out of it.
    static std::string Inside(const std::string& folder, std::string_view name);
    static bool StaysInside(std::string_view name);

    static bool Exists(const std::string& path);
    static std::string Read(const std::string& path);
    /// Where the file system doesn't keep it, the time of the last change.
    static std::time_t CreationTime(const std::string& path);

    // Writers make the folder that is missing.

    /// Replaces the file; the old one goes only when the new one is complete.
    static void Write(const std::string& path, std::string_view bytes);
    /// For reading and writing from the beginning. Nothing of an existing file is cut off.
    static std::fstream OpenOrCreate(const std::string& path);
    /// An empty file that holds every text as soon as it is written.
    static std::ofstream CreateText(const std::string& path);
};

} // namespace zolt::host
