// Geometry, time and routines for scripts.
#include "base/flow/Clock.h"
#include "base/flow/CoroutineMgr.h"
#include "base/flow/GameTimer.h"
#include "base/flow/Timer.h"
#include "base/math/Colors.h"
#include "base/math/Random.h"
#include "base/math/VectorEx.h"
#include "base/text/TimerUti.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

/// The owner of a timer or a routine. One that is gone already ends it too; a table or a record never does.
template<>
struct ScriptValue<OwnerLife>
{
    static bool Is(lua_State* lua, int index) { return ScriptValue<const Living*>::Is(lua, index); }
    static OwnerLife Get(lua_State* lua, int index)
    {
        const ScriptObject* owner = ScriptObject::At(lua, index);
        if (lua_istable(lua, index) || (owner && !owner->type->Is(ClassInfo::Of<Living>()))) return {};
        if (owner && owner->IsGone()) return OwnerLife(owner->life);
        return ScriptValue<const Living*>::Get(lua, index);
    }
};

namespace {

// Operators of the client as functions.

template<class A, class B = A>
auto Plus(A a, B b)
{
    return a + b;
}
template<class A, class B = A>
auto Minus(A a, B b)
{
    return a - b;
}
template<class A, class B = A>
auto Times(A a, B b)
{
    return a * b;
}
template<class A>
auto Negative(A a)
{
    return -a;
}

struct VectorEx
{
};

template<class V>
Class<V> BindVector(LuaMachine& lua, const char* name)
{
    return Class<V>(lua, name)
        .template Member<&Plus<V>>("__add")
        .template Member<&Minus<V>>("__sub")
        .template Member<&Times<V, float>>("__mul")
        .template Member<&Negative<V>>("__unm")
        .template Members<&Length<V>, &Normalized<V>, &Distance<V>, &Lerp<V>>()
        .template Member<overload<V, V>(&Dot)>("Dot");
}

void BindGeometry(LuaMachine& lua)
{
    BindVector<Vector2>(lua, "Vector2")
        .Constructors<Vector2(), Vector2(float, float)>()
        .Members<&Vector2::x, &Vector2::y, &AsVector3>()
        .Member<&AsVector3XZ>("AsVector3XZ", 0.0f);
    BindVector<Vector3>(lua, "Vector3")
        .Constructors<Vector3(), Vector3(float, float, float)>()
        .Members<&Vector3::x, &Vector3::y, &Vector3::z, &Cross, &xy, &xz>();
    Class<Vector4>(lua, "Vector4")
        .Constructors<Vector4(), Vector4(float, float, float, float)>()
        .Members<&Vector4::x, &Vector4::y, &Vector4::z, &Vector4::w>();
    Class<VectorEx>(lua, "VectorEx")
        .Members<&xy, &xz, &AsVector3>()
        .Member<&AsVector3XZ>("AsVector3XZ", 0.0f);
    Class<Quaternion>(lua, "Quaternion")
        .Constructors<Quaternion(), Quaternion(float, float, float, float)>()
        .Members<&Quaternion::x, &Quaternion::y, &Quaternion::z, &Quaternion::w, &Quaternion::FromDegrees,
                 &Quaternion::AngleAxis, &Quaternion::ToDegrees, &Quaternion::Inverse, &Slerp>()
        .Member<&Quaternion::LookRotation>("LookRotation", Vector3{0, 1, 0})
        .Overloads<&Times<Quaternion>, &Times<Quaternion, Vector3>>("__mul");
    Class<Color>(lua, "Color")
        .Constructors<Color(), Color(float, float, float), Color(float, float, float, float)>()
        .Members<&Color::r, &Color::g, &Color::b, &Color::a, &ToHex>()
        .Member<&Plus<Color>>("__add")
        .Member<&Minus<Color>>("__sub")
        .Overloads<&Times<Color, float>, &Times<Color>>("__mul");
    Class<Rect>(lua, "Rect")
        .Constructors<Rect(), Rect(float, float, float, float)>()
        .Members<&Rect::x, &Rect::y, &Rect::width, &Rect::height, &Rect::Contains>()
        .Properties<&Rect::XMax, &Rect::YMax, &Rect::Center, &Rect::Size>();
    Class<Bounds>(lua, "Bounds")
        .Constructors<Bounds(), Bounds(Vector3, Vector3)>()
        .Members<&Bounds::center, &Bounds::extents, &Bounds::Encapsulate>()
        .Properties<&Bounds::Min, &Bounds::Max>();
    Class<Random>(lua, "Random")
        .Overloads<overload<int, int>(&Random::Range), overload<float, float>(&Random::Range)>("Range")
        .Members<&Random::Value, &Random::InsideUnitSphere>();
}

// Times as new texts.
std::string TimeSpanToString(int64_t seconds)
{
    ZString text;
    return TimerUti::TimeSpanToString(seconds, text).ToString();
}
std::string GetTime(float seconds)
{
    ZString text;
    return TimerUti::GetTime(seconds, text).ToString();
}
std::string GetTime(TimerFomatType type, float seconds)
{
    ZString text;
    return TimerUti::GetTime(type, seconds, text).ToString();
}

// Scripts read the clock, and change only how fast it goes.
double Time() { return Clock::time; }
double Realtime() { return Clock::realtime; }
float DeltaTime() { return Clock::deltaSeconds; }
float RealDeltaTime() { return Clock::realDeltaSeconds; }
int FrameCount() { return Clock::frameCount; }

TimerID Register(float duration, const Handler<>& onComplete, const Handler<float>& onUpdateFrame,
                 const Handler<float>& onUpdateSecond, bool isLooped, OwnerLife owner, bool isScaleTime)
{
    return Timer::Register({.duration = duration,
                            .isLooped = isLooped,
                            .isScaleTime = isScaleTime,
                            .owner = owner,
                            .onComplete = onComplete,
                            .onUpdateFrame = onUpdateFrame,
                            .onUpdateSecond = onUpdateSecond});
}
TimerID WaitAndCount(float duration, const Handler<>& onComplete, const Handler<float>& onUpdateSecond,
                     OwnerLife owner, bool isScaleTime)
{
    return Register(duration, onComplete, {}, onUpdateSecond, false, owner, isScaleTime);
}

/// Wait(duration, onComplete, owner, isScaleTime), with or without onUpdateSecond before the owner.
int StartWait(lua_State* lua)
{
    if (lua_isnil(lua, 3) && !lua_isboolean(lua, 4)) lua_remove(lua, 3); // an empty onUpdateSecond
    const CalledFunction& wait =
        lua_isfunction(lua, 3) ? kCalledFunction<void, &WaitAndCount> : kCalledFunction<void, &Timer::Wait>;
    return wait.run(lua, wait.function);
}

void BindTime(LuaMachine& lua)
{
    Class<Clock>(lua, "Clock")
        .Property<&Time>("time")
        .Property<&Realtime>("realtime")
        .Property<&DeltaTime>("deltaTime")
        .Property<&RealDeltaTime>("realDeltaTime")
        .Property<&FrameCount>("frameCount")
        .Members<&Clock::timeScale>();

    const Living* const noOwner = nullptr;
    Class<Timer>(lua, "Timer")
        .Members<&Register>()
        .Member<&Register>("CountFrameDown")
        .Member<&StartWait>("Wait")
        .Member<&Timer::RunByTime>("RunByTime", false, noOwner, false)
        .Member<&Timer::Run>("Run", noOwner, false)
        .Member<&Timer::RunFrame>("RunFrame", noOwner, false)
        .Member<&Timer::CountDown>("CountDown", false, noOwner, false)
        .Members<&Timer::Cancel, &Timer::Exists>();

    Class<GameTimer>(lua, "GameTimer")
        .Constructors<GameTimer(), GameTimer(float), GameTimer(float, bool)>()
        .Members<&GameTimer::bIsActive, &GameTimer::Reset, &GameTimer::ResetDisperse, &GameTimer::ResetStrict,
                 &GameTimer::ResetAsContinuousTimer>()
        .Member<&GameTimer::Set>("Set", true)
        .Properties<&GameTimer::bIsPassed, &GameTimer::fLeftSeconds, &GameTimer::fInterval,
                    &GameTimer::fNextTime>();
    Class<TimerFomatType>(lua, "TimerFomatType")
        .Members<TimerFomatType::T, TimerFomatType::S, TimerFomatType::MS>();
    Class<TimerUti>(lua, "TimerUti")
        .Members<&TimeSpanToString>()
        .Overloads<overload<float>(&GetTime), overload<TimerFomatType, float>(&GetTime)>("GetTime");
}

bool HasFinished(const RoutineNode& routine) { return routine.finished; }

void BindRoutines(LuaMachine& lua)
{
    Class<Wait>(lua, "Wait").Members<&Wait::Frames, &Wait::NextFrame, &Wait::Seconds, &Wait::EndOfFrame>();
    Class<Routine>(lua, "IEnumeratorHolder").Constructors<Routine(Routine)>();
    const Living* const noOwner = nullptr;
    Class<RoutineRunner>(lua, "RoutineRunner")
        .Member<&RoutineRunner::StartCoroutine>("StartCoroutine", noOwner)
        .Members<&RoutineRunner::RemoveCoroutine>()
        .Overloads<overload<>(&RoutineRunner::StopAllCoroutines),
                   overload<OwnerLife>(&RoutineRunner::StopAllCoroutines)>();
    Class<RoutineNode>(lua, "CoroutineNode").Property<&HasFinished>("finished");
    Class<CoroutineMgr>(lua, "CoroutineMgr")
        .Statics<&CoroutineMgr::Global, &CoroutineMgr::Town, &CoroutineMgr::Race>();
}

} // namespace

void BindBase(LuaMachine& lua)
{
    BindGeometry(lua);
    BindTime(lua);
    BindRoutines(lua);
    BindContainers(lua);
    BindUtil(lua);
    BindZoltList(lua);
}

} // namespace zolt
