#include "hud/skills/UIBuffPanel.h"

#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/MatchUnits.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/BufferTable.h"
#include "tables/rows/SkillTable.h"
#include "ui/windows/UIConfig.h"

#include <algorithm>

namespace zolt {

namespace {

/// The buff of the player's hero with this id. All values are 0 when there is none.
GeUnitBuffer OwnBuff(int id)
{
    return FindLocalHero() ? FindLocalHero()->Buffs.GetUnitBuffById(id) : GeUnitBuffer();
}

const BufferTable* RowOf(const GeUnitBuffer& buff)
{
    return BufferTableMgr::Get().GetTable(static_cast<uint32_t>(buff.iTypeID));
}

bool CaresForDayAndNight()
{
    if (RaceData().IsGuanQiaMap()) return false;
    const std::vector<int>& heroes = UIConfig::Instance().HeroNeededDayNightBuffIconIDList;
    for (int seat = 0; seat < GeRaceData::kSeats; ++seat)
        if (std::ranges::count(heroes, static_cast<int>(RaceData().GetPlayerHeroTypeID(seat)))) return true;
    return false;
}

} // namespace

void UIBuffPanel::OnInit()
{
    Bind(m_view);
    for (size_t i = 0; i < kIcons; ++i) {
        host::Node& node = m_view.original->Clone(gameObject.Get());
        node.SetName(Format("buffBtn_{0}", i));
        node.SetActive(true);
        m_unused.push_back(&m_icons.emplace_back(node));
    }
    m_used.reserve(kIcons);
    m_recommended = std::make_unique<UIBuffButton>(*m_view.recommended);
    AddEvent();
    InitDayNightBuffIcon();
}

void UIBuffPanel::AddEvent()
{
    m_events.Add(events::UI_Buff_Panel_Buff_Add, bind<&UIBuffPanel::AddBuff>(this));
    m_events.Add(events::UI_Buff_Panel_Buff_Remove, bind<&UIBuffPanel::RemoveBuff>(this));
    m_events.Add(events::UI_UpdateRecommentEvent, bind<&UIBuffPanel::ShowRecommendBtn>(this));
    m_events.Add(events::OnGameLoad, bind<&UIBuffPanel::InitDayNightBuffIcon>(this));
    m_events.Add(events::OnDeleteUnit, [this](int unit) {
        if (unit == m_hero) BackAll(); // its buffs end later, when RemoveBuff can't find them any more
    });
}

void UIBuffPanel::OnUpdate(float deltaTime)
{
    FollowHero();
    for (UIBuffButton* icon : m_used)
        icon->CDMask().OnUpdate(deltaTime);
}

void UIBuffPanel::AddBuff(const UIEvent& event)
{
    FollowHero();
    const GeUnitBuffer buff = OwnBuff(event.IntParam);
    const BufferTable* row = buff.iBufferID != 0 ? RowOf(buff) : nullptr;
    if (row) ShowBuff(buff, *row, buff.iRemoveTime - buff.iBeginTime);
}

void UIBuffPanel::ShowBuff(const GeUnitBuffer& buff, const BufferTable& row, int duration)
{
    UIBuffButton* icon = TakeIcon(buff.iTypeID);
    if (!icon) return;

    icon->BufferLogicId = buff.iBufferID;
    icon->BufferTypeId = buff.iTypeID;
    icon->Row = &row;
    icon->SetIsActive(true);
    icon->SetIcon(IconOf(row));
    duration < 1 ? icon->StopCD() : icon->StartCD(duration);
    icon->SetCount(GetSameBuffCountByTypeId(buff.iTypeID));
    UpdateLocalPosition();
}

void UIBuffPanel::RemoveBuff(const UIEvent& event)
{
    const GeUnitBuffer buff = OwnBuff(event.IntParam);
    UIBuffButton* icon = buff.iBufferID != 0 ? GeBuffItemInUsed(buff.iTypeID) : nullptr;
    if (!icon) return;
    const int others = GetSameBuffCountByTypeId(buff.iTypeID) - 1; // the hero still has this one
    icon->SetCount(others);
    if (others < 1) BackItem(*icon);
}

std::shared_ptr<host::Sprite> UIBuffPanel::IconOf(const BufferTable& row)
{
    std::shared_ptr<host::Sprite>& sprite = buffIconDictionary[std::string(row.kbufficon)];
    if (!sprite) sprite = GameResource::LoadSprite(GameResource::ATLAS_RACE_SKILLICON_BUFF, row.kbufficon);
    if (!sprite) Q7Debug::LogError("没有配置Buff表的kbufficon图片 id :" + ID2String(row.uiBufferTypeID));
    return sprite;
}

UIBuffButton* UIBuffPanel::GeBuffItemInUsed(int bufferTypeId) const
{
    const auto found = std::ranges::find(m_used, bufferTypeId, &UIBuffButton::BufferTypeId);
    return found != m_used.end() ? *found : nullptr;
}

int UIBuffPanel::GetSameBuffCountByTypeId(int buffTypeId) const
{
    const GeUnit* hero = FindLocalHero();
    return hero ? static_cast<int>(
                      std::ranges::count(hero->Buffs.GetUnitBuffer(), buffTypeId, &GeUnitBuffer::iTypeID))
                : 0;
}

UIBuffButton* UIBuffPanel::TakeIcon(int bufferTypeId)
{
    if (UIBuffButton* icon = GeBuffItemInUsed(bufferTypeId)) return icon;
    if (m_unused.empty()) return nullptr;
    m_used.push_back(m_unused.back());
    m_unused.pop_back();
    return m_used.back();
}

void UIBuffPanel::BackItem(UIBuffButton& icon)
{
    icon.SetIsActive(false);
    icon.StopCD();
    std::erase(m_used, &icon);
    m_unused.push_back(&icon);
    UpdateLocalPosition();
}

/// The player may have got another hero, who may have buffs already.
void UIBuffPanel::FollowHero()
{
    if (!host::Change(m_hero, RaceData().GetLocalPlayerLogicID())) return;
    BackAll();
    const GeUnit* hero = FindLocalHero();
    if (!hero) return;
    for (const GeUnitBuffer& buff : hero->Buffs.GetUnitBuffer())
        if (const BufferTable* row = RowOf(buff); row && hero->Buffs.IsInBuffPanel(*row))
            ShowBuff(buff, *row, TimeUntil(buff.iRemoveTime));
}

void UIBuffPanel::BackAll()
{
    while (!m_used.empty())
        BackItem(*m_used.back());
}

void UIBuffPanel::UpdateLocalPosition()
{
    std::ranges::sort(m_used, std::greater(),
                      [](const UIBuffButton* icon) { return icon->CDMask().CurrentCdTime(); });
    for (size_t i = 0; i < m_used.size(); ++i)
        m_used[i]->SetPosition(m_view.places[i]->AnchoredPosition());
}

void UIBuffPanel::ShowRecommendBtn(const UIEvent& event)
{
    const SkillTable* talent =
        event.IntParam1 > 0 ? GetSkillTable(static_cast<uint32_t>(event.IntParam1)) : nullptr;
    if (!talent || event.IntParam != RaceData().GetLocalPlayerIndex() ||
        !UIConfig::Instance().IsShowRecommendUIInBuffBar)
        return;
    const std::string_view atlas = talent->kAtlas, name = talent->kManualIcon;
    auto sprite = GameResource::LoadSprite(atlas, name);
    Q7Debug::AssertFormat(!sprite || sprite->name != "race_white",
                          "skillTable.kAtlas : {0}skillTable.kManualIcon : {1}typeId : {2}", atlas, name,
                          ID2String(talent->uiTypeID));
    m_recommended->SetIcon(std::move(sprite));
    m_recommended->SetCount(1);
    m_recommended->SetIsActive(true);
}

void UIBuffPanel::InitDayNightBuffIcon()
{
    if (!m_dayNight.IsEmpty() || !CaresForDayAndNight()) return;
    m_dayNight.Add(events::SetIsNight, bind<&UIBuffPanel::RefreshDayNightIcon>(this));
    RefreshDayNightIcon(RaceData().IsNight());
    m_view.dayNight->SetActive(true);
}

void UIBuffPanel::RefreshDayNightIcon(bool isNight)
{
    m_view.dayNightIcon->SetSprite(
        GameResource::LoadSprite(GameResource::ATLAS_RACE_SKILLICON_BUFF, isNight ? "BA90" : "BA89"));
}

} // namespace zolt
