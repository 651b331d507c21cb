#include "app/scripts/Setups.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "feed/link/NativeEntry.h"
#include "host/store/Files.h"

#include <filesystem>
#include <set>

#include <strings.h>

namespace zolt::app {

std::string FindSetup(std::string_view name)
{
    std::set<std::string> all;
    std::error_code isMissing;
    for (const auto& file :
         std::filesystem::directory_iterator(host::Files::data + "/Resources/Match", isMissing))
        if (host::Files::Read(file.path()).find("map ") != std::string::npos) all.insert(file.path().stem());
    for (const std::string& setup : all)
        if (strcasecmp(setup.c_str(), std::string(name).c_str()) == 0) return setup;
    if (FindOwnLibrary()) return std::string(name); // which may have other setups
    std::string list;
    for (const std::string& setup : all)
        list += "\n  " + setup;
    throw Error(Format("there is no match \"{0}\", only:{1}", name, list));
}

} // namespace zolt::app
