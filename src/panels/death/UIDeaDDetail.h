#pragma once

#include "feed/records/GlobalRecord.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "hud/skills/UISkillDamage.h"
#include "ui/windows/UIView.h"

namespace zolt {

/// The page about the local hero's last death: up to three killers with their strongest hits, and the items
/// of the selected killer with advice against that hero.
class UIDeaDDetail : public host::Component
{
public:
    /// Showing the page also updates it.
    void Show(bool show);
    /// Does nothing for a slot without a killer.
    void OnSelect(size_t idx);

    void OnCreate() override;

private:
    static constexpr size_t kKillers = 3;

    struct KillerView : UIView
    {
        Ref<host::RectTransform> head = Child("IconBg");
        Ref<host::Image> icon = Child("IconBg/Icon");
        Ref<host::Text> name = Child("IconBg/Name");
        std::array<Ref<UISkillDamage>, 3> blows = OptionalChildren("KillInfo/KillInfoItem{0}");
    };
    struct View : UIView
    {
        std::array<KillerView, kKillers> killers = Children("Kill_{0}");
        Ref<host::RectTransform> selection = Child("Kill_0/SelectImage");
        Ref<host::Text> advice = Child("Info/SkillInfo");
        std::array<Ref<host::Image>, 6> items = Children("Info/EquipPanel/{0}/EquipIcon");
    };

    Routine ShowDeathInfo();
    void ShowKiller(const KillerView& view, int type) const;
    void ShowAdviceAndItems(const SeFinalDeathRecordData& killer) const;

    View m_view;
    std::array<SeFinalDeathRecordData, kKillers> m_killers; // a copy, since the hero may die again meanwhile
};

} // namespace zolt
