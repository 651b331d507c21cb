#include "feed/records/EndRecords.h"

namespace zolt {

namespace {

/// Reads a count and so many ids. Ids for which the record has no room are dropped.
template<class Id, size_t Capacity>
void ReadIds(ByteReader& in, int32_t& count, std::array<Id, Capacity>& ids)
{
    static_assert(sizeof(Id) == sizeof(uint32_t));
    in.U8OrNone(count);
    for (int i = 0; i < count && in.IsOk(); ++i) {
        uint32_t id = 0;
        in.U32(id);
        if (i < static_cast<int>(Capacity)) ids[static_cast<size_t>(i)] = Id{id};
    }
    count = std::min(count, static_cast<int32_t>(Capacity));
}

constexpr struct UnsentIds
{
} Unsent;
template<class Ids>
void ReadIds(ByteReader&, int32_t&, Ids&, UnsentIds)
{
}

} // namespace

#define READ_FIELD(Form, Name, ...) in.Form(record.Name);
#define READ_IDS(Count, Type, Name, Capacity, ...)                                                           \
    ReadIds(in, record.Count, record.Name __VA_OPT__(, __VA_ARGS__));
#define READ_TEXT(Name) record.Name = in.LongText();
#define READ_RECORD(Type, Name) Read(in, record.Name);
#define READER(Record)                                                                                       \
    void Read(ByteReader& in, Record& record)                                                                \
    {                                                                                                        \
        FIELDS_##Record(READ_FIELD, READ_IDS, READ_TEXT, READ_RECORD)                                        \
    }
ALL_END_RECORDS(READER)

} // namespace zolt
