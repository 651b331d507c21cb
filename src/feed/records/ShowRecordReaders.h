#pragma once

#include "feed/records/ByteReader.h"
#include "feed/records/ShowRecords.h"

/// These read each record, line by line in the order of its bytes. The record must have its initial values.
/// ByteReader::IsOk shows afterwards whether it was complete.
namespace zolt {

void Read(ByteReader& in, BeShareUnitData& unit);
void Read(ByteReader& in, BeShareHeroData& hero);
void Read(ByteReader& in, BeShareEffectData& effect);
void Read(ByteReader& in, BeShareBufferData& buff);
void Read(ByteReader& in, BeShareChainEffectData& chain);
void Read(ByteReader& in, BeShareAttachData& attached);
void Read(ByteReader& in, BeShareKillHeroData& kill);
void Read(ByteReader& in, BeShareDamageData& damage);
void Read(ByteReader& in, BeShareMapItemData& item);
void Read(ByteReader& in, BeShareMapPointData& point);
void Read(ByteReader& in, BeShareUIWindowData& window);
void Read(ByteReader& in, BeUserDataOperate& operation);

/// Appends so many values, up to the first incomplete one.
template<class List, class ReadOne>
void ReadList(ByteReader& in, int count, List& list, ReadOne readOne)
{
    for (int i = 0; i < count && in.IsOk(); ++i) {
        typename List::value_type value{};
        readOne(value);
        if (in.IsOk()) list.push_back(value);
    }
}

} // namespace zolt
