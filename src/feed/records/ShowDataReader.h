#pragma once

#include "feed/link/RaceCommand.h"
#include "feed/records/GlobalRecord.h"
#include "feed/records/ShowRecords.h"

#include <memory>
#include <set>
#include <span>

namespace zolt {

/// Receives the records of the show data one by one, in the order of the message.
class ShowDataReceiver
{
public:
    virtual ~ShowDataReceiver() = default;

    virtual void OnSurrender(int /*seat*/, int /*value*/) {}
    /// A player's signal. The bytes behind its head depend on the signal.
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

    /// Called after the last record of a message, also when the message was incomplete.
    virtual void OnMessageEnd(int /*kind*/) {}
};

/// Splits the messages of the show data into records. When a record is incomplete or malformed, it and the
/// rest of its message are dropped, and the error is logged. The record objects are used again, so that
/// reading allocates nothing once their texts and lists have grown.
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
    void ReportRest(int kind, size_t bytes);

    std::set<int> m_longKinds;          // the kinds that were reported, each once
    std::unique_ptr<Records> m_records; // empty while a message is read, since that may cause another Read
};

} // namespace zolt
