#include "ui/windows/UIConfig.h"

#include "base/text/TypeName.h"
#include "script/LuaManage.h"
#include "script/binding/ScriptList.h"

namespace zolt {

namespace {

template<class T>
T Get(std::string_view global)
{
    return LuaManage::Instance().mkLuaEnv().Get<T>(global);
}

/// Reads a global. Texts, lists and tables may be missing.
template<class T>
T AsItIs(std::string_view global)
{
    const std::optional<T> value = Get<std::optional<T>>(global);
    if (std::is_arithmetic_v<T> && !value)
        throw InvalidArgument(
            Format("{0}: the scripts define no {1}", global, ReadableName(typeid(T).name())));
    return value.value_or(T());
}

template<class T>
T IsOne(std::string_view global)
{
    return AsItIs<int>(global) == 1;
}

template<class T>
T WholeNumber(std::string_view global)
{
    return static_cast<T>(AsItIs<int>(global));
}

} // namespace

void UIConfig::Init()
{
#define UI_CONFIG_READ(Type, Field, global, Conversion) Field = Conversion<Type>(global);
    UI_CONFIG_VALUES(UI_CONFIG_READ)
#undef UI_CONFIG_READ
}

bool UIConfig::DEBUG_Ovra_STOP() const { return IsOne<bool>("DEBUG_Ovra_STOP"); }

} // namespace zolt
