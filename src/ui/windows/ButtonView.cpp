#include "ui/windows/ButtonView.h"

#include "ui/windows/UIManager.h"

namespace zolt {

void SetGrey(host::Graphic& picture, bool isGrey)
{
    UIManager& ui = UIManager::Instance();
    picture.SetMaterial(isGrey ? ui.UISpriteGrayMaterial() : ui.UIDefaultMaterial());
}

Ref<host::Graphic> ButtonView::FindPicture() const
{
    if (button && button->Picture()) return button->Picture();
    const Ref<host::Image> added = Own();
    return added;
}

void ButtonView::SetSprite(std::shared_ptr<host::Sprite> sprite) const
{
    if (auto* image = dynamic_cast<host::Image*>(picture.Get())) image->SetSprite(std::move(sprite));
}

void ButtonView::SetTouchable(bool isTouchable) const
{
    for (host::Graphic* graphic : {picture.Get(), root->Get<host::Graphic>()})
        if (graphic) graphic->touchable = isTouchable;
}

void ButtonView::SetUsable(bool isUsable) const
{
    SetGrey(*picture, !isUsable);
    SetTouchable(isUsable);
}

} // namespace zolt
