#pragma once

#include <ShowData.h>

#include <cstdint>
#include <utility>
#include <variant>
#include <vector>

namespace zolt {

struct BeUserDataOperate;

class GeUnit;

/// Numbers that the simulation and the scripts store on a unit.
class UnitUserData
{
public:
    using Entry = std::pair<GeUserDataKey, std::variant<int, float>>;

    explicit UnitUserData(GeUnit& unit) : m_unit(&unit) {}

    void SetUD_Int(GeUserDataKey key, int value) { Set({key, value}); }
    /// Setting UDK_InitFace for the first time also turns the body.
    void SetUD_Float(GeUserDataKey key, float value);
    /// Both return the fallback when the key is missing or has a value of the other type.
    int GetUD_Int(GeUserDataKey key, int fallback = 0) const;
    float GetUD_Float(GeUserDataKey key, float fallback = 0) const;
    int PopUD_Int(GeUserDataKey key);
    float PopUD_Float(GeUserDataKey key);
    void ClearUserData(GeUserDataKey key);
    bool HasUserData(GeUserDataKey key) const { return Find(key); }
    const std::vector<Entry>& GetUserData() const { return m_entries; }
    void UpdateUnitUserData(const BeUserDataOperate& operation);

private:
    const Entry* Find(GeUserDataKey key) const;
    void Set(Entry entry);

    GeUnit* m_unit;
    std::vector<Entry> m_entries;
};

} // namespace zolt
