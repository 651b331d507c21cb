#include "app/start/AppStartupProgress.h"

#include "app/start/GameManage.h"
#include "base/math/Numbers.h"
#include "host/draw/Renderer.h"
#include "host/motion/Animation.h"
#include "host/motion/ParticleSystem.h"
#include "host/scene/Node.h"
#include "host/system/Device.h"
#include "tables/TableMgr.h"

namespace zolt {

void AppStartupProgress::Describe(host::ComponentType& type)
{
    type.Add<&AppStartupProgress::Progress>("Progress").Add<&AppStartupProgress::Message>("Message");
    type.Add<&AppStartupProgress::LoginRoot>("LoginRoot").Add<&AppStartupProgress::LoginBg>("LoginBg");
}

void AppStartupProgress::OnStart()
{
    const bool isStarting = !GameManage::Instance().IsInited;
    Progress->SetValue(0);
    Progress->Owner().SetActive(isStarting);
    SetFlowing(!isStarting);
    if (auto* animation = LoginBg ? LoginBg->Get<host::Animation>() : nullptr) {
        animation->Stop();
        if (!isStarting) animation->Play();
    }
    if (isStarting) StartCoroutine(WatchStart());
}

void AppStartupProgress::SetFlowing(bool isFlowing)
{
    constexpr float kFlowSpeed = 0.3f;
    if (auto* renderer = LoginRoot ? LoginRoot->Get<host::Renderer>() : nullptr)
        renderer->OwnMaterial()->Set("_FlowSpeed", isFlowing ? kFlowSpeed : 0);
    if (!LoginBg) return;
    for (host::ParticleSystem* particles : LoginBg->GetAllInChildren<host::ParticleSystem>(true))
        isFlowing ? particles->Play() : particles->Stop();
}

Routine AppStartupProgress::WatchStart()
{
    constexpr double kSecondsBetweenLooks = 0.1;
    const TableMgr& tables = TableMgr::Instance();
    const bool isChinese =
        host::thisDevice.language == host::Language::Chinese; // the tables aren't loaded yet
    co_yield Wait::Seconds(kSecondsBetweenLooks);
    while (!GameManage::Instance().IsInited) {
        Message->SetText(isChinese ? "整頓軍備中···" : "Getting ready...");
        Progress->SetValue(
            ratio(static_cast<float>(tables.LoadedTableCount), static_cast<float>(tables.TableCount)));
        co_yield Wait::Seconds(kSecondsBetweenLooks);
    }
    Progress->SetValue(1);
    co_yield Wait::EndOfFrame();
    SetFlowing(true);
    StartCoroutine(TableMgr::Instance().InitAsyncStepLogin());
    Progress->Owner().SetActive(false);
}

} // namespace zolt
