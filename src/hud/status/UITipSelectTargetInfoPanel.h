#pragma once

#include "base/text/ZString.h"
#include "core/events/Subscriptions.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// Shows the attributes of the selected unit, while it is alive, visible and near the player's unit.
class UITipSelectTargetInfoPanel : public host::Component
{
public:
    void OnSetAttackingUnitID(int unitId);

    void OnStart() override;
    void OnFrame() override;

private:
    struct View : UIView
    {
        Ref<host::Image> iconGround = Child("Icon/Img_IconBg");
        Ref<host::Image> icon = Child("Img_IconBg/Mask/Img_Icon");
        Ref<host::Image> life = Child("Img_HpPercentage");
        Ref<host::Image> mana = Child("Img_MpPercentage");
        Ref<host::Text> lifeText = Child("Txt_HpValue");
        Ref<host::Text> attack = Child("Attack/Txt_Attack");
        Ref<host::Text> defend = Child("Defend/Txt_Defend");
        Ref<host::Text> speed = Child("Speed/Txt_Speed");
        Ref<host::Text> magicDefend = Child("MagicDefend/Txt_MagicDefend");
    };

    void ShowIcon(const GeUnit& unit) const;
    void ShowValues(GeUnit& unit);
    void ShowNumber(host::Text& text, float value) { text.SetText(m_text.Clear().Append(value).ToString()); }
    void Close();

    View m_view;
    Subscriptions m_events;
    ZString m_text{16};
    int m_oldTargetUnitID = 0, m_newTargetUnitID = 0;
};

} // namespace zolt
