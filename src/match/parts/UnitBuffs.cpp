#include "match/parts/UnitBuffs.h"

#include "actors/table/FeActorManager.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/registry/MatchUnits.h"
#include "platform/audio/GeFModAudioManager.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/BufferTable.h"
#include "tables/rows/HeroSkinConfigTable.h"

namespace zolt {

namespace {

constexpr int kWinnersSoul = String2ID("BU97");
constexpr int kYanMoZhiYan = String2ID("BH88");

/// The entries of a skin's look for a buff; 0 or less keeps the buff's own value.
enum StyleEntry
{
    kSpellModel,
    kSpellScale, // in hundredths
    kBuffModel,
    kBuffScale,
    kSound = 5,
    kLoopingSound
};

const BufferTable* RowOf(int type) { return BufferTableMgr::Get().GetTable(static_cast<uint32_t>(type)); }

const RowArray<int32_t>* StyleIn(const HeroSkinConfigTable* skin, int type)
{
    if (!skin) return nullptr;
    const std::pair<uint32_t, const RowArray<int32_t>*> styles[] = {
        {skin->uiBuffID1, &skin->iBuffConf1}, {skin->uiBuffID2, &skin->iBuffConf2},
        {skin->uiBuffID3, &skin->iBuffConf3}, {skin->uiBuffID4, &skin->iBuffConf4},
        {skin->uiBuffID5, &skin->iBuffConf5}, {skin->uiBuffID6, &skin->iBuffConf6}};
    for (const auto& [buff, style] : styles)
        if (buff == static_cast<uint32_t>(type)) return style;
    return nullptr;
}

template<class T>
T PositiveOr(T value, T fallback)
{
    return value > 0 ? value : fallback;
}

template<class Key>
GeUnitBuffer LastWith(const std::vector<GeUnitBuffer>& buffs, Key GeUnitBuffer::* field, Key value)
{
    const auto found = std::ranges::find(buffs.rbegin(), buffs.rend(), value, field);
    return found == buffs.rend() ? GeUnitBuffer() : *found;
}

bool HasTip(const GeUnit& unit, const BufferTable& row)
{
    return unit.IsHero() && row.uiProperty & BUFFER_PROPERTY_DEBUFFERTIPS;
}

} // namespace

void UnitBuffs::UpdateBufData(const BeShareBufferData& record)
{
    if (record.iChangeFlag & BSBCF_REMOVE) {
        DelShowBuffer(record.iBufferLogicID);
        return;
    }
    AddShowBuffer({.iBufferID = record.iBufferLogicID,
                   .iTypeID = record.iBufferTypeID,
                   .iRemoveTime = record.iRemoveTime,
                   .bDeathNoRemove = record.bDeathRemove,
                   .iSrcUnitLogicID = record.iUnitID,
                   .iEffectFile = record.iEffectFile,
                   .fEffectScale = record.fEffectScale});
}

bool UnitBuffs::AddShowBuffer(const GeUnitBuffer& buff)
{
    const BufferTable* row = RowOf(buff.iTypeID);
    if (!row) return false;
    const RowArray<int32_t>* restyled = ParseBuffData(buff.iSrcUnitLogicID, buff.iTypeID);
    const RowArray<int32_t> style = restyled ? *restyled : RowArray<int32_t>();

    PlaySounds(*row, style, FindKnown(buff) != nullptr);
    const GeUnitBuffer stored = Store(buff, *row);
    if (HasTip(*m_unit, *row) && !m_unit->IsDividMan()) Raise(events::OnUpdateBuffer, *m_unit);
    AddShowBuffUI(stored);
    if (!(row->uiProperty & BUFFER_PROPERTY_SELFEFFECT) || m_unit->GetID() == buff.iSrcUnitLogicID)
        AttachEffects(buff, *row, style);
    return true;
}

GeUnitBuffer* UnitBuffs::FindKnown(const GeUnitBuffer& buff)
{
    const auto known = std::ranges::find_if(m_unitBuffer, [&](const GeUnitBuffer& candidate) {
        return candidate.iTypeID == buff.iTypeID && candidate.iBufferID == buff.iBufferID;
    });
    return known == m_unitBuffer.end() ? nullptr : &*known;
}

void UnitBuffs::PlaySounds(const BufferTable& row, const RowArray<int32_t>& style, bool isRefreshed) const
{
    GeFModAudioManager& audio = GeFModAudioManager::Instance();
    host::Node* body = FeActorManager::GetActor(m_unit->Body.GetOrgActor());
    const auto play = [&](int sound, bool isOneShot) {
        audio.PlaySound(static_cast<uint32_t>(sound), m_unit->GetX(), m_unit->GetY(), m_unit->GetID(),
                        isOneShot, body);
    };
    if (row.iVoice > 0 || style.At(kSound) > 0) play(row.iVoice, true);
    if (row.iVoiceCycle <= 0 && style.At(kLoopingSound) <= 0) return;
    // The loop of a refreshed buff may have ended with the same buff of another unit, or stayed on an earlier
    // body.
    const bool stillLoops = isRefreshed && audio.IsPlaying(static_cast<uint32_t>(row.iVoiceCycle), body);
    if (!stillLoops) play(row.iVoiceCycle, false);
}

GeUnitBuffer UnitBuffs::Store(const GeUnitBuffer& buff, const BufferTable& row)
{
    if (GeUnitBuffer* known = FindKnown(buff)) {
        known->iRemoveTime = buff.iRemoveTime;
        known->iBeginTime = MatchTime();
        return *known;
    }

    GeUnitBuffer added = buff;
    added.iBeginTime = MatchTime();
    added.bValid = true;
    added.iLanguageID = row.ibuffname;
    m_unitBuffer.push_back(added);
    if (RaceData().IsPeachForrestMap()) {
        if (m_unit->IsHero()) Raise(events::OnUpdateSoulBuff, m_unit->GetID(), added.iTypeID, true);
        if (added.iTypeID == kWinnersSoul && m_unit->IsLocalPlayer()) RaceData().SetRankResult(true);
    }
    return added;
}

void UnitBuffs::AttachEffects(const GeUnitBuffer& buff, const BufferTable& row,
                              const RowArray<int32_t>& style) const
{
    const auto scaleOf = [&](StyleEntry entry) { return static_cast<float>(style.At(entry)) / 100; };
    const auto attach = [&](int model, float scale) {
        if (model == 0) return;
        m_unit->Attachments.AddAttachEffectConst(
            {.uiModleFile = model,
             .iRemoveTime = -1,
             .bXuanZhuan = !(row.uiProperty & BUFFER_PROPERTY_BUXUANZHUAN),
             .iBufID = buff.iBufferID,
             .bRandFace = (row.uiProperty & BUFFER_PROPERTY_RANDANGLE) != 0,
             .fScale = scale,
             .bAttachUnit = !(row.uiProperty & BUFFER_PROPERTY_BUGENSUI)});
    };
    attach(PositiveOr(style.At(kSpellModel), row.iSpellEffectID),
           PositiveOr(scaleOf(kSpellScale), row.fSpellEffectScale));
    attach(PositiveOr(buff.iEffectFile, PositiveOr(style.At(kBuffModel), row.iEffectID)),
           PositiveOr(buff.fEffectScale, PositiveOr(scaleOf(kBuffScale), row.fEffectScale)));
}

bool UnitBuffs::IsInBuffPanel(const BufferTable& row) const
{
    return m_unit->IsLocalPlayer() && !(row.uiProperty & BUFFER_PROPERTY_HIDEUI);
}

void UnitBuffs::AddShowBuffUI(const GeUnitBuffer& buff) const
{
    const BufferTable* row = RowOf(buff.iTypeID);
    if (!row) return;
    if (buff.iTypeID == kYanMoZhiYan) {
        const GeRaceData& race = RaceData();
        MatchServices::Instance().feed.addYanMoZhiYanPick(m_unit->GetCamp() == race.GetSelfCamp(),
                                                          race.GetPlayerName2(m_unit->GetPlayer()),
                                                          m_unit->GetUnitNameBeforeMorph());
    }
    if (IsInBuffPanel(*row)) Raise(events::UI_Buff_Panel_Buff_Add, {.IntParam = buff.iBufferID});
}

bool UnitBuffs::DelShowBuffer(int bufferId)
{
    if (const GeUnitBuffer buff = GetUnitBuffById(bufferId); buff.bValid) {
        const BufferTable* row = RowOf(buff.iTypeID);
        if (row) TellRemoved(buff, *row);
        const auto last =
            std::ranges::find(m_unitBuffer.rbegin(), m_unitBuffer.rend(), bufferId, &GeUnitBuffer::iBufferID);
        if (last != m_unitBuffer.rend()) m_unitBuffer.erase(std::next(last).base());
        if (row && HasTip(*m_unit, *row)) Raise(events::OnBuffDelete, *m_unit);
    }
    m_unit->Attachments.RemoveOfBuff(bufferId);
    return true;
}

void UnitBuffs::TellRemoved(const GeUnitBuffer& buff, const BufferTable& row) const
{
    if (row.iVoiceCycle > 0) GeFModAudioManager::Instance().StopSound(static_cast<uint32_t>(row.iVoiceCycle));
    if (IsInBuffPanel(row)) Raise(events::UI_Buff_Panel_Buff_Remove, {.IntParam = buff.iBufferID});
    if (m_unit->IsHero() && RaceData().IsPeachForrestMap())
        Raise(events::OnUpdateSoulBuff, m_unit->GetID(), buff.iTypeID, false);
}

void UnitBuffs::Clear()
{
    for (size_t left = m_unitBuffer.size(); left > 0 && !m_unitBuffer.empty(); --left)
        DelShowBuffer(m_unitBuffer.front().iBufferID);
    m_unitBuffer.clear();
}

GeUnitBuffer UnitBuffs::GetUnitBuffById(int bufferId) const
{
    return LastWith(m_unitBuffer, &GeUnitBuffer::iBufferID, bufferId);
}

GeUnitBuffer UnitBuffs::GetUnitBuffByLanguageID(uint64_t name) const
{
    return LastWith(m_unitBuffer, &GeUnitBuffer::iLanguageID, name);
}

GeUnitBuffer UnitBuffs::GetUnitBufferByTypeID(int type) const
{
    for (const GeUnitBuffer& buff : m_unitBuffer)
        if (buff.iTypeID == type && (buff.iRemoveTime == -1 || MatchTime() < buff.iRemoveTime)) return buff;
    return {};
}

const RowArray<int32_t>* UnitBuffs::ParseBuffData(int sourceId, int type)
{
    const GeUnit* source = FindUnit(sourceId);
    if (!source) return nullptr;
    if (source->IsPlayer()) {
        for (const int index : RaceData().GetRaceShowInfo(source->GetPlayer())) {
            const HeroSkinConfigTable* item = GetHeroSkinConfigTableByIndex(index);
            if (!item || !(item->uiProperty & HEROSKINCONFIG_PROPERTY_SKILLEFFECT)) continue;
            if (const auto* style = StyleIn(item, type)) return style;
        }
    }
    return StyleIn(source->Body.Models.GetHeroSkinConfig(), type);
}

} // namespace zolt
