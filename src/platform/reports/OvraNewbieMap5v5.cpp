/*
 * Takes a snapshot of the local player's score when a guide phase is first reached, and turns the
 * snapshots into tracking events on request. AddPhase filters the phase, reads the numbers from
 * the race data and appends a record to m_data. Upload walks m_data in order of arrival and hands
 * each record to Track, which sends it through ZQSDKHandler. The records stay after an upload, so
 * Clear must run before the next match, or its phases count as already recorded.
 */
#include "platform/reports/OvraNewbieMap5v5.h"

#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "feed/MatchScene.h"
#include "feed/model/MatchFacts.h"
#include "platform/PlatformServices.h"
#include "platform/sdk/ZQSDKHandler.h"

#include <algorithm>
#include <iomanip>
#include <sstream>

namespace zolt {

namespace {

// The index is the number of the phase: None is 0 and gives "M008_None", Phase7 is 7 and gives
// "M008_7". A new phase needs its id at the same position.
constexpr const char* kGuideStepIds[] = {"M008_None", "M008_1", "M008_2", "M008_3",
                                         "M008_4",    "M008_5", "M008_6", "M008_7"};

/// A JSON object that is itself written as a JSON text.
std::string StepParameters(const OvraNewbieMap5v5Data& step)
{
    ZQJsonParam json;
    json.put("kills", step.iKillNum)
        .put("deaths", step.iDeadNum)
        .put("assistant", step.iAssistNum)
        .put("gold", step.iGoldNum);
    json.put("zhengbu", step.iZhengBu).put("fanbu", step.iFanBu).put("gametime", step.iGameTime);
    // std::quoted adds the outer quotes and a backslash before each inner quote, so {"kills":2}
    // becomes "{\"kills\":2}".
    return (std::ostringstream() << std::quoted(json.toJson())).str();
}

void Track(const OvraNewbieMap5v5Data& step)
{
    const GeGlobalData& account = GlobalData();
    const std::string parameters = StepParameters(step);
    Q7Debug::Log(parameters);
    const TextMap event = MakeTextMap({{"track_platform", "velmora"},
                                       {"log_type", "guidestep"},
                                       {"zid", account.GetAreaID()},
                                       {"sid", "1"},
                                       {"role_id", account.GetPlayerID()},
                                       {"user_id", account.GetZQAccountID()},
                                       {"step_id", step.strGuideStepID},
                                       {"step_state", "2"},
                                       {"step_type", "new_player_5v5"},
                                       {"role_level", "0"},
                                       {"vip_level", "0"},
                                       {"step_param_json", parameters}});
    ZQSDKHandler::Track("guidestep", event);
}

} // namespace

void OvraNewbieMap5v5::AddPhase(OvraNewbieMap5v5Phase phase)
{
    const auto number = static_cast<size_t>(phase);
    // A negative phase turns into a huge size_t, so one comparison rejects it as well as End,
    // which is 8 and equals the table's size.
    if (PlatformServices::Instance().mapTypeId() != String2ID("M008") || number >= std::size(kGuideStepIds))
        return;
    // A repeated phase keeps its first snapshot; later scores don't overwrite it.
    if (std::ranges::count(m_data, phase, &OvraNewbieMap5v5Data::ePhase) > 0) return;

    const GeRaceData& race = RaceData();
    const int seat = race.GetLocalPlayerIndex();
    // The scores are copied now, because they go on changing until the upload. The division drops
    // the rest: 95500 gives 95.
    m_data.push_back({.ePhase = phase,
                      .strGuideStepID = kGuideStepIds[number],
                      .iKillNum = race.GetSelfKill(),
                      .iDeadNum = race.GetPlayerDeathNum(seat),
                      .iAssistNum = race.GetPlayerAssistNum(seat),
                      .iGoldNum = race.GetPlayerAllGold(seat),
                      .iZhengBu = race.GetPlayerZBNums(seat),
                      .iFanBu = race.GetPlayerFBNums(seat),
                      .iGameTime = MatchScene::Current().GetGameTime() / 1000});
}

void OvraNewbieMap5v5::Upload() const
{
    guarded("OvraNewbieMap5v5.Upload", [this] { std::ranges::for_each(m_data, Track); });
}

} // namespace zolt
