#include "app/start/EngineInit.h"

#include "engine/actors/animation/SkinBatches.h"
#include "engine/actors/materials/EffectConfig.h"
#include "engine/actors/materials/FiniteStateMachine.h"
#include "engine/actors/table/AnimtionConfig.h"
#include "engine/actors/table/FeActorManager.h"
#include "engine/actors/table/ParticleManager.h"
#include "engine/core/frame/CoroutineScheduler.h"
#include "engine/core/nodes/Common.h"
#include "engine/core/pools/ObjectPoolManager.h"
#include "engine/core/pools/PoolConfig.h"
#include "engine/core/settings/FeGameConfig.h"
#include "host/store/Files.h"
#include "host/system/EngineLog.h"
#include "host/system/WebRequest.h"
#include "match/scene/camera/CameraManager.h"

namespace zolt {

void EngineInit::Describe(host::ComponentType& type)
{
    type.Add<&EngineInit::DumpSeverRul>("DumpSeverRul").Add<&EngineInit::UserName>("UserName");
}

void EngineInit::OnCreate()
{
    engine::CoroutineScheduler::GetInstance();
    ParticleManager::Instance();
    FSMManager::Instance().Owner().SetName("FSMManager");
    ObjectPoolManager::Instance();
    Common::CheckAnimationInstanceCapacity();
    SkinBatches::Create();
    PoolConfig::Instance();
    EffectConfig::Instance();
    FeGameConfig::Init();
    FeActorManager::Init();
    CameraManager::Instance();
    AnimtionConfig::Instance();
}

void EngineInit::OnException(const EventData& report)
{
    const std::string* file = report.type == EventType::Exception ? report.Get<std::string>() : nullptr;
    const bool isDump = file && host::Files::Exists(*file); // most reports hold the error's own text
    if (isDump) StartCoroutine(UpLoadDump(*file));
}

Routine EngineInit::UpLoadDump(std::string file)
{
    const host::FormPart parts[] = {{"UserName", UserName}, {"DumpName", host::Files::Read(file), file}};
    const auto request = host::WebRequest::PostForm(DumpSeverRul, parts);
    co_yield Wait::Until(request);
    if (!request->Error().empty()) host::EngineLog::Write(host::LogType::Log, request->Error());
}

} // namespace zolt
