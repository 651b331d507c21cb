#pragma once

#include "feed/link/RaceCommand.h"
#include "feed/records/GlobalRecord.h"
#include "feed/records/ShowRecords.h"

#include <memory>
#include <span>

namespace zolt {

/// Hears what the show data tells, record by record, in the order of the message.
class ShowDataReceiver
{
public:
    virtual ~ShowDataReceiver() = default;

    virtual void OnSurrender(int /*seat*/, int /*value*/) {}
    /// A signal of a player; what follows its head depends on the signal.
    virtual void OnMapMessage(const GeRaceCmd&, ByteReader&) {}
    virtual void OnReLinkBegin() {}
    virtual void OnReLinkEnd() {}

    virtual void OnUnit(const BeShareUnitData&) {}
    virtual void OnUnitDisappear(int /*unit*/) {}
    virtual void OnHero(const BeShareHeroData&) {}
    virtual void OnBuff(int /*unit*/, const BeShareBufferData&) {}
    virtual void OnAttach(int /*unit*/, const BeShareAttachData&) {}
    virtual void OnUserData(int /*unit*/, const BeUserDataOperate&) {}
    virtual void OnEffect(const BeShareEffectData&) {}
    virtual void OnEffectDelete(int /*effect*/) {}
    virtual void OnChain(const BeShareChainEffectData&) {}
    virtual void OnKill(const BeShareKillHeroData&) {}
    virtual void OnDamage(const BeShareDamageData&) {}
    virtual void OnMapItem(const BeShareMapItemData&) {}
    virtual void OnMapPoint(const BeShareMapPointData&) {}
    virtual void OnWindow(const BeShareUIWindowData&) {}
    virtual void OnGlobal(const BeGloabalData&) {}

    /// After the last record of a message, also when the message was cut off there.
    virtual void OnMessageEnd(int /*kind*/) {}
};

/// Takes the messages of the show data apart. A record that is cut off or malformed is dropped with
/// what follows it in its message, and logged; the next message starts afresh. Records are used
/// again, so that reading allocates nothing once their texts and lists have grown.
class ShowDataReader
{
public:
    void Read(int kind, std::span<const uint8_t> message, ShowDataReceiver& receiver);

private:
    struct Records
    {
        BeShareUnitData unit;
        BeShareHeroData hero;
        BeShareKillHeroData kill;
        BeShareUIWindowData window;
        BeGloabalData global;
    };

    void ReadRecords(int kind, ByteReader& in, Records& records, ShowDataReceiver& receiver);

    std::unique_ptr<Records> m_records; // out while a message is read, which may cause another one
};

} // namespace zolt
