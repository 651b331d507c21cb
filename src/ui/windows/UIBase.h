#pragma once

#include "base/Singleton.h"
#include "core/events/Subscriptions.h"
#include "core/nodes/Common.h"
#include "host/ui/Canvas.h"
#include "ui/windows/UIView.h"

#include <string>
#include <string_view>

namespace zolt {

class UISystem;

/// What all windows share.
struct WindowStatics : Singleton<WindowStatics>
{
    int CurrentDepth = 0;   // of the window that was declared last
    int m_MaxBackLayer = 0; // only scripts use it
};

/// A window of the match: a plain object that is bound to one copy of its template. It is hidden after
/// binding. What it starts it keeps in members (m_events, TimerSlot, TweenSlot), which end with it.
class UIBase : public Living
{
public:
    virtual ~UIBase() = default;

    /// Hears of Show and Hide, before the window's own hook.
    Handler<UIBase&, bool> onVisibleChange;

    Ref<host::Node> gameObject;
    const std::string& Name() const { return m_name; }
    host::RectTransform* GetRect() const { return m_rect.Get(); }

    void Init(host::Node& goUI);
    /// Destroys the bound node. From then on the window is gone for every Ref, handler and script.
    void Finialize();

    void Show();
    void Hide();
    // These tell nobody and call no hook.
    void SetVisible(bool setting);
    void Hide_impl() { SetVisible_Impl(false); }

    void SetSortingOrder(int sortingOrder);
    void SetCanvasSortingOrder(int sortingOrder);

    void Update(float fDeltaTime);
    void RaceEnd() { OnRaceEnd(); }

    host::Node* FindChild(std::string_view name) const { return Common::FindChild(gameObject.Get(), name); }
    template<class T>
    T* FindChild(std::string_view name) const
    {
        return Common::FindChildComponent<T>(gameObject.Get(), name);
    }

    virtual bool IsDontDestroy() const { return true; }
    /// The first step of binding: bind the view and subscribe here.
    virtual void OnInit() {}
    /// The last step: a window that starts visible shows itself here.
    virtual void OnInitAfter() {}
    virtual void OnFocus(bool /*isFocus*/) {}
    virtual void OnBeginReLink() {}
    virtual void OnEndReLink() {}
    virtual void OnShow() {}
    /// Also once during binding.
    virtual void OnHide() {}
    /// 15 times a second while it is visible, with the milliseconds since the last pass.
    virtual void OnUpdate(float /*fDeltaTime*/) {}
    virtual void OnRaceEnd() {}
    virtual void OnFinialize() {}
    /// Effects in the window take this order + 1.
    virtual void OnSortingOrder(int /*sortingOrder*/) {}
    virtual void SetVisible_Impl(bool setting);
    virtual bool IsVisible() const { return m_isVisible; }

protected:
    template<class View>
    void Bind(View& view) const
    {
        view = BindView<View>(*gameObject);
    }

    Subscriptions m_events;

    // Of the bound node itself; null where it has none.
    Ref<host::Canvas> m_canvas;
    Ref<host::Raycaster> m_graphicRaycaster;
    Ref<host::RectTransform> m_rect;
    bool m_isVisible = false;

private:
    friend class UISystem;

    void ChangeVisible(bool isVisible);

    std::string m_name;
    Ref<UISystem> m_system;
};

} // namespace zolt
