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
        Ref<host::Node> mBg = Child("bg");
        Ref<host::Image> mImageChange = Child("bg/ShowImage");
        Ref<host::Text> mTitle = Child("bg/Title");
        Ref<host::Node> mLeftBtn = Child("bg/BtnLeft");
        Ref<host::Node> mRightBtn = Child("bg/BtnRight");
        Ref<host::Node> close = Child("bg/BtnClose");
    };

    void LoadRes();
    /// The nearest page that there is.
    void ShowImage(int page);
    void OnDragEnd(float x);

    View m_view;
    std::array<std::shared_ptr<host::Sprite>, kPages> mSprites;
    int mIdx = 0;
    float mStratX = 0; // of the swipe
};

} // namespace zolt
