// The tables for scripts: their managers, rows and enumerations.
#include "tables/TablesBinding.h"

#include "script/binding/Class.h"
#include "tables/NamedTables.h"
#include "tables/TableServices.h"
#include "tables/rows/AllRows.h"

#include <array>
#include <deque>

namespace zolt {

namespace {

/// What scripts see of each row class, by tag.
std::array<const ClassInfo*, kLastRowTag + 1> s_rowClasses{};

/// What scripts have made and the client may refer to for the rest of the run.
struct State : Singleton<State>
{
    std::vector<std::shared_ptr<void>> rows;
    std::deque<TableManagerBase> managers;
};

void PushRow(lua_State* lua, const RowLayout& layout, void* row)
{
    if (row)
        ScriptObject::PushLasting(lua, *s_rowClasses[layout.tag], row);
    else
        lua_pushnil(lua);
}

void* RowAt(lua_State* lua, int index, const RowLayout& layout)
{
    return ScriptObject::Get(lua, index, *s_rowClasses[layout.tag], true);
}

/// A manager as the map of its rows.
struct TableDict
{
};

TableManagerBase& ManagerOf(void* map) { return *static_cast<TableManagerBase*>(map); }

constexpr MapOperations kTableDict = {
    .count =
        [](const void* map) {
            return static_cast<int>(ManagerOf(const_cast<void*>(map)).GetTableDict().Count());
        },
    .push =
        [](lua_State* lua, void* map, int key) {
            void* const* row = ManagerOf(map).GetTableDict().Find(ScriptValue<int64_t>::Get(lua, key));
            if (row) PushRow(lua, ManagerOf(map).Layout(), *row);
            return row != nullptr;
        },
    .pushEntry =
        [](lua_State* lua, void* map, int place) {
            const auto& [key, row] = ManagerOf(map).GetTableDict().EntryAt(static_cast<size_t>(place));
            lua_pushinteger(lua, key);
            PushRow(lua, ManagerOf(map).Layout(), row);
        },
    .assign =
        [](lua_State* lua, int value, void* map, int key) {
            void* row = RowAt(lua, value, ManagerOf(map).Layout());
            ManagerOf(map).GetTableDict()[ScriptValue<int64_t>::Get(lua, key)] = row;
        },
    .remove =
        [](lua_State* lua, void* map, int key) {
            return ManagerOf(map).GetTableDict().Remove(ScriptValue<int64_t>::Get(lua, key));
        },
    .clear = [](void* map) { ManagerOf(map).GetTableDict().Clear(); },
};

} // namespace

template<>
inline constexpr const MapOperations* kMapOperations<TableDict> = &kTableDict;

TableManagerBase& TableOfDict(lua_State* lua, int index)
{
    return ManagerOf(ScriptObject::Get(lua, index, ClassInfo::Of<TableDict>(), false));
}

namespace {

int GetTable(lua_State* lua)
{
    TableManagerBase& table = ScriptObject::Get<TableManagerBase>(lua, 1);
    PushRow(lua, table.Layout(), table.FindRow(ScriptValue<uint64_t>::Get(lua, 2)));
    return 1;
}

/// A manager as what is saved of it: its rows under the name "items".
struct ItemArray
{
};

/// The manager at index 1, seen as something else.
template<class From, class To>
int SeeAs(lua_State* lua)
{
    void* table = ScriptObject::Get(lua, 1, ClassInfo::Of<From>(), false);
    ScriptObject::PushLasting(lua, ClassInfo::Of<To>(), table);
    return 1;
}

int GetItemArray(lua_State* lua)
{
    const bool isLoaded = ScriptObject::Get<TableManagerBase>(lua, 1).IsLoaded();
    return isLoaded ? SeeAs<TableManagerBase, ItemArray>(lua) : 0;
}

int AddTable(lua_State* lua)
{
    TableManagerBase& table = ScriptObject::Get<TableManagerBase>(lua, 1);
    table.AddTable(ScriptValue<int64_t>::Get(lua, 2), RowAt(lua, 3, table.Layout()));
    return 0;
}

/// What scripts see of the files: TableHelper.Instance.TableLoader:LoadTable(path).
struct TableLoader
{
    std::optional<std::string> LoadTable(const std::string& path) const
    {
        return TableServices::Instance().readFile(path);
    }
};
struct TableHelper
{
    static TableHelper Instance() { return {}; }
    TableLoader GetTableLoader() const { return {}; }
};

/// All rows of a table as scripts get them: an array that is made once for each load. Scripts make
/// arrays of their own as well.
constexpr std::string_view kArrays = R"(
TableResArray = {}
TableResArray.__index = TableResArray
setmetatable(TableResArray, {__call = function() return setmetatable({m_kObjects = List()}, TableResArray) end})

function TableResArray:getSize() return self.m_kObjects.Count end
function TableResArray:getObjectAt(index) return self.m_kObjects[index] end
function TableResArray:insert(row, index) self.m_kObjects:Insert(index, row) end
function TableResArray:pushBack(row) self.m_kObjects:Add(row) end
function TableResArray:Clear() self.m_kObjects:Clear() end

local arrays = {}
function TableManagerBase:GetTableVec()
    local array = arrays[self]
    if not array or array.load ~= self.LoadCount or array:getSize() == 0 then
        array = TableResArray()
        array.load = self.LoadCount
        for _, row in pairs(self:GetTableDict()) do array:pushBack(row) end
        arrays[self] = array
    end
    return array
end
)";

/// A column of a fixed length, which is nil while it is absent.
template<class T>
constexpr FieldType kFixedArray = {
    .push =
        [](lua_State* lua, void* field, int owner) {
            static_cast<RowArray<T>*>(field)->IsAbsent() ? lua_pushnil(lua)
                                                         : PushField<RowArray<T>>(lua, field, owner);
        },
    .assign =
        [](lua_State* lua, int value, void* field) {
            *static_cast<RowArray<T>*>(field) = Argument<OrEmpty<RowArray<T>>>(lua, value).value;
        },
};

const FieldType& FieldTypeOf(ColumnKind kind)
{
    switch (kind) {
    case ColumnKind::UInt32:
        return kFieldType<uint32_t>;
    case ColumnKind::Int32:
        return kFieldType<int32_t>;
    case ColumnKind::UInt64:
        return kFieldType<uint64_t>;
    case ColumnKind::Float:
        return kFieldType<float>;
    case ColumnKind::Text:
        return kFieldType<RowText>;
    case ColumnKind::Int32Array:
        return kFixedArray<int32_t>;
    case ColumnKind::Int32List:
        return kFieldType<RowArray<int32_t>>;
    case ColumnKind::FloatArray:
        return kFixedArray<float>;
    case ColumnKind::FloatList:
        return kFieldType<RowArray<float>>;
    case ColumnKind::TextArray:
        break;
    }
    return kFixedArray<RowText>;
}

/// Scripts make rows of their own by calling the class. These stay for the run, because tables and records
/// refer to rows without keeping them.
template<class Row>
int MakeRow(lua_State* lua)
{
    PushRow(lua, LayoutOf<Row>(), State::Instance().rows.emplace_back(std::make_shared<Row>()).get());
    return 1;
}

// Makes what a value borrows its own.
template<class Number>
requires std::is_arithmetic_v<Number>
void Own(Number&)
{
}
void Own(RowText& text)
{
    if (!text.IsAbsent()) text = RowText(text.View());
}
template<class T>
void Own(RowArray<T>& array)
{
    if (array.IsAbsent()) return;
    std::vector<T> elements(array.begin(), array.end());
    for (T& element : elements)
        Own(element);
    array = RowArray<T>(std::span<const T>(elements));
}

void FillRow(const RowLayout& layout, const std::string& element, void* row)
{
    RowStorage contents;
    const auto ownAll = [&] {
        for (const Column& column : layout.columns)
            VisitValue(row, column, [](auto& value) { Own(value); });
    };
    try {
        ReadXmlRow(layout, element, contents, row);
    } catch (...) {
        ownAll();
        throw;
    }
    ownAll();
}

/// FillTableData(element, row) with the text of an XML element.
template<class Row>
int FillTableData(lua_State* lua)
{
    FillRow(LayoutOf<Row>(), ScriptValue<std::string>::Get(lua, 1), &ScriptObject::Get<Row>(lua, 2));
    return 0;
}

void BindRow(lua_State* lua, const RowLayout& layout, const ClassInfo& info, const CalledFunction& make,
             lua_CFunction fill)
{
    s_rowClasses[layout.tag] = &info;
    ClassMembers members(lua, info);
    members.Publish(layout.name);
    members.AddConstructor(make);
    members.AddFunction("FillTableData", fill);
    for (const Column& column : layout.columns)
        members.AddField(column.name, column.offset, FieldTypeOf(column.kind));

    // Managers name their questions after the row class.
    lua_getglobal(lua, "TableManagerBase");
    for (const std::string kind : {"", "Dict", "Vec"}) {
        lua_getfield(lua, -1, ("GetTable" + kind).c_str());
        lua_setfield(lua, -2, ("Get" + std::string(layout.name) + kind).c_str());
    }
    lua_pop(lua, 1);
}

int GetManager(lua_State* lua)
{
    lua_pushvalue(lua, lua_upvalueindex(1));
    return 1;
}

/// Another manager of the same table, still without rows. It is kept, as its rows are.
int MakeManager(lua_State* lua)
{
    auto& made = State::Instance().managers;
    const auto& manager = ScriptObject::Get<const TableManagerBase>(lua, lua_upvalueindex(1));
    ScriptValue<TableManagerBase*>::Push(lua, &made.emplace_back(manager.Name(), manager.Layout()));
    return 1;
}

/// A table of Lua's own with the function Get. Calling it makes another manager.
void BindManager(lua_State* lua, TableManagerBase& manager)
{
    const auto addFunction = [&](const char* name, lua_CFunction function) {
        ScriptValue<TableManagerBase*>::Push(lua, &manager);
        lua_pushcclosure(lua, function, 1);
        lua_setfield(lua, -2, name);
    };
    lua_newtable(lua);
    addFunction("Get", &GetManager);
    lua_newtable(lua);
    addFunction("__call", &MakeManager);
    lua_setmetatable(lua, -2);
    lua_setglobal(lua, manager.ClassName().c_str());
}

void BindEnumeration(lua_State* lua, const Enumeration& enumeration)
{
    lua_newtable(lua);
    for (const EnumerationValue& value : enumeration.values) {
        lua_pushinteger(lua, value.value);
        lua_setfield(lua, -2, value.name.data());
    }
    lua_setglobal(lua, enumeration.name.data());
}

void BindManagerClass(LuaMachine& machine)
{
    lua_State* lua = machine.State();
    using Manager = TableManagerBase;
    Class<Manager>(machine, "TableManagerBase")
        .Members<&Manager::ReLoad, &Manager::Load, &Manager::FillData, &Manager::SavePB, &Manager::LoadFromPB,
                 &Manager::SaveToPB, &Manager::Dispose, &GetTable, &AddTable>()
        .Member<&SeeAs<Manager, TableDict>>("GetTableDict")
        .Property<&Manager::IsLoaded>("valid")
        .Property<&Manager::LoadCount>();
    machine.Run(kArrays, "TableResArray");
    ClassMembers members(lua, ClassInfo::Of<Manager>());
    members.AddProperty("mItemArray", kRawFunction<&GetItemArray>, nullptr, Membership::OfObject);
    members.AddProperty("mDictItemT", kRawFunction<&SeeAs<Manager, TableDict>>, nullptr,
                        Membership::OfObject);
    ClassMembers saved(lua, ClassInfo::Of<ItemArray>());
    saved.Publish("ItemArray");
    saved.AddProperty("items", kRawFunction<&SeeAs<ItemArray, TableDict>>, nullptr, Membership::OfObject);
    Class<TableLoader>(machine, "TableLoader").Members<&TableLoader::LoadTable>();
    Class<TableHelper>(machine, "TableHelper")
        .Property<&TableHelper::Instance>()
        .Property<&TableHelper::GetTableLoader>("TableLoader");
}

} // namespace

void BindTableManagers(LuaMachine& machine)
{
    BindManagerClass(machine);
    lua_State* lua = machine.State();
#define BIND_ROW(Row)                                                                                        \
    BindRow(lua, LayoutOf<Row>(), ClassInfo::Of<Row>(), kRawFunction<&MakeRow<Row>>,                         \
            &CalledByScript<&FillTableData<Row>>);
    ALL_ROWS(BIND_ROW)
#define BIND_ENUMERATION(Name) BindEnumeration(lua, DescriptionOf<Name>());
    ALL_ENUMERATIONS(BIND_ENUMERATION)
    for (TableManagerBase* table : AllTables())
        BindManager(lua, *table);
}

} // namespace zolt
