#pragma once

#include "core/resources/GameResource.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// The files of the engine layer: configuration texts of the resource store, and plain files below the
/// persistent folder.
struct FeFile
{
    static std::shared_ptr<host::TextAsset> OpenConfigFile(std::string_view path)
    {
        return GameResource::LoadConfigFile(path);
    }
    /// Opens a file by its own path, or by its path below the persistent folder. Nothing when it doesn't
    /// exist.
    static std::optional<ConfigLoadParameter> OpenExternalFile(const std::string& path);
    static std::string GetWritablePath();

    // Files to write. A handle is never used again. Writing starts at the beginning of the file, and an
    // existing file keeps the rest of its content.

    /// Returns -1 when the file can't be opened.
    static int CreateFile(std::string_view path);
    static bool WriteByteToFile(int handle, std::span<const uint8_t> bytes);
    static bool CloseFile(int handle);
};

} // namespace zolt
