#pragma once

#include "core/nodes/SingletonMono.h"
#include "hud/pops/HUDPopTween.h"

namespace zolt {

class GeUnit;

/// The numbers and words that rise over the units. Each style has a template and a pool of copies.
class PopMessageManager : public SingletonMono<PopMessageManager>
{
public:
    static constexpr std::string_view HUDHpMessage_Attack = "Attack", HUDHpMessage_AddHp = "AddHp",
                                      HUDHpMessage_Mofa = "Mofa", HUDHpMessage_Absolute = "Absolute",
                                      HUDHpMessage_Money = "Money", HUDHpMessage_Ordinary = "Ordinary",
                                      HUDHpMessage_Exp = "Exp", HUDHpMessage_FlyUp = "FlyUp",
                                      HUDHpMessage_FlyUp2 = "FlyUp2", HUDHpMessage_Static = "Static",
                                      HUDCustomMessage_Text = "Custom";

    /// Called once at start-up.
    static void RegisterPools();
    /// The style for a BeShareDamageType and an attack type; empty for those that show nothing.
    static std::string_view StyleOf(int type, int subType);
    /// The markup with a sprite for the icon, if there is one, and a sprite for each digit.
    static std::string GetTextMeshCritNum(std::string_view critNum, std::string_view critIcon);
    static bool IsOutScreen(Vector3 pos);

    /// Shows the number of a damage record, if the player may see it.
    void AddPop(GeUnit& attacker, GeUnit& defence, int type, int subType, std::string_view value,
                int shareExp);
    void ShowMessage(std::string_view messageType, Vector3 pos, std::string_view message);
    /// The time is in milliseconds.
    void ShowCustomMessage(std::string_view messageType, std::string_view message, float time, Vector3 pos,
                           BeFontEffectSize size, int followTarget);

    void OnCreate() override;
    void OnLateFrame() override;

private:
    template<class Pop>
    static void RegisterPool(std::string_view style);
    template<class Pop>
    Pop* GetHudPopTweenCache(std::string_view messageType);

    std::vector<Ref<HUDPopTween>> m_pops; // including those that aren't playing
};

} // namespace zolt
