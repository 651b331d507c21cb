#include "panels/modes/UIShiQiPanel.h"

#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "panels/kit/TouchTips.h"
#include "panels/notices/UIPopTipUtility.h"
#include "script/LuaManage.h"
#include "tables/texts/TableTexts.h"
#include "ui/touch/UITouchTipsPanel.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr float kRefreshSeconds = 2, kTipSeconds = 3;

std::string CampName(bool isFirstCamp) { return GetText(isFirstCamp ? "LR780" : "LR781"); }
std::string Stressed(std::string_view text) { return Format("<color=#FBB848FF>{0}</color>", text); }

/// Reads a global of the scripts. Keeps the value if they don't define it.
void ReadGlobal(std::string_view name, int& value)
{
    value = LuaManage::Instance().mkLuaEnv().Get<std::optional<int>>(name).value_or(value);
}

auto Logs(const char* line)
{
    return [line](auto&&...) { Q7Debug::Log(line); };
}

} // namespace

void UIShiQiPanel::OnInit()
{
    OnInitData();
    Bind(m_view);
    RegisterTouchListener();
}

void UIShiQiPanel::OnInitData()
{
    ReadGlobal("SSD_GUANDU_SHIQI_MID_NUM", m_minShiQi);
    ReadGlobal("SSD_GUANDU_SHIQI_ADD_DAMAGE_BUFFER", m_addDamageBuffer);
    ReadGlobal("SSD_GUANDU_SHIQI_DEC_DAMAGE_BUFFER", m_decDamageBuffer);
}

void UIShiQiPanel::RegisterTouchListener()
{
    auto& trigger = UITouchTrigger::AttachTo<UITouchTrigger>(*m_view.icon);
    trigger.UpdateData(m_view.icon->Size());
    const auto explain = [this, &trigger](host::Node& touched) {
        if (auto* tips = RaceUI<UITouchTipsPanel>())
            tips->Show(GetShiQiDes(RaceData().GetCampShiQi() >= m_minShiQi), trigger.Position(),
                       touched.Id());
    };
    trigger.OnEnterAction = {this, explain};
    trigger.OnExitAction = [](host::Node&) { HideTouchTip(); };
    trigger.OnDownAction = Logs("OnDownAction");
    trigger.OnUpAction = Logs("OnUpAction");
    trigger.OnDragAction = Logs("OnDragAction");
    trigger.OnBeginDragAction = Logs("OnBeginDragAction");
    trigger.OnEndDragAction = Logs("OnEndDragAction");
    trigger.OnTrigger = Logs("OnClickAction");
}

void UIShiQiPanel::OnUpdate(float deltaTime)
{
    m_deltaTime += deltaTime / 1000;
    if (m_deltaTime < kRefreshSeconds) return;
    m_deltaTime = 0;
    RefreshShiQiUI();
}

void UIShiQiPanel::RefreshShiQiUI()
{
    const int morale = RaceData().GetCampShiQi();
    gameObject->SetActive(morale != m_minShiQi);
    if (morale == m_minShiQi) return;
    m_view.shiQi->SetText(Format(morale > m_minShiQi ? "+{0}" : "{0}", morale - m_minShiQi));

    const int last = std::exchange(m_lastShiQi, morale);
    if (morale == last) return;
    Q7Debug::Log(Format("己方阵营士气值：{0}", morale));
    if (last < kShiQiLevel1 && kShiQiLevel1 < morale && morale < kShiQiLevel2)
        PopTip(RaceData().GetSelfCamp(), 1);
    else if (last < kShiQiLevel2 && kShiQiLevel2 < morale)
        PopTip(RaceData().GetSelfCamp(), 2);
}

void UIShiQiPanel::PopTip(int camp, int level)
{
    const std::string own = CampName(camp == SRPC_CAMPA), other = CampName(camp == SRPC_CAMPB);
    UIPopTipUtility::AddTip(level == 1 ? Format(GetText("SY044"), own)
                                       : Format(GetText("SY045"), Stressed(own), Stressed(other)),
                            kTipSeconds);
}

std::string UIShiQiPanel::GetShiQiDes(bool isCampShiQiAdded) const
{
    return DescribeCamp("LR782", RaceData().GetCampShiQi(), isCampShiQiAdded) + "\n" +
           DescribeCamp("LR783", RaceData().GetEnemyShiQi(), !isCampShiQiAdded);
}

std::string UIShiQiPanel::DescribeCamp(std::string_view labelKey, int morale, bool hasBonus) const
{
    const auto share = [&](int perPoint) {
        return Format(hasBonus ? "+{0:0%}" : "{0:0%}", (double(morale) - m_minShiQi) * perPoint / 1000);
    };
    const std::string damage = Format(GetText("SY046"), GetText(labelKey), share(m_addDamageBuffer));
    return hasBonus ? damage + Format(GetText("SY047"), share(m_decDamageBuffer)) : damage;
}

} // namespace zolt
