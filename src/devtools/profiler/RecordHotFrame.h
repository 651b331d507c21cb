#pragma once

#include "base/Singleton.h"

#include <optional>
#include <string>
#include <vector>

namespace zolt {

/// Records the slow frames of a match, and writes them into the persistent folder when the match is over. It
/// is independent of the profiler.
class RecordHotFrame : public Singleton<RecordHotFrame>
{
public:
    struct HotFrameData
    {
        int iLogicFrameStart = 0; // frames of the match library
        int iLogicFrameEnd = 0;
        int iVantorFrameCount = 0; // the host's frame
        float fFrameByMS = 0;      // 0 for the last frame, whose length is unknown
        float fGameUpdateByMS = 0;
    };

    /// Starts recording every match.
    static void Start();

    void OnGameStart();
    // Called before and after the game's update. Outside a recorded match they return at once.
    void OnFrameStart();
    void OnFrameEnd();
    /// Writes the file. The frame in which the match ends is the last line. Errors in writing are thrown.
    void OnGameOver();

private:
    void JudgeLastFrame();

    std::vector<HotFrameData> m_hotFrames; // the slow frames, and the last frame until it is checked
    std::optional<HotFrameData> m_currHotFrameData;
    double m_currGameUpdateStartTime = 0;
    bool m_isGameStarted = false;
    float m_warningFPS = 1.0f / 60; // seconds
};

} // namespace zolt
