#pragma once

#include "core/resources/GameResource.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace zolt {

/// A file from outside the resource store.
struct ExternalFile : host::TextAsset
{
    bool wasRead = false; // else it is there, but has no bytes
};

/// The files of the engine layer: configuration texts of the resource store, and plain files below the
/// persistent folder.
struct FeFile
{
    static std::shared_ptr<host::TextAsset> OpenConfigFile(std::string_view path)
    {
        return GameResource::LoadConfigFile(path);
    }
    /// By its own path or by its path below the persistent folder. Null when there is none.
    static std::shared_ptr<ExternalFile> OpenExternalFile(const std::string& path);
    static std::string GetWritablePath();

    // Files to write. A handle is never used again. Writing begins at the file's beginning, and nothing of an
    // existing file is cut off.

    /// -1 when it can't be made.
    static int CreateFile(std::string_view path);
    static bool WriteByteToFile(int handle, std::span<const uint8_t> bytes);
    static bool CloseFile(int handle);
};

} // namespace zolt
