#include "hud/skills/SkillCastBar.h"

#include "controls/casts/AimCamera.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

const SkillCastBar::View& SkillCastBar::Parts()
{
    if (m_view.root) return m_view;
    m_view = BindView<View>(Owner());
    m_view.viewChange->SetActive(false);
    EventTriggerListener::Get(*m_view.viewChange).onClick = bind<&SkillCastBar::OnClickViewChange>(this);
    return m_view;
}

void SkillCastBar::begin(int skillId, int, bool isReverse, float time, float beginTime)
{
    m_skillTypeID = skillId;
    if (const SkillTable* row = GetSkillTable(static_cast<uint32_t>(skillId)))
        m_skillOldID = static_cast<int>(row->uiOriginTypeID);
    m_beginTime = beginTime;
    m_endTime = time;
    m_isReverse = isReverse;
    Parts().slider->SetValue(isReverse ? 1 : 0);
}

void SkillCastBar::Show()
{
    IsShow = true;
    RectTransformEx::Show(&GetRect());
}

void SkillCastBar::Hide()
{
    m_skillTypeID = m_skillOldID = -1;
    IsShow = false;
    RectTransformEx::Hide(&GetRect());
    EndMapCast();
}

void SkillCastBar::OnUpdate(float)
{
    const float now = std::min(static_cast<float>(MatchTime()), m_endTime);
    const float shown = m_isReverse ? m_endTime - now : now - m_beginTime;
    const float total = m_endTime - m_beginTime;
    if (now == m_endTime) Hide();
    Parts().time->SetText(
        m_text.Clear().Append(shown / 1000, "0.0").Append('/').Append(total / 1000, "0.0").ToString());
    Parts().slider->SetValue(ratio(shown, total));
}

void SkillCastBar::UpdateMapCastWindowData(const BeShareUIWindowData& data)
{
    const bool isMapCast = data.iValue1 == 1;
    if (data.bRemove) {
        if (isMapCast || IsSkillTP(static_cast<uint32_t>(data.iSkillID))) EndMapCast();
    } else if (isMapCast) {
        m_nextView = {data.fValue1, data.fValue2};
        Parts().viewChange->SetActive(true);
    }
}

void SkillCastBar::EndMapCast()
{
    Parts().viewChange->SetActive(false);
    EndLook(CameraPriority::Bind);
    Raise(events::UI_UpdateSkillButtonTowerDefense, {.BoolParam = false});
}

void SkillCastBar::OnClickViewChange(host::Node&)
{
    const Vector3 focus = FeGamera::Instance().GetFocusedPoint();
    const auto look = std::make_shared<SetCameraCommand>(m_nextView.x, m_nextView.y);
    look->Priority = CameraPriority::Bind;
    GeRaceCamera::Instance().RemoveCommandByPriority(look->Priority);
    GeRaceCamera::Instance().PushCommand(look);
    m_nextView = {focus.x, focus.y};
}

} // namespace zolt
