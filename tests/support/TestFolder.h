#pragma once

#include "host/Host.h"
#include "host/store/Files.h"
#include "host/store/Settings.h"

#include <filesystem>
#include <stdlib.h>
#include <string>

namespace zolt::host {

/// An empty folder for the life of a test. All that the client reads and writes by itself lies in it,
/// the settings too, so the run ends with it.
class TestFolder
{
public:
    TestFolder()
    {
        std::string pattern = std::filesystem::temp_directory_path() / "client-test-XXXXXX";
        path = mkdtemp(pattern.data());
        Files::persistent = path + "/persistent";
        Files::data = path + "/data";
        Files::streaming = path + "/streaming";
        Settings::Reload();
    }
    ~TestFolder()
    {
        Host::End();
        Files::persistent = m_persistent;
        Files::data = m_data;
        Files::streaming = m_streaming;
        std::filesystem::remove_all(path);
    }
    TestFolder(const TestFolder&) = delete;

    std::string path;

private:
    const std::string m_persistent = Files::persistent;
    const std::string m_data = Files::data;
    const std::string m_streaming = Files::streaming;
};

} // namespace zolt::host
