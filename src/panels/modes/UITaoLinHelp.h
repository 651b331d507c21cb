#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The rules of the peach forest in four pictures, turned by buttons and by swipes.
class UITaoLinHelp
{
public:
    /// It must stay where it is, and the node must not outlive it.
    void OnInit(host::Node& node);
    void Show();
    void Hide() const;

private:
    static constexpr int kPages = 4;

    struct View : UIView
    {
        Ref<host::Node> bg = Child("bg");
        Ref<host::Image> imageChange = Child("bg/ShowImage");
        Ref<host::Text> title = Child("bg/Title");
        Ref<host::Node> leftBtn = Child("bg/BtnLeft");
        Ref<host::Node> rightBtn = Child("bg/BtnRight");
        Ref<host::Node> close = Child("bg/BtnClose");
    };

    void LoadRes();
    /// The nearest page that there is.
    void ShowImage(int page);
    void OnDragEnd(float x);

    View m_view;
    std::array<std::shared_ptr<host::Sprite>, kPages> m_sprites;
    int m_idx = 0;
    float m_startX = 0; // of the swipe
};

} // namespace zolt
