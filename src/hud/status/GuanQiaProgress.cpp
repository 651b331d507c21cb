#include "hud/status/GuanQiaProgress.h"

#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/TimeText.h"
#include "hud/status/UITipMapMechanism.h"
#include "match/map/MatchSprites.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/RectTransformEx.h"

namespace zolt {

namespace {

// The actions of a message, by its iID
constexpr int kSetsUp = 0, kChanges = 1, kHides = 2;
// The kinds of bar, by the iSkillID of the message that sets it up
constexpr int kCounts = 0, kDrains = 1;

void ShowGraphic(const host::Graphic& graphic, bool isShown)
{
    RectTransformEx::UISetActive(&graphic.GetRect(), isShown);
}

/// Shows a client text. Does nothing when there is no text with this id.
void ShowClientText(host::Text& text, int id)
{
    const std::optional<std::string> found = FindClientText(id);
    if (!found) return;
    ShowGraphic(text, true);
    text.SetText(*found);
}

void ShowValue(host::Text& text, int id, std::string_view otherwise)
{
    id < 1 ? text.SetText(otherwise) : ShowClientText(text, id);
}

} // namespace

void GuanQiaProgress::Init()
{
    m_view = BindView<View>(Owner());
    SetProgressValue(0);
    m_view.content->SetText({});
    m_view.time->SetText({});

    m_aniPrefab = GameResource::Load<host::Template>("Effect/Effect_UI", "pelrin_point");
    if (!m_aniPrefab) return Q7Debug::LogError("pelrin_point找不到");
    while (m_markers.size() < kCacheNum)
        AddMarker();
}

void GuanQiaProgress::UpdateGuanQiaProgress(const BeShareUIWindowData& data)
{
    if (data.iID == kSetsUp) SetUp(data);
    if (data.iID == kChanges) Change(data);
    if (data.iID == kHides) Hide();
}

void GuanQiaProgress::SetUp(const BeShareUIWindowData& data)
{
    Show();
    ShowIconOf(data.iValue1);
    SetProgressValue(ratio(data.fValue1, data.fValue2));
    data.iUnitID < 1 ? ShowGraphic(*m_view.content, false) : ShowClientText(*m_view.content, data.iUnitID);
    if (data.iSkillID == kCounts || data.iSkillID == kDrains) ShowRemainingTime(data);
    if (data.iSkillID == kDrains && data.fValue3 > 0)
        SetProgressValueTime((static_cast<float>(data.iRemoveTime) - static_cast<float>(MatchTime())) / 1000);
    ShowValue(*m_view.value, data.iResID, data.kDebugStr);
    m_initData = data;
}

void GuanQiaProgress::Change(const BeShareUIWindowData& data)
{
    const BeShareUIWindowData& first = m_initData;
    if (data.fValue1 > -1 && data.fValue1 != first.fValue1)
        SetProgressValue(ratio(data.fValue1, data.fValue2 > 0 ? data.fValue2 : first.fValue2));
    if (data.iRemoveTime > 0 && data.iRemoveTime != first.iRemoveTime) ShowRemainingTime(data);
    if (data.iValue1 != first.iValue1) ShowIconOf(data.iValue1);
    if (data.iUnitID >= 0 && data.iUnitID != first.iUnitID) ShowClientText(*m_view.content, data.iUnitID);
    if (data.iResID >= 0 && data.iResID != first.iResID) ShowValue(*m_view.value, data.iResID, {});
    if (!data.kDebugStr.empty() && data.kDebugStr != first.kDebugStr) m_view.value->SetText(data.kDebugStr);
}

void GuanQiaProgress::ShowRemainingTime(const BeShareUIWindowData& data)
{
    ShowGraphic(*m_view.time, data.fValue3 > 0);
    if (data.fValue3 > 0) SetTime(static_cast<float>(data.iRemoveTime) - static_cast<float>(MatchTime()));
}

void GuanQiaProgress::ShowIconOf(uint32_t unitType) const
{
    const UnitTable* row = GetUnitTable(unitType);
    ShowGraphic(*m_view.icon, row != nullptr);
    ShowGraphic(*m_view.iconGround, row != nullptr);
    if (row) m_view.icon->SetSprite(MatchSprites::Instance().GetHeroBigHeadSprite(row->kIcon));
}

void GuanQiaProgress::SetProgressValue(float value)
{
    m_drain.Kill();
    m_view.progress->SetFillAmount(value);
}

void GuanQiaProgress::SetProgressValueTime(float seconds)
{
    m_drain =
        host::Tween::Play(host::FillTo(*m_view.progress, 0, std::max(seconds, 0.0f), host::Ease::Linear));
}

void GuanQiaProgress::SetTime(float t) { ShowTime(*m_view.time, std::max(t, 0.0f) / 1000, m_timeStr); }

const GuanQiaProgress::GuanQiaLineAni& GuanQiaProgress::AddMarker()
{
    host::Node& marker = m_aniPrefab->Root().Clone(&Owner());
    marker.SetActive(false);
    return m_markers.emplace_back(BindView<GuanQiaLineAni>(marker));
}

void GuanQiaProgress::PlayAni(std::string_view icon)
{
    if (!m_aniPrefab) return;
    const auto idle =
        std::ranges::find_if(m_markers, [](const auto& each) { return !each.root->IsActive(); });
    const GuanQiaLineAni& marker = idle != m_markers.end() ? *idle : AddMarker();
    if (!icon.empty()) marker.icon->SetSprite(RaceSprite(icon));
    marker.root->SetActive(true);
}

void GuanQiaProgress::OnUpdate()
{
    if (!m_time.bIsPassed()) return;
    m_time.Reset();
    for (const GuanQiaLineAni& marker : m_markers)
        if (!marker.animation->IsPlaying()) marker.root->SetActive(false);
}

} // namespace zolt
