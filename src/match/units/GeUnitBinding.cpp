// What scripts see of a unit: one flat class, whichever part answers.
#include "host/art/Sprite.h"
#include "host/scene/Node.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/UnitsBinding.h"
#include "match/units/UnitTargets.h"
#include "script/binding/PartBinding.h"
#include "tables/lookup/TableIndexes.h"
#include "tables/rows/HeroSkinConfigTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/TargetSelectionTable.h"

namespace zolt {

namespace {

using Record = BeShareUnitData;

// Only scripts use these.
constexpr uint32_t ALPHA_ZERO = COLOR_RGB_DEFAULT;
constexpr float RIMPOWER_DEFAULT = 3;

enum BePointerValType : int32_t
{
    BPVT_INT = 1,
    BPVT_FLOAT = 2
};

/// A value of a unit's user data.
struct BePointerType
{
    int iValue = 0;
    float fValue = 0;
    BePointerValType eValType = BPVT_INT;
};

UnitModels& ModelsOf(GeUnit& unit) { return unit.Body.Models; }

/// Scripts are told that it has worked.
template<auto Method, class... Parameters>
bool Succeeding(GeUnit& unit, Parameters... parameters)
{
    (unit.Mover.*Method)(parameters...);
    return true;
}

template<class T>
T Empty()
{
    return {};
}

template<auto Field>
void Store(GeUnit& unit, std::remove_cvref_t<decltype(unit.Data.*Field)> value)
{
    unit.Data.*Field = value;
}

void SetFightTime(GeUnit& unit, int time) { unit.m_dwFightTime = time; }

bool IsDeathOk(const GeUnit& unit) { return unit.IsDeathOk(); }

bool IsTargetOfProperties(const GeUnit& self, const GeUnit* candidate, uint32_t statics, uint32_t dynamics)
{
    return IsTargetUnit(self, candidate, {statics, dynamics});
}

bool IsColorEffectTarget(const GeUnit& unit, uint32_t model, ColorEffectInfo& info)
{
    const ColorEffectInfo* found = GetColorEffect(model);
    info = found ? *found : ColorEffectInfo{.fBrightness = 0};
    return ColorEffectOn(unit, model);
}

/// A view doesn't live outside the registry.
void Dispose(GeUnit& unit) { GeUnitMgr::Instance().DeleteUnit(unit); }

void Link(GeUnit& unit, float x, float y, GeUnitMgr* grid) { need(grid, "grid").Link(x, y, unit); }

void AddTempChageFlag(const GeUnit&, int, uint32_t& changeFlag, uint32_t used) { changeFlag &= ~used; }

OrderedMap<GeUserDataKey, BePointerType> GetUserData(const GeUnit& unit)
{
    OrderedMap<GeUserDataKey, BePointerType> values;
    for (const auto& [key, value] : unit.UserData.GetUserData()) {
        if (const int* whole = std::get_if<int>(&value))
            values[key] = {.iValue = *whole, .eValType = BPVT_INT};
        else
            values[key] = {.fValue = std::get<float>(value), .eValType = BPVT_FLOAT};
    }
    return values;
}

std::optional<std::vector<int>> ParseBuffData(int sourceId, int type)
{
    const RowArray<int32_t>* style = UnitBuffs::ParseBuffData(sourceId, type);
    if (!style) return std::nullopt;
    return std::vector<int>(style->begin(), style->end());
}

void DelAllAttachEffect(GeUnit& unit)
{
    unit.Buffs.Clear();
    unit.Attachments.Clear();
}

void GetChainAttach(const GeUnit& unit, std::string_view node, float& x, float& y, float& z)
{
    const Vector3 place = unit.Body.GetChainAttach(node);
    x = place.x, y = place.y, z = place.z;
}

void UpdateTowerLine(GeUnit& unit) { unit.Marks.UpdateTowerLine(UnitUpdateContext::Init()); }

/// Scripts call these, and nothing comes of it.
bool Never() { return false; }
bool IsAlphaRising(const GeUnit&) { return false; }
void Nothing() {}

void BindRecords(LuaMachine& lua)
{
    using Buff = GeUnitBuffer;
    Class<Buff>(lua, "GeUnitBuffer")
        .Constructors<Buff()>()
        .Members<&Buff::iBufferID, &Buff::iTypeID, &Buff::iActor, &Buff::iRemoveTime, &Buff::iBeginTime,
                 &Buff::iSkinID, &Buff::bDeathNoRemove, &Buff::iCount, &Buff::bValid, &Buff::iSrcUnitLogicID,
                 &Buff::iLanguageID, &Buff::iEffectFile, &Buff::fEffectScale>()
        .Property<&Empty<Buff>>();

    using Attach = GeAttachParam;
    Class<Attach>(lua, "GeAttachParam")
        .Constructors<Attach()>()
        .Members<&Attach::uiModleFile, &Attach::iRemoveTime, &Attach::bXuanZhuan, &Attach::iBufID,
                 &Attach::bRandFace, &Attach::fScale, &Attach::bAdd, &Attach::bAttachUnit,
                 &Attach::iBeginTime, &Attach::iBufTypeID, &Attach::iSrcUnitLogicID, &Attach::bDelImediate>()
        .Property<&Empty<Attach>>();

    Class<BePointerType>(lua, "BePointerType")
        .Members<&BePointerType::iValue, &BePointerType::fValue, &BePointerType::eValType>();
}

void AddConstants(Class<GeUnit, MatchUnit>& unit)
{
    unit.Members<&COLOR_DEFAULT, &COLOR_RGB_DEFAULT, &BRIGHTNESS_DEFAULT, &RIMPOWER_DEFAULT, &ALPHA_INVISIBLE,
                 &ALPHA_DEFAULT, &ALPHA_ZERO, &UNIT_SELECTED_ATTACKTARGET, &UNIT_SELECTED_SKILLTARGET,
                 &UNIT_SELECTED_FORCETARGET, &UNIT_SELECTED_ALL>();
}

void AddState(Class<GeUnit, MatchUnit>& unit)
{
    using U = GeUnit;
    unit.Members<
            &U::GetID, &U::GetTypeID, &U::GetCamp, &U::GetPlayer, &U::IsPlayer, &U::HasFlag,
            &U::HasClientFlag, &U::HasUnitCarryFlag, &U::HasUnitGuankaFlag, &U::HasOtherFlag, &U::HasPureFlag,
            &U::HasUnitInvisibleFlag, &U::HasProperty, &U::SetPureFlag, &U::ClrPureFlag, &U::GetCarryFlag,
            &U::IsDead, &U::IsGhost, &U::IsDividMan, &U::IsHide, &U::IsClientHide, &U::IsMoving,
            &U::IsInMorphState, &U::GetUnitCanMove, &U::GetClass, &U::IsHero, &U::IsBuilding, &U::IsMonster,
            &U::IsBoss, &U::IsShop, &U::HasBossProperty, &U::IsCampBarrack, &U::GetUnitTableData, &U::GetName,
            &U::GetOrgAttackCD, &U::GetOrgArmor, &U::GetAlertRange, &U::GetHeroPrimary, &U::GetWeaponType,
            &U::GetDefenseType, &U::GetUnitHPBarHeight, &U::GetUnitBubbleHeight, &U::GetCollision,
            &U::GetUnitBeforeMorphUnitTypeId, &U::TryGetUnitOrgTypeIdTable, &U::GetUnitNameBeforeMorph,
            &U::TryGetUnitHeadIconName, &U::GetUnitBossIconOrName, &U::GetX, &U::GetY, &U::GetZ, &U::GetFace,
            &U::GetTargetFace, &U::GetMoveSpeed, &U::GetLaunchX, &U::GetLaunchY, &U::GetLevel, &U::GetExp,
            &U::GetCurHp, &U::GetCurMp, &U::GetMaxHp, &U::GetMaxMp, &U::GetHPPercent, &U::GetMPPercent,
            &U::GetRegenHp, &U::GetRegenMp, &U::GetShield, &U::GetMagicShield, &U::GetMinDamage,
            &U::GetMaxDamage, &U::GetAddDamage, &U::GetSkillDamagePer, &U::GetMagicArmor, &U::GetAntiPhysic,
            &U::GetEnemyAntiMagic, &U::GetDecCDTime, &U::GetAttackCD, &U::GetAttackRange,
            &U::GetAttackSearchRange, &U::GetAttackMoveSearchRange, &U::GetThirdAttackSearchRange,
            &U::GetActionType, &U::GetShopItemDataList, &U::SetCurHp, &U::SetCurMp, &U::SetMaxHp,
            &U::SetLevel, &U::SetCamp, &U::OnInitAttribute, &U::GetAllLiveTime, &U::GetUnitCreateTime,
            &U::GetFightTime, &U::GetFightLeaveTime, &U::IsDeath, &U::GetDeathBeginTime, &U::GetDeathEndTime,
            &U::GetUnitReliveTime, &U::SetDeathBeginTime, &U::SetDeathEndTime, &U::SendDeathEndTimeEvent,
            &U::ShowHp, &U::IsCreateLiveBar, &U::GetFirstShowHpBar, &U::SetFirstShowHpBar, &U::DeathDownEndZ,
            &U::iVisitMark, &SetFightTime>()
        .Property<&U::GetUnitTableData>("kUnitTable")
        .Member<&Store<&Record::fMaxMp>>("SetMaxMp")
        .Member<&Store<&Record::fMoveSpeed>>("SetMoveSpeed")
        .Member<&Store<&Record::iOtherFlag>>("SetOtherFlag")
        .Member<&Store<&Record::iPlayer>>("SetPlayer")
        .Member<&Store<&Record::fRegenHP>>("SetRegenHp")
        .Member<&Store<&Record::fRegenMp>>("SetRegenMp")
        .Member<&Store<&Record::iGuankaFlag>>("SetUnitGuankaFlag")
        .Member<&Store<&Record::iUnitInvisibleFlag>>("SetUnitInvisibleFlag");
}

void AddParts(Class<GeUnit, MatchUnit>& unit)
{
    using U = GeUnit;
    AddPartMethods<&U::Body, &UnitBody::CreateActor, &UnitBody::DelActor, &UnitBody::GetActor,
                   &UnitBody::GetOrgActor, &UnitBody::GetAttachPosition, &UnitBody::GetAttachTransform,
                   &UnitBody::OnUnitLoadListener>(unit);
    AddPartMethods<&ModelsOf, &UnitModels::GetDefaultEquip, &UnitModels::GetEquip,
                   &UnitModels::ParseRaceShowInfo, &UnitModels::GetSkinId, &UnitModels::GetHeroSkinConfig,
                   &UnitModels::GetMissleModel, &UnitModels::GetBeDamageEffectID>(unit);
    AddPartMethods<&U::Mover, &UnitMover::SetWalkTarget, &UnitMover::PreExeTurn>(unit);
    AddPartMethods<&U::Action, &UnitAction::SetUnitAction, &UnitAction::GetCurAction,
                   &UnitAction::GetActionTime, &UnitAction::GetDeathTime, &UnitAction::PlayKnifeLight>(unit);
    AddPartMethods<&U::Tint, &UnitTint::SetColor, &UnitTint::SetUnitColor, &UnitTint::SetUnitColorBetween,
                   &UnitTint::UpdateColor, &UnitTint::UpdateColorTransform>(unit);
    AddPartMethods<&U::Attachments, &UnitAttachments::AddAttachEffectConst,
                   &UnitAttachments::UpdateUnitAttach>(unit);
    AddPartMethods<&U::Buffs, &UnitBuffs::AddShowBuffer, &UnitBuffs::AddShowBuffUI, &UnitBuffs::DelShowBuffer,
                   &UnitBuffs::GetUnitBuffer, &UnitBuffs::GetUnitBuffById, &UnitBuffs::GetUnitBufferByTypeID,
                   &UnitBuffs::GetUnitBuffByLanguageID, &UnitBuffs::HasBuffer>(unit);
    AddPartMethods<&U::Marks, &UnitMarks::ShowTowerCircle, &UnitMarks::HideTowerCircle,
                   &UnitMarks::ShowTowerLine, &UnitMarks::HideTowerLine, &UnitMarks::ShowLockLine,
                   &UnitMarks::HideLockLine>(unit);
    AddPartMethods<&U::Sight, &UnitSight::IsVisibleToCamp, &UnitSight::GetUnitVisionRadius>(unit);
    AddPartMethods<&U::Voice, &UnitVoice::GetAttackSound, &UnitVoice::GetAttackVoice,
                   &UnitVoice::GetAttackVoicePer, &UnitVoice::GetAttackedSound, &UnitVoice::GetDeathSound,
                   &UnitVoice::GetStandSound, &UnitVoice::PlayAttackSound, &UnitVoice::PlayAttackedSound,
                   &UnitVoice::PlayDeathSound, &UnitVoice::PlayStandSound, &UnitVoice::PlayAttackVoice,
                   &UnitVoice::IsValid2PlaySound, &UnitVoice::IsUnitCanPlayWordsSound,
                   &UnitVoice::GetLastStandSoundTime, &UnitVoice::SetLastStandSoundTime>(unit);
    AddPartMethods<&U::UserData, &UnitUserData::SetUD_Int, &UnitUserData::SetUD_Float,
                   &UnitUserData::GetUD_Int, &UnitUserData::GetUD_Float, &UnitUserData::PopUD_Int,
                   &UnitUserData::PopUD_Float, &UnitUserData::ClearUserData, &UnitUserData::HasUserData>(
        unit);

    unit.Property<&ThroughPart<U, &U::Buffs, &UnitBuffs::GetUnitBuffer>::Call>("UnitBuffer")
        .Members<&DelAllAttachEffect, &GetChainAttach, &UpdateTowerLine, &GetUserData>()
        .Method<&ParseBuffData>()
        .Member<&Succeeding<&UnitMover::SetUnitPos, float, float, float, bool>>("SetUnitPos")
        .Member<&Succeeding<&UnitMover::SetUnitFace, float>>("SetUnitFace")
        .Member<&Succeeding<&UnitMover::SetTargetFace, float>>("SetTargetFace");
}

} // namespace

void BindGeUnit(LuaMachine& lua)
{
    BindRecords(lua);
    Class<MatchUnit>(lua, "MatchUnit");
    Class<MatchUnit>(lua, "GeUnit"); // for scripts the same class
    Class<GeUnit, MatchUnit> unit(lua, "GeUnit");
    AddConstants(unit);
    AddState(unit);
    AddParts(unit);

    using U = GeUnit;
    unit.Members<&U::AddNewActor, &U::OnRelinkBegin, &U::MorphOP, &U::GetClientShowDeltaTime,
                 &U::SetClientShowDeltaTime, &U::GetLogicUpdateDeltaTime, &U::SetLogicUpdateDeltaTime,
                 &U::GetNeedForceUpdateShow, &U::SetNeedForceUpdateShow, &U::SetFlag, &U::SetClientFlag,
                 &U::SetUnitCarryFlag, &U::SetVisible, &U::GetDisplayX, &U::GetDisplayY,
                 &U::GetDisplayPosition, &U::IsShow, &U::IsShowHpBar, &U::IsOutScreen, &IsDeathOk,
                 &U::IsDeathOkWithGameTime, &U::AIGetType, &U::TryGetUnitTableIconSprite, &U::SimulateMove,
                 &U::TouchSelected, &U::TouchUnSelected>()
        .Members<&CanBeAttack, &IsAutoTargetUnit, &IsLowTargetedPriority, &IsEffectTarget, &Dispose, &Link,
                 &U::Unlink>()
        .MemberWith<&IsColorEffectTarget, const U&, uint32_t, Out<ColorEffectInfo>>()
        .MemberWith<&AddTempChageFlag, const U&, int, InOut<uint32_t>, uint32_t>()
        .Property<&IsAlphaRising>("m_bIsAlphaInc")
        .Method<&CheckValidTarget>()
        .Overloads<&IsTargetOfProperties, overload<const U&, const SkillTable*, const U*>(&IsTargetUnit)>(
            "IsTargetUnit")
        .Method<&Never>("IsFarAway")
        .Method<&Never>("IsPointed")
        .Method<&Never>("IsCampTowner")
        .Method<&Nothing>("MiaoBian")
        .Method<&Nothing>("UnMiaoBian");
}

} // namespace zolt
