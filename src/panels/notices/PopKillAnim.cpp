#include "panels/notices/PopKillAnim.h"

#include "core/log/Q7Debug.h"
#include "match/map/MatchSprites.h"
#include "match/registry/MatchUnits.h"
#include "panels/notices/KillBanner.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ProficiencyTable.h"
#include "tables/rows/UnitTable.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

using Sprite = std::shared_ptr<host::Sprite>;

Sprite CampFrame(int camp)
{
    if (camp >= SRPC_NEUTRAL_PASSIVE) return RaceSprite("killprompt_zhongli");
    return RaceSprite(IsOwnCamp(camp) ? "killprompt_own" : "killprompt_enemy");
}

/// The frame of the killer's portrait. Players of the own camp who have mastered their hero have a special
/// one.
Sprite KillerFrame(int camp, int killerId)
{
    const UIConfig& config = UIConfig::Instance();
    const int seat = RaceData().GetPlayerSeatByID(killerId);
    if (!config.EnableHeroMasterPointSystem || !IsOwnCamp(camp) || seat < 0) return CampFrame(camp);

    const auto hasReached = [&](int level) {
        const ProficiencyTable* row = ProficiencyTableMgr::Get().GetTable(static_cast<uint32_t>(level));
        return row && int64_t{RaceData().GetRacePlayerHeroMasterPoint(seat)} >= row->iProficiency;
    };
    if (hasReached(config.HeroMasterPoint_ShowRaceFinalFrameIcon_ID))
        return RaceSprite(config.HeroMasterPoint_ShowRaceFinalFrameIcon);
    if (hasReached(config.HeroMasterPoint_ShowRaceFirstFrameIcon_ID))
        return RaceSprite(config.HeroMasterPoint_ShowRaceFirstFrameIcon);
    return CampFrame(camp);
}

Sprite HeadOfType(uint32_t type)
{
    const UnitTable* row = GetUnitTable(type);
    if (!row) {
        Q7Debug::LogErrorFormat("单位id不存在{0}", type);
        return nullptr;
    }
    Sprite head = MatchSprites::Instance().GetHeroBigHeadSprite(row->kKillIcon);
    if (!head) Q7Debug::LogErrorFormat("Show KillHeroNotice failed, sprite is null:{0}", type);
    return head;
}

Sprite HeadOf(const GeUnit& unit)
{
    const uint32_t before = unit.GetUnitBeforeMorphUnitTypeId();
    return HeadOfType(GetUnitTable(before) ? before : unit.GetTypeID());
}

} // namespace

void PopKillAnim::OnCreate()
{
    m_view = BindView<View>(Owner());
    for (AssistView& assist : m_assists)
        assist = BindView<AssistView>(m_view.assistModel->Clone(m_view.assistModel->Parent()));
    RectTransformEx::Hide(m_view.assistRow.Get());
    Stop();
}

void PopKillAnim::KillHeroNotice(const BeShareKillHeroData& data, Handler<> action)
{
    Stop();
    const GeUnit* victim = FindUnit(data.iDeathID);
    const GeUnit* killer = FindUnit(data.iAttackerID);
    if (!victim) return;
    if (!killer && data.iAttackerCamp <= 0)
        return Q7Debug::LogError("KillHeroNotice failed, killer is null and camp is invalid");

    const int camp = killer ? killer->GetCamp() : data.iAttackerCamp;
    const std::optional<KillBanner> banner =
        ChooseKillBanner(data, {.attacker = {.camp = camp},
                                .victim = {.camp = victim->GetCamp(), .unitClass = victim->GetClass()},
                                .ownCamp = RaceData().GetSelfCamp()});
    if (!banner) return;

    m_view.killIcon->SetSprite(killer ? HeadOf(*killer)
                                      : HeadOfType(static_cast<uint32_t>(data.iAttackerTypeID)));
    m_view.killFrame->SetSprite(KillerFrame(camp, data.iAttackerID));
    m_view.deadIcon->SetSprite(HeadOf(*victim));
    m_view.deadFrame->SetSprite(CampFrame(victim->GetCamp()));
    ShowAssistIcon(killer == victim ? std::vector<int32_t>() : data.aiAssistTypeID, CampFrame(camp));
    m_completeAction = std::move(action);
    Play(*banner, IsOwnCamp(camp));
}

void PopKillAnim::ShowAssistIcon(const std::vector<int32_t>& heroTypes, const Sprite& frame)
{
    RectTransformEx::UISetActive(m_view.assistRow.Get(), !heroTypes.empty());
    m_view.assistGround->SetSize(host::Axis::Horizontal, 60 + 40 * static_cast<float>(heroTypes.size()));
    for (size_t i = 0; i < m_assists.size(); ++i) {
        m_assists[i].root->SetActive(i < heroTypes.size());
        if (i >= heroTypes.size()) continue;
        if (const UnitTable* row = GetUnitTable(static_cast<uint32_t>(heroTypes[i]))) {
            m_assists[i].icon->SetSprite(RaceSprite(row->kKillIcon));
            m_assists[i].frame->SetSprite(frame);
        } else {
            Q7Debug::LogErrorFormat("单位配置不存在:{0}", heroTypes[i]);
        }
    }
}

void PopKillAnim::Play(const KillBanner& banner, bool isOwnKill)
{
    m_view.text->SetSprite(RaceSprite(Format("jisha-{0}", banner.text)));
    m_view.text->SetNativeSize();
    m_view.ribbon->SetSprite(
        RaceSprite(Format("{0}setankuang-{1}", isOwnKill ? "lan" : "hong", banner.ribbon)));
    m_view.animation->Owner().SetActive(true);
    m_view.animation->Play(banner.isSingle ? "UI_kill_Single" : "UI_kill_Double");
    m_isComplete = false;
}

void PopKillAnim::Stop()
{
    m_isComplete = true;
    m_completeAction = {};
    m_view.animation->Owner().SetActive(false);
}

void PopKillAnim::OnFrame()
{
    if (m_isComplete || m_view.animation->IsPlaying()) return;
    const Handler<> action = m_completeAction;
    Stop();
    action();
}

} // namespace zolt
