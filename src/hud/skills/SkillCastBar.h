#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"
#include "ui/widgets/Sliders.h"
#include "ui/windows/UIView.h"

namespace zolt {

struct BeShareUIWindowData;

/// How far the player's cast has come: see UI/UIRace/SkillCastBar. For a cast across the map it has a button
/// that takes the camera there and back. Times are milliseconds of the match.
class SkillCastBar : public host::UiComponent
{
public:
    bool IsShow = false;

    /// A reverse cast empties the bar. `time` is its end. It is not shown yet.
    void begin(int iSkillID, int iUnitID, bool bIsReverse, float time, float beginTime);
    void Show();
    void Hide();
    /// While it is shown.
    void OnUpdate(float dt);
    // The skill and its origin; -1 while it is hidden
    int GetSkillTypeID() const { return m_skillTypeID; }
    int GetSkillOldID() const { return m_skillOldID; }
    /// On the screen.
    void SetPosition(Vector3 position) { Owner().SetPosition({position.x, position.y, 0}); }

    void UpdateMapCastWindowData(const BeShareUIWindowData& kData);
    void OnClickViewChange(host::Node&);

private:
    struct View : UIView
    {
        Ref<UISilder> slider = Own();
        Ref<host::Text> time = Child("Time");
        Ref<host::Node> viewChange = Child("ViewChange");
    };

    /// Bound at the first use, which may come while the window around it is still inactive.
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
