#pragma once

#include "hud/buttons/CooldownMasks.h"
#include "ui/touch/UITouchTrigger.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct BufferTable;

/// The icon for all buffs of one type, with their time and number. A press shows a tip. The icon is hidden at
/// first.
class UIBuffButton : public Living
{
public:
    explicit UIBuffButton(host::Node& node);
    UIBuffButton(const UIBuffButton&) = delete;

    int BufferLogicId = 0;
    int BufferTypeId = 0;
    const BufferTable* Row = nullptr;

    UICDMaskNoText& CDMask() const { return *m_view.mask; }
    bool IsActive() const;
    /// Shows or hides the icon by its scale. Hiding also closes its tip.
    void SetIsActive(bool isActive);
    void SetIcon(std::shared_ptr<host::Sprite> sprite) { m_view.icon->SetSprite(std::move(sprite)); }
    void SetPosition(Vector2 position) { m_view.rect->SetAnchoredPosition(position); }
    /// A single buff shows no number.
    void SetCount(int count);
    void StartCD(int cdTime);
    void StopCD() { CDMask().StopCD(); }

    void OnTrigger();
    void OnCancelTrigger();
    std::string GenerateTouchTipData() const;

private:
    struct View : UIView
    {
        Ref<host::RectTransform> rect = Own();
        Ref<host::Image> icon = Child("IconMask/Icon");
        Ref<host::Node> countGround = Child("TextBG");
        Ref<host::Text> count = Child("Text");
        Ref<UICDMaskNoText> mask = Child("CDMask");
    };

    View m_view;
    Ref<UITouchTrigger> m_trigger;
};

} // namespace zolt
