#include "match/components/UnitProperties.h"

#include "actors/table/FeActorManager.h"
#include "base/text/Ids.h"
#include "base/text/Texts.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

// From the lowest bit up
constexpr std::string_view kFlagNames =
    "BUF_DEAD BUF_REMOVE BUF_MORPHUNIT BUF_ISGHOST BUF_ISDIVIDMAN BUF_ISSUMMONTEMP BUF_ISSUMMONPER "
    "BUF_ISBLOCKED BUF_ISPERSIST BUF_NOOBSTACLE BUF_IGNOREUNITOBS BUF_IGNOREFIXEDOBS BUF_MOVING "
    "BUF_OBSTACLESET BUF_RELIVE BUF_HASOBSTACLE BUF_HIDE BUF_HASINVISIBLE BUF_IGNOREPHYSICRESIST "
    "BUF_NEEDUPDATESKILL BUF_ISPERSISTSKILL BUF_HAS_BIRTHACTION BUF_IGNOREDOODADOBS BUF_IGNORETERRAINOBS "
    "BUF_HASHALOSKILL BUF_ISINVINCIBLE BUF_DIZZY 134217728 BUF_CANNOTMOVE BUF_ATTACKLINE BUF_PET "
    "BUF_NODEATHACTION";
constexpr std::string_view kCarryFlagNames =
    "BUCF_ISFORBIDITEM BUCF_ISFORBIDSKILL BUCF_CANNOTMOVE BUCF_CANNOTATTACK BUCF_DIZZY BUCF_ISTETANIC "
    "BUCF_ISINVINCIBLE BUCF_ISINVISIBLE BUCF_ISMAGICIMMUNITY BUCF_ISPHYSICIMMUNITY BUCF_NOTFINDTARGET "
    "BUCF_ISJUMPING BUCF_ISAIRCAST BUCF_ISMOVING BUCF_LOCK_DIRECT BUCF_CANNOTCONTROL BUCF_CANNOT_TURN "
    "BUCF_ZHONGDU BUCF_NO_REVERTHPMP BUCF_FORCE_POS BUCF_IGNORE_PHYSICIMMUNITY BUCF_NOHALO BUCF_HASICED "
    "BUCF_MISSILENOTARGET BUCF_ONLY_RECVMOVECMD BUCF_CANNOTCONTROL_SELF BUCF_ISFORBIDSKILL_SELF "
    "BUCF_CANNOTMOVE_SELF BUCF_ACTION_DELAY BUCF_BREAKPERSIST BUCF_ONLYCANUSEITEM BUCF_MOVE_CANT_TURN";

std::string NamesOfBits(uint32_t bits, std::string_view names)
{
    std::string text;
    for (const std::string_view name : Split(names, ' ')) {
        if (bits & 1) text.append(name).push_back('|');
        bits >>= 1;
    }
    return text;
}

} // namespace

void UIUnitProperty::Describe(host::ComponentType& type)
{
    type.Add<&UIUnitProperty::UnitActorID>("UnitActorID")
        .Add<&UIUnitProperty::UnitLogicID>("UnitLogicID")
        .Add<&UIUnitProperty::szUnitTypeID>("szUnitTypeID")
        .AddMethod<&UIUnitProperty::OnSetLogicID>("OnSetLogicID")
        .AddMethod<&UIUnitProperty::ReSetUnit>("ReSetUnit")
        .AddMethod<&UIUnitProperty::QueryUnitAttr>("QueryUnitAttr");
}

void UIUnitProperty::SetUnitLogicID(int id)
{
    m_Unit = FindUnit(UnitLogicID = id);
    if (m_Unit) szUnitTypeID = ID2String(UnitTypeID = m_Unit->GetTypeID());
}

void UIUnitProperty::ReSetUnit()
{
    for (const GeUnit* unit : GeUnitMgr::Instance().AllUnits())
        if (FeActorManager::GetActor(unit->Body.GetActor()) == &Owner()) return SetUnitLogicID(unit->GetID());
}

void UIUnitProperty::QueryUnitAttr()
{
    constexpr int16_t kQueryAttributes = 7;
    CallLuaFunctions::SendPlayerOperateUI(UnitLogicID, kQueryAttributes, 0);
}

void UIHeroProperty::Describe(host::ComponentType& type)
{
    type.Add<&UIHeroProperty::Seat>("Seat")
        .Add<&UIHeroProperty::UnitActorID>("UnitActorID")
        .Add<&UIHeroProperty::UnitLogicID>("UnitLogicID")
        .Add<&UIHeroProperty::unitFlag>("unitFlag")
        .Add<&UIHeroProperty::unitCarryFlag>("unitCarryFlag")
        .AddMethod<&UIHeroProperty::SwitchShowFlag>("SwitchShowFlag")
        .AddMethod<&UIHeroProperty::FindPro>("FindPro");
}

void UIHeroProperty::SetUnitLogicID(int id) { m_Unit = FindUnit(UnitLogicID = id); }

void UIHeroProperty::FindPro()
{
    if (!m_bShowFlag || !m_Unit) return;
    unitFlag = NamesOfBits(m_Unit->Data.iFlag, kFlagNames);
    unitCarryFlag = NamesOfBits(m_Unit->GetCarryFlag(), kCarryFlagNames);
}

} // namespace zolt
