#pragma once

#include <cstdint>
#include <set>
#include <vector>

namespace zolt {

class GeEffectMgr;
struct BeShareEffectData;
struct ModelResTable;

/// While the game runs slowly, the lesser effects of other players make room for new ones.
class EffectBudget
{
public:
    int m_iEffectInScreenCount = 0;

    /// When the rate first falls, the number of effects on the screen becomes the limit.
    void CheckFrameRate(int now, int framesPerSecond);
    /// The next check is due by the match clock, which begins anew with each match.
    void ForgetFrameRate();
    /// False when the new effect is not to be shown.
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
