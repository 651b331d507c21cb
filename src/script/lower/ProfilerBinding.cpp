// The profiler for scripts.
#include "base/probe/ZoltProfiler.h"
#include "core/log/LowFpsCapture.h"
#include "host/Host.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

const ProfilerValue& Record(lua_State* lua) { return ScriptObject::Get<const ProfilerValue>(lua, 1); }

int TitleOf(lua_State* lua)
{
    ScriptValue<std::string_view>::Push(lua, Record(lua).eModuleTitle);
    return 1;
}

template<auto Field>
int MatchFact(lua_State* lua)
{
    const auto& value = Record(lua).match.*Field;
    ScriptValue<std::remove_cvref_t<decltype(value)>>::Push(lua, value);
    return 1;
}

/// Scripts see no record that sums up several calls.
int callCount(const ProfilerValue&) { return 1; }

void BindProfilerValue(LuaMachine& lua)
{
    using Value = ProfilerValue;
    Class<Value>(lua, "ProfilerValue")
        .Members<&Value::time, &Value::value, &Value::frameCount, &Value::fRaceConnectedTime,
                 &Value::fVantorDeltaTime, &Value::strLoadRes>()
        .Properties<&callCount>();
    ClassMembers members(lua.State(), ClassInfo::Of<Value>());
    const auto add = [&members](const char* name, const CalledFunction& get) {
        members.AddProperty(name, get, nullptr, Membership::OfObject);
    };
    add("eModuleTitle", kRawFunction<&TitleOf>);
    add("iGameTime", kRawFunction<&MatchFact<&ProfiledMatch::iGameTime>>);
    add("gameFrameCount", kRawFunction<&MatchFact<&ProfiledMatch::gameFrameCount>>);
    add("bIsTwoLink", kRawFunction<&MatchFact<&ProfiledMatch::bIsTwoLink>>);
    add("iCurrSockType", kRawFunction<&MatchFact<&ProfiledMatch::iCurrSockType>>);
}

void OnMainUpdateStart() { ZoltProfiler::OnMainUpdateStart(host::Host::targetFrameRate); }

} // namespace

void BindProfiler(LuaMachine& lua)
{
    BindProfilerValue(lua);
    using Profiler = ZoltProfiler;
    Class<Profiler>(lua, "ZoltProfiler")
        .Members<&Profiler::BeginSample, &Profiler::EndSample, &Profiler::OnLoadRes,
                 &Profiler::OnNetConnected, &Profiler::OnGameStart, &Profiler::GetPercent>()
        .Statics<&Profiler::bIsEnableTemp, &Profiler::GCCount, &Profiler::ProfilerStr,
                 &Profiler::SetProfilerStr>()
        .Members<&OnMainUpdateStart>()
        .Properties<&Profiler::bIsEnable, &Profiler::aTempRecords>()
        .Property<&Profiler::fCurrGameUpdateTime, &Profiler::SetCurrGameUpdateTime>()
        .Property<&Profiler::bIsActiveProfiler, &Profiler::SetActiveProfiler>()
        .Statics<&LowFpsCapture::WarningFPS, &LowFpsCapture::SwitchCaptureScreen>()
        .Static<&LowFpsCapture::isEnabled>("m_bIsEnabledCaptureScreen");
}

} // namespace zolt
