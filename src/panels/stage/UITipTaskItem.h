#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "hud/status/MatchCountdown.h"
#include "ui/windows/ButtonView.h"

namespace zolt {

struct BeQuestInfo;

/// The row of a mission, with its name and its goal, which flash when the state changes. It owns its node.
class UITipTaskItem : public Living
{
public:
    struct View : UIView
    {
        Ref<host::Button> details = Child("task_item");
        Ref<host::Text> goal = Child("task_item/taskgoal");
        Ref<host::Text> name = Child("task_item/taskname");
        ButtonView find = Child("btnFind");
    };

    /// `onFinished` is called when the flash of a finished mission is over.
    UITipTaskItem(host::Node& go, Handler<> onFinished);
    ~UITipTaskItem();

    const View& Parts() const { return m_view; }
    void Show(const BeQuestInfo& quest);
    void ShowFlagged(bool isFlagged) const;

    static bool CanBeFound(const BeQuestInfo& quest);

private:
    void ShowProgress(const BeQuestInfo& quest);
    void ShowState(std::string_view wordKey, Color flash, Color nameAfter);
    void ShowFinished();
    void ShowGoal(std::string_view text) const;
    void ShowSeconds(float seconds);
    void FlashName(Color flash);
    void FlashGoal(Color flash, Color after);
    void CancelRemoval();

    View m_view;
    Handler<> m_onFinished;
    ZString m_goalTxtStr{5};
    host::TweenSlot m_nameTwn, m_goalTwn;
    MatchCountdown m_countdown;
    Color m_nameAfterFlash;
    bool m_isNew = true;
    bool m_isFinishing = false;
};

} // namespace zolt
