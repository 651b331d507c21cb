#include "hud/buttons/UIItemSlot.h"

#include "base/flow/Clock.h"
#include "host/ui/Image.h"
#include "ui/windows/UIManager.h"

namespace zolt {

void UIItemSlot::Init(int index)
{
    Index = index;
    DefaultPosition = GetPositon();
    DeInit();
}

void UIItemSlot::DeInit()
{
    IsSelect = m_isTarget = false;
    IUISwapButton = nullptr;
    SetActive(false);
    GetRect().SetAnchoredPosition(DefaultPosition);
}

void UIItemSlot::SetIsTarget(bool isTarget)
{
    m_isTarget = isTarget;
    if (auto* image = Owner().Get<host::Image>()) image->SetColor(isTarget ? Color{0, 1, 0} : Color{});
}

bool UIItemSlot::IsInSlotScreen(Vector2 point) const
{
    const UIManager& ui = UIManager::Instance();
    const Vector2 screen{static_cast<float>(ui.ScreenWidth()), static_cast<float>(ui.ScreenHeight())};
    const Vector2 reference = need(ui.CanvasScaler(), "scaler of the UI").referenceResolution;
    const Vector2 size = GetRect().SizeDelta();
    Vector2 half{size.x * screen.x / reference.x / 2, size.y * screen.y / reference.y / 2};
    if (screen.y >= screen.x) std::swap(half.x, half.y);
    const Vector3 centre = Owner().Position();
    return std::abs(point.x - centre.x) <= half.x && std::abs(point.y - centre.y) <= half.y;
}

double UIItemSlot::GetSwapTime(uint32_t id) const
{
    const double* time = m_itemTimes.Find(id);
    return time ? *time : 0;
}

void UIItemSlot::SetSwapTime(uint32_t id)
{
    if (id != 0) m_itemTimes[id] = Clock::time;
}

} // namespace zolt
