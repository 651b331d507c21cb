#pragma once

#include "base/containers/OrderedMap.h"
#include "hud/bars/UIBossHp.h"
#include "hud/skills/SkillCastBar.h"
#include "hud/status/GuanQiaProgress.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// What floats over the match: the player's cast bar, the bar of a final boss nearby, the progress of a
/// stage.
class HUDPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float fDeltaTime) override;

    /// Starts or ends the cast bar. False for a message that it passes over.
    bool ProcessSkillBar(const BeShareUIWindowData& kData);
    /// Takes note of a final boss.
    void AddHudItem(int id);

private:
    struct View : UIView
    {
        Ref<SkillCastBar> skillCastBar = ChildWithAdded("SkillCastBar");
        Ref<UIBossHp> bossHp = ChildWithAdded("BossHp");
        Ref<GuanQiaProgress> guanQiaProgress = ChildWithAdded("GuanQiaJinDu");
    };

    bool BeginCast(const BeShareUIWindowData& kData);
    bool EndCast(const BeShareUIWindowData& kData);

    bool IsInView(const GeUnit* boss) const;
    GeUnit* FindBoss();
    void UpdateBossBar();
    void HideBossBar();
    void AddBossUnit(GeUnit& unit);
    void OnBossAnger(int id, float anger);
    void OnBossMorph(GeUnit& unit);
    void SetHpValue(int hp) { m_view.bossHp->SetHpValue(static_cast<float>(hp)); }
    void PlayLineAni(const BeShareUIWindowData& kData) { m_view.guanQiaProgress->PlayAni(kData.kDebugStr); }
    void OnCannotRelive(int seat, bool cannotRelive);

    View m_view;
    std::vector<int> m_bossList;
    OrderedMap<int, float> m_angerMap;
    int m_currBossID = 0;
    float m_distance = 500;     // from the camera's focus
    bool m_taoLinWatch = false; // the player only looks on
};

} // namespace zolt
