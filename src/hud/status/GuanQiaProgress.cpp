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
    m_view.txtContent->SetText({});
    m_view.txtTime->SetText({});

    m_aniPrefab = GameResource::Load<host::Template>("Effect/Effect_UI", "pelrin_point");
    if (!m_aniPrefab) return Q7Debug::LogError("pelrin_point找不到");
    while (m_markers.size() < kCacheNum)
        AddMarker();
}

void GuanQiaProgress::UpdateGuanQiaProgress(const BeShareUIWindowData& kData)
{
    if (kData.iID == kSetsUp) SetUp(kData);
    if (kData.iID == kChanges) Change(kData);
    if (kData.iID == kHides) Hide();
}

void GuanQiaProgress::SetUp(const BeShareUIWindowData& kData)
{
    Show();
    ShowIconOf(kData.iValue1);
    SetProgressValue(ratio(kData.fValue1, kData.fValue2));
    kData.iUnitID < 1 ? ShowGraphic(*m_view.txtContent, false)
                      : ShowClientText(*m_view.txtContent, kData.iUnitID);
    if (kData.iSkillID == kCounts || kData.iSkillID == kDrains) ShowRemainingTime(kData);
    if (kData.iSkillID == kDrains && kData.fValue3 > 0)
        SetProgressValueTime((static_cast<float>(kData.iRemoveTime) - static_cast<float>(MatchTime())) /
                             1000);
    ShowValue(*m_view.tValueText, kData.iResID, kData.kDebugStr);
    m_initData = kData;
}

void GuanQiaProgress::Change(const BeShareUIWindowData& kData)
{
    const BeShareUIWindowData& first = m_initData;
    if (kData.fValue1 > -1 && kData.fValue1 != first.fValue1)
        SetProgressValue(ratio(kData.fValue1, kData.fValue2 > 0 ? kData.fValue2 : first.fValue2));
    if (kData.iRemoveTime > 0 && kData.iRemoveTime != first.iRemoveTime) ShowRemainingTime(kData);
    if (kData.iValue1 != first.iValue1) ShowIconOf(kData.iValue1);
    if (kData.iUnitID >= 0 && kData.iUnitID != first.iUnitID)
        ShowClientText(*m_view.txtContent, kData.iUnitID);
    if (kData.iResID >= 0 && kData.iResID != first.iResID) ShowValue(*m_view.tValueText, kData.iResID, {});
    if (!kData.kDebugStr.empty() && kData.kDebugStr != first.kDebugStr)
        m_view.tValueText->SetText(kData.kDebugStr);
}

void GuanQiaProgress::ShowRemainingTime(const BeShareUIWindowData& kData)
{
    ShowGraphic(*m_view.txtTime, kData.fValue3 > 0);
    if (kData.fValue3 > 0) SetTime(static_cast<float>(kData.iRemoveTime) - static_cast<float>(MatchTime()));
}

void GuanQiaProgress::ShowIconOf(uint32_t unitType) const
{
    const UnitTable* row = GetUnitTable(unitType);
    ShowGraphic(*m_view.imgIcon, row != nullptr);
    ShowGraphic(*m_view.imgIconBg, row != nullptr);
    if (row) m_view.imgIcon->SetSprite(MatchSprites::Instance().GetHeroBigHeadSprite(row->kIcon));
}

void GuanQiaProgress::SetProgressValue(float value)
{
    m_drain.Kill();
    m_view.imgProgress->SetFillAmount(value);
}

void GuanQiaProgress::SetProgressValueTime(float vTime)
{
    m_drain =
        host::Tween::Play(host::FillTo(*m_view.imgProgress, 0, std::max(vTime, 0.0f), host::Ease::Linear));
}

void GuanQiaProgress::SetTime(float t) { ShowTime(*m_view.txtTime, std::max(t, 0.0f) / 1000, m_timeStr); }

const GuanQiaProgress::GuanQiaLineAni& GuanQiaProgress::AddMarker()
{
    host::Node& marker = m_aniPrefab->Root().Clone(&Owner());
    marker.SetActive(false);
    return m_markers.emplace_back(BindView<GuanQiaLineAni>(marker));
}

void GuanQiaProgress::PlayAni(std::string_view sIcon)
{
    if (!m_aniPrefab) return;
    const auto idle =
        std::ranges::find_if(m_markers, [](const auto& each) { return !each.root->IsActive(); });
    const GuanQiaLineAni& marker = idle != m_markers.end() ? *idle : AddMarker();
    if (!sIcon.empty()) marker.imgIcon->SetSprite(RaceSprite(sIcon));
    marker.root->SetActive(true);
}

void GuanQiaProgress::OnUpdate()
{
    if (!m_time.bIsPassed()) return;
    m_time.Reset();
    for (const GuanQiaLineAni& marker : m_markers)
        if (!marker.ani->IsPlaying()) marker.root->SetActive(false);
}

} // namespace zolt
