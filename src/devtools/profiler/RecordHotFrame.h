#pragma once

#include "base/Singleton.h"

#include <optional>
#include <string>
#include <vector>

namespace zolt {

/// Keeps the frames of a match that took longer than a frame may, and writes them into the persistent folder
/// when the match is over. It knows nothing of the profiler.
class RecordHotFrame : public Singleton<RecordHotFrame>
{
public:
    struct HotFrameData
    {
        int iLogicFrameStart = 0; // frames of the match library
        int iLogicFrameEnd = 0;
        int iVantorFrameCount = 0; // the host's frame
        float fFrameByMS = 0;      // 0 for the last frame, whose length nobody knows
        float fGameUpdateByMS = 0;
    };

    /// From now on every match is recorded.
    static void Start();

    void OnGameStart();
    // Around the game's update. Outside a recorded match they cost a test.
    void OnFrameStart();
    void OnFrameEnd();
    /// The frame in which the match ends is the last line. What fails in writing is thrown.
    void OnGameOver();

private:
    void JudgeLastFrame();

    std::vector<HotFrameData> m_hotFrames; // the hot frames, and the last one until it is judged
    std::optional<HotFrameData> m_currHotFrameData;
    double m_currGameUpdateStartTime = 0;
    bool m_isGameStarted = false;
    float m_warningFPS = 1.0f / 60; // seconds
};

} // namespace zolt
