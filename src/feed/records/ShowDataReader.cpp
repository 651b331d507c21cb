#include "feed/records/ShowDataReader.h"

#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/records/ShowRecordReaders.h"

namespace zolt {

namespace {

/// Reads a count and so many records, and passes each complete one to `take`.
template<class Record, class Take>
void ReadEach(ByteReader& in, Record& record, Take take)
{
    static const Record kEmpty;
    int count = 0;
    in.U8(count);
    for (int i = 0; i < count; ++i) {
        record = kEmpty;
        Read(in, record);
        if (!in.IsOk()) return;
        take(record);
    }
}

template<class Record, class Take>
void ReadEach(ByteReader& in, Take take)
{
    Record record;
    ReadEach(in, record, take);
}

struct UnitId
{
    int id = 0;
};
void Read(ByteReader& in, UnitId& unit) { in.UnitId(unit.id); }

struct EffectId
{
    int id = 0;
};
void Read(ByteReader& in, EffectId& effect) { in.U16(effect.id); }

/// Reads units, each with records of its own.
template<class Record, class Take>
void ReadEachOfUnits(ByteReader& in, Take take)
{
    ReadEach<UnitId>(
        in, [&](UnitId unit) { ReadEach<Record>(in, [&](const Record& record) { take(unit.id, record); }); });
}

/// Raises an event for every entry, and then removes duplicates from the list.
void AnnounceGoods(BeShareUnitData& unit)
{
    std::vector<SeShopItemData>& goods = unit.akSellItem;
    auto end = goods.begin();
    for (const SeShopItemData& item : goods) {
        Raise(events::OnChangeShopItemData, unit.iUnitLogicID, item);
        if (std::find(goods.begin(), end, item) == end) *end++ = item;
    }
    goods.erase(end, goods.end());
}

} // namespace

void ShowDataReader::Read(int kind, std::span<const uint8_t> message, ShowDataReceiver& receiver)
{
    ByteReader in(message);
    std::unique_ptr<Records> records = m_records ? std::move(m_records) : std::make_unique<Records>();
    ReadRecords(kind, in, *records, receiver);
    m_records = std::move(records);
    if (!in.IsOk())
        Q7Debug::LogError(
            Format("SeNetStreamUtil read stream failed : 'show data {0}, {1} bytes'", kind, message.size()));
    else if (kind > SPRCT_BEGIN && in.Left() > 0 && in.Left() < message.size())
        ReportRest(kind, in.Left());
    receiver.OnMessageEnd(kind);
}

void ShowDataReader::ReportRest(int kind, size_t bytes)
{
    if (m_longKinds.insert(kind).second)
        Q7Debug::LogWarning(Format("show data {0} has {1} bytes behind its last record", kind, bytes));
}

void ShowDataReader::ReadRecords(int kind, ByteReader& in, Records& records, ShowDataReceiver& receiver)
{
    switch (kind) {
    case SRC_SYSTEM_SURRENDER: {
        GeRaceCmd command;
        int value = 0;
        zolt::Read(in, command);
        in.U8(value);
        if (in.IsOk()) receiver.OnSurrender(static_cast<int>(command.dwSeat), value);
        return;
    }
    case SRC_PLAYER_MAP_MESSAGE: {
        GeRaceCmd command;
        zolt::Read(in, command);
        if (in.IsOk()) receiver.OnMapMessage(command, in);
        return;
    }
    case SRC_PLAYER_RECON_BEGIN:
    case SRC_RELINKBEGIN:
        return receiver.OnReLinkBegin();
    case SRC_PLAYER_RECON_END:
    case SRC_RELINKEND:
        return receiver.OnReLinkEnd();

    case SPRCT_UNITDISAPPEAR:
        return ReadEach<UnitId>(in, [&](UnitId unit) { receiver.OnUnitDisappear(unit.id); });
    case SPRCT_KILLHERODATA:
        return ReadEach(in, records.kill, [&](const auto& kill) { receiver.OnKill(kill); });
    case SPRCT_DAMAGEDATA:
        return ReadEach<BeShareDamageData>(in, [&](const auto& damage) { receiver.OnDamage(damage); });
    case SPRCT_HERODATA:
        return ReadEach(in, records.hero, [&](const auto& hero) { receiver.OnHero(hero); });
    case SPRCT_MAPITEMDATA:
        return ReadEach<BeShareMapItemData>(in, [&](const auto& item) { receiver.OnMapItem(item); });
    case SPRCT_ATTACHDATA:
        return ReadEachOfUnits<BeShareAttachData>(
            in, [&](int unit, const auto& attached) { receiver.OnAttach(unit, attached); });
    case SPRCT_UIWINDOWDATA:
        return ReadEach(in, records.window, [&](const auto& window) { receiver.OnWindow(window); });
    case SPRCT_UNITSHOWDATA:
        return ReadEach(in, records.unit, [&](BeShareUnitData& unit) {
            AnnounceGoods(unit);
            receiver.OnUnit(unit);
        });
    case SPRCT_BUFFERDATA:
        return ReadEachOfUnits<BeShareBufferData>(
            in, [&](int unit, const auto& buff) { receiver.OnBuff(unit, buff); });
    case SPRCT_CHAINEFFECTDATA:
        return ReadEach<BeShareChainEffectData>(in, [&](const auto& chain) { receiver.OnChain(chain); });
    case SPRCT_EFFECTDATA:
        return ReadEach<BeShareEffectData>(in, [&](const auto& effect) { receiver.OnEffect(effect); });
    case SPRCT_EFFECTDEL:
        return ReadEach<EffectId>(in, [&](EffectId effect) { receiver.OnEffectDelete(effect.id); });
    case SPRCT_GLOBALDATA:
        records.global.InitInRace();
        zolt::Read(in, records.global);
        if (in.IsOk()) receiver.OnGlobal(records.global);
        return;
    case SPRCT_MAPPOINTDATA:
        return ReadEach<BeShareMapPointData>(in, [&](const auto& point) { receiver.OnMapPoint(point); });
    case SPRCT_USERDATA:
        return ReadEachOfUnits<BeUserDataOperate>(
            in, [&](int unit, const auto& operation) { receiver.OnUserData(unit, operation); });
    default:
        return; // the other kinds are not for the client
    }
}

} // namespace zolt
