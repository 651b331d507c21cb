#include "match/effects/GroundNotices.h"

#include "actors/effects/UVScale.h"
#include "actors/table/FeActorManager.h"
#include "base/math/Numbers.h"
#include "core/nodes/Common.h"
#include "feed/model/MatchFacts.h"
#include "feed/records/ShowRecords.h"
#include "host/draw/Renderer.h"
#include "match/camera/FeGamera.h"
#include "match/motion/Ground.h"

namespace zolt {

bool StartNotice(int actor, const BeShareEffectData& data)
{
    UVScale* mark = FeActorManager::GetUVScaleScript(actor);
    if (!mark) return false;
    const float x = data.fTarX / 100, y = data.fTarY / 100;
    const float time = static_cast<float>(data.iActionTime);
    switch (mark->Type) {
    case UVScaleType::Circle:
        mark->SetCircle_Inside(x, y, time);
        mark->SetCircle_Outside(y, y, 0);
        break;
    case UVScaleType::Rect:
        mark->SetRect_Inside(-2, y, x, x, time);
        mark->SetRect_Outside(y, y, x, x, 0);
        break;
    case UVScaleType::Sector:
        mark->SetSector_Inside(data.fTarX, 0.1f, y, time);
        mark->SetSector_Outside(data.fTarX, y, y, 0);
        break;
    }
    mark->OnFrame(); // a model from the pool still shows its old size
    return true;
}

void RespawnRing::Update(int actor, const BeShareEffectData& data, int beginTime, int duration)
{
    constexpr int kUpdateTime = 1000;
    constexpr float kSeenWithin = 1500;
    const int now = MatchTime();
    if (m_lastProgressUpdateTime == 0) {
        m_lastProgressUpdateTime = now;
        Show(actor, 0); // a model from the pool still shows its old time
    }
    if (now - m_lastProgressUpdateTime < kUpdateTime) return;
    m_lastProgressUpdateTime = now;
    if (Distance(OnGround(FeGamera::Instance().GetFoucsPos()), Vector2{data.fPosX, data.fPosY}) > kSeenWithin)
        return;
    Show(actor, ratio(static_cast<float>(now - beginTime), static_cast<float>(duration)));
}

void RespawnRing::Show(int actor, float progress)
{
    if (!m_bossRefreshTimeMaterial) FindParts(actor);
    if (!m_bossRefreshTimeMaterial) return;
    m_bossRefreshTimeMaterial->Set("_Postion", progress);
    if (m_bossPointTrans) m_bossPointTrans->SetLocalDegrees({0, 360 * progress, 0});
}

void RespawnRing::FindParts(int actor)
{
    const host::Node* model = FeActorManager::GetActor(actor);
    if (!model) return;
    if (auto* dial = Common::FindChildComponent<host::Renderer>(model, "mod_yuan"))
        m_bossRefreshTimeMaterial = dial->OwnMaterial();
    m_bossPointTrans = Common::FindChild(model, "zz");
}

} // namespace zolt
