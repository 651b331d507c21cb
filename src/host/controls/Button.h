#pragma once

#include "base/HandlerList.h"
#include "host/controls/Selectable.h"

namespace zolt::host {

class Button : public Selectable, public PointerClickHandler, public SubmitHandler
{
public:
    HandlerList<> onClick;

    void OnPointerClick(PointerEvent& event) override
    {
        if (event.button == PointerButton::Primary) Click();
    }
    void OnSubmit(PointerEvent&) override { Click(); }

private:
    void Click()
    {
        if (CanBeUsed()) onClick();
    }
};

} // namespace zolt::host
