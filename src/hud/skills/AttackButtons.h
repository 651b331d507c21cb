#pragma once

#include "host/motion/ParticleSystem.h"
#include "hud/buttons/UIAttackButton.h"

#include <ClientDLL.h>

#include <array>
#include <vector>

namespace zolt {

/// The four buttons of the attack area: shows those that the map needs, passes their touches to the attack
/// operate, and emphasizes the last one that was pressed.
class AttackButtons : public Living
{
public:
    static constexpr int kAttackBtnEffectPoolCount = 5;

    Ref<UIAttackButton> Main;
    Ref<UIAttackBaseButton> BuBing, FanBu; // finish off an enemy soldier, or one's own
    Ref<UIAttackBaseButton> AutoSwitch;
    std::array<Ref<UIAttackBaseButton>, 4> AttackButtonList;
    std::vector<Ref<host::ParticleSystem>> AttackBtnEffectPool;
    bool IsActive = false; // one of them is emphasized

    void Init(host::Node& panel, UIJoyStick& stick);
    void InitUiStyle();
    void UpdateSort(int sort);
    void OnUpdate(float deltaTime);

    void OnClickAttackBtn(UIAttackBaseButton& pressed);
    void PlayAttackEffect(host::Node* parent, float scale);

private:
    void Connect(UIAttackBaseButton& button, std::function<AttackOperateType()> type, float effectScale);
    void ConnectSwitch();
    void ShowAutoAttack();
    void FillEffectPool(host::Node& panel);

    float m_elapsed = 0; // milliseconds since the press
};

} // namespace zolt
