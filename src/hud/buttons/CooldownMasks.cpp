#include "hud/buttons/CooldownMasks.h"

#include "base/math/Numbers.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/windows/UIView.h"

#include <cmath>

namespace zolt {

namespace {

constexpr float kSecond = 1000, kTenth = 100;

void ShowByScale(const host::Graphic& graphic, bool isShown)
{
    RectTransformEx::UISetActive(&graphic.GetRect(), isShown);
}

/// The seconds to show: below one second, tenths with halves rounded down; else whole seconds with halves
/// rounded to even.
float ShownSeconds(float milliseconds)
{
    const double seconds = milliseconds / kSecond;
    if (seconds >= 1) return static_cast<float>(std::nearbyint(seconds));
    return static_cast<float>(std::max(0.0, std::ceil(seconds * 10 - 0.5)) / 10);
}

} // namespace

void CooldownMask::InitUI()
{
    Mask = &ChildOf<host::Image>(Owner(), "CDBG");
    CdFill = &ChildOf<host::Image>(Owner(), "CDFill");
    ActiveCallback.Clear();
    CdBeginCallback.Clear();
    CdOverCallback.Clear();
}

void CooldownMask::InitState()
{
    m_total = 0;
    m_isRunning = false;
    ShowIdle();
    SetActive(false);
}

void CooldownMask::Reset()
{
    m_elapsed = m_remaining = 0;
    InitState();
}

void CooldownMask::SetActive(bool isActive)
{
    SetMaskActive(isActive);
    ShowByScale(*CdFill, isActive);
    m_isActive = isActive;
    ActiveCallback(isActive);
}

void CooldownMask::SetMaskActive(bool isActive) { ShowByScale(*Mask, isActive); }

void CooldownMask::SetSizeDelta(Vector2 size)
{
    Mask->GetRect().SetSizeDelta(size);
    CdFill->GetRect().SetSizeDelta(size);
}

void CooldownMask::Run(int cdTime)
{
    Reset();
    SetActive(true);
    m_isRunning = true;
    m_duration = static_cast<float>(std::max(cdTime, 1));
}

void CooldownMask::StartCD(int cdTime)
{
    Run(cdTime);
    m_total = static_cast<float>(cdTime);
    CdBeginCallback();
    SetCdText(static_cast<float>(cdTime));
    OnUpdate(0);
}

void CooldownMask::StartCD(int elapseTime, int allCD)
{
    StartCD(allCD);
    m_elapsed = static_cast<float>(elapseTime);
    SetCdText(m_duration - m_elapsed);
    OnUpdate(0);
}

void CooldownMask::ContinueCD(int current)
{
    if (m_endTime <= current) return StopCD();
    StartCD(clampToInt(int64_t{current} - m_beginTime), clampToInt(int64_t{m_endTime} - m_beginTime));
}

void CooldownMask::StopCD()
{
    CdOverCallback();
    Reset();
}

/// Resets the mask first, so that a handler can start it again.
void CooldownMask::Finish()
{
    Reset();
    CdOverCallback();
}

void CooldownMask::OnUpdate(float deltaTime)
{
    if (!m_isRunning) return;
    m_elapsed += deltaTime;
    m_elapsed > m_duration ? Finish() : ShowProgress(deltaTime);
}

void CooldownMask::ShowProgress(float)
{
    CdFill->SetFillAmount(1 - ElapsedShare());
    m_remaining = m_duration - m_elapsed;
}

void UICDMask::InitUI()
{
    CooldownMask::InitUI();
    CdText = &ChildOf<host::Text>(Owner(), "CDText");
}

void UICDMask::Reset()
{
    m_sinceText = 0;
    CooldownMask::Reset();
}

void UICDMask::SetActive(bool isActive)
{
    SetCdTextActive(isActive);
    CooldownMask::SetActive(isActive);
}

void UICDMask::SetCdTextActive(bool isActive) { ShowByScale(*CdText, isActive); }

void UICDMask::ShowIdle()
{
    CooldownMask::ShowIdle();
    CdText->SetText("");
}

void UICDMask::ShowProgress(float deltaTime)
{
    CooldownMask::ShowProgress(deltaTime);
    m_sinceText += deltaTime;
    if (m_sinceText >= kSecond) {
        m_sinceText -= kSecond;
        if (CurrentCdTime() <= TotalCdTime()) SetCdText(CurrentCdTime());
    } else if (CurrentCdTime() < kSecond && m_sinceText >= kTenth) {
        m_sinceText -= kTenth;
        SetCdText(CurrentCdTime());
    }
}

void UICDMask::SetCdText(float remaining)
{
    CdText->SetText(m_text.Clear().Append(ShownSeconds(remaining)).ToString());
}

void UICDMaskPileSkill::InitUI()
{
    UICDMask::InitUI();
    CdFillLine = &ChildOf<host::Image>(Owner(), "CDFillLine");
}

void UICDMaskPileSkill::SetActive(bool isActive)
{
    m_isActive = isActive;
    Mask->SetEnabled(false);
    SetRaycast(true);
    CdText->SetEnabled(false);
    CdFill->SetEnabled(isActive);
    CdFillLine->SetEnabled(isActive);
    CdFillLine->Owner().SetActive(isActive);
}

void UICDMaskPileSkill::ShowIdle()
{
    CdFill->SetFillAmount(0);
    CdText->SetText("");
}

void UICDMaskPileSkill::ShowProgress(float)
{
    CdFill->SetFillAmount(ElapsedShare());
    CdFillLine->Owner().SetLocalDegrees({0, 0, ElapsedShare() * 360 - 90});
}

} // namespace zolt
