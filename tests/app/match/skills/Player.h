#pragma once

#include "base/text/Format.h"
#include "base/text/Ids.h"
#include "controls/ControlsServices.h"
#include "devtools/tour/Sight.h"
#include "hud/skills/UISkillPanel.h"
#include "tests/support/RunningMatch.h"
#include "ui/windows/UIManager.h"

namespace zolt {

using host::Input;

constexpr int kLeftThumb = 0, kRightThumb = 1;

using sight::MiddleOf;
inline Vector2 MiddleOf(const host::Component& component) { return MiddleOf(component.Owner()); }

/// A match that is played by touches alone. In "Practice" the enemy of seat 2 stands just east of the hero.
class Player : public RunningMatch
{
public:
    explicit Player(const char* hero, const char* setup = "Practice")
    {
        if (!Begin({.match = setup, .hero = hero})) throw std::runtime_error("no match: " + Errors());
        ControlsServices::Instance().addOperateTip = [this](OperateTipConditionType why, float) {
            refusals.push_back(why);
        };
        RunFrames(20);
    }

    static UISkillPanel& Panel() { return need(RaceUI<UISkillPanel>(), "skill panel"); }
    static UISkillButton& Skill(int slot)
    {
        return need(Panel().SubPanel().GetSkillButtonAt(slot), "skill button");
    }
    static UIItemButton& Item(int slot) { return need(Panel().SubPanel().ItemButtonAt(slot), "item button"); }
    static Vector2 Place(const char* child) { return MiddleOf(need(Panel().FindChild(child), child)); }
    static Vector2 SlotPlace(size_t slot)
    {
        return MiddleOf(*Panel().SubPanel().Slots().ItemSlotArray[slot]);
    }
    static int Level(int slot) { return Race().GetSkillLevelAt(slot, -1); }

    void Press(Vector2 place, int frames = 2)
    {
        Input::PressPointer(kRightThumb, m_thumb = place);
        RunFrames(frames);
    }
    void DragTo(Vector2 place)
    {
        for (const Vector2 step : {(m_thumb + place) / 2, place}) {
            Input::MovePointer(kRightThumb, m_thumb = step);
            RunFrames(2);
        }
    }
    void Lift()
    {
        Input::ReleasePointer(kRightThumb, m_thumb);
        RunFrames(8);
    }
    void Tap(Vector2 place) { Press(place), Lift(); }
    void Drag(Vector2 from, Vector2 to) { Press(from), DragTo(to), Lift(); }

    void Learn(std::initializer_list<int> slots)
    {
        Tap(Place("AddSkillPointButton"));
        for (const int slot : slots)
            Tap(MiddleOf(Skill(slot)));
        if (Panel().View()->UiAddSkillPointButton->Toggle) Tap(Place("AddSkillPointButton"));
    }
    void Buy(const char* item)
    {
        RunScript(Format("Match.Send(SeRaceCmdType.SRC_UNIT_DIRECTBUY_ITEM, 'I4', {0})", String2ID(item)));
        RunFrames(10);
    }
    template<class Deed>
    bool HurtsEnemy(Deed deed)
    {
        const float before = Hero(2).GetCurHp();
        deed();
        return RunUntil([before] { return Hero(2).GetCurHp() < before - 10; }, 45);
    }

    std::vector<OperateTipConditionType> refusals;

private:
    Vector2 m_thumb;
};

} // namespace zolt
