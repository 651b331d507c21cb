// The base library's helpers for scripts.
#include "base/helpers/BeUtility.h"
#include "base/helpers/ScriptHelpers.h"
#include "base/math/Angles.h"
#include "base/math/Colors.h"
#include "base/math/Random.h"
#include "base/math/Shapes.h"
#include "base/probe/Samples.h"
#include "base/text/Ids.h"
#include "base/text/Texts.h"
#include "base/text/ZString.h"
#include "core/settings/OSInfo.h"
#include "host/system/Network.h"
#include "script/LuaManage.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptBytes.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

// The names under which scripts find the functions.
struct Util
{
};
struct StringEx
{
};
struct EnumEx
{
};
struct ListEx
{
};
struct ColorEx
{
};
struct BeUtility
{
};

using Text = OrEmpty<std::string_view>;

/// SplitStringToList(text, list): whether there are parts, and them or else the list that was passed.
int SplitInto(lua_State* lua)
{
    lua_settop(lua, 2);
    std::vector<std::string> parts = SplitStringToList(Argument<Text>(lua, 1).value);
    lua_pushboolean(lua, !parts.empty());
    parts.empty() ? lua_pushvalue(lua, 2)
                  : ScriptValue<std::vector<std::string>>::Push(lua, std::move(parts));
    return 2;
}

bool ColorText(float color, std::string& text)
{
    text = FormatColorStr(color, text);
    return true;
}

void Coefficients(float orgX, float orgY, float maxX, float maxY, float tarX, float tarY, float& a, float& b,
                  float& c)
{
    const Parabola parabola = GetParabolaParamater(orgX, orgY, maxX, maxY, tarX, tarY);
    a = parabola.a;
    b = parabola.b;
    c = parabola.c;
}

void TargetFlags(uint32_t targets, uint32_t& staticFlags, uint32_t& dynamicFlags)
{
    const TargetProperties properties = TranslateSkillTargetType(targets);
    staticFlags = properties.iStaticProcFlag;
    dynamicFlags = properties.iDynaPropFlag;
}

/// CollectSortingValues(value, isLargest, array) changes the array, and gives it back.
int CollectInto(lua_State* lua)
{
    lua_settop(lua, 3);
    if (lua_isnil(lua, 3)) return 1;
    std::vector<int> values = ScriptValue<std::vector<int>>::Get(lua, 3);
    CollectSortingValues(ScriptValue<int>::Get(lua, 1), ScriptValue<bool>::Get(lua, 2), values);
    WriteInto(lua, 3, values);
    return 1;
}

std::string Joined(const std::vector<int>& numbers, std::string_view separator)
{
    return ArrayToString(numbers, separator).ToString();
}

int FormatAny(lua_State* lua)
{
    std::string text = "ErrorFormat";
    if (!lua_isnoneornil(lua, 1)) {
        const std::string_view format = ScriptValue<std::string_view>::Get(lua, 1);
        const std::vector<FormatArg> values = ScriptValue<FormatArg>::GetFrom(lua, 2);
        text = FormatEx(format, std::span(values));
    }
    ScriptValue<std::string>::Push(lua, text);
    return 1;
}

/// To scripts the value of an enumeration is its number.
int64_t ToInt(int64_t value) { return value; }

/// Calls what every list has as a method.
int CallOnList(lua_State* lua, const char* method)
{
    lua_getfield(lua, 1, method);
    lua_insert(lua, 1);
    lua_call(lua, lua_gettop(lua) - 1, LUA_MULTRET);
    return lua_gettop(lua);
}
int GetAt(lua_State* lua) { return CallOnList(lua, "GetAt"); }
int FastRemoveAt(lua_State* lua) { return CallOnList(lua, "FastRemoveAt"); }

} // namespace

void BindUtil(LuaMachine& lua)
{
    Class<Util>(lua, "Util")
        .Members<&String2ID, &ID2String, &String2ULongId, &ULongId2String>()
        .Members<&IsNumeric, &GetString2MD5, &GetDateString, &GetNowString>()
        .MemberWith<&CutSubstring, Text, int>()
        .MemberWith<&CutSubstringIndex, Text, int>()
        .Member<&SplitInto>("SplitStringToList")
        .MemberWith<&ColorText, float, InOut<std::string>>("FormatColorStr")
        .MemberWith<&GetIpAddressWithUrl, OrEmpty<std::string>>()
        .Members<&GetValueByBit, &FormValueByBit, &Divide, &RandInt>()
        .Members<&GetDistance, &GetDistance2, &AdjustRadian, &AntiClockWiseDelta, &IsAngleBetween>()
        .Member<&Coefficients>("GetParabolaParamater")
        .Member<&StringToCharArray>("StringToCharArray", 0, -1)
        .MemberWith<&GetMD52String, OrEmpty<ScriptBytes>>()
        .Member<&CollectInto>("CollectSortingValues")
        .Overloads<overload<int, int>(&Random::Range), overload<float, float>(&Random::Range)>("Range");

    Class<StringEx>(lua, "StringEx").Members<&NonBreakingSpaceReplace>().Member<&FormatAny>("FormatEx");
    Class<EnumEx>(lua, "EnumEx").Members<&ToInt>();
    Class<ListEx>(lua, "ListEx").Members<&GetAt, &FastRemoveAt>();
    Class<ColorEx>(lua, "ColorEx").Members<&ToHex>().MemberWith<&RichTextColor, Text, Color>();

    Class<BitOpr>(lua, "BitOpr").Members<&BitOpr::band, &BitOpr::bor, &BitOpr::lshift, &BitOpr::rshift>();

    Class<BeUtility>(lua, "BeUtility")
        .Member<&TargetFlags>("TranslateSkillTargetType")
        .Members<&IsInRect, &IsInQuadrangle, &IsInTriangle, &GetUniqueRandomArray, &UIntToColor, &ColorToUInt,
                 &GetQualitySprite, &GCAll>()
        .Members<&zt002, &zt003, &zt004, &zt005, &zt006, &zt007, &zt008, &zt009, &zt011, &zt012>()
        .Properties<&OSInfo::IsIOSLowMemory>()
        .MemberWith<&Joined, OrEmpty<std::vector<int>>, Text>("ArrayToString");
}

} // namespace zolt
