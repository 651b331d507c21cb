#include "match/units/UnitUserData.h"

#include "actors/table/FeActorManager.h"
#include "match/units/GeUnit.h"

namespace zolt {

namespace {

template<class T>
T ValueOr(const UnitUserData::Entry* entry, T fallback)
{
    const T* value = entry ? std::get_if<T>(&entry->second) : nullptr;
    return value ? *value : fallback;
}

} // namespace

const UnitUserData::Entry* UnitUserData::Find(GeUserDataKey key) const
{
    const auto found = std::ranges::find(m_entries, key, &Entry::first);
    return found == m_entries.end() ? nullptr : &*found;
}

void UnitUserData::Set(Entry entry)
{
    const auto found = std::ranges::find(m_entries, entry.first, &Entry::first);
    (found == m_entries.end() ? m_entries.emplace_back() : *found) = entry;
}

void UnitUserData::SetUD_Float(GeUserDataKey key, float value)
{
    if (key == UDK_InitFace && !HasUserData(key)) FeActorManager::SetFace(m_unit->Body.GetActor(), value);
    Set({key, value});
}

int UnitUserData::GetUD_Int(GeUserDataKey key, int fallback) const { return ValueOr(Find(key), fallback); }

float UnitUserData::GetUD_Float(GeUserDataKey key, float fallback) const
{
    return ValueOr(Find(key), fallback);
}

int UnitUserData::PopUD_Int(GeUserDataKey key)
{
    const int value = GetUD_Int(key);
    ClearUserData(key);
    return value;
}

float UnitUserData::PopUD_Float(GeUserDataKey key)
{
    const float value = GetUD_Float(key);
    ClearUserData(key);
    return value;
}

void UnitUserData::ClearUserData(GeUserDataKey key)
{
    std::erase_if(m_entries, [key](const Entry& entry) { return entry.first == key; });
}

void UnitUserData::UpdateUnitUserData(const BeUserDataOperate& operation)
{
    const auto key = static_cast<GeUserDataKey>(operation.iData);
    if (operation.iType == BUDOT_ERASE) ClearUserData(key);
    if (operation.iType != BUDOT_SET) return;
    if (operation.iDataType == BUDT_INT) SetUD_Int(key, operation.iValue);
    if (operation.iDataType == BUDT_FLOAT) SetUD_Float(key, operation.fValue);
}

} // namespace zolt
