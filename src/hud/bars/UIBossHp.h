#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// A boss's life as layers, of which one is seen at a time.
struct BossLayers
{
    static constexpr int kNone = -1, kLastColor = 5;

    int count = 1;
    int current = 1; // counts down
    float lifeInLayer = 0;
    float fill = 0;
    /// Indexes of the layers' sprites. The first is negative where more life is shown than there can be.
    int color = 0, colorBelow = kNone;

    static BossLayers Of(float shownHp, float maxHp, float hpPerLayer, bool isWorldBoss);
};

/// The big bar of a final boss at the top of the screen. What it shows follows a loss of life slowly.
class UIBossHp : public host::Component
{
public:
    void Init();
    void Show(bool show);
    bool IsShown() const { return m_IsShow; }

    /// With its portrait.
    void SetName(const GeUnit& geUnit);
    void SetName(std::string_view sName) { m_view.m_BossName->SetText(sName); }
    void UpdateData(GeUnit& geUnit) { SetHpValue(geUnit); }
    void SetHpValue(GeUnit& geUnit);
    /// The life of a layer.
    void SetHpValue(float val) { hpVal = val; }
    void ShowBossHpNum(int num);
    void ShowSkill() { m_view.m_SkillBg->SetActive(true); }
    void HideSkill() { m_view.m_SkillBg->SetActive(false); }
    void SetAnger(float ivalue) { m_view.m_SkillValue->SetFillAmount(ivalue); }

private:
    struct View : UIView
    {
        Ref<host::Image> m_HeadIcon = Child("Mask/HeadIcon");
        Ref<host::Text> m_BossName = Child("BossName");
        Ref<host::Text> m_HpNum = Child("HpNum");
        Ref<host::Image> m_SkillValue = Child("SkillCd");
        Ref<host::Node> m_SkillBg = Child("SkillBg");
        Ref<host::Image> m_Hp = Child("Hp");
        Ref<host::Image> m_SecondHp = Child("HpSecond");
    };

    void ShowColors(const BossLayers& layers) const;

    View m_view;
    bool m_IsShow = true;
    int m_CurrLevel = 0;
    float hpVal = 200000;
};

} // namespace zolt
