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
#include "engine/core/settings/OSInfo.h"
#include "host/system/Network.h"
#include "script/LuaManage.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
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
struct ColorEx
{
};
struct BeUtility
{
};

// Functions that take a part of a list, with a whole list.

std::string MD5Text(const std::vector<uint8_t>& md5) { return GetMD52String(md5); }

std::vector<int> Collected(int value, bool isLargest, std::vector<int> values)
{
    CollectSortingValues(value, isLargest, values);
    return values;
}

std::string Joined(const std::vector<int>& numbers, std::string_view separator)
{
    return ArrayToString(numbers, separator).ToString();
}

int FormatAny(lua_State* lua)
{
    const std::string_view format = ScriptValue<std::string_view>::Get(lua, 1);
    const std::vector<FormatArg> values = ScriptValue<FormatArg>::GetFrom(lua, 2);
    ScriptValue<std::string>::Push(lua, FormatEx(format, std::span(values)));
    return 1;
}

} // namespace

void BindUtil(LuaMachine& lua)
{
    Class<Parabola>(lua, "Parabola").Members<&Parabola::a, &Parabola::b, &Parabola::c>();
    Class<Util>(lua, "Util")
        .Members<&String2ID, &ID2String, &String2ULongId, &ULongId2String>()
        .Members<&CutSubstring, &CutSubstringIndex, &SplitStringToList, &FormatColorStr, &IsNumeric,
                 &GetString2MD5, &GetDateString, &GetNowString>()
        .Members<&GetValueByBit, &FormValueByBit, &Divide, &RandInt, &GetIpAddressWithUrl>()
        .Members<&GetDistance, &GetDistance2, &AdjustRadian, &AntiClockWiseDelta, &IsAngleBetween,
                 &GetParabolaParamater>()
        .Member<&StringToCharArray>("StringToCharArray", 0, -1)
        .Member<&MD5Text>("GetMD52String")
        .Member<&Collected>("CollectSortingValues")
        .Overloads<overload<int, int>(&Random::Range), overload<float, float>(&Random::Range)>("Range");

    Class<StringEx>(lua, "StringEx").Members<&NonBreakingSpaceReplace>();
    ClassMembers(lua.State(), ClassInfo::Of<StringEx>()).AddFunction("FormatEx", &CalledByScript<&FormatAny>);

    Class<ColorEx>(lua, "ColorEx").Members<&RichTextColor>();

    Class<BitOpr>(lua, "BitOpr")
        .Property<&BitOpr::Instance>()
        .Members<&BitOpr::band, &BitOpr::bor, &BitOpr::lshift, &BitOpr::rshift>();

    Class<TargetProperties>(lua, "TargetProperties")
        .Members<&TargetProperties::iStaticProcFlag, &TargetProperties::iDynaPropFlag>();
    Class<BeUtility>(lua, "BeUtility")
        .Members<&TranslateSkillTargetType, &IsInRect, &IsInQuadrangle, &IsInTriangle, &GetUniqueRandomArray,
                 &UIntToColor, &ColorToUInt, &GetQualitySprite, &GCAll>()
        .Properties<&OSInfo::IsIOSLowMemory>()
        .Member<&Joined>("ArrayToString");
}

} // namespace zolt
