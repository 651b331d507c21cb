#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_PetTable(C)                                                                                  \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiPetID)                                                                                     \
    C(int32_t, iGeneration)                                                                                  \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint64_t, iDesc)                                                                                       \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiLevel)                                                                                     \
    C(uint32_t, uiAttachModel)                                                                               \
    C(RowText, kIcon)                                                                                        \
    C(uint32_t, uiBasePropertyData1)                                                                         \
    C(RowText, kBasePropertyValue1)                                                                          \
    C(uint32_t, uiBasePropertyData2)                                                                         \
    C(RowText, kBasePropertyValue2)                                                                          \
    C(uint32_t, uiBasePropertyData3)                                                                         \
    C(RowText, kBasePropertyValue3)                                                                          \
    C(uint32_t, uiTalentSkillID1)                                                                            \
    C(int32_t, iTalentSkillLvl1)                                                                             \
    C(uint32_t, uiTalentSkillID2)                                                                            \
    C(int32_t, iTalentSkillLvl2)                                                                             \
    C(int32_t[6], iAdvanceItemID)                                                                            \
    C(int32_t[6], iAdvanceItemNum)                                                                           \
    C(uint64_t, iGetItemWay)
TABLE_ROW(PetTable, 57)

#define E_PETTABLE_LEVEL_VALUES(V) QUALITIES(V, PET_LEVEL)
TABLE_ENUMERATION(E_PETTABLE_LEVEL)

#define E_PETTABLE_BASEPROPERTYDATA1_VALUES(V)                                                               \
    V(PET_BASEPROPERTYDATA1_NULL, 0)                                                                         \
    V(PET_BASEPROPERTYDATA1_ATTRBEGIN, 1000)                                                                 \
    ATTRIBUTE_KINDS(V, PET_BASEPROPERTYDATA1, 1000)
TABLE_ENUMERATION(E_PETTABLE_BASEPROPERTYDATA1)

} // namespace zolt
