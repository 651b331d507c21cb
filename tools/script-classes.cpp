// Lists the classes of the client that scripts find, with their members, but for the rows of tables. In front
// of the members of an object stands what scripts write between it and them: ":Play" is called, ".speed" is a
// value.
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
    local lines, seen, places = {}, {[_G] = true, [package.loaded] = true}, {{"", _G}}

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

    local function mark(name, member)
        if not BelongsToObject(member) then return name end
        return (type(member) == "function" and ":" or ".") .. name
    end

    local function list(path, class)
        local operators = getmetatable(class)
        if not operators or not operators.__index or rawget(class, "FillTableData") then return end
        local _, properties = debug.getupvalue(operators.__index, 2)
        local constructor = operators.__call and "()" or ""
        local names = sortedNames(class, properties)
        for i, name in ipairs(names) do names[i] = mark(name, rawget(class, name) or properties[name]) end
        table.insert(lines, path .. constructor .. ": " .. table.concat(names, " "))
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
    table.sort(lines)
    classes = table.concat(lines, "\n") .. "\n"
)lua";

int BelongsToObject(lua_State* lua)
{
    lua_pushboolean(lua, ClassMembers::MembershipOf(lua, 1) == Membership::OfObject);
    return 1;
}

std::string ListClasses()
{
    ConnectFloors();
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    lua_register(lua.State(), "BelongsToObject", &BelongsToObject);
    lua.Run(kListClasses);
    return lua.Get<std::string>("classes");
}

/// Each member with its class in front.
std::set<std::string> MembersOf(const std::string& list)
{
    std::set<std::string> members;
    std::istringstream lines(list);
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        std::string type, member;
        words >> type;
        members.insert(type);
        while (words >> member)
            members.insert(type + " " + member);
    }
    return members;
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
    const auto listed = MembersOf(host::Files::Read(file)), found = MembersOf(ListClasses());
    const size_t differences = PrintMissing("gone:", listed, found) + PrintMissing("new: ", found, listed);
    if (differences > 0)
        std::printf("Names that scripts may know are fixed. If it is right all the same, write %s anew: see "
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
