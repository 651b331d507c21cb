#include "hud/skills/UISkillMorphSelectPanel.h"

#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "hud/skills/UISkillPanel.h"
#include "script/CallLuaFunctions.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr const char* kReplaceUnitCMD = "SkillReplaceUnit#{0}#{1}#{2}";
constexpr size_t kFreeChoices = 2; // the others need skins

bool IsAvailable(size_t position)
{
    return position < kFreeChoices || RaceData().IsSingleGame() ||
           CallLuaFunctions::HadSkinByPos(RaceData().GetSelfHeroTypeID(),
                                          static_cast<uint32_t>(position + 1));
}

} // namespace

void UISkillMorphSelectButton::InitData(uint32_t unitID) const
{
    const UnitTable* unit = GetUnitTable(unitID);
    if (!unit) return Q7Debug::LogErrorFormat("Can't found unit in UnitTable : {0}", ID2String(unitID));
    name->SetText(GetText(unit->iUnitName));
    icon->SetSprite(GameResource::LoadSprite("HeroBigHead", unit->kIcon));
}

void UISkillMorphSelectButton::SetValible(bool isAvailable) const
{
    button->SetInteractable(isAvailable);
    RectTransformEx::UISetActive(lock.Get(), !isAvailable);
}

void UISkillMorphSelectPanel::OnInit()
{
    m_buttons = {BindView<UISkillMorphSelectButton>(ChildOf(*gameObject, "Img_BG/Btn_Morph"))};
    ChildOf<host::Button>(*gameObject, "Img_BG").onClick.Add(bind<&UIBase::Hide>(this));
}

void UISkillMorphSelectPanel::Toggle(uint32_t skillTypeID, LogicSlot logicIdx)
{
    if (IsVisible()) return Hide();
    SetParam(skillTypeID, logicIdx);
    Show();
}

void UISkillMorphSelectPanel::SetParam(uint32_t skillTypeID, LogicSlot logicIdx)
{
    if (skillTypeID == m_skillTypeID) return;
    const SkillTable& skill = need(GetSkillTable(skillTypeID), "skill with shapes");
    m_skillTypeID = skillTypeID;
    m_logicIdx = logicIdx;
    InitMorphSelectBtns({skill.iBufferID.begin(), skill.iBufferID.end()});
}

void UISkillMorphSelectPanel::InitMorphSelectBtns(std::span<const int32_t> unitIDs)
{
    host::Node& first = *m_buttons.front().root;
    while (m_buttons.size() < unitIDs.size())
        m_buttons.push_back(BindView<UISkillMorphSelectButton>(first.Clone(first.Parent())));
    for (size_t i = 0; i < m_buttons.size(); ++i) {
        const bool isUsed = i < unitIDs.size() && unitIDs[i] > 0; // the table's list always has four entries
        m_buttons[i].root->SetActive(isUsed);
        if (isUsed) Offer(i, static_cast<uint32_t>(unitIDs[i]));
    }
}

void UISkillMorphSelectPanel::Offer(size_t position, uint32_t unitID)
{
    const UISkillMorphSelectButton& choice = m_buttons[position];
    choice.InitData(unitID);
    choice.SetValible(IsAvailable(position));
    choice.button->onClick.Clear();
    choice.button->onClick.Add({this, [this, unitID] { OnMorphBtnClick(unitID); }});
}

void UISkillMorphSelectPanel::OnMorphBtnClick(uint32_t unitID)
{
    CallLuaFunctions::SendGuanQiaCMD(
        Format(kReplaceUnitCMD, m_skillTypeID, unitID, RaceData().GetSelfCurPlayerID()), 0, 0);
    Hide();
}

void UISkillMorphSelectPanel::OnShow()
{
    HighlightParentSkillBtn(true);
    m_events.Add(events::SelfHeroDeath, bind<&UIBase::Hide>(this));
}

void UISkillMorphSelectPanel::OnHide()
{
    HighlightParentSkillBtn(false);
    m_events.Clear();
}

void UISkillMorphSelectPanel::HighlightParentSkillBtn(bool isOn) const
{
    const UISkillPanel* panel = RaceUI<UISkillPanel>();
    if (!panel || !panel->View()) return;
    if (const UISkillButton* parent = panel->SubPanel().GetSkillButton(m_logicIdx))
        parent->UiSkillButtonView.PlayAddPointEffect(isOn);
}

} // namespace zolt
