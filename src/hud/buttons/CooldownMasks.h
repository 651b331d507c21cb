#pragma once

#include "base/HandlerList.h"
#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"

namespace zolt {

/// Shows a countdown over a button, with a dark background "CDBG" and a fill "CDFill": see UI/Kit/CDMask. The
/// owner calls InitUI and InitState, adds its handlers, and then calls OnUpdate. All times are milliseconds.
class CooldownMask : public host::Component
{
public:
    HandlerList<bool> ActiveCallback;
    HandlerList<> CdBeginCallback;
    HandlerList<> CdOverCallback; // called at the end and by StopCD, even when nothing runs, but not by Reset

    /// Finds the children and removes all handlers.
    virtual void InitUI();
    void InitState();
    virtual void Reset();
    virtual void SetActive(bool isActive);

    virtual void StartCD(int cdTime);
    void StartCD(int elapseTime, int allCD);
    void StopCD();
    /// Stores the match times of the end and the beginning for ContinueCD.
    void SetCDTime(int end, int begin) { m_endTime = end, m_beginTime = begin; }
    void ContinueCD(int current);
    void OnUpdate(float deltaTime);

    bool IsCdRun() const { return m_isRunning; }
    bool IsActive() const { return m_isActive; }
    float TotalCdTime() const { return m_total; }
    float CurrentCdTime() const { return m_remaining; }

    void SetMaskActive(bool isActive);
    void SetRaycast(bool takesTouches) { Mask->touchable = takesTouches; }
    void SetLocalPosition(Vector3 position) { Owner().SetLocalPosition(position); }
    void SetSizeDelta(Vector2 size);

    Ref<host::Image> Mask, CdFill;

protected:
    // The display
    virtual void ShowIdle() { CdFill->SetFillAmount(1); }
    virtual void ShowProgress(float deltaTime);
    virtual void SetCdText(float /*remaining*/) {}

    /// Called when the time is over.
    virtual void Finish();
    void Run(int cdTime);
    float ElapsedShare() const { return m_elapsed / m_duration; }

    bool m_isActive = false;

private:
    bool m_isRunning = false;
    float m_total = 0;    // the time with which it was started
    float m_duration = 1; // at least 1
    float m_elapsed = 0;
    float m_remaining = 0;
    int m_endTime = 0, m_beginTime = 0;
};

class UICDMaskNoText : public CooldownMask
{
};

/// Also shows the remaining seconds in "CDText": whole seconds, and tenths in the last one.
class UICDMask : public CooldownMask
{
public:
    void InitUI() override;
    void Reset() override;
    void SetActive(bool isActive) override;
    void SetCdTextActive(bool isActive);

    Ref<host::Text> CdText;

protected:
    void ShowIdle() override;
    void ShowProgress(float deltaTime) override;
    void SetCdText(float remaining) override;

private:
    ZString m_text{5};
    float m_sinceText = 0;
};

/// The countdown of a charge that comes back: the fill grows, with the line "CDFillLine" at its edge. Of the
/// handlers it only calls those for the end, and both time getters return 0.
class UICDMaskPileSkill : public UICDMask
{
public:
    using UICDMask::StartCD;

    void InitUI() override;
    void SetActive(bool isActive) override;
    void StartCD(int cdTime) override { Run(cdTime); }

    Ref<host::Image> CdFillLine;

protected:
    void ShowIdle() override;
    void ShowProgress(float) override;
    void Finish() override { StopCD(); }
};

} // namespace zolt
