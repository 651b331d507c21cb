#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// Divides a boss's life into layers, of which the bar shows one at a time.
struct BossLayers
{
    static constexpr int kNone = -1, kLastColor = 5;

    int count = 1;
    int current = 1; // counts down
    float lifeInLayer = 0;
    float fill = 0;
    /// Indexes of the layers' sprites. `color` is negative when the shown life exceeds the maximum.
    int color = 0, colorBelow = kNone;

    static BossLayers Of(float shownHp, float maxHp, float hpPerLayer, bool isWorldBoss);
};

/// The big bar of a final boss at the top of the screen. The shown life follows a loss of life slowly.
class UIBossHp : public host::Component
{
public:
    void Init();
    void Show(bool show);
    bool IsShown() const { return m_isShow; }

    /// Shows the boss's name and portrait.
    void SetName(const GeUnit& geUnit);
    void SetName(std::string_view name) { m_view.bossName->SetText(name); }
    void UpdateData(GeUnit& geUnit) { SetHpValue(geUnit); }
    void SetHpValue(GeUnit& geUnit);
    /// Sets the amount of life in a layer.
    void SetHpValue(float val) { m_hpValue = val; }
    void ShowBossHpNum(int num);
    void ShowSkill() { m_view.skillBg->SetActive(true); }
    void HideSkill() { m_view.skillBg->SetActive(false); }
    void SetAnger(float ivalue) { m_view.skillValue->SetFillAmount(ivalue); }

private:
    struct View : UIView
    {
        Ref<host::Image> headIcon = Child("Mask/HeadIcon");
        Ref<host::Text> bossName = Child("BossName");
        Ref<host::Text> hpNum = Child("HpNum");
        Ref<host::Image> skillValue = Child("SkillCd");
        Ref<host::Node> skillBg = Child("SkillBg");
        Ref<host::Image> hp = Child("Hp");
        Ref<host::Image> secondHp = Child("HpSecond");
    };

    void ShowColors(const BossLayers& layers) const;

    View m_view;
    bool m_isShow = true;
    int m_currentLevel = 0;
    float m_hpValue = 200000;
};

} // namespace zolt
