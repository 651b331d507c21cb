#pragma once

#include "base/flow/Timer.h"
#include "host/controls/Button.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// One line that a unit says, with its head and name. A tap closes the window and sends a message to the
/// match.
class UINpcTalk : public UIBase
{
public:
    static constexpr std::string_view kDefaultIcon = "U002";

    void OnInit() override;

    /// Shows a line for so many seconds, and replaces the previous one.
    void AddOneTalk(int npc, int removeTime, std::string_view content);
    void FinishCurrentTalk();
    void OnBodyButtonClick();

private:
    struct View : UIView
    {
        Ref<host::Button> bodyButton = Child("Body");
        Ref<host::Image> icon = Child("Body/IconBox/icon");
        Ref<host::Text> npcName = Child("Body/npcName");
        Ref<host::Text> contentText = Child("Body/content");
    };

    View m_view;
    std::optional<int> m_speaker;
    TimerSlot m_curTimer;
};

} // namespace zolt
