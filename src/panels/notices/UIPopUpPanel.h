#pragma once

#include "panels/notices/UIOperateTip.h"
#include "ui/windows/UIBase.h"

#include <deque>
#include <vector>

namespace zolt {

/// A small stack of short tips, with an extra line for important tips and one for special tips. The static
/// functions do nothing in a match without this panel. Times are seconds.
class UIPopUpPanel : public UIBase
{
public:
    static void AddTip(std::string_view text);
    static void AddTip(std::string_view text, float duration,
                       UIOprateTip::BgColor bgColor = UIOprateTip::BgColor::White);
    static void AddImportantTip(std::string_view text, float duration);
    static void AddSpecialTip(std::string_view text, float duration);
    /// Explains how items change places, three times a match.
    static void AddTip_SwapItem();

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override;

private:
    void AddOperateTip(std::string_view text, float duration, UIOprateTip::BgColor bgColor);
    UIOprateTip* GetOperateTip();
    void UpdatePosition();

    std::deque<UIOprateTip> m_tips;
    std::vector<Ref<host::RectTransform>> m_slots;
    std::vector<UIOprateTip*> m_showing; // the newest first, like the slots
    UIOprateTip m_importantTip, m_specialTip;
};

} // namespace zolt
