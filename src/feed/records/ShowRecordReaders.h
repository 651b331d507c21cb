#pragma once

#include "feed/records/ByteReader.h"
#include "feed/records/ShowRecords.h"

/// How each record stands in the bytes, line by line. A reader fills a record that holds its
/// starting values; whether the record was there in full is asked of the ByteReader.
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

/// Appends as many values as the count in front of them says.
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
