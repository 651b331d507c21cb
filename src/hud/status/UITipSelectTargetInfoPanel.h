#pragma once

#include "base/text/ZString.h"
#include "core/events/Subscriptions.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// The attributes of a chosen unit, while that lives, is seen, and stays near the player's.
class UITipSelectTargetInfoPanel : public host::Component
{
public:
    void OnSetAttackingUnitID(int iUnitID);

    void OnStart() override;
    void OnFrame() override;

private:
    struct View : UIView
    {
        Ref<host::Image> m_ImgIconBg = Child("Icon/Img_IconBg");
        Ref<host::Image> m_ImgIcon = Child("Img_IconBg/Mask/Img_Icon");
        Ref<host::Image> m_ImgHpPercentage = Child("Img_HpPercentage");
        Ref<host::Image> m_ImgMpPercentage = Child("Img_MpPercentage");
        Ref<host::Text> m_TxtHpValue = Child("Txt_HpValue");
        Ref<host::Text> m_TxtAttack = Child("Attack/Txt_Attack");
        Ref<host::Text> m_TxtDefend = Child("Defend/Txt_Defend");
        Ref<host::Text> m_TxtSpeed = Child("Speed/Txt_Speed");
        Ref<host::Text> m_TxtMagicDefend = Child("MagicDefend/Txt_MagicDefend");
    };

    void ShowIcon(const GeUnit& unit) const;
    void ShowValues(GeUnit& unit);
    void ShowNumber(host::Text& text, float value) { text.SetText(m_text.Clear().Append(value).ToString()); }
    void Close();

    View m_view;
    Subscriptions m_events;
    ZString m_text{16};
    int iOldTargetUnitID = 0, iNewTargetUnitID = 0;
};

} // namespace zolt
