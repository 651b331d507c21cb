#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The rules of the peach forest on four pictures. Buttons and swipes turn the pages.
class UITaoLinHelp : public Living
{
public:
    /// The object must not move in memory.
    void OnInit(host::Node& node);
    void Show();
    void Hide() const;

private:
    static constexpr int kPages = 4;

    struct View : UIView
    {
        Ref<host::Node> bg = Child("bg");
        Ref<host::Image> picture = Child("bg/ShowImage");
        Ref<host::Text> title = Child("bg/Title");
        Ref<host::Node> left = Child("bg/BtnLeft");
        Ref<host::Node> right = Child("bg/BtnRight");
        Ref<host::Node> close = Child("bg/BtnClose");
    };

    void LoadRes();
    /// Shows a page. Numbers out of range give the first or last page.
    void ShowImage(int page);
    void OnDragEnd(float x);

    View m_view;
    std::array<std::shared_ptr<host::Sprite>, kPages> m_sprites;
    int m_idx = 0;
    float m_startX = 0; // the x at which the swipe began
};

} // namespace zolt
