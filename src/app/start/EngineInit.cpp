#include "app/start/EngineInit.h"

#include "actors/animation/SkinBatches.h"
#include "actors/materials/EffectConfig.h"
#include "actors/materials/FiniteStateMachine.h"
#include "actors/table/AnimtionConfig.h"
#include "actors/table/FeActorManager.h"
#include "actors/table/ParticleManager.h"
#include "core/frame/CoroutineScheduler.h"
#include "core/nodes/Common.h"
#include "core/pools/ObjectPoolManager.h"
#include "core/pools/PoolConfig.h"
#include "core/settings/FeGameConfig.h"
#include "host/store/Files.h"
#include "host/system/EngineLog.h"
#include "host/system/WebRequest.h"
#include "match/camera/CameraManager.h"

namespace zolt {

void EngineInit::Describe(host::ComponentType& type)
{
    type.Add<&EngineInit::DumpSeverRul>("DumpSeverRul").Add<&EngineInit::UserName>("UserName");
}

void EngineInit::OnCreate()
{
    Owner().SurviveSceneLoads(); // like all that starts the client, so that it runs once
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
    const bool isDump = file && host::Files::Exists(*file); // most reports have the error's own text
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
