/*
 * Describes one target selection row as a macro list of columns, then gives names to the numbers
 * that three of those columns can hold. The column list comes first and TABLE_ROW takes the
 * table's name and number; after that, each value list is followed by a TABLE_ENUMERATION call
 * that receives the list's name without its _VALUES suffix. Hero selection and skill target
 * position are spelled out here as powers of two, while the target type list is produced by
 * TARGET_KINDS with this table's own prefix.
 */
#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

// C receives a type and a name for each column, in order. Three columns pass an array type as the
// first argument: int32_t[4] for iFirstBufferID and iLastBufferID, int32_t[8] for iCameraChange.
// An expansion of C therefore cannot simply write the type followed by the name, because
// "int32_t[4] x;" is not a valid C++ declaration; it has to go through an alias or a template
// argument. The two buffer ID arrays have the same length, so change both bounds together if they
// are read as pairs. Backslash joining happens before comments are stripped, so a // comment
// inside the list would swallow the columns after it.
#define COLUMNS_TargetSelectionTable(C)                                                                      \
    C(uint32_t, uiSpellSelectionID)                                                                          \
    C(RowText, kName)                                                                                        \
    C(uint32_t, uiHeroSelection)                                                                             \
    C(uint32_t, uiBossSelection)                                                                             \
    C(uint32_t, uiSoldierSelection)                                                                          \
    C(uint32_t, uiMonsterSelection)                                                                          \
    C(int32_t[4], iFirstBufferID)                                                                            \
    C(int32_t[4], iLastBufferID)                                                                             \
    C(uint32_t, uiSkillTargetPosType)                                                                        \
    C(uint32_t, uiTargetType)                                                                                \
    C(int32_t[8], iCameraChange)                                                                             \
    C(int32_t, iSpellDistance)                                                                               \
    C(RowText, kExtrConfig)
// The hero selection and position type values below are single bits, running from 2 (bit 1) to
// 131072 (bit 17) and from 2 to 262144 (bit 18); neither list names bit 0. Distinct bits let one
// uint32_t carry several choices: WITHIN90 with MINDISTANCE is 2 + 8192 = 8194, and testing 8194 &
// 8192 finds the second again. A new entry should take the next unused power of two, since a value
// such as 3 would overlap existing bits. Only uiHeroSelection has a value list among the four
// selection columns.
TABLE_ROW(TargetSelectionTable, 84)

#define M_TARGETSELECTIONTABLE_HEROSELECTION_VALUES(V)                                                       \
    V(TARGETSELECTION_HEROSELECTION_WITHIN90, 2)                                                             \
    V(TARGETSELECTION_HEROSELECTION_WITHINALERT90, 4)                                                        \
    V(TARGETSELECTION_HEROSELECTION_WITHIN120, 8)                                                            \
    V(TARGETSELECTION_HEROSELECTION_WITHINALERT120, 16)                                                      \
    V(TARGETSELECTION_HEROSELECTION_WITHIN180, 32)                                                           \
    V(TARGETSELECTION_HEROSELECTION_WITHINALERT180, 64)                                                      \
    V(TARGETSELECTION_HEROSELECTION_WITHIN360, 128)                                                          \
    V(TARGETSELECTION_HEROSELECTION_WITHINALERT360, 256)                                                     \
    V(TARGETSELECTION_HEROSELECTION_MINCURHP, 512)                                                           \
    V(TARGETSELECTION_HEROSELECTION_MINCURHPPER, 1024)                                                       \
    V(TARGETSELECTION_HEROSELECTION_MAXMAXHP, 2048)                                                          \
    V(TARGETSELECTION_HEROSELECTION_MINMAXHP, 4096)                                                          \
    V(TARGETSELECTION_HEROSELECTION_MINDISTANCE, 8192)                                                       \
    V(TARGETSELECTION_HEROSELECTION_MINCURMPPER, 16384)                                                      \
    V(TARGETSELECTION_HEROSELECTION_HPPER50FIRST, 32768)                                                     \
    V(TARGETSELECTION_HEROSELECTION_MAXCURHP, 65536)                                                         \
    V(TARGETSELECTION_HEROSELECTION_ATTACKRANGEFIRST, 131072)
TABLE_ENUMERATION(M_TARGETSELECTIONTABLE_HEROSELECTION)

#define M_TARGETSELECTIONTABLE_SKILLTARGETPOSTYPE_VALUES(V)                                                  \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETPOS, 2)                                                       \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETFRONT, 4)                                                     \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETBEHIND, 8)                                                    \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETSIDE, 16)                                                     \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_MINDISTANCEANYWAY, 32)                                              \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_MAXDISTANCECAST, 64)                                                \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_MINDISTANCECAST, 128)                                               \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_DONOTHING, 256)                                                     \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_JOYDIRECTION, 512)                                                  \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_SELF, 1024)                                                         \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_YOUJUN, 2048)                                                       \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_DIJUN, 4096)                                                        \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_JOYMAXDISTANCECAST, 8192)                                           \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_MAXDISTANCECASTTARGET, 16384)                                       \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_AREABESTPOS, 32768)                                                 \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVE, 65536)                                                  \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVEPOSOPTIMIZE, 131072)                                      \
    V(TARGETSELECTION_SKILLTARGETPOSTYPE_DISAPPEARCHECK, 262144)
TABLE_ENUMERATION(M_TARGETSELECTIONTABLE_SKILLTARGETPOSTYPE)

#define M_TARGETSELECTIONTABLE_TARGETTYPE_VALUES(V) TARGET_KINDS(V, TARGETSELECTION_TARGETTYPE)
TABLE_ENUMERATION(M_TARGETSELECTIONTABLE_TARGETTYPE)

} // namespace zolt
