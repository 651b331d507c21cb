#pragma once

#include <string>
#include <string_view>

namespace zolt::host {

/// Values by name that last from one run to the next. A value of another type counts as missing. The file in
/// the persistent folder is read at the first use. A damaged one is put aside under another name, and one
/// that can't be read stays as it is: then nothing is saved in this run. Main thread only.
class Settings
{
public:
    static int GetInt(std::string_view key, int missing = 0);
    static float GetFloat(std::string_view key, float missing = 0);
    static std::string GetText(std::string_view key, std::string_view missing = {});

    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetText(std::string_view key, std::string_view value);

    static bool Has(std::string_view key);
    static void Delete(std::string_view key);

    /// Writes the changes. The host calls this every few seconds, and when the application pauses or ends.
    /// After a failure, which it throws, the next call tries again.
    static void Save();
    /// Drops unsaved changes. The next use reads the file again.
    static void Reload();
};

} // namespace zolt::host
