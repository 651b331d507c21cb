#include "match/dispatch/TeamSignal.h"

#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "feed/records/ByteReader.h"
#include "match/MatchServices.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/PrepareTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"

namespace zolt {

namespace {

using enum SignalMessageType;
using Signal = EventPararmsSignalMessage;

constexpr std::string_view kMark = "UI_minimap";
constexpr float kMarkSeconds = 2;

void ReadTargetUnit(ByteReader& in, Signal& signal)
{
    in.I32(signal.TargetHeroId);
    const GeUnit* target = FindUnit(signal.TargetHeroId);
    if (!target) return;
    signal.MapPositionX = toInt<int16_t>(target->GetX());
    signal.MapPositionY = toInt<int16_t>(target->GetY());
}

void ReadBody(ByteReader& in, Signal& signal)
{
    switch (signal.SignalMessageType) {
    case Attack:
    case Defend:
    case Muster:
    case Disappear:
    case AttackTarget:
    case Guard:
        return ReadTargetUnit(in, signal);
    case Notice:
    case SkillOperatorCd:
    case NoticeRune:
        return in.I16(signal.MapPositionX, signal.MapPositionY);
    case QuickMessage:
    case OpenShop:
        return in.I32(signal.TargetHeroId);
    default:
        return;
    }
}

/// The signal's sound, or 0 for a silent signal.
uint32_t SoundOf(SignalMessageType type)
{
    if (type == Notice) return GeSoundID::EST_UIMINIMAP_SIGNAL;
    if (type == NoticeRune) return GeSoundID::ESI_NOTICE_RUNE;
    for (const auto& [signal, sound] : GeSoundID::ESI_SIGNAL)
        if (signal == static_cast<int>(type)) return sound;
    return 0;
}

void ShowOnMap(const Signal& signal)
{
    const MatchServices& above = MatchServices::Instance();
    above.signals.addSignal(signal);
    if (signal.TargetHeroId >= 1) return above.minimap.markUnit(signal.TargetHeroId, kMark, kMarkSeconds);
    const Vector2 point{static_cast<float>(signal.MapPositionX), static_cast<float>(signal.MapPositionY)};
    above.minimap.markPoint(point, kMark, kMarkSeconds);
}

std::string NameOf(const SePureUnitSkillInfo& skill)
{
    if (skill.m_iItemId >= 1) {
        const ItemTable* item = ItemTableMgr::Get().GetTable(static_cast<uint32_t>(skill.m_iItemId));
        return item ? GetText(item->iNameKey) : "";
    }
    const SkillTable* row = GetSkillTable(static_cast<uint32_t>(skill.m_iSkillId));
    return row ? GetText(row->iName) : "";
}

void ShowCoolDown(const GeUnit& hero, int seat, int slot, int seconds)
{
    if (seconds < 1) return;
    const GeRaceData& race = RaceData();
    const SePureUnitSkillInfo& skill = race.GetSkillInfo(slot, seat);
    MatchServices::Instance().feed.addCoolDown(race.GetPlayerName2(seat), hero.GetUnitNameBeforeMorph(),
                                               NameOf(skill), static_cast<float>(seconds),
                                               skill.m_iItemId >= 1);
}

void ShowQuickMessage(int hero, int message)
{
    const PrepareTable* row = PrepareTableMgr::Get().GetTable(static_cast<uint32_t>(message));
    if (!row) return;
    const MatchServices& above = MatchServices::Instance();
    const std::string text = GetText(row->iName);
    above.feed.addHeroText(hero, text);
    above.signals.addText(hero, text);
    above.minimap.markUnit(hero, kMark, kMarkSeconds);
    GeFModAudioManager::Instance().PlaySound(static_cast<uint32_t>(row->iVoiceID));
}

void ShowBesideMap(const Signal& signal, const GeUnit& hero, int seat)
{
    const int number = signal.TargetHeroId;
    switch (signal.SignalMessageType) {
    case OpenShop:
        if (number == 0 || number == 1) Raise(events::OpenShop, signal.HeroId, number == 1);
        return;
    case SkillOperatorCd:
        return ShowCoolDown(hero, seat, signal.MapPositionX, signal.MapPositionY);
    case QuickMessage:
        return ShowQuickMessage(signal.HeroId, number);
    default:
        return;
    }
}

} // namespace

EventPararmsSignalMessage GetEventPararmsSignalMessage(ByteReader& in, int heroId)
{
    uint8_t type = 0;
    in.U8(type);
    Signal signal{.HeroId = heroId, .SignalMessageType = static_cast<SignalMessageType>(type)};
    ReadBody(in, signal);
    const uint32_t sound = SoundOf(signal.SignalMessageType);
    if (in.IsOk() && sound) GeFModAudioManager::Instance().PlaySound(sound);
    return signal;
}

void LogicProcPlayerMapMessage(ByteReader& in)
{
    const GeRaceData& race = RaceData();
    int player = -1, seat = 0;
    in.I32(player);
    if (player < 0 || !race.TryGetPlayerSeatByPlayerId(player, seat)) return;
    const GeUnit* hero = FindHero(seat);
    if (!hero || hero->GetCamp() != race.GetSelfCamp()) return;

    int kind = 0;
    in.U8(kind);
    if (kind > GPMT_SMALL_MAP_NO_EFFECT) return;
    const Signal signal = GetEventPararmsSignalMessage(in, hero->GetID());
    if (!in.IsOk()) return;
    if (kind == GPMT_SMALL_MAP || kind == GPMT_SCENCE)
        ShowOnMap(signal);
    else
        ShowBesideMap(signal, *hero, seat);
}

} // namespace zolt
