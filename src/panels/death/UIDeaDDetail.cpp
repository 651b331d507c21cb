#include "panels/death/UIDeaDDetail.h"

#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "match/map/MatchSprites.h"
#include "panels/kit/Pictures.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/RacehelpTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"

#include <algorithm>

namespace zolt {

void UIDeaDDetail::OnCreate()
{
    m_view = BindView<View>(Owner());
    for (size_t slot = 0; slot < kKillers; ++slot)
        OnClick(*m_view.killers[slot].root, {this, [this, slot] { OnSelect(slot); }});
}

void UIDeaDDetail::Show(bool show)
{
    StopAllCoroutines();
    RectTransformEx::UISetActive(Owner().GetRect(), show);
    if (show) StartCoroutine(ShowDeathInfo());
}

Routine UIDeaDDetail::ShowDeathInfo()
{
    const auto* records = RaceData().GetRaceDeathInfo(RaceData().GetLocalPlayerIndex());
    m_killers = records ? *records : decltype(m_killers)();
    for (size_t slot = 0; slot < kKillers; ++slot)
        ShowKiller(m_view.killers[slot], m_killers[slot].iTypeID);

    RectTransformEx::Hide(m_view.selection.Get());
    ShowAdviceAndItems({});
    const auto first =
        std::ranges::find_if(m_killers, [](const auto& killer) { return killer.iTypeID >= 1; });
    OnSelect(static_cast<size_t>(first - m_killers.begin()));

    for (size_t slot = 0; slot < kKillers; ++slot) {
        std::vector<MapDamageData>& blows = m_killers[slot].kMapDamage;
        std::ranges::stable_sort(blows, std::greater(), &MapDamageData::fDamage);
        auto blow = blows.begin();
        for (const Ref<UISkillDamage>& row : m_view.killers[slot].blows) {
            if (!row || blow == blows.end()) continue;
            co_yield StartCoroutine(row->InitSkill(static_cast<uint32_t>(m_killers[slot].iTypeID),
                                                   blow->iSkillID, toInt(blow->fDamage)));
            row->Show();
            ++blow;
        }
    }
}

void UIDeaDDetail::ShowKiller(const KillerView& view, int type) const
{
    for (const Ref<UISkillDamage>& row : view.blows)
        if (row) row->Hide();
    RectTransformEx::UISetActive(view.head.Get(), type >= 1);
    if (type < 1) return;

    const UnitTable* row = GetUnitTable(static_cast<uint32_t>(type));
    if (!row) return Q7Debug::LogError("iTypeID 不存在");
    view.name->SetText(GetText(row->iUnitName));
    view.icon->SetSprite(MatchSprites::Instance().GetHeroBigHeadSprite(row->kKillIcon));
}

void UIDeaDDetail::OnSelect(size_t idx)
{
    if (idx >= kKillers || m_killers[idx].iTypeID < 1) return;
    m_view.selection->Owner().SetParent(m_view.killers[idx].root.Get(), false);
    m_view.selection->SetAnchoredPosition({});
    RectTransformEx::Show(m_view.selection.Get());
    ShowAdviceAndItems(m_killers[idx]);
}

void UIDeaDDetail::ShowAdviceAndItems(const SeFinalDeathRecordData& killer) const
{
    const RacehelpTable* help = GetRacehelpTableByMap(static_cast<uint32_t>(killer.iTypeID),
                                                      static_cast<uint32_t>(RaceData().GetRaceMapID()));
    RectTransformEx::UISetActive(&m_view.advice->GetRect(), help != nullptr);
    if (help)
        m_view.advice->SetText(LanguageString::GetString(help->iRestraintMethod, LanguageString::GetValue));

    for (size_t i = 0; i < m_view.items.size(); ++i)
        ShowItemIcon(*m_view.items[i], i < killer.aiItemTypeID.size() ? killer.aiItemTypeID[i] : 0);
}

} // namespace zolt
