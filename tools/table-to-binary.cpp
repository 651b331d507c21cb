// Writes the binary form of every XML table.
#include "base/Error.h"
#include "host/store/Files.h"
#include "tables/NamedTables.h"
#include "tables/TableServices.h"

#include <cstdio>
#include <exception>

using namespace zolt;

namespace {

/// Without this, binary files that are there already would be read in place of the XML files.
void ReadOnlyXml()
{
    auto& readFile = TableServices::Instance().readFile;
    readFile = [readAny = readFile](const std::string& path) -> std::optional<std::string> {
        if (path.ends_with("bin")) return std::nullopt;
        return readAny(path);
    };
}

int SaveTables(const std::string& folder)
{
    int count = 0;
    for (TableManagerBase* table : AllTables()) {
        table->ReLoad();
        if (table->IsLoaded() && table->SavePB(folder)) ++count;
    }
    return count;
}

} // namespace

/// Writes the binary form of every table that a content folder has as XML.
int main(int count, char** arguments)
{
    if (count != 3) {
        std::fprintf(stderr, "usage: table-to-binary <content folder> <folder for the binary files>\n");
        return 2;
    }
    try {
        host::Files::data = arguments[1];
        ReadOnlyXml();
        const int saved = SaveTables(arguments[2]);
        if (saved == 0) throw InvalidArgument("no tables in " + host::Files::data);
        std::printf("%d tables written\n", saved);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
