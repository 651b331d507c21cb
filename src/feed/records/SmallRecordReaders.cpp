// Reads the small records of the show data.
#include "feed/records/ShowRecordReaders.h"

namespace zolt {

void Read(ByteReader& in, BeShareBufferData& buff)
{
    in.U8OrNone(buff.iChangeFlag);
    in.I16(buff.iBufferLogicID);
    if (buff.iChangeFlag & BSBCF_REMOVE) return;
    in.I32(buff.iBufferTypeID);
    in.U24OrNone(buff.iRemoveTime);
    if (buff.iChangeFlag & BSBCF_SKINID) in.I32(buff.iSkinID);
    in.Bool(buff.bDeathRemove);
    in.I32(buff.iUnitID);
    if (buff.iChangeFlag & BSBCF_EFEECT_FILE) in.I32(buff.iEffectFile);
    if (buff.iChangeFlag & BSBCF_EFEECT_SCALE) in.F32(buff.fEffectScale);
}

void Read(ByteReader& in, BeShareChainEffectData& chain)
{
    in.U8OrNone(chain.iChainID, chain.iChangeFlag);
    if (chain.iChangeFlag & BSCEDCF_REMOVE) return;
    in.U8OrNone(chain.iType, chain.eSrcType);
    if (chain.eSrcType == BCTF_POS) {
        in.I16(chain.fSrcX, chain.fSrcY, chain.fSrcZ);
    } else {
        in.UnitId(chain.iSrcUnitID);
        in.U8OrNone(chain.eSrcAttach);
    }
    in.U8OrNone(chain.eTarType);
    if (chain.eTarType == BCTF_POS)
        in.I16(chain.fDstX, chain.fDstY, chain.fDstZ);
    else
        in.UnitId(chain.iTarUnitID);
    in.I32(chain.iSkinID);
    in.I16(chain.fWidth);
    in.U32(chain.kColor);
    in.U24OrNone(chain.iEffectID, chain.iRemoveTime);
    in.I32(chain.iConnectBufferID, chain.iConnectUnitID);
}

void Read(ByteReader& in, BeShareAttachData& attached)
{
    in.UnitId(attached.iUnitLogicID);
    in.U24OrNone(attached.iRemoveTime);
    in.Bool(attached.bChangeFace, attached.bRemove, attached.bRandFace);
    in.U24OrNone(attached.iModleName);
    in.U8OrNone(attached.eAttachTo);
    in.Hundredths(attached.fScale);
    in.I32(attached.iSkinID);
}

void Read(ByteReader& in, BeShareKillHeroData& kill)
{
    in.UnitId(kill.iAttackerID, kill.iDeathID);
    int helpers = 0;
    in.U8OrNone(kill.iRevengeNum, kill.eType, helpers);
    ReadList(in, helpers, kill.aiAssistTypeID, [&](int32_t& type) { in.I32(type); });
    in.U8OrNone(kill.iComboKill, kill.iAttackerContinueKill, kill.iAttackedComboKills, kill.iAttackerCamp);
    if (kill.iAttackerCamp >= SRPC_CAMPA) in.I32(kill.iAttackerTypeID);
    in.U8OrNone(kill.iAttackerGroupComboKill);
}

void Read(ByteReader& in, BeShareDamageData& damage)
{
    in.U8OrNone(damage.eType);
    in.UnitId(damage.iAttackerID, damage.iUnitID);
    if (damage.eType == BSDT_DAMAGE || damage.eType == BSDT_CRITILE) in.U8OrNone(damage.iDamageType);
    if (damage.eType == BSDT_GOLDEN || damage.eType == BSDT_EXP) in.U8OrNone(damage.iShareExp);
    in.U8OrNone(damage.eShakeType);
    if (damage.eShakeType != NONE_SHAKE) in.I32(damage.iShakeCameraID);
    in.F32(damage.fValue);
}

void Read(ByteReader& in, BeShareMapItemData& item)
{
    in.I16(item.iLogicID);
    in.U8OrNone(item.iChangeFlag);
    item.bRemove = item.iChangeFlag & BSMICF_REMOVE;
    if (item.bRemove) return;
    in.I32(item.iItemTypeID);
    in.I16(item.fPosX, item.fPosY);
    in.U8OrNone(item.iOwnPlayer);
    if (item.iChangeFlag & BSMICF_SHOWGROUP) in.U8OrNone(item.iShowGroup);
    if (item.iChangeFlag & BSMICF_SHOWPLAYER) in.U8OrNone(item.iShowPlayer);
}

void Read(ByteReader& in, BeShareMapPointData& point)
{
    in.U8OrNone(point.iChangeFlag);
    in.I16(point.iID);
    if (point.iChangeFlag & BSMPCF_DELETE) return;
    if (point.iChangeFlag & BSMPCF_TYPEID) in.I32(point.iTypeID);
    if (point.iChangeFlag & BSMPCF_CAMP) in.U8OrNone(point.iCamp);
    if (point.iChangeFlag & BSMPCF_POS) in.I16(point.fPosX, point.fPosY);
}

void Read(ByteReader& in, BeShareUIWindowData& window)
{
    in.U8OrNone(window.eWindowType);
    in.I32(window.iSkillID);
    in.U24OrNone(window.iRemoveTime, window.iResID);
    in.UnitId(window.iUnitID);
    in.Bool(window.bRemove);
    in.U32(window.iValue1);
    in.F32(window.fValue1, window.fValue2, window.fValue3, window.fValue4);
    in.U8OrNone(window.iShowGroup, window.iShowPlayer);
    in.I16(window.fHeight, window.iID);
    in.U64(window.ullResID);
    int count = 0;
    in.U8OrNone(count);
    ReadList(in, count, window.aiDatas, [&](int32_t& value) { in.I32(value); });
    window.kDebugStr = in.LongText();
}

void Read(ByteReader& in, BeUserDataOperate& operation)
{
    in.U8OrNone(operation.iType, operation.iData);
    if (operation.iType == BUDOT_ERASE) return;
    in.U8OrNone(operation.iDataType);
    if (operation.iDataType != BUDT_INT)
        in.F32(operation.fValue);
    else
        in.I32(operation.iValue);
}

} // namespace zolt
