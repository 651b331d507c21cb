#pragma once

#include "base/containers/OrderedMap.h"
#include "hud/bars/UIBossHp.h"
#include "hud/skills/SkillCastBar.h"
#include "hud/status/GuanQiaProgress.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The bars that belong to no single unit: the player's cast bar, the bar of a nearby final boss, and the
/// progress of a stage.
class HUDPanel : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override;

    /// Starts or ends the cast bar. Returns false for a new cast that is too short, or of an unknown skill.
    bool ProcessSkillBar(const BeShareUIWindowData& data);
    void HideCast() { m_view.skillCastBar->Hide(); }
    /// Adds a final boss, whose bar shows when it is near.
    void AddHudItem(int id);

private:
    struct View : UIView
    {
        Ref<SkillCastBar> skillCastBar = Child("SkillCastBar");
        Ref<UIBossHp> bossHp = Child("BossHp");
        Ref<GuanQiaProgress> guanQiaProgress = Child("GuanQiaJinDu");
    };

    bool BeginCast(const BeShareUIWindowData& data);
    bool EndCast(const BeShareUIWindowData& data);

    bool IsInView(const GeUnit* boss) const;
    GeUnit* FindBoss();
    void UpdateBossBar();
    void HideBossBar();
    void AddBossUnit(GeUnit& unit);
    void OnBossAnger(int id, float anger);
    void OnBossMorph(GeUnit& unit);
    void SetHpValue(int hp) { m_view.bossHp->SetHpValue(static_cast<float>(hp)); }
    void PlayLineAni(const BeShareUIWindowData& data) { m_view.guanQiaProgress->PlayAni(data.kDebugStr); }
    void OnCannotRelive(int seat, bool cannotRelive);

    View m_view;
    std::vector<int> m_bossList;
    OrderedMap<int, float> m_angerMap;
    int m_currBossID = 0;
    float m_distance = 500;     // the distance from the camera's focus within which a boss shows
    bool m_taoLinWatch = false; // the player only watches
};

} // namespace zolt
