#pragma once

#include "host/controls/Button.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// Shows a picture in grey, or in its own colours.
void SetGrey(host::Graphic& picture, bool isGrey);

/// A button of a template. Its picture may be on a child: see UI/Kit/CloseButton.
struct ButtonView : UIView
{
    Ref<host::Button> button = Own();
    Ref<host::Graphic> picture = FindPicture();

    /// Does nothing if the picture isn't an image.
    void SetSprite(std::shared_ptr<host::Sprite> sprite) const;
    void SetTouchable(bool isTouchable) const;
    /// Enables the button, or makes it grey and untouchable.
    void SetUsable(bool isUsable) const;

private:
    Ref<host::Graphic> FindPicture() const;
};

} // namespace zolt
