#pragma once

#include <ctime>
#include <fstream>
#include <string>
#include <string_view>

namespace zolt::host {

/// The client's folders, without a "/" at the end, and functions that read and write files. They throw an
/// Error with the file's name and the reason.
struct Files
{
    /// Files that the client keeps from one run to the next. The program and the tests set this folder.
    static inline std::string persistent = "persistent";
    /// The content that ships with the client; the resource store is its folder "Resources".
    static inline std::string data = "content";
    /// Plain files that ship with the client.
    static inline std::string streaming = "content/StreamingAssets";

    /// Joins a folder and a name. Throws for a name that leads out of the folder.
    static std::string Inside(const std::string& folder, std::string_view name);
    static bool StaysInside(std::string_view name);

    static bool Exists(const std::string& path);
    static std::string Read(const std::string& path);
    /// The time of the last change where the file system doesn't store the time of creation.
    static std::time_t CreationTime(const std::string& path);

    // These create missing folders.

    /// Replaces the file. The old one stays until the new one is complete.
    static void Write(const std::string& path, std::string_view bytes);
    /// Opens a file for reading and writing, at its beginning. An existing file keeps its content.
    static std::fstream OpenOrCreate(const std::string& path);
    /// Creates an empty file. Each text is in the file as soon as it is written.
    static std::ofstream CreateText(const std::string& path);
};

} // namespace zolt::host
