#include "match/dispatch/ShowDispatch.h"

#include "base/probe/ZoltProfiler.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "match/dispatch/GeMain.h"
#include "match/dispatch/RecordHandlers.h"
#include "match/dispatch/TeamSignal.h"
#include "match/effects/GeChain.h"
#include "match/effects/GeEffectMgr.h"
#include "match/map/GeMapItemMgr.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

/// Receives the records of one message, and holds the data that they share.
class Message : public ShowDataReceiver
{
public:
    explicit Message(WindowMessages& windows) : m_windows(windows) {}

    void OnSurrender(int seat, int value) override
    {
        CallLuaFunctions::OnSurrender(static_cast<uint8_t>(value), seat);
    }
    void OnMapMessage(const GeRaceCmd&, ByteReader& in) override { LogicProcPlayerMapMessage(in); }
    void OnReLinkBegin() override { GeMain::Instance().LogicReLinkBegin(); }
    void OnReLinkEnd() override { GeMain::Instance().LogicReLinkEnd(); }

    void OnUnit(const BeShareUnitData& record) override
    {
        if (!m_unitContext) m_unitContext = UpdateUnitDataContext::Init();
        LogicUpdateUnitInfoWithContext(*m_unitContext, record);
    }
    void OnUnitDisappear(int unit) override { GeUnitMgr::Instance().PureDelUnit(unit, true); }
    void OnHero(const BeShareHeroData& record) override
    {
        LogicUpdateHeroInfo(record);
        if (record.iChangeFlag & BSDCF_MONEY) m_hasHeroMoneyChanged = true;
    }
    void OnBuff(int id, const BeShareBufferData& record) override
    {
        if (GeUnit* unit = FindUnit(id)) unit->Buffs.UpdateBufData(record);
    }
    void OnAttach(int id, const BeShareAttachData& record) override
    {
        if (GeUnit* unit = FindUnit(id)) unit->Attachments.AddAttachData(record);
    }
    void OnUserData(int id, const BeUserDataOperate& operation) override
    {
        if (GeUnit* unit = FindUnit(id)) unit->UserData.UpdateUnitUserData(operation);
    }

    void OnEffect(const BeShareEffectData& record) override
    {
        GeEffectMgr::Instance().UpdateEffectData(record);
    }
    void OnEffectDelete(int effect) override { GeEffectMgr::Instance().DelEffectByID(effect); }
    void OnChain(const BeShareChainEffectData& record) override
    {
        constexpr uint32_t kRemoved = 1;
        if (record.iChangeFlag & kRemoved)
            GeChain::Instance().DelChainEffect(record.iChainID);
        else
            GeChain::Instance().AddNewChainEffect(record);
    }

    void OnKill(const BeShareKillHeroData& record) override { LogicUpdateKillHeroInfo(record); }
    void OnDamage(const BeShareDamageData& record) override
    {
        m_showsDamage = m_showsDamage && LogicUpdateDamageInfo(record);
    }
    void OnMapItem(const BeShareMapItemData& record) override
    {
        GeMapItemMgr::Instance().LogicUpdateMapItemInfo(record);
    }
    void OnMapPoint(const BeShareMapPointData& record) override { Raise(events::UpdateMapUnit, record); }
    void OnWindow(const BeShareUIWindowData& record) override { m_windows.Receive(record); }
    void OnGlobal(const BeGloabalData& record) override { LogicUpdateGlobalInfo(record); }

    void OnMessageEnd(int) override
    {
        if (m_hasHeroMoneyChanged) RaceData().UpdateAllCampMoney();
    }

private:
    WindowMessages& m_windows;
    std::optional<UpdateUnitDataContext> m_unitContext;
    bool m_hasHeroMoneyChanged = false;
    bool m_showsDamage = true;
};

} // namespace

void ShowDispatch::Dispatch(int kind, std::span<const uint8_t> message)
{
    const ProfilerSample sample(ZoltProfiler::bIsEnable() ? ProfilerTitle(kind) : "");
    Message receiver(m_windows);
    m_reader.Read(kind, message, receiver);
}

std::string_view ShowDispatch::ProfilerTitle(int kind)
{
    std::string& title = m_profilerTitles[kind];
    if (title.empty()) title = Format("GeMain.OnRecvGameShowData_{0}", kind);
    return title;
}

} // namespace zolt
