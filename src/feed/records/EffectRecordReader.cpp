// Reads the record of an effect.
#include "feed/records/ShowRecordReaders.h"

namespace zolt {

namespace {

struct EffectReader
{
    ByteReader& in;
    BeShareEffectData& effect;

    bool Has(uint32_t flag) const { return effect.iChangeFlag & flag; }
    void Position() { in.I16(effect.fPosX, effect.fPosY, effect.fPosZ); }
    void TargetUnlessUnit()
    {
        if (!Has(BECF_TARUNITID)) in.I16(effect.fTarX, effect.fTarY, effect.fTarZ);
    }

    void Missile()
    {
        in.UnitId(effect.iOwnUnitID, effect.iTarUnitID);
        if (Has(BECF_MODEL)) in.U24OrNone(effect.iModleName);
    }

    void CastWithoutTarget()
    {
        if (Has(BECF_SKINID)) in.I32(effect.iSkinID);
        in.UnitId(effect.iOwnUnitID);
    }

    void Kind()
    {
        in.U8OrNone(effect.eRace);
        if (Has(BECF_SHOWGROUP)) in.U8OrNone(effect.iShowGroup);
        if (Has(BECF_SHOWPLAYER)) in.U8OrNone(effect.iShowPlayer);
        if (Has(BECF_ALPHA)) in.I16(effect.iAlphaToCamp);
        if (Has(BECF_TARUNITID)) in.UnitId(effect.iTarUnitID);
        if (Has(BECF_BACKUNITID)) in.UnitId(effect.iBackUnitID);
    }

    void Path()
    {
        switch (effect.eRace) {
        case BET_ORIGIN:
            return Position();
        case BET_NOTICE_CIRCLE:
        case BET_NOTICE_RECT:
        case BET_NOTICE_SECTOR:
            return in.I16(effect.fPosX, effect.fPosY, effect.fTarX, effect.fTarY);
        case BET_LINE_FOLLOWEARTH:
        case BET_LINE_TRACE:
        case BET_LINE_TRACE_COLLISION:
        case BET_LINE_TRACE_BACK:
            Position();
            if (!Has(BECF_TARUNITID)) in.I16(effect.fTarX, effect.fTarY);
            return in.I16(effect.fTarZ);
        case BET_BEZIER_TRACE:
            Position();
            TargetUnlessUnit();
            in.I16(effect.fCtrlPosX1, effect.fCtrlPosY1, effect.fCtrlPosZ1);
            return in.I16(effect.fCtrlPosX2, effect.fCtrlPosY2, effect.fCtrlPosZ2);
        default:
            Position();
            return TargetUnlessUnit();
        }
    }

    void WayBack()
    {
        in.I16(effect.iWaitTime);
        if (!Has(BECF_BACKUNITID)) in.I16(effect.fBackX, effect.fBackY, effect.fBackZ);
    }

    void Details()
    {
        if (Has(BECF_CYCLEANGLE)) in.Hundredths(effect.fCycleAngel);
        if (Has(BECF_FLAG)) in.U8OrNone(effect.iFlag);
        if (Has(BECF_CURVESTYLE)) in.U8OrNone(effect.eCurveStyle);
        if (Has(BECF_CURVETYPE)) in.U8OrNone(effect.eCurveType);
        if (Has(BECF_MISSILEARC)) in.F32(effect.fMissileArc);
        if (Has(BECF_OWNERID)) in.UnitId(effect.iOwnUnitID);
        if (Has(BECF_MODEL)) in.U24OrNone(effect.iModleName);
        if (Has(BECF_ATTACH)) in.U8OrNone(effect.eAttach);
        if (Has(BECF_TARATTACH)) in.U8OrNone(effect.eTarAttach);
        if (Has(BECF_FACE)) in.Hundredths(effect.fFace);
        if (Has(BECF_PITCH)) in.Hundredths(effect.fPitch);
        if (Has(BECF_SCALE)) in.Hundredths(effect.fScale);
        if (Has(BECF_MOVESPEED)) in.I16(effect.fMoveSpeed);
        if (Has(BECF_PROPERTY)) in.I16(effect.iProperty);
        if (Has(BECF_CAMP)) in.U8OrNone(effect.iCamp);
        if (Has(BECF_MOVETIME)) in.I32(effect.iMoveTime);
        if (Has(BECF_SKINID)) in.I32(effect.iSkinID);
        if (Has(BECF_MAXATTACHNUM)) in.U8OrNone(effect.iMaxAttachNum);
        if (Has(BECF_BUMPCOUNT)) in.U8OrNone(effect.iBumpCount);
        if (effect.iChangeFlag1 & SPECF1_BIRTHTIME) in.I32(effect.iBirthTime);
    }

    void Point()
    {
        if (Has(BECF_MISSILEARC)) in.F32(effect.fMissileArc);
        if (Has(BECF_OWNERID)) in.UnitId(effect.iOwnUnitID);
        if (Has(BECF_MODEL)) in.U24OrNone(effect.iModleName);
        if (Has(BECF_FACE)) in.Hundredths(effect.fFace);
        if (Has(BECF_PITCH)) in.Hundredths(effect.fPitch);
        if (Has(BECF_SCALE)) in.Hundredths(effect.fScale);
        if (Has(BECF_MOVESPEED)) in.I16(effect.fMoveSpeed);
        if (Has(BECF_PROPERTY)) in.I16(effect.iProperty);
        if (Has(BECF_POS)) {
            Position();
            TargetUnlessUnit();
        }
        if (Has(BECF_CAMP)) in.U8OrNone(effect.iCamp);
        if (Has(BECF_BUMPCOUNT)) in.U8OrNone(effect.iBumpCount);
    }
};

} // namespace

void Read(ByteReader& in, BeShareEffectData& effect)
{
    EffectReader read{in, effect};
    in.U32(effect.iChangeFlag, effect.iChangeFlag1);
    in.U16(effect.iEffectLogicID);
    if (read.Has(BECF_ACTIONTIME)) in.I16(effect.iActionTime);
    if (read.Has(BECF_CASTMISSILE)) return read.Missile();
    if (read.Has(BECF_CASTNOTARGET)) return read.CastWithoutTarget();

    read.Kind();
    if (effect.eRace >= BET_POINT && effect.eRace <= BET_POINT_NEWER) return read.Point();
    if (read.Has(BECF_POS)) read.Path();
    if (effect.eRace == BET_LINE_TRACE_BACK && read.Has(BECF_BACKPOS)) read.WayBack();
    read.Details();
}

} // namespace zolt
