#pragma once

#include "base/Handler.h"
#include "host/ui/Image.h"
#include "host/ui/PointerEvent.h"

namespace zolt {

/// Base of simple buttons: calls OnUpAction when a press is released over the button.
class UIButtonBase : public host::Component
{
public:
    Ref<host::Image> BtnImage;
    Handler<> OnUpAction; // to be set after InitState

    virtual void InitState();
    virtual void DeInit();

    bool Active() const { return Owner().IsActive(); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }
    /// Calls OnUpAction without a press.
    void OnUp() { OnUpAction(); }

protected:
    virtual void OnDown(host::PointerEvent&) { m_isInArea = true; }
    virtual void OnUp(host::PointerEvent&);
    virtual void OnEnter(host::Node&) { m_isInArea = true; }
    virtual void OnExit(host::Node&) { m_isInArea = false; }

private:
    void Release(host::PointerEvent& event) { OnUp(event); }

    bool m_isInArea = false;
};

} // namespace zolt
