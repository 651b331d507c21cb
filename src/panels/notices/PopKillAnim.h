#pragma once

#include "base/flow/GameTimer.h"
#include "host/motion/Animation.h"
#include "host/ui/Image.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct BeShareKillHeroData;
struct KillBanner;

/// The notice of a kill: the portraits of killer, victim and helpers round a banner, with an animation.
class PopKillAnim : public host::Component
{
public:
    /// The action is called at the end of the animation. It isn't called for a kill that can't be shown.
    void KillHeroNotice(const BeShareKillHeroData& data, Handler<> action);
    void Stop();
    void SetEffectSort(int sortLayer) { m_view.effect->SetSort(sortLayer); }
    bool Complete() const { return m_isComplete; }

    GameTimer minimumTime{1.5f}; // the minimum time on the screen

    void OnCreate() override;
    void OnFrame() override;

private:
    struct AssistView : UIView
    {
        Ref<host::Image> icon = Child("SelfMask/SelfIcon");
        Ref<host::Image> frame = Child("SelfIconFrameBG");
    };
    struct View : UIView
    {
        Ref<host::Animation> animation = Child("ani");
        Ref<host::Image> killIcon = Child("ani/SelfIconBg/SelfMask/SelfIcon");
        Ref<host::Image> killFrame = Child("ani/SelfIconBg/SelfIconFrameBG");
        Ref<host::Image> deadIcon = Child("ani/EnemyIconBg/EnemyMask/EnemyIcon");
        Ref<host::Image> deadFrame = Child("ani/EnemyIconBg/EnemyIconFrameBG");
        Ref<host::Image> text = Child("ani/KillText");
        Ref<host::Image> ribbon = Child("ani/Bg");
        Ref<UIEffectSort> effect = Child("ani/KillEffect");
        Ref<host::RectTransform> assistRow = Child("ani/Assist");
        Ref<host::RectTransform> assistGround = Child("ani/Assist/Image");
        Ref<host::Node> assistModel = Child("ani/Assist/Content/SelfIconBg").Hidden();
    };

    void ShowAssistIcon(const std::vector<int32_t>& heroTypes, const std::shared_ptr<host::Sprite>& frame);
    void Play(const KillBanner& banner, bool isOwnKill);

    View m_view;
    std::array<AssistView, 4> m_assists;
    bool m_isComplete = true;
    Handler<> m_completeAction;
};

} // namespace zolt
