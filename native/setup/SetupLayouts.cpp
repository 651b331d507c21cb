#include "native/setup/SetupLayouts.h"

#include <ClientDLL.h>
#include <ShowData.h>

#include <algorithm>
#include <utility>

namespace zolt::native {

namespace {

using enum SetupField::Role;

constexpr uint64_t Second(uint32_t flag) { return uint64_t(flag) << 32; }
constexpr SetupField Lead(std::string_view name, std::string_view form)
{
    return {name, form, 0, 0, Leading};
}
constexpr SetupField Either(std::string_view name, std::string_view form)
{
    return {name, form, 0, 0, OnlyIfGiven};
}

constexpr SetupField kOne{"", "1", 0, 1}; // the number of records that follow
constexpr SetupField kFlags{"iChangeFlag", "4", 0, 0, Flags};
constexpr SetupField kByteOfFlags{"iChangeFlag", "1", 0, 0, Flags};
constexpr SetupField kSecondFlags{"iChangeFlag1", "4", 0, 0, SecondFlags};

constexpr SetupField kWindow[] = {
    kOne,
    Lead("eWindowType", "1"),
    {"iSkillID", "4"},
    {"iRemoveTime", "3"},
    {"iResID", "3"},
    {"iUnitID", "2", 0, -1},
    {"bRemove", "1"},
    {"iValue1", "4"},
    {"fValue1", "f"},
    {"fValue2", "f"},
    {"fValue3", "f"},
    {"fValue4", "f"},
    {"iShowGroup", "1", 0, -1},
    {"iShowPlayer", "1", 0, -1},
    {"fHeight", "2", 0, 80},
    {"iID", "2"},
    {"ullResID", "8"},
    {"aiDatas", "1*4"},
    {"kDebugStr", "t"},
};

constexpr SetupField kEffect[] = {
    kOne,
    kFlags,
    kSecondFlags,
    Lead("iEffectLogicID", "2"),
    {"iActionTime", "2", BECF_ACTIONTIME},
    Lead("eRace", "1"),
    {"iShowGroup", "1", BECF_SHOWGROUP},
    {"iShowPlayer", "1", BECF_SHOWPLAYER},
    {"iAlphaToCamp", "2", BECF_ALPHA},
    {"iTarUnitID", "2", BECF_TARUNITID},
    {"iBackUnitID", "2", BECF_BACKUNITID},
    {"path", "*2", BECF_POS},
    {"wayBack", "*2", BECF_BACKPOS},
    {"fCycleAngel", "h", BECF_CYCLEANGLE},
    {"iFlag", "1", BECF_FLAG},
    {"eCurveStyle", "1", BECF_CURVESTYLE},
    {"eCurveType", "1", BECF_CURVETYPE},
    {"fMissileArc", "f", BECF_MISSILEARC},
    {"iOwnUnitID", "2", BECF_OWNERID},
    {"iModleName", "3", BECF_MODEL},
    {"eAttach", "1", BECF_ATTACH},
    {"eTarAttach", "1", BECF_TARATTACH},
    {"fFace", "h", BECF_FACE},
    {"fPitch", "h", BECF_PITCH},
    {"fScale", "h", BECF_SCALE},
    {"fMoveSpeed", "2", BECF_MOVESPEED},
    {"iProperty", "2", BECF_PROPERTY},
    {"iCamp", "1", BECF_CAMP},
    {"iMoveTime", "4", BECF_MOVETIME},
    {"iMaxAttachNum", "1", BECF_MAXATTACHNUM},
    {"iBumpCount", "1", BECF_BUMPCOUNT},
};

constexpr SetupField kErase[] = {Lead("effects", "1*2")};

constexpr SetupField kChain[] = {
    kOne,
    Lead("iChainID", "1"),
    kByteOfFlags,
    {"iType", "1"},
    {"eSrcType", "1"},
    Either("iSrcUnitID", "21"),
    Either("fSrc", "222"),
    {"eTarType", "1"},
    Either("iTarUnitID", "2"),
    Either("fDst", "222"),
    {"iSkinID", "4"},
    {"fWidth", "2", 0, -1},
    {"kColor", "4", 0, -1},
    {"iEffectID", "3"},
    {"iRemoveTime", "3"},
    {"iConnectBufferID", "4"},
    {"iConnectUnitID", "4"},
};

constexpr SetupField kBuff[] = {
    kOne,
    Lead("unit", "2"),
    kOne,
    kByteOfFlags,
    Lead("iBufferLogicID", "2"),
    Lead("iBufferTypeID", "4"),
    {"iRemoveTime", "3", 0, -1},
    {"bDeathRemove", "1", 0, 1},
    {"iUnitID", "4"},
    {"iEffectFile", "4", BSBCF_EFEECT_FILE},
    {"fEffectScale", "f", BSBCF_EFEECT_SCALE},
};

constexpr SetupField kUnbuff[] = {
    kOne, Lead("unit", "2"), kOne, {"", "1", 0, BSBCF_REMOVE}, Lead("iBufferLogicID", "2"),
};

constexpr SetupField kUserData[] = {
    kOne,
    Lead("unit", "2"),
    kOne,
    {"", "1", 0, BUDOT_SET},
    Lead("iData", "1"),
    {"", "1", 0, BUDT_INT},
    Lead("iValue", "4"),
};

constexpr SetupField kUnit[] = {
    kOne,
    kFlags,
    Lead("iUnitLogicID", "2"),
    {"iUnitTypeID", "4", BSUDCF_TYPEID},
    {"fFace", "h", BSUDCF_FACE},
    {"fCurHp", "4", BSUDCF_CURHP},
    {"fMaxHp", "4", BSUDCF_MAXHP},
    {"iUnitLevel", "1", BSUDCF_UNITLEVEL},
    {"eMorphType", "1", BSUDCF_MORPH},
    {"iGuankaFlag", "2", BSUDCF_GUANKAFLAG},
    {"iFlag", "4", BSUDCF_FLAG},
    {"iUnitCarryFlag", "4", BSUDCF_CARRYFLAG},
    {"iUnitInvisibleFlag", "4", BSUDCF_INVISFLAG},
    {"eActionName", "1", BSUDCF_ACTIONNAME},
    {"iActionAllTime", "2", BSUDCF_ACTIONTIME},
    {"fShild", "2", BSUDCF_SHELD},
    {"iClientFlag", "1", BSUDCF_CLIENTFLAG},
    kSecondFlags,
    {"fPosZ", "2", Second(BSUDCF_POSZ)},
    {"fScale", "h", Second(BSUDCF_CHANGE_SCALE)},
    {"iBackTypeID", "4", Second(BSUDCF_BACKTYPEID)},
    {"iTransTime", "2", Second(BSUDCF_TRANS_TIME)},
    {"iPlayer", "1", Second(BSUDCF_PLAYER)},
    {"akSellItem", "2*2414", Second(BSUDCF_SELLITEM)},
    {"kPureMapChangeColor", "1*44", Second(BSUDCF_BUFCOLOR)},
    {"fMagicShild", "f", Second(BSUDCF_MAGICSHELD)},
    {"bActionLoop", "1", Second(BSUDCF_ACTION_LOOP)},
    {"iVisionRange", "3", Second(BSUDCF_VISIONRANGE)},
    {"iUnitCreateTime", "3", Second(BSUDCF_CREATETIME)},
    {"iAllLiveTime", "3", Second(BSUDCF_ALLLIVETIME)},
};

constexpr SetupField kHero[] = {
    kOne,
    kFlags,
    kSecondFlags,
    Lead("iSeat", "1"),
    {"iSkillTypeID", "1*14", BSDCF_SKILLTYPEID},
    {"iPetID", "4", BSDCF_PETID},
    {"iControlHeroID", "2", BSDCF_CONTROLUNITID},
    {"bCameraLock", "1", BSDCF_CAMERALOCK},
    {"iAttackedID", "2", BSDCF_ATTACKEID},
    {"abSkillForbid", "1*11", BSDCF_SKILLFORBID},
    {"aiItemTypeID", "1*14", Second(BSDCF1_ITEM)},
    {"akJinNangID", "1*4", Second(BSDCF1_CARD)},
    {"akJinNangItemTypeID", "1*4", Second(BSDCF1_CARDITEM)},
    {"iCurCardTypeID", "4", Second(BSDCF1_CARDITEM)},
    {"akVecJinNangSel", "1*1", Second(BSDCF1_CARDSEL)},
    {"akVecJinNangSelIndex", "1*4", Second(BSDCF1_CARDSEL)},
    {"akVecJinNangItemIndex", "1*4", Second(BSDCF1_CARDSEL)},
    {"iCurCardStep", "1", Second(BSDCF1_CARDSEL)},
    {"iCardRPValue", "2", Second(BSDCF1_CARDGET)},
    {"iCardBaoZangKa", "4", Second(BSDCF1_CARDGET)},
    {"iCardTypeID", "4", Second(BSDCF1_CARDGET)},
    {"iCardItemTypeID", "4", Second(BSDCF1_CARDGET)},
    {"iCardGetMoney", "2", Second(BSDCF1_CARDGET)},
    {"iCardUIFlag", "4", Second(BSDCF1_CARDUI)},
    {"", "1"},
};

constexpr SetupField kGlobal[] = {
    kFlags,
    {"iRaceBeginFlag", "4", BGDCF_RACEBEGIN_FLAG},
    {"akSoundPlayerData", "1*12", BGDCF_SOUND},
    {"bShowFog", "1", BGDCF_SHOWFOG},
    {"akCampKillBossData", "1*11", BGDCF_CAMPKILLBOSS},
    {"akCampKillTowerData", "1*11", BGDCF_CAMPKILLTOWER},
    {"akMapMonster", "1*2222224", BGDCF_MAPMONSTER},
    {"bIsNight", "1", BGDCF_TIME_CHANGE},
};

constexpr SetupField kPlayer[] = {
    {"", "4", 0, BGDCF_PLAYERDATA},
    kOne,
    kFlags,
    Lead("iSeat", "1"),
    {"kName", "s", BRPDCF_PLAYERNAME},
    {"iDeathBeginTime", "3", BRPDCF_DEATHTIME},
    {"iDeathEndTime", "3", BRPDCF_DEATHTIME},
    {"iComboKill", "1", BRPDCF_COMBOKILL},
    {"iDLDGold", "1", BRPDCF_DLDGOLD},
    {"iMVPValue", "2", BRPDCF_MVPSCORE},
    {"iTalentSkillTypeID", "4", BRPDCF_TALENT},
    {"iMissionRate", "1", BRPDCF_MISSIONRATE},
    {"iRandSkillLessTime", "1", BRPDCF_RANDOMSKILL},
    {"iRandSkillLessNums", "1", BRPDCF_RANDOMSKILL},
    {"aiRandSkillTypeID", "1*4", BRPDCF_RANDOMSKILL},
};

constexpr SetupLayout kLayouts[] = {
    {"effect", SPRCT_EFFECTDATA, kEffect, true},
    {"erase", SPRCT_EFFECTDEL, kErase, true},
    {"chain", SPRCT_CHAINEFFECTDATA, kChain, true},
    {"window", SPRCT_UIWINDOWDATA, kWindow},
    {"buff", SPRCT_BUFFERDATA, kBuff},
    {"unbuff", SPRCT_BUFFERDATA, kUnbuff},
    {"unit", SPRCT_UNITSHOWDATA, kUnit},
    {"hero", SPRCT_HERODATA, kHero},
    {"global", SPRCT_GLOBALDATA, kGlobal},
    {"player", SPRCT_GLOBALDATA, kPlayer},
    {"userdata", SPRCT_USERDATA, kUserData},
};

constexpr std::pair<int, std::string_view> kSubjects[] = {
    {BWT_RELIVEBAR, "iUnitID"},        {BWT_INTERACTIVE_UNIT, "iUnitID"}, {BWT_RACEMISSIONNPCFLAG, "iUnitID"},
    {BWT_SELECTMAPAREA, "iUnitID"},    {BWT_UNITCANNRELIVE, "iUnitID"},   {BWT_RACEPLAYER_SUSPEND, "iID"},
    {BWT_ATTACTHTOEDDY, "iID"},        {BWT_RACEMISSIONUI, "iSkillID"},   {BWT_TALKUI, "iUnitID"},
    {BWT_RACEFBOSS_NUQIUI, "iUnitID"}, {BWT_HERO_SEAT, "iValue1"},        {BWT_UNITCOLOR, "iUnitID"},
    {BWT_DEBUGSTR_SPECIAL2, "iID"},
};

} // namespace

const SetupLayout* FindLayout(std::string_view action)
{
    const auto found = std::ranges::find(kLayouts, action, &SetupLayout::action);
    return found == std::end(kLayouts) ? nullptr : found;
}

bool IsPassing(int windowType)
{
    const bool isState = windowType > BWT_USEDBYLOGICDATA_BEGIN && windowType < BWT_USEDBYLOGICDATA_END;
    return !isState && windowType != BWT_DEBUGSTR_SPECIAL2;
}

bool IsAnsweredBy(std::string_view field, int operation)
{
    return field == "aiRandSkillTypeID" && operation == BHWD_RandomSkillUI_Report;
}

std::string_view SubjectOf(int windowType)
{
    const auto found = std::ranges::find(kSubjects, windowType, &std::pair<int, std::string_view>::first);
    return found == std::end(kSubjects) ? "" : found->second;
}

} // namespace zolt::native
