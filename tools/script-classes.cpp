// Lists the classes of the client that scripts find, but for the rows of tables, and each member behind its
// class. In front of the members of an object stands what scripts write between it and them: ":Play(string)"
// is called, ".speed number" is a value.
#include "app/wiring/Wiring.h"
#include "host/Host.h"
#include "host/store/Files.h"
#include "script/LuaManage.h"

#include <algorithm>
#include <cstdio>
#include <iterator>
#include <set>
#include <sstream>

using namespace zolt;

namespace {

/// A class that has several names is listed under the shortest.
constexpr std::string_view kListClasses = R"lua(
    local classes, seen, places = {}, {[_G] = true, [package.loaded] = true}, {{"", _G}}

    local function sortedNames(...)
        local names = {}
        for _, members in ipairs {...} do
            for name in pairs(members) do
                if type(name) == "string" then table.insert(names, name) end
            end
        end
        table.sort(names)
        return names
    end

    local function list(path, class)
        local operators = getmetatable(class)
        if not operators or not operators.__index or rawget(class, "FillTableData") then return end
        local _, properties = debug.getupvalue(operators.__index, 2)
        local members = {operators.__call and Describe(operators.__call, path) or path}
        for _, name in ipairs(sortedNames(class, properties)) do
            table.insert(members, path .. " " .. Describe(rawget(class, name) or properties[name], name))
        end
        table.insert(classes, table.concat(members, "\n"))
    end

    for _, place in ipairs(places) do
        local path, members = table.unpack(place)
        for _, name in ipairs(sortedNames(members)) do
            local member = rawget(members, name)
            if type(member) == "table" and not seen[member] then
                seen[member] = true
                list(path .. name, member)
                table.insert(places, {path .. name .. ".", member})
            end
        end
    end
    table.sort(classes)
    result = table.concat(classes, "\n") .. "\n"
)lua";

int Describe(lua_State* lua)
{
    lua_pushstring(lua, ClassMembers::Describe(lua, 1, lua_tostring(lua, 2)).c_str());
    return 1;
}

std::string ListClasses()
{
    ConnectFloors();
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    lua_register(lua.State(), "Describe", &Describe);
    lua.Run(kListClasses);
    return lua.Get<std::string>("result");
}

std::set<std::string> LinesOf(const std::string& list)
{
    std::set<std::string> lines;
    std::istringstream rest(list);
    for (std::string line; std::getline(rest, line);)
        lines.insert(line);
    return lines;
}

/// Prints what the first list has and the second lacks, and returns how much that is.
size_t PrintMissing(const char* label, const std::set<std::string>& list, const std::set<std::string>& other)
{
    std::vector<std::string> missing;
    std::ranges::set_difference(list, other, std::back_inserter(missing));
    for (const std::string& member : missing)
        std::printf("%s %s\n", label, member.c_str());
    return missing.size();
}

bool IsCurrent(const std::string& file)
{
    const auto listed = LinesOf(host::Files::Read(file)), found = LinesOf(ListClasses());
    const size_t differences = PrintMissing("gone:", listed, found) + PrintMissing("new: ", found, listed);
    if (differences > 0)
        std::printf("What scripts may know is fixed. If it is right all the same, write %s anew: see "
                    "CONTRIBUTING.md.\n",
                    file.c_str());
    return differences == 0;
}

} // namespace

/// Prints the list, or compares it with the one in a file.
int main(int count, char** arguments)
{
    host::Host::Start();
    bool isFine = true;
    if (count == 3 && arguments[1] == std::string_view("--check"))
        isFine = IsCurrent(arguments[2]);
    else
        std::fputs(ListClasses().c_str(), stdout);
    host::Host::End();
    return isFine ? 0 : 1;
}
