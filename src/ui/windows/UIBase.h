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

/// The state that all windows share.
struct WindowStatics : Singleton<WindowStatics>
{
    int CurrentDepth = 0;   // the depth of the last declared window
    int m_MaxBackLayer = 0; // only scripts use it
};

/// A window of the match: an object that is bound to one copy of its template. It is hidden after binding.
/// Members such as m_events, TimerSlot and TweenSlot end what the window has started when it is destroyed.
class UIBase : public Living
{
public:
    virtual ~UIBase() = default;

    /// Called at Show and Hide, before OnShow and OnHide.
    Handler<UIBase&, bool> onVisibleChange;

    Ref<host::Node> gameObject;
    const std::string& Name() const { return m_name; }
    host::RectTransform* GetRect() const { return m_rect.Get(); }

    void Init(host::Node& ui);
    /// Destroys the bound node. After that, every Ref, handler and script treats the window as destroyed.
    void Finialize();

    void Show();
    void Hide();
    // These call neither onVisibleChange nor OnShow and OnHide.
    void SetVisible(bool setting);
    void Hide_impl() { SetVisible_Impl(false); }

    void SetSortingOrder(int sortingOrder);
    void SetCanvasSortingOrder(int sortingOrder);

    void Update(float deltaTime);
    void RaceEnd() { OnRaceEnd(); }

    host::Node* FindChild(std::string_view name) const { return Common::FindChild(gameObject.Get(), name); }
    template<class T>
    T* FindChild(std::string_view name) const
    {
        return Common::FindChildComponent<T>(gameObject.Get(), name);
    }

    virtual bool IsDontDestroy() const { return true; }
    /// The first step of binding: bind the view and add listeners here.
    virtual void OnInit() {}
    /// The last step: call Show here for a window that is visible from the start.
    virtual void OnInitAfter() {}
    virtual void OnFocus(bool /*isFocus*/) {}
    virtual void OnBeginReLink() {}
    virtual void OnEndReLink() {}
    virtual void OnShow() {}
    /// Also called once during binding.
    virtual void OnHide() {}
    /// Called 15 times a second while the window is visible, with the milliseconds since the last update.
    virtual void OnUpdate(float /*deltaTime*/) {}
    virtual void OnRaceEnd() {}
    virtual void OnFinialize() {}
    /// A window with effects gives them EffectOrder(sortingOrder) here.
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

    // Components of the bound node; null for missing ones.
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
