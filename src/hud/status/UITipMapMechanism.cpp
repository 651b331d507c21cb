#include "hud/status/UITipMapMechanism.h"

#include "base/math/Numbers.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/TimeText.h"
#include "tables/texts/TableTexts.h"

#include <algorithm>

namespace zolt {

void UITipMapMechanism::Take(const BeShareUIWindowData& message)
{
    if (MatchTime() >= message.iRemoveTime) {
        Q7Debug::Log("移除时间小于当前逻辑游戏时间,隐藏");
        return Hide();
    }
    HideOrShow(true);
    SetMapMechanismInfo(message.iID, message.kDebugStr);
    SetCountTime(static_cast<float>(message.iRemoveTime));
}

void UITipMapMechanism::SetMapMechanismInfo(int id, std::string_view info)
{
    Q7Debug::Log(Format("字符串长度{0}", ZString().Append(info).Length()));
    if (id < 1) return m_view.mapMechanismInfo->SetText(info);

    Q7Debug::Log("DebugStr为空，尝试读表");
    const std::optional<std::string> text = FindClientText(id);
    if (!text) Q7Debug::LogError(Format("ClientTextRaceTable表里没有id{0}", id));
    m_view.mapMechanismInfo->SetText(text ? *text : Format("Error Id:{0}", id));
}

void UITipMapMechanism::SetCountTime(float removeTime)
{
    const int end = std::max(toInt(removeTime), MatchTime() + 1); // a past time hides it a moment later
    m_countdown.Start(end, bind<&UITipMapMechanism::ShowSecondsLeft>(this));
}

void UITipMapMechanism::ShowSecondsLeft(float seconds)
{
    seconds > 0 ? ShowTime(*m_view.remainTime, seconds, m_remainTimeStr) : Hide();
}

void UITipMapMechanism::Hide()
{
    Q7Debug::LogWarning(Format("关卡倒计时结束,当前游戏时间:{0}", MatchTime()));
    HideOrShow(false);
    m_countdown.Cancel();
}

} // namespace zolt
