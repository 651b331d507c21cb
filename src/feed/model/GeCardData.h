#pragma once

#include "base/containers/ZoltList.h"

#include <cstdint>

namespace zolt {

/// The state of a seat in the card draw of a match.
struct GeCardData
{
    ZoltList<int32_t> akJinNangID; // the cards on offer
    ZoltList<int32_t> akJinNangItemTypeID;
    ZoltList<bool> akVecJinNangSel;
    ZoltList<int32_t> akVecJinNangSelIndex;
    ZoltList<int32_t> akVecJinNangItemIndex;
    int32_t iCurCardTypeID = 0;
    int32_t iCurCardStep = 0;
    int32_t iCardRPValue = 0;
    int32_t iCardBaoZangKa = 0;
    int32_t iCardItemTypeID = 0;
    int32_t iCardGetMoney = 0;
    int32_t iCardTypeID = 0;
    int32_t iCardUIFlag = 0;

    void ClearData() { *this = GeCardData(); }
};

} // namespace zolt
