#pragma once

#include <cstdint>
#include <set>
#include <vector>

namespace zolt {

class GeEffectMgr;
struct BeShareEffectData;
struct ModelResTable;

/// While the frame rate is low, removes less important effects of other players to make room for new ones.
class EffectBudget
{
public:
    int m_iEffectInScreenCount = 0;

    /// When the frame rate falls below its limit, the current number of effects on the screen becomes the
    /// maximum.
    void CheckFrameRate(int now, int framesPerSecond);
    /// Called at the start of each match, because the match clock restarts.
    void ForgetFrameRate();
    /// Returns false when the new effect must not be shown.
    bool MakeRoomFor(const BeShareEffectData& record, const ModelResTable& model, GeEffectMgr& effects);
    void SaveLocalPlayerEffect();

private:
    bool AppliesTo(const BeShareEffectData& record, const ModelResTable& model) const;

    bool m_fpsEqual = false; // the budget is in force
    int m_lastUpdateFPSTime = 0;
    std::set<uint32_t> m_selfEffect;
    std::vector<int> m_effectsToDelete;
};

} // namespace zolt
