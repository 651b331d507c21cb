// The list of bytes for scripts: what it can do beyond what all lists can.
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

// A function of the scripts may change the list while it is called. Those here that take the list as a
// constant get a copy of it.

using List = ZoltList<uint8_t>;
using Array = std::vector<uint8_t>;
using Match = std::function<bool(uint8_t)>;
using Comparer = std::optional<std::function<int(uint8_t, uint8_t)>>;
using Action = std::function<void(uint8_t)>;

const Match& Checked(const Match& match) { return need(match ? &match : nullptr, "match"); }

auto OrderOf(const Comparer& compare)
{
    return [&compare](uint8_t a, uint8_t b) { return compare ? (*compare)(a, b) < 0 : a < b; };
}

List Make(const ScriptBytes& items) { return List(items); }
void AddRange(List& list, const ScriptBytes& items) { list.AddRange(items); }
void InsertRange(List& list, int index, const ScriptBytes& items) { list.InsertRange(index, items); }

int RemoveAll(List& list, const Match& match)
{
    List kept = list;
    const int removed = kept.RemoveAll(Checked(match));
    if (removed == 0) return 0;
    list.RemoveRange(0, list.Count());
    list.AddRange(kept);
    return removed;
}

void SortRange(List& list, int index, int count, const Comparer& compare)
{
    Array sorted = list.GetRange(index, count).ToArray();
    SortByScript(sorted, OrderOf(compare));
    list.RemoveRange(index, count);
    list.InsertRange(index, sorted);
}
void SortBy(List& list, const Comparer& compare) { SortRange(list, 0, list.Count(), compare); }
void Sort(List& list) { list.Sort(); }

int SearchRange(const List& list, int index, int count, uint8_t item, const Comparer& compare)
{
    return list.BinarySearch(index, count, item, OrderOf(compare));
}
int SearchBy(const List& list, uint8_t item, const Comparer& compare)
{
    return list.BinarySearch(item, OrderOf(compare));
}
int Search(const List& list, uint8_t item) { return list.BinarySearch(item); }

void CopyRange(const List& list, int index, Array& array, int arrayIndex, int count)
{
    list.CopyTo(index, array, arrayIndex, count);
}
void CopyAt(const List& list, Array& array, int arrayIndex) { list.CopyTo(array, arrayIndex); }
void Copy(const List& list, Array& array) { list.CopyTo(array); }

/// The searches within a range, which is given by nothing, by a start, or by a start and a count.
template<class... Range>
struct Within
{
    static int First(const List& list, Range... range, const Match& match)
    {
        return list.FindIndex(range..., Checked(match));
    }
    static int LastEqual(const List& list, uint8_t item, Range... range)
    {
        return list.LastIndexOf(item, range...);
    }
    static int Last(const List& list, Range... range, const Match& match)
    {
        return list.FindLastIndex(range..., Checked(match));
    }
};

bool Exists(const List& list, const Match& match) { return list.Exists(Checked(match)); }
bool TrueForAll(const List& list, const Match& match) { return list.TrueForAll(Checked(match)); }
uint8_t Find(const List& list, const Match& match) { return list.Find(Checked(match)); }
uint8_t FindLast(const List& list, const Match& match) { return list.FindLast(Checked(match)); }
List FindAll(const List& list, const Match& match) { return list.FindAll(Checked(match)); }

/// Follows what the action does to the list.
int ForEach(lua_State* lua)
{
    const Action action = ScriptValue<Action>::Get(lua, 2);
    if (!action) throw MissingObject("action");
    const auto list = [lua]() -> const List& { return ScriptObject::Get<const List>(lua, 1); };
    for (int i = 0; i < list().Count(); ++i)
        action(list()[i]);
    return 0;
}

} // namespace

void BindZoltList(LuaMachine& lua)
{
    Class<List>(lua, "ZoltList")
        .MadeBy<&detail::Construct<List>, &detail::Construct<List, int>, &Make>()
        .Property<&List::Capacity, &List::SetCapacity>()
        .Members<&List::SetSize, &List::TrimExcess, &List::Clear, &List::ClearValueTypeList, &List::ToArray,
                 &List::RemoveRange, &List::RemoveLastWithoutClear, &List::GetRange>()
        .Members<&AddRange, &InsertRange, &RemoveAll, &Exists, &TrueForAll, &Find, &FindLast, &FindAll,
                 &ForEach>()
        .Overloads<overload<>(&List::Reverse), overload<int, int>(&List::Reverse)>("Reverse")
        .Overloads<&Sort, &SortBy, &SortRange>()
        .Overloads<&Search, &SearchBy, &SearchRange>("BinarySearch")
        .Overloads<&Copy, &CopyAt, &CopyRange>("CopyTo")
        .Overloads<&Within<>::LastEqual, &Within<int>::LastEqual, &Within<int, int>::LastEqual>("LastIndexOf")
        .Overloads<&Within<>::First, &Within<int>::First, &Within<int, int>::First>("FindIndex")
        .Overloads<&Within<>::Last, &Within<int>::Last, &Within<int, int>::Last>("FindLastIndex");
}

} // namespace zolt
