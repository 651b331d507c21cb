#pragma once

#include "host/text/Text.h"
#include "host/tween/Tween.h"
#include "host/ui/Image.h"
#include "ui/touch/UITouchTrigger.h"

namespace zolt {

class UIRecommendPanel;
struct SkillTable;

/// One of the offered wishes. A click chooses it; a long press shows its tip.
class UIRecommendButton : public host::UiComponent
{
public:
    Ref<UIRecommendPanel> panel;
    Handler<UIRecommendButton&> OnBtnClickAction;
    Ref<host::Image> Icon;
    Ref<host::Text> Name;

    void Init(UIRecommendPanel* owner);
    void InitTouchTrigger();

    int Index() const { return m_index; }
    const std::string& SkillIdStr() const { return m_skillIdStr; }
    UITouchTrigger* TouchTrigger() const { return m_touchTrigger.Get(); }
    void SetIndex(int index) { m_index = index; }
    void SetSkillId(std::string_view id) { m_skillIdStr = id; }
    void SetIcon(std::shared_ptr<host::Sprite> sprite) const { Icon->SetSprite(std::move(sprite)); }
    void SetName(std::string_view name) const { Name->SetText(name); }
    /// Changes the button's scale. The touch area keeps its size.
    void SetScale(float scale);

    void OnDown(host::PointerEvent* = nullptr);
    void OnUp(host::PointerEvent* = nullptr);
    void OnEnter(host::Node* = nullptr) { m_isInArea = true; }
    void OnExit(host::Node* = nullptr) { m_isInArea = false; }

    float OnCheckWaitTime() const { return 0.3f; }
    void OnTrigger();
    void OnCancelTrigger();
    void OnHide();

    /// The wish with this id. Logs an error and returns null when the map's skills don't have it.
    static const SkillTable* FindWish(const std::string& id);

private:
    int m_index = 0;
    std::string m_skillIdStr;
    Ref<UITouchTrigger> m_touchTrigger;
    bool m_isTouchTipShow = false;
    bool m_isInArea = true;
    host::TweenSlot m_scaling;
};

} // namespace zolt
