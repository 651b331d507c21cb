#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "ui/widgets/Sliders.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct BeShareUIWindowData;

/// The progress of the player's cast: see UI/UIRace/SkillCastBar. For a cast across the map it has a button
/// that moves the camera there and back. Times are milliseconds of the match.
class SkillCastBar : public host::UiComponent
{
public:
    bool IsShow = false;

    /// Sets the values without showing the bar. A reverse cast empties the bar. `time` is the end of the
    /// cast.
    void begin(int skillId, int unitId, bool isReverse, float time, float beginTime);
    void Show();
    void Hide();
    /// Called while the bar is shown.
    void OnUpdate(float dt);
    // The skill and its original skill; -1 while the bar is hidden
    int GetSkillTypeID() const { return m_skillTypeID; }
    int GetSkillOldID() const { return m_skillOldID; }
    /// The position is on the screen.
    void SetPosition(Vector3 position) { Owner().SetPosition({position.x, position.y, 0}); }

    void UpdateMapCastWindowData(const BeShareUIWindowData& data);
    void OnClickViewChange(host::Node&);

private:
    struct View : UIView
    {
        Ref<UISilder> slider = Own();
        Ref<host::Text> time = Child("Time");
        Ref<host::Node> viewChange = Child("ViewChange");
    };

    /// The view is bound at its first use, which may come while the window around it is still inactive.
    const View& Parts();
    void EndMapCast();

    View m_view;
    ZString m_text;
    int m_skillTypeID = -1, m_skillOldID = -1;
    bool m_isReverse = false;
    float m_beginTime = 0, m_endTime = 0;
    Vector2 m_nextView; // logic centimetres
};

} // namespace zolt
