#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace zolt {

enum class OvraNewbieMap5v5Phase : int32_t
{
    None,
    Phase1,
    Phase2, // first blood
    Phase3, // an outer tower falls
    Phase4, // an inner tower falls
    Phase5, // a tower of a base falls
    Phase6, // the hero meets an enemy tower
    Phase7, // the match is won
    End
};

/// The player's score at a moment of the guided match.
struct OvraNewbieMap5v5Data
{
    OvraNewbieMap5v5Phase ePhase = OvraNewbieMap5v5Phase::None;
    std::string strGuideStepID;
    int iKillNum = 0;
    int iDeadNum = 0;
    int iAssistNum = 0;
    int iGoldNum = 0;
    int iZhengBu = 0;  // last hits
    int iFanBu = 0;    // denies
    int iGameTime = 0; // seconds
};

/// Records which moments a new player reaches on the guided map, and sends them to the publisher at the end.
class OvraNewbieMap5v5
{
public:
    /// Records a phase once per match, and only on the guided map. Ignores `End` and invalid values.
    void AddPhase(OvraNewbieMap5v5Phase phase);
    /// Sends a tracking event for each moment.
    void Upload() const;
    void Clear() { m_data.clear(); }

private:
    std::vector<OvraNewbieMap5v5Data> m_data;
};

} // namespace zolt
