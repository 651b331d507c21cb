#pragma once

#include "controls/ControlsServices.h"
#include "controls/operates/RaceOperateMgr.h"
#include "match/motion/Ground.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TargetSelectionTable.h"
#include "tests/match/ShownScene.h"

namespace zolt {

/// "attack 1", "unit 2", or a point from the middle of the map in whole decimetres: "at 30 -4".
struct SentCommands : Singleton<SentCommands>
{
    std::string text;
};

/// The player's hero in the middle of the map, facing east, with its operates. Holds its skill in one slot.
class ControlledScene : public ShownScene
{
public:
    static constexpr int kSlot = 1;

    ControlledScene()
    {
        SkillEquipTableMgr::Get().ReLoad();
        Add(kSelf, "U101", 1);
        IndicatorMgr::Instance().Init();
        Run(5 * kFrame);
        Operates().RegisterOperates(true, false);
        ControlsServices::Instance().addOperateTip = [this](auto tip, float) { tips.push_back(tip); };
    }

    static RaceOperateMgr& Operates() { return RaceOperateMgr::Instance(); }
    static TargetSelectionTable& Rule(const char* id)
    {
        return Edit(TargetSelectionTableMgr::Get().GetTable(String2ID(id)));
    }

    /// Learned, and with the rule T001.
    void Hold(const char* id, int reach, int scope)
    {
        skill = &Edit(GetSkillTable(String2ID(id)));
        skill->uiTargetSelectionID = 0;
        SePureUnitSkillInfo& slot = RaceData().GetSkillInfo(kSlot, -1);
        slot.m_iSkillId = static_cast<int>(skill->uiTypeID);
        slot.m_iSkillLevel = 1;
        slot.m_iSpellDistance = reach;
        slot.m_iEffectScope = scope;
    }

    // As a button does it
    RaceOperate& Press()
    {
        m_operate = Operates().GetOperate(static_cast<int>(skill->uiOperateType));
        Operates().SetCurrentOperate(kSlot, m_operate);
        m_operate->OnTouchBegin(kSlot, AttackFromType::Skill);
        Operates().Update(kFrame);
        return *m_operate;
    }
    void Drag(float degrees, float ratio = 1)
    {
        m_operate->SetStickControl(true);
        m_operate->SetPositionRatio(ratio);
        m_operate->SetTargetDirection(degrees / kDegreesPerRadian);
        Operates().Update(kFrame);
    }
    /// Gives what has been sent.
    std::string Release()
    {
        m_operate->OnTouchEnd();
        m_operate->SetStickControl(false);
        return Sent();
    }
    std::string Tap() { return Press(), Release(); }

    static std::string Sent() { return std::exchange(SentCommands::Instance().text, {}); }

    SkillTable* skill = nullptr;
    std::vector<OperateTipConditionType> tips;

private:
    RaceOperate* m_operate = nullptr;
};

} // namespace zolt
