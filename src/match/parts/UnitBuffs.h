#pragma once

#include "tables/format/RowValues.h"

#include <cstdint>
#include <vector>

namespace zolt {

class GeUnit;
struct BeShareBufferData;
struct BufferTable;

/// A buff that a unit shows. The look-ups return one with all values 0 when they find none.
struct GeUnitBuffer
{
    int iBufferID = 0;
    int iTypeID = 0;
    int iActor = 0;
    int iRemoveTime = 0; // -1 for never
    int iBeginTime = 0;
    int iSkinID = 0;
    bool bDeathNoRemove = false;
    int iCount = 0;
    bool bValid = false;
    int iSrcUnitLogicID = 0; // the unit that gave the buff
    uint64_t iLanguageID = 0;
    int iEffectFile = 0;
    float fEffectScale = 0;
};

/// The buffs of a unit, with their sounds and effects. A buff whose time is over stays in the list until the
/// simulation removes it.
class UnitBuffs
{
public:
    explicit UnitBuffs(GeUnit& unit) : m_unit(&unit) {}

    void UpdateBufData(const BeShareBufferData& record);
    /// Adds or refreshes a buff. Returns false when the table has no row for its type.
    bool AddShowBuffer(const GeUnitBuffer& buff);
    void AddShowBuffUI(const GeUnitBuffer& buff) const;
    bool DelShowBuffer(int bufferId);
    void Clear();

    const std::vector<GeUnitBuffer>& GetUnitBuffer() const { return m_unitBuffer; }
    GeUnitBuffer GetUnitBuffById(int bufferId) const;
    /// The first buff of the type whose time isn't over.
    GeUnitBuffer GetUnitBufferByTypeID(int type) const;
    GeUnitBuffer GetUnitBuffByLanguageID(uint64_t name) const;
    bool HasBuffer(int type) const { return type >= 0 && GetUnitBufferByTypeID(type).bValid; }
    /// Whether the buffs of a row have an icon in the player's panel.
    bool IsInBuffPanel(const BufferTable& row) const;

    /// The look that the skins of the unit that gave the buff define for it, or null.
    static const RowArray<int32_t>* ParseBuffData(int sourceId, int type);

private:
    /// The entry that a buff refreshes, or null.
    GeUnitBuffer* FindKnown(const GeUnitBuffer& buff);
    void PlaySounds(const BufferTable& row, const RowArray<int32_t>& style, bool isRefreshed) const;
    GeUnitBuffer Store(const GeUnitBuffer& buff, const BufferTable& row);
    void AttachEffects(const GeUnitBuffer& buff, const BufferTable& row,
                       const RowArray<int32_t>& style) const;
    void TellRemoved(const GeUnitBuffer& buff, const BufferTable& row) const;

    GeUnit* m_unit;
    std::vector<GeUnitBuffer> m_unitBuffer;
};

} // namespace zolt
