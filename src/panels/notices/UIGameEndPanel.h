#pragma once

#include "base/flow/Timer.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// Shows the end of a match: moves the camera to the destroyed base, and then shows victory or defeat. Also
/// shows the win condition at the start, and the mark of a finished task.
class UIGameEndPanel : public UIBase
{
public:
    /// Shows the map's win condition, if it has one.
    void ShowWinCondition();
    void ShowWinCondition(std::string_view text);
    void HideWinCondition();

    void OnInit() override;

private:
    struct View : UIView
    {
        Ref<host::Node> victory = Child("UI_Victory").Hidden();
        Ref<host::Node> defeat = Child("UI_Defeat").Hidden();
        Ref<host::Image> taskFinish = Child("UI_TaskFinish").Hidden();
        Ref<host::CanvasGroup> condition = Child("UIWinCondition").Hidden();
        Ref<host::Text> conditionText = Child("UIWinCondition/HorizontalLayout/Text");
    };
    /// The destroyed base, as it was when the match ended. Its unit may be removed before the camera arrives.
    struct FallenBase
    {
        int id = 0;
        uint32_t type = 0;
        Vector2 position;
    };

    void OnTaskFinish();
    void PlayGameEndAnimation(bool hasWon, uint32_t baseBuildingID);
    void PlayCamerMove();
    void FellBase();
    void PlayShakeAnimation(bool shakesWindow) const;
    void PlayEffect();
    void ShowResult() const;

    View m_view;
    Vector2 m_startPosition; // the place of the task's mark
    host::TweenSlot m_alphaTween, m_moveTween, m_winAnimSequence;
    FallenBase m_base;
    bool m_isWin = false;
    TimerSlot m_nextStep; // the next step of the end
};

} // namespace zolt
