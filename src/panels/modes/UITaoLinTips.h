#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIBase.h"

namespace zolt {

struct BeShareUIWindowData;

/// The tips of the people of the peach forest: up to three. The match shows and removes them.
class UITaoLinTips : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnBeginReLink() override;

private:
    struct UITaoLinTipsItem : UIView
    {
        Ref<host::Image> bg = Own();
        Ref<host::Image> head = Child("Head");
        Ref<host::Text> title = Child("Text");
        int id = 0;

        bool IsShown() const { return root->IsActive(); }
    };
    struct View : UIView
    {
        Ref<host::Node> panel = Child("TopPanel");
        Ref<host::Node> model = Child("TopPanel/Npc").Hidden();
    };

    void ShowTaoLinTips(const BeShareUIWindowData& message);
    void Withdraw(int id) const;

    std::array<UITaoLinTipsItem, 3> m_taoLinTipsItems;
};

} // namespace zolt
