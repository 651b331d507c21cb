#include "panels/score/ScoreRows.h"

#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "platform/voice/VuskMgr.h"
#include "script/CallLuaFunctions.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"

namespace zolt {

namespace {

void Prepare(UICDMask& mask)
{
    mask.InitUI();
    mask.InitState();
}

std::string ShownName(int seat)
{
    const std::string name = RaceData().GetPlayerName2(seat);
    if (name.empty()) return "-";
    const std::string plain = HarmlessName(name);
    const std::string full = CallLuaFunctions::GetPlayerNameWithArea(plain, RaceData().GetAreaID(seat));
    return full.empty() ? plain : full;
}

/// Rounds the share first, and then truncates the percentage.
std::string WholePercent(float share)
{
    return Format("{0}%", toInt(LanguageString::MathRound(share) * 100));
}

void HearVoice(int seat, bool isHeard)
{
    GeRaceData& race = RaceData();
    isHeard ? race.RemoveMuteRemoteAudio(seat) : race.AddMuteRemoteAudio(seat);
    if (const auto player = static_cast<uint32_t>(race.GetPlayerIDBySeat(seat)))
        VuskMgr::Instance().SetAudioBlackList(std::to_string(player), race.IsMuteRemoteAudio(seat));
}

void ReadChat(int seat, bool isRead)
{
    isRead ? RaceData().RemoveMuteRemoteTextChat(seat) : RaceData().AddMuteRemoteTextChat(seat);
}

} // namespace

UIItemHeroPropertyBase::UIItemHeroPropertyBase(host::Node& root, int seat)
    : Index(seat), m_view(BindView<View>(root))
{
    Prepare(*m_view.death);
}

void UIItemHeroPropertyBase::Fill(const GeUnit& hero)
{
    Camp = hero.GetCamp();
    m_view.self->SetActive(Index == RaceData().GetLocalPlayerIndex());
    m_view.playerName->SetText(ShownName(Index));
    ShowHero(hero);
    ShowLink();
    ShowValues();
    if (m_view.death->IsCdRun()) m_view.death->ContinueCD(MatchTime());
    m_view.root->SetActive(true);
}

void UIItemHeroPropertyBase::ShowHero(const GeUnit& hero) const
{
    ShowPortrait(*m_view.face, hero);
    SetLevel(hero.GetLevel());
    if (const UnitTable* row = nullptr; hero.TryGetUnitOrgTypeIdTable(row))
        m_view.heroName->SetText(GetText(row->iUnitName));
}

void UIItemHeroPropertyBase::ShowLink() const { m_view.link->SetActive(!RaceData().GetPlayerOnline(Index)); }

void UIItemHeroPropertyBase::ShowDeath(int endTime) const
{
    m_view.death->StopCD();
    if (endTime <= MatchTime()) return;
    m_view.death->SetCDTime(endTime, MatchTime());
    m_view.death->ContinueCD(MatchTime());
}

UIItemProperty::UIItemProperty(host::Node& root, int seat)
    : UIItemHeroPropertyBase(root, seat), m_view(BindView<View>(root))
{
    m_view.voice->Init();
    m_view.voice->OnValueChanged = [seat](bool isOn) { HearVoice(seat, isOn); };
    m_view.chat->Init();
    m_view.chat->OnValueChanged = [seat](bool isOn) { ReadChat(seat, isOn); };
    for (const Ref<UICDMask>& mask : m_view.cooldowns)
        Prepare(*mask);
}

void UIItemProperty::Fill(const GeUnit& hero)
{
    UIItemHeroPropertyBase::Fill(hero);
    const GeRaceData& race = RaceData();
    const bool isOther = Index != race.GetLocalPlayerIndex();
    m_view.voice->Owner().SetActive(isOther && IsOwnCamp(Camp));
    m_view.voice->SetOn(!race.IsMuteRemoteAudio(Index));
    m_view.chat->Owner().SetActive(isOther);
    m_view.chat->SetOn(!race.IsMuteRemoteTextChat(Index));
    for (int slot = 0; slot < GeRaceData::kItemsWithSkills; ++slot)
        ShowItem(slot);
}

void UIItemProperty::ShowValues()
{
    const GeRacePlayerData& player = *RaceData().GetRacePlayerData(Index);
    m_view.kills->SetText(Format("{0}   /   {1}   /   {2}", player.iKill, player.iDeath, player.iAssist));
    m_view.gold->SetText(Format("<color=#FFD747FF>{0}</color> ", player.iAllGold));
    m_view.lastHits->SetText(Format("{0} / {1}", player.iZBNums, player.iFBNums));
    ShowTalent();
}

void UIItemProperty::ShowTalent() const
{
    const SkillTable* skill =
        GetSkillTable(static_cast<uint32_t>(RaceData().GetPlayerTalentSkillTypeID(Index)));
    m_view.talentGround->SetActive(skill != nullptr);
    if (!skill) return;

    const auto sprite = GameResource::LoadSprite(skill->kAtlas, skill->kManualIcon);
    Q7Debug::Assert(sprite != nullptr, "UIRaceHeroProperty ShowRecomentBtn sprite is null");
    m_view.talent->SetSprite(sprite);
    m_view.talent->Owner().SetActive(sprite != nullptr);
}

void UIItemProperty::ShowItem(int slot)
{
    const auto index = static_cast<size_t>(slot);
    if (index >= m_view.items.size()) return;
    m_view.items[index].Show(RaceData().GetItemTypeId(slot, Index));
    if (IsOwnCamp(RaceData().GetPlayerCamp(Index)))
        UIUtility::SetItemCD(Index, slot, m_view.cooldowns[index].Get());
    else
        m_view.cooldowns[index]->StopCD(); // a spectator may have changed sides
}

void UIItemProperty::OnUpdate(float deltaTime)
{
    UIItemHeroPropertyBase::OnUpdate(deltaTime);
    for (const Ref<UICDMask>& mask : m_view.cooldowns)
        mask->OnUpdate(deltaTime);
}

void UIItemHero::ShowValues()
{
    const GeRaceData& race = RaceData();
    m_view.magic->SetText(WholePercent(race.GetPlayerMagicNum(Index)));
    m_view.magicArmor->SetText(WholePercent(race.GetPlayerAttackedMagicArmor(Index)));
    GeUnit* hero = FindHero(Index);
    if (!hero) return;

    const int life = race.GetPlayerMaxHp(Index);
    const float armor = race.GetPlayerArmor(Index);
    m_view.life->SetText(std::to_string(life > 0 ? life : toInt(hero->GetMaxHp())));
    m_view.attack->SetText(LanguageString::MathRoundToString(hero->GetMaxDamage()));
    m_view.armor->SetText(LanguageString::MathRoundToString(armor > 0 ? armor : hero->GetOrgArmor()));
}

} // namespace zolt
